import type { FrameLoop, Timers } from './services'

type Callback = (...args: never[]) => void

interface Timer {
  target: object
  callback: Callback
  args: unknown[]
  /** Frame clock time, or frame count for those that wait for frames. */
  due: number
  frames: boolean
  on: boolean
}

/** One-shot timers on the frame clock. Those due in one frame run in the order in which they fell due. */
export class FrameTimers implements Timers {
  readonly #frame: FrameLoop
  readonly #report: (error: unknown) => void
  #timers: Timer[] = []

  constructor(frame: FrameLoop, report: (error: unknown) => void) {
    this.#frame = frame
    this.#report = report
    frame.add(() => this.#run())
  }

  /** The target of each timer that waits. */
  get targets(): object[] {
    return this.#timers.map(timer => timer.target)
  }

  once(delay: number, target: object, callback: Callback, args: unknown[] = []): void {
    this.#add({ target, callback, args, due: this.#frame.now + delay, frames: false, on: true })
  }

  frameOnce(frames: number, target: object, callback: Callback, args: unknown[] = []): void {
    this.#add({ target, callback, args, due: this.#frame.count + Math.max(frames, 1), frames: true, on: true })
  }

  clear(target: object, callback: Callback): void {
    this.#drop(timer => timer.target === target && timer.callback === callback)
  }

  clearAll(target: object): void {
    this.#drop(timer => timer.target === target)
  }

  #add(timer: Timer): void {
    this.clear(timer.target, timer.callback)
    this.#timers.push(timer)
  }

  #drop(which: (timer: Timer) => boolean): void {
    for (const timer of this.#timers) if (which(timer)) timer.on = false
    this.#timers = this.#timers.filter(timer => timer.on)
  }

  #run(): void {
    const { now, count } = this.#frame
    let due: Timer[] | undefined
    for (const timer of this.#timers) {
      if (timer.due > (timer.frames ? count : now)) continue
      due ??= []
      due.push(timer)
    }
    if (!due) return
    due.sort((a, b) => (a.frames ? 0 : a.due) - (b.frames ? 0 : b.due))
    for (const timer of due) {
      if (!timer.on) continue
      this.#drop(listed => listed === timer)
      try {
        timer.callback.apply(timer.target, timer.args as never[])
      } catch (error) {
        this.#report(error)
      }
    }
  }
}
