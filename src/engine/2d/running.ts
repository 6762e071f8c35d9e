/** Something that moves by itself for a while: a coasting list, an animation. */
export interface Stepper {
  step(ms: number): void
}

/** What the stage steps each frame. Steppers add themselves when they start and leave when they rest. */
export const running = new Set<Stepper>()
