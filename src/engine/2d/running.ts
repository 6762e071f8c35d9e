/** Something that moves by itself for a while: a coasting list, an animation. */
export interface Stepper {
  step(ms: number): void
}

/** What the stage steps each frame. Steppers add themselves when they start and leave when they rest. */
export const running = new Set<Stepper>()

/** Lists that a finger moves or has flung: they are stepped at the full rate of the screen, where that is possible. */
export const gliding = new Set<Stepper>()
