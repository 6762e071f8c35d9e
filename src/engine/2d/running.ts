import type { Node2D } from './node'

/** Something that moves by itself for a while: a coasting list, an animation. */
export interface Stepper {
  step(ms: number): void
}

/** What the stage steps each frame. Steppers add themselves when they start and leave when they rest. */
export const running = new Set<Stepper>()

/** Lists that a finger moves or has flung: they are stepped at the full rate of the screen, where that is possible. */
export const gliding = new Set<Stepper>()

let isComing: (node: Node2D) => boolean = () => false

/** The screen tells which nodes lie in a window that it does not show yet. */
export function useArrivals(ask: (node: Node2D) => boolean): void {
  isComing = ask
}

/** Whether a node lies in a window that is not shown yet. Animations wait for that: an entrance begins with the first frame. */
export const awaitsEntrance = (node: Node2D): boolean => isComing(node)
