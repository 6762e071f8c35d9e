import { managerHub } from '#hubs'

/** Frames to wait before each further try. */
const DELAYS = [10, 20, 30, 40, 50, 60, 70, 80]

/** Repeats a failing request eight times, ever more slowly. The tries are counted over the object's whole life. */
export class LoginRepeatUtil {
  private waiting = 0
  private errorCount = 0
  private request: (() => void) | null = null
  private result: ((success: boolean) => void) | null = null
  private target: object | null = null

  start(request: () => void, result: (success: boolean) => void, target: object): void {
    this.request = request
    this.result = result
    this.target = target
    request.call(target)
  }

  onSuccess(): void {
    this.stop()
    this.result?.call(this.target, true)
  }

  onError(): void {
    if (this.errorCount < DELAYS.length) {
      this.waiting = DELAYS[this.errorCount++]
      managerHub.tickManager.addTick(this.tick, this)
      return
    }
    this.stop()
    this.result?.call(this.target, false)
  }

  stop(): void {
    managerHub.tickManager.removeTick(this.tick, this)
  }

  dispose(): void {
    this.stop()
    this.request = this.result = this.target = null
  }

  private tick(): void {
    if (this.waiting <= 0) {
      this.stop()
      this.request?.call(this.target)
    }
    this.waiting--
  }
}
