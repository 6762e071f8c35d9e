import type { EffectFile } from '../formats'
import { CutIn } from './effects/cutIn'
import { Node3D } from './node3d'
import { world } from './world'

/** A running effect of sprites: an age, from which all that is seen follows. */
export class Effect3D extends Node3D {
  readonly file: EffectFile
  /** Milliseconds since it began. */
  age = 0
  /** 1 plays at the usual speed, 0 freezes. */
  speed = 1
  #state: 'playing' | 'paused' | 'stopped' = 'playing'
  readonly #cutIn: CutIn | null

  constructor(name: string, file: EffectFile) {
    super(name)
    this.file = file
    this.#cutIn = file.cutIn ? this.addChild(new CutIn()) : null
    world.effects.add(this)
  }

  /** Starts from the beginning; a paused effect goes on. */
  play(): void {
    if (this.#state !== 'paused') this.age = 0
    this.#state = 'playing'
  }

  pause(): void {
    if (this.#state === 'playing') this.#state = 'paused'
  }

  /** Ends the effect: nothing of it shows any more. */
  stop(): void {
    this.#state = 'stopped'
  }

  get isSeen(): boolean {
    return this.#state !== 'stopped' && (this.file.loop === true || this.age < this.file.length)
  }

  step(ms: number): void {
    if (this.#state === 'playing') this.age += ms * this.speed
    this.#cutIn?.show(this.isSeen ? this.age : this.file.length, this.file.length)
  }

  protected override disposed(): void {
    world.effects.delete(this)
  }
}
