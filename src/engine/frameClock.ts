import type { FrameLoop } from './services'

const FRAMES_PER_SECOND = 30
export const FRAME_TIME = 1000 / FRAMES_PER_SECOND
/** Milliseconds after which the player comes back to something that may be out of date. */
const ABSENCE = 60_000

interface Listener {
  call: () => void
  on: boolean
}

/** The frame clock. The owner of the frames (the page, a timer, a test) steps it. */
export class FrameClock implements FrameLoop {
  now = 0
  realNow = 0
  delta = Math.round(FRAME_TIME)
  count = 0
  scale = 1
  returned: (isSure: boolean) => void = () => {}
  /** Draws the frame after all listeners, also while the clock is stopped. */
  draw: () => void = () => {}
  /** Whether the screen's next frame is to be one of the clock, though none is due yet. */
  hurries: () => boolean = () => false
  /** Called for the screen's own frames between those of the clock, with their milliseconds. */
  between: (elapsed: number) => void = () => {}

  readonly #report: (error: unknown) => void
  #listeners: Listener[] = []
  #exact = 0

  constructor(report: (error: unknown) => void) {
    this.#report = report
  }

  add(listener: () => void): void {
    if (!this.#listeners.some(({ call }) => call === listener))
      this.#listeners = [...this.#listeners, { call: listener, on: true }]
  }

  remove(listener: () => void): void {
    const found = this.#listeners.find(({ call }) => call === listener)
    if (!found) return
    found.on = false
    this.#listeners = this.#listeners.filter(other => other !== found)
  }

  /**
   * Runs a frame. Since the last one, the page was on view for `elapsed` milliseconds and hidden for `away`. Another `slept` were
   * counted only by the device's own clock, which may have been set meanwhile, also back.
   */
  step(elapsed: number, away = 0, slept = 0): void {
    this.realNow += elapsed + away + Math.max(slept, 0)
    if (this.scale > 0) {
      this.#exact += elapsed * this.scale
      // Whole milliseconds, and never a frame of none: walkers divide by it.
      const now = Math.max(Math.round(this.#exact), this.now + 1)
      this.delta = now - this.now
      this.now = now
      this.count++
      const isSure = Math.abs(slept) <= ABSENCE
      if (away > ABSENCE || !isSure) this.#guard(this.returned, isSure)
      for (const listener of this.#listeners) if (listener.on) this.#guard(listener.call)
    }
    this.#guard(this.draw)
  }

  /** A frame of the screen between two frames of the clock. */
  pass(elapsed: number): void {
    if (this.scale > 0) this.#guard(this.between, elapsed)
  }

  #guard<T extends unknown[]>(call: (...args: T) => void, ...args: T): void {
    try {
      call(...args)
    } catch (error) {
      this.#report(error)
    }
  }
}
