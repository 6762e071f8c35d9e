import type { ClipPlan } from '../pose'

/** Stands for a value that does not change. */
const _ = undefined

/** Everybody takes a blow in the same way: thrown back with eyes shut, and up again at once. */
export const HIT: ClipPlan = {
  name: 'hit', length: 0.36,
  keys: [
    { at: 0, face: 'hurt', lunge: -0.05, stretch: 0.95 },
    { at: 0.08, lunge: -0.14, stretch: 0.9, chest: [-14, _, _], head: [-12, _, 5], ease: 'out' },
    { at: 0.18, lunge: -0.1, stretch: 1.04 },
    { at: 0.36, rest: true },
  ],
}
