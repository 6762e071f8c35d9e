/*
 * Holds the key tables of the one-shot clips for slimes, which act almost wholly through
 * `stretch`, `jump` and `lunge`. `poseTrunk` widens the body by one over the root of `stretch`, so
 * a squash also spreads it: 0.42 in 'skill_01' makes it about 1.54 times as wide. Values that a
 * key leaves out carry over from the key before, up to the one with `rest`.
 */
import type { ClipPlan } from '../pose'

/** Stands for a value that does not change. */
const _ = undefined

/**
 * Landings take two keys: the body reaches the ground still long, then squashes, as in 'skill_01'
 * with 1.2 at .62 and 0.42 at .7. Merging them would flatten the slime while it is still in the
 * air. Yaw 406 is the default 46 plus a full turn, named again at `rest` to keep it from
 * unwinding. 'die' ends without `rest`, as a puddle at 0.26.
 */
export const SLIME: ClipPlan[] = [
  {
    name: 'show', length: 1.2,
    keys: [
      { at: 0, jump: 1.2, stretch: 1.3, face: 'shout' },
      { at: 0.28, jump: 0, stretch: 1.2, ease: 'in' },
      { at: 0.38, stretch: 0.55, ease: 'out' },
      { at: 0.56, jump: 0.12, stretch: 1.28, face: 'happy', ease: 'out' },
      { at: 0.7, jump: 0, stretch: 0.86, ease: 'in' },
      { at: 0.84, stretch: 1.06 },
      { at: 1.2, rest: true },
    ],
  },
  {
    name: 'attack', length: 0.8,
    keys: [
      { at: 0 },
      { at: 0.2, lunge: -0.12, stretch: 0.62, chest: [-10, _, _], ease: 'out' },
      { at: 0.36, jump: 0.42, lunge: 0.3, stretch: 1.28, chest: [26, _, _], face: 'shout', ease: 'out' },
      { at: 0.44, jump: 0.12, lunge: 0.62, stretch: 1.05, ease: 'in' },
      { at: 0.5, lunge: 0.55, stretch: 0.74, ease: 'out' },
      { at: 0.66, jump: 0.18, lunge: 0.1, stretch: 1.08, chest: [0, _, _] },
      { at: 0.8, rest: true, ease: 'in' },
    ],
  },
  {
    name: 'skill_01', length: 1.1,
    keys: [
      { at: 0 },
      { at: 0.22, stretch: 0.5, face: 'shout', ease: 'out' },
      { at: 0.46, jump: 1.1, stretch: 1.36, ease: 'out' },
      { at: 0.62, jump: 0, lunge: 0.4, stretch: 1.2, ease: 'in' },
      { at: 0.7, stretch: 0.42, ease: 'out' },
      { at: 0.9, lunge: 0.1, stretch: 1.12 },
      { at: 1.1, rest: true },
    ],
  },
  {
    name: 'skill_02', length: 1,
    keys: [
      { at: 0 },
      { at: 0.3, stretch: 0.8, face: 'happy', ease: 'out' },
      { at: 0.6, yaw: 406, stretch: 1.25 },
      { at: 1, yaw: 406, rest: true },
    ],
  },
  {
    name: 'die', length: 1,
    keys: [
      { at: 0, face: 'hurt' },
      { at: 0.12, lunge: -0.14, stretch: 1.25, ease: 'out' },
      { at: 0.4, lunge: -0.2, stretch: 0.3, ease: 'in' },
      { at: 0.55, stretch: 0.4, ease: 'out' },
      { at: 1, stretch: 0.26 },
    ],
  },
]
