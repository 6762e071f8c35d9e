import { lerp, type Point2 } from '#core/math/geometry'
import { managerHub } from '#hubs'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'

const SPARKLE = 500017
const START = { x: 162, y: 50 }
/** The score icon's position relative to the model area, on a screen of the design height. */
const GOAL = { x: -141, y: -349 }
const SAMPLES = 15
/** The second flying icon is this many points behind the first one. */
const TRAIL = 5
const Ms = { grown: 300, shrinks: 1000, gone: 1600, step: 5, pulse: 200 } as const
const CENTRE = 30

type Icons = Record<'source' | 'flyer' | 'trail' | 'goal', TUINode>

/** A quadratic curve that starts horizontally. */
function curveTo(end: Point2): Point2[] {
  const bend = { x: (START.x + end.x) / 2, y: START.y }
  const along = (axis: 'x' | 'y', t: number) => lerp(lerp(START[axis], bend[axis], t), lerp(bend[axis], end[axis], t), t)
  return Array.from({ length: SAMPLES + 1 }, (_, i) => ({ x: along('x', i / SAMPLES), y: along('y', i / SAMPLES) }))
}

/** The score icon rises from the box and flies to the bar, whose icon then pulses. */
export class ScoreFlight extends Owner {
  private readonly points = curveTo({ x: GOAL.x, y: GOAL.y - managerHub.uiManager.getAdaptChangeH() / 2 })
  private elapsed = 0
  private sinceStep = 0
  private point = 0
  private pulsed = 0

  constructor(
    private readonly icons: Icons,
    private readonly onArrived: () => void,
  ) {
    super()
    for (const icon of [icons.source, icons.goal]) icon.setAnchor(0.5, 0.5)
  }

  play(): void {
    const { source } = this.icons
    this.stop()
    source.setScale(0.5, 0.5)
    source.show()
    source.spawnEffect(SPARKLE, CENTRE, CENTRE, 3)
    this.startTick(this.swell)
    this.startTimer(Ms.grown, this.takeOff)
  }

  private swell(elapsed: number): void {
    this.elapsed += elapsed
    const time = this.elapsed
    const scale = time < Ms.shrinks ? Math.min(time / Ms.grown / 2 + 0.5, 1) : (Ms.gone - time) / (Ms.gone - Ms.shrinks)
    this.icons.source.component?.setScale(scale, scale)
    if (time < Ms.gone) return
    this.icons.source.hide()
    this.stopTick(this.swell)
  }

  private takeOff(): void {
    this.startTick(this.fly)
  }

  private fly(elapsed: number): void {
    this.sinceStep += elapsed
    if (this.sinceStep <= Ms.step) return
    this.sinceStep = 0
    this.place(this.icons.flyer, this.point)
    this.place(this.icons.trail, this.point - TRAIL)
    if (this.point === SAMPLES) {
      this.icons.goal.spawnEffect(SPARKLE, CENTRE, CENTRE, 2)
      this.startTick(this.pulse)
    }
    if (this.point++ > SAMPLES + TRAIL) this.stopTick(this.fly)
  }

  private place(icon: TUINode, index: number): void {
    const point = this.points[index]
    icon.setVisible(point !== undefined)
    if (point) icon.component?.setPosition(point.x, point.y)
  }

  private pulse(elapsed: number): void {
    this.pulsed += elapsed
    const scale = 1.5 - Math.min(Math.abs(this.pulsed - Ms.pulse) / Ms.pulse, 1) / 2
    this.icons.goal.component?.setScale(scale, scale)
    if (this.pulsed < 2 * Ms.pulse) return
    this.stopTick(this.pulse)
    this.onArrived()
  }

  stop(): void {
    const { source, flyer, trail, goal } = this.icons
    this.elapsed = this.sinceStep = this.point = this.pulsed = 0
    for (const tick of [this.swell, this.fly, this.pulse]) this.stopTick(tick)
    this.stopTimer(this.takeOff)
    for (const icon of [source, flyer, trail]) icon.hide()
    goal.component?.setScale(1, 1)
  }

  dispose(): void {
    this.endStarted()
  }
}
