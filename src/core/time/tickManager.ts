import { dataHub } from '#hubs'
import { reportError } from '../errorHook'
import { platform } from '../platform'

export type TickFunction = (elapsed: number) => void

const MOST_ROUNDS = 5

class TickItem {
  /** Removed: dropped when the next pass reaches it. */
  flag = false

  constructor(
    readonly callBack: TickFunction,
    readonly target: object,
    readonly battleType: number,
  ) {}
}

/** The one place where time advances: calls every registered tick once per frame, the newest first. */
export class TickManager {
  fps = 30
  averageFps = 30
  /** Takes the text of the frame-rate label; set by the screen in test builds. */
  showRate: ((text: string) => void) | null = null

  private readonly list: TickItem[] = []
  private closing = new Map<object, () => void>()
  private lastTime = platform.frame.now
  private frames = 0
  private windowStart = this.lastTime
  private averageFrames = 0
  private averageStart = this.lastTime

  constructor() {
    platform.frame.add(() => this.onFrame())
  }

  /** A registered pair is revived in its old place and with its old battle type. */
  addTick(callBack: TickFunction, target: object, battleType = 0): void {
    if (!callBack || !target) {
      console.error('addTick error')
      return
    }
    let item = this.list[this.containTick(callBack, target)]
    if (!item) {
      item = new TickItem(callBack, target, battleType)
      this.list.push(item)
    }
    item.flag = false
  }

  removeTick(callBack: TickFunction, target: object): void {
    const item = this.list[this.containTick(callBack, target)]
    if (item) item.flag = true
  }

  /** Calls back once, after the ticks of this frame and before it is drawn. A target has one such call. */
  callLast(target: object, callBack: () => void): void {
    this.closing.set(target, callBack)
  }

  /** The place of the pair, or -1. */
  containTick(callBack: TickFunction, target: object): number {
    return this.list.findLastIndex(item => item.target === target && item.callBack === callBack)
  }

  private onFrame(): void {
    const now = platform.frame.now
    this.countFrame(now)
    const elapsed = now - this.lastTime
    this.lastTime = now
    const { list } = this
    for (let i = list.length - 1; i >= 0; i--) {
      const item = list[i]
      if (item.flag) {
        list.splice(i, 1)
        continue
      }
      try {
        item.callBack.call(item.target, elapsed * dataHub.battleSpeed[item.battleType])
      } catch (error) {
        reportError(error)
      }
    }
    this.close()
  }

  /** One call may ask for others; those of a loop without end wait for the next frame. */
  private close(): void {
    for (let round = 0; round < MOST_ROUNDS && this.closing.size > 0; round++) {
      const { closing } = this
      this.closing = new Map()
      for (const [target, callBack] of closing) {
        try {
          callBack.call(target)
        } catch (error) {
          reportError(error)
        }
      }
    }
  }

  private countFrame(now: number): void {
    if (++this.averageFrames >= 300) {
      this.averageFps = Math.floor(300 / ((now - this.averageStart) * 0.001))
      this.averageStart = now
      this.averageFrames = 0
    }
    this.frames++
    const window = now - this.windowStart
    if (window <= 500) return
    this.fps = Math.floor(this.frames / (window * 0.001))
    this.frames = 0
    this.windowStart = now
    this.showRate?.(`FPS:${this.fps} AVGFPS:${this.averageFps}`)
  }
}
