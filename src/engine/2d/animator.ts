import type { Animation2D, AnimationTrack } from '../formats'
import { Image2D } from './image2d'
import type { Node2D } from './node'
import { awaitsEntrance, running, type Stepper } from './running'

type Key = AnimationTrack['keys'][number]

const OVERSHOOT = 1.70158

const eases = {
  linear: (p: number) => p,
  in: (p: number) => p * p,
  out: (p: number) => p * (2 - p),
  inOut: (p: number) => (p < 0.5 ? 2 * p * p : 1 - 2 * (1 - p) * (1 - p)),
  back: (p: number) => 1 + (p - 1) * (p - 1) * ((OVERSHOOT + 1) * (p - 1) + OVERSHOOT),
  hold: () => 0,
}

export const PlayState = { stopped: 0, playing: 2 } as const

/**
 * Plays the named animations of a prefab's node, with the frame clock. For another clock, such as that of a battle, set
 * `ownClock` to false and call `advance` with the milliseconds that have passed there.
 */
export class Animator implements Stepper {
  readonly #node: Node2D
  readonly #animations: Readonly<Record<string, Animation2D>>
  readonly #first: string
  #name = ''
  #animation: Animation2D | null = null
  #targets: (Node2D | null)[] = []
  #loop = false
  #time = 0
  #state: 0 | 2 = PlayState.stopped
  #ownClock = true
  #done: (() => void) | null = null

  constructor(node: Node2D, animations: Readonly<Record<string, Animation2D>>, first?: string) {
    this.#node = node
    this.#animations = animations
    this.#first = first ?? Object.keys(animations)[0] ?? ''
  }

  /** Name of the animation shown last, '' before the first. */
  get name(): string {
    return this.#name
  }
  /** One of `PlayState`: 0 once it has stopped. */
  get state(): number {
    return this.#state
  }

  get ownClock(): boolean {
    return this.#ownClock
  }
  set ownClock(value: boolean) {
    this.#ownClock = value
    this.#enlist()
  }

  /** Plays an animation from its start. An unknown name changes nothing. `done` runs when it ends, not when it is stopped. */
  play(name = this.#first, loop?: boolean, done?: () => void): void {
    const animation = this.#animations[name]
    if (!animation) return
    this.#name = name
    this.#animation = animation
    this.#loop = loop ?? animation.loop ?? false
    this.#done = done ?? null
    this.#time = 0
    this.#state = PlayState.playing
    this.#targets = animation.tracks.map(track => (track.n === '' ? this.#node : this.#node.find(track.n)))
    this.#show()
    this.#enlist()
  }

  stop(): void {
    this.#state = PlayState.stopped
    this.#done = null
    running.delete(this)
  }

  step(ms: number): void {
    // A loop pauses while it is hidden: it has no end for which a caller could wait.
    if ((this.#loop && !isVisible(this.#node)) || awaitsEntrance(this.#node)) return
    this.advance(ms)
  }

  advance(ms: number): void {
    const animation = this.#animation
    if (!animation || this.#state !== PlayState.playing) return
    this.#time += ms
    const ends = !this.#loop && this.#time >= animation.length
    if (ends) this.#time = animation.length
    else if (this.#loop) this.#time %= animation.length || 1
    this.#show()
    if (!ends) return
    const done = this.#done
    this.stop()
    done?.()
  }

  #enlist(): void {
    if (this.#ownClock && this.#state === PlayState.playing) running.add(this)
    else running.delete(this)
  }

  #show(): void {
    const { tracks } = this.#animation!
    for (let i = 0; i < tracks.length; i++) {
      const target = this.#targets[i]
      if (target && !target.destroyed) apply(target, tracks[i], this.#time)
    }
  }
}

function isVisible(node: Node2D): boolean {
  if (!node.view) return false
  for (let ancestor: Node2D | null = node; ancestor; ancestor = ancestor.parent) if (!ancestor.visible) return false
  return true
}

function apply(node: Node2D, { p, keys }: AnimationTrack, time: number): void {
  let next = 0
  while (next < keys.length && keys[next][0] <= time) next++
  const from = keys[Math.max(next - 1, 0)]
  const to = keys[Math.min(next, keys.length - 1)]
  if (p === 'visible') node.visible = Boolean(from[1])
  else if (p === 'skin') {
    if (node instanceof Image2D) node.skin = String(from[1])
  } else {
    const value = between(from, to, time)
    // Prefabs give the place of the top left corner, nodes have that of their anchor.
    if (p === 'x') node.x = value + node.width * node.anchorX
    else if (p === 'y') node.y = value + node.height * node.anchorY
    else node[p] = value
  }
}

function between(from: Key, to: Key, time: number): number {
  const start = Number(from[1])
  if (from === to || to[0] <= from[0]) return start
  const portion = Math.min(Math.max((time - from[0]) / (to[0] - from[0]), 0), 1)
  return start + (Number(to[1]) - start) * eases[from[2] ?? 'linear'](portion)
}
