import { managerHub } from '#hubs'
import { SceneType } from '../sceneContext'
import { BloodNumberView, ColorType } from './bloodNumberView'

const POP_SCALE = 1.08
const RISE_SCALE = 0.9
/** Scale a millisecond. */
const POP_SPEED = 0.08 / 200
const SHRINK_SPEED = 0.005
/** Pixels a millisecond. */
const RISE_SPEED = 0.15
/** Pixels above its point: there a number begins to fade, and there to shrink. */
const FADE_HEIGHT = 30
const SHRINK_HEIGHT = 60
/** Pixels from the middle of a number to that of one stacked on it. */
const LINE = 26

/** One floating number: it waits for more values of its kind, then pops, rises and shrinks. Times are of the battle clock. */
export class BloodNumberInfo {
  roleId = 0
  /** `NumType`. */
  resultType = 0
  /** Summed over merged values; what is added once the number is in view does not show. */
  value = 0
  colorType: number = ColorType.own
  startTime = 0
  /** Milliseconds after the start time at which it comes into view. */
  delay = 0
  playTime = 0
  isStart = false

  private view: BloodNumberView | null = null
  private x = 0
  private y = 0
  private phase: 'pop' | 'rise' | 'shrink' | 'complete' = 'pop'
  /** Milliseconds since it came into view; the fade start is 0 until it is known. */
  private phaseStart = 0
  private fadeStart = 0

  constructor(private readonly sceneType: number) {}

  init(startTime: number, roleId: number): void {
    this.startTime = startTime
    this.roleId = roleId
  }

  /** The position is one in the UI's layers. */
  setPosition(x: number, y: number): void {
    this.x = x
    this.y = y
  }

  isComplate(): boolean {
    return this.phase === 'complete'
  }

  update(now: number): void {
    if (this.isComplate() || (!this.isStart && now < this.startTime + this.delay)) return
    const view = this.isStart ? this.view! : this.appear(now)
    const age = now - this.playTime
    if (this.phase === 'pop') {
      view.scale = Math.max(POP_SCALE - age * POP_SPEED, RISE_SCALE)
      if (view.scale === RISE_SCALE) this.enter('rise', age)
      return
    }
    if (this.phase === 'rise') {
      const height = (age - this.phaseStart) * RISE_SPEED
      view.y = this.y - height
      if (height >= SHRINK_HEIGHT) this.enter('shrink', age)
      else if (height <= FADE_HEIGHT) this.fadeStart = age
    } else {
      view.scale = Math.max(RISE_SCALE - (age - this.phaseStart) * SHRINK_SPEED, 0)
      if (view.scale === 0) this.enter('complete', age)
    }
    if (this.fadeStart > 0) view.setAlpha(Math.max(1 - (age - this.fadeStart) / this.fadeStart, 0))
  }

  /** Of two overlapping numbers the upper one moves up, by `step` pixels at most. At the same height, the older one moves. */
  keepApart(older: BloodNumberInfo, step: number): void {
    if (!this.isStart || !older.isStart) return
    const view = this.view!
    const olderView = older.view!
    const overlap = LINE - Math.abs(view.y - olderView.y)
    if (overlap <= 0 || Math.abs(view.x - olderView.x) * 2 >= view.width * view.scale + olderView.width * olderView.scale) return
    const upper = view.y < olderView.y - LINE / 4 ? this : older
    const lift = Math.min(overlap, step)
    upper.y -= lift
    upper.view!.y -= lift
  }

  private enter(phase: typeof this.phase, age: number): void {
    this.phase = phase
    this.phaseStart = age
  }

  private appear(now: number): BloodNumberView {
    this.view ??= new BloodNumberView()
    const { view } = this
    const { uiManager } = managerHub
    // The replay's own display shares the layer and stays above the numbers.
    if (this.sceneType === SceneType.gate) uiManager.sceneLayer.addChild(view)
    else uiManager.sceneLayer2.addChild(view, 0)
    view.updateView(this.resultType, this.value, this.colorType)
    // A long number over a fighter at the edge would be cut.
    const margin = (view.width * POP_SCALE) / 2
    view.setPosition(Math.min(Math.max(this.x, margin), uiManager.CANVAS_WIDTH - margin), this.y)
    this.isStart = true
    this.playTime = now
    return view
  }

  /** The view stays for the next use. */
  reset(): void {
    this.view?.reset()
    this.roleId = this.resultType = this.value = this.startTime = this.delay = this.playTime = this.fadeStart = 0
    this.colorType = ColorType.own
    this.isStart = false
    this.enter('pop', 0)
  }
}
