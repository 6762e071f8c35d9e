import type { Node3D } from './node3d'

/** A loaded file of 3D content; any number of copies can be made of it. */
export interface Hierarchy {
  create(): Node3D
  destroy(): void
}

/** Plays the named states of a figure. A state that ends by itself leads back to the figure's resting one, "die" stays. */
export interface Animator {
  /** 1 plays at the usual speed, 0 freezes. */
  speed: number
  /** A seated figure stays where it is, whatever leaps and lunges its states hold. */
  isSeated: boolean
  /** The state that plays now. */
  readonly state: string
  has(state: string): boolean
  /** Fades from what plays now within so many seconds; a state already playing starts again. Unknown ones are ignored. */
  play(state: string, fade?: number): void
  /** Sets off the transition to the state of that name, as the figure's file defines it. */
  trigger(name: string): void
  dispose(): void
}

/** How one mesh of a figure looks. */
export interface FigureLook {
  /** 1 for a figure as made, -1 for a mirrored one: both are lit from the same side then. */
  u_LightX: number
  u_RimDirX: number
  /** 1 draws it solid, anything else blends it. */
  u_Alpha: number
  /** Extra light on the whole mesh, 0 to 1, for a hit. */
  flash: number
}
