import { Easing, Interpolation, Tween } from '@tweenjs/tween.js'
import { Node2D } from './2d/node'
import { awaitsEntrance } from './2d/running'
import type { FrameLoop } from './services'

export const ease = {
  linear: Easing.Linear.None,
  quadOut: Easing.Quadratic.Out,
  expoOut: Easing.Exponential.Out,
  bounceOut: Easing.Bounce.Out,
  circInOut: Easing.Circular.InOut,
}

export interface TweenOptions {
  ease?: (portion: number) => number
  /** Milliseconds before it starts; the values it starts from are read then. */
  delay?: number
  /** There and back without end. */
  swing?: boolean
  /** Called after each step. */
  step?: () => void
  /** Called once at the end, but not when the tween was stopped. */
  done?: () => void
}

/** Numbers to reach; a list is a flight along these points. */
export type TweenGoal<T> = { [K in keyof T]?: T[K] extends number ? number | number[] : never }

interface Stage {
  goal: object
  duration: number
  options: TweenOptions
}

/** Handle of a running tween. */
export class TweenRun<T extends object> {
  readonly target: T
  readonly #stages: Stage[] = []
  #tween: Tween<T> | null = null
  #start: number
  #waited = 0
  stopped = false

  constructor(target: T, now: number) {
    this.target = target
    this.#start = now
  }

  /** Goes on with another goal when the one before is reached. */
  to(goal: TweenGoal<T>, duration: number, options: TweenOptions = {}): this {
    this.#stages.push({ goal, duration, options })
    return this
  }

  stop(): void {
    this.stopped = true
  }

  /** Delays all that is left by this time. */
  wait(milliseconds: number): void {
    this.#waited += milliseconds
  }

  /** False when nothing is left to do. */
  update(time: number): boolean {
    const now = time - this.#waited
    for (;;) {
      const stage = this.#stages[0]
      if (this.stopped || !stage || (this.target as { destroyed?: boolean }).destroyed) return false
      const { options } = stage
      const start = this.#start + (options.delay ?? 0)
      if (now < start) return true
      this.#tween ??= this.#begin(stage, start)
      const running = this.#tween.update(now)
      options.step?.()
      if (running) return true
      this.#tween = null
      this.#start = start + stage.duration
      this.#stages.shift()
      if (!this.stopped) options.done?.()
    }
  }

  #begin({ goal, duration, options }: Stage, start: number): Tween<T> {
    const tween = new Tween(this.target)
      .to(goal, duration)
      .easing(options.ease ?? ease.linear)
      .interpolation(Interpolation.CatmullRom)
    if (options.swing) tween.yoyo(true).repeat(Number.POSITIVE_INFINITY)
    return tween.start(start)
  }
}

/** Tweens of any object's numbers, stepped by the frame clock. */
export class Tweens {
  readonly #frame: FrameLoop
  readonly #report: (error: unknown) => void
  #runs: TweenRun<object>[] = []

  constructor(frame: FrameLoop, report: (error: unknown) => void) {
    this.#frame = frame
    this.#report = report
    frame.add(() => this.#step())
  }

  to<T extends object>(target: T, goal: TweenGoal<T>, duration: number, options?: TweenOptions): TweenRun<T> {
    const run = new TweenRun(target, this.#frame.now).to(goal, duration, options)
    this.#runs.push(run as unknown as TweenRun<object>)
    return run
  }

  /** The target of each tween that runs. */
  get targets(): object[] {
    return this.#runs.filter(run => !run.stopped).map(run => run.target)
  }

  #step(): void {
    const before = this.#runs.length
    if (before === 0) return
    for (let i = 0; i < before; i++) {
      const run = this.#runs[i]
      if (run.target instanceof Node2D && awaitsEntrance(run.target)) run.wait(this.#frame.delta)
      try {
        if (!run.update(this.#frame.now)) run.stop()
      } catch (error) {
        run.stop()
        this.#report(error)
      }
    }
    if (this.#runs.some(run => run.stopped)) this.#runs = this.#runs.filter(run => !run.stopped)
  }
}

/** The tweens of the running client; set with the surroundings (browser/ or node/). */
export let tweens: Tweens

export function useTweens(running: Tweens): void {
  tweens = running
}
