import { type AnimationAction, AnimationClip, AnimationMixer, LoopOnce, LoopRepeat, type Object3D } from 'three'
import type { Animator } from '../figure'
import type { Node3D } from '../node3d'
import { type Moving, world } from '../world'
import { useLinearKeys } from './linearKeys'

/** States that loop. */
const LOOPS = new Set(['stand', 'run', 'win', 'idle'])
/** States in which figures rest. Each takes the first one that it has. */
const RESTS = ['stand', 'idle']
/** The bone that carries leaps and lunges. */
const STEPS = 'turn'
/** Seconds in which one state fades into the next. */
const FADE = 0.15
let made = 0

export class MixerAnimator implements Animator, Moving {
  readonly node: Node3D
  speed = 1
  isSeated = false
  readonly #mixer: AnimationMixer
  readonly #steps: Object3D | undefined
  readonly #clips: AnimationClip[]
  readonly #rest: string
  #action: AnimationAction | null = null
  /** Actions that fade out, the oldest first. */
  readonly #leaving: AnimationAction[] = []
  /** Copies of clips, for a state that starts again while it still plays. */
  readonly #twins = new Map<AnimationClip, AnimationClip>()
  /** Where in a loop this figure begins: a row of them must not breathe as one. */
  readonly #phase = (made++ * 0.618) % 1
  /** A state began since the last step: its first pose must show, also of a frozen figure. */
  #begun = false
  /** Seconds that passed while nobody could see the figure. */
  #waiting = 0

  constructor(node: Node3D, clips: AnimationClip[]) {
    this.node = node
    this.#clips = clips
    for (const clip of clips) useLinearKeys(clip)
    this.#mixer = new AnimationMixer(node.object)
    this.#steps = node.object.getObjectByName(STEPS)
    this.#mixer.addEventListener('finished', ({ action }) => {
      if (action === this.#action && this.state !== 'die' && this.state !== this.#rest) this.play(this.#rest, FADE)
    })
    this.#rest = RESTS.find(name => this.has(name)) ?? clips[0]?.name ?? ''
    this.play(this.#rest)
    world.moving.add(this)
  }

  get state(): string {
    return this.#action?.getClip().name ?? ''
  }

  has(state: string): boolean {
    return this.#clips.some(clip => clip.name === state)
  }

  trigger(name: string): void {
    this.play(name, FADE)
  }

  play(state: string, fade = 0): void {
    const clip = this.#clips.find(({ name }) => name === state)
    if (!clip) return
    const before = this.#action
    const action = this.#actionFor(clip, fade > 0)
    if (!before || fade === 0) {
      this.#mixer.stopAllAction()
      this.#leaving.length = 0
    }
    action.reset()
    const goesRound = LOOPS.has(state)
    action.setLoop(goesRound ? LoopRepeat : LoopOnce, goesRound ? Number.POSITIVE_INFINITY : 1)
    action.clampWhenFinished = true
    if (goesRound) action.time = this.#phase * clip.duration
    action.play()
    if (before && fade > 0) {
      action.crossFadeFrom(before, fade, false)
      this.#leaving.push(before)
    }
    this.#action = action
    this.#begun = true
  }

  /** A state that fades into itself needs two actions. */
  #actionFor(clip: AnimationClip, fades: boolean): AnimationAction {
    const action = this.#mixer.clipAction(clip)
    if (!fades || action !== this.#action) return action
    let twin = this.#twins.get(clip)
    if (!twin) {
      twin = new AnimationClip(clip.name, clip.duration, clip.tracks)
      this.#twins.set(clip, twin)
    }
    return this.#mixer.clipAction(twin)
  }

  step(ms: number): void {
    this.#waiting += (ms / 1000) * this.speed
    if ((this.#waiting === 0 && !this.#begun) || !this.node.isShownIn(world.root)) return
    this.#begun = false
    this.#mixer.update(this.#waiting)
    if (this.isSeated) this.#steps?.position.set(0, 0, 0)
    this.#waiting = 0
    while (this.#leaving.length > 0 && (!this.#leaving[0].enabled || this.#leaving[0] === this.#action)) {
      const gone = this.#leaving.shift()!
      if (gone !== this.#action) gone.stop()
    }
  }

  dispose(): void {
    world.moving.delete(this)
    this.#mixer.stopAllAction()
    this.#mixer.uncacheRoot(this.node.object)
  }
}
