// A strike has the easing 'in', the wind-up before it 'out'. Damage and sparks are shown at the moment of the strike.
import type { ClipPlan } from '../pose'

/** Stands for a value that does not change. */
const _ = undefined

/**
 * Hands are places measured for a hero's build; `poseArms` scales them to the figure. 'show' opens
 * in the air, lands at .26 and squashes just after touching the ground. Its easing 'back'
 * overshoots: halfway to the key at .56, `stretch` is already about 1.13 on its way from 0.74 to
 * 1.1. A key with no values, such as the one at 1.15, holds the pose reached before it. Faces
 * don't blend: a new one shows once its key has passed and lasts through the way back to `rest`.
 * 'die' has no `rest`, so the figure stays down after one small bounce.
 */
export const ALL_HEROES: ClipPlan[] = [
  {
    name: 'show', length: 1.5,
    keys: [
      { at: 0, jump: 0.9, stretch: 1.12, right: [-0.5, 1, _], left: [0.5, 1, _], footL: [_, 0.1, _, _], footR: [_, 0.05, _, _], face: 'shout' },
      { at: 0.26, jump: 0, stretch: 1.08, ease: 'in' },
      { at: 0.36, stretch: 0.74, body: [_, -0.1, _], chest: [14, _, _], right: [_, 0.45, _], left: [_, 0.42, _], ease: 'out' },
      { at: 0.56, stretch: 1.1, body: [_, 0.02, _], chest: [-6, _, _], right: [-0.54, 1.08, 0.24], blade: [-4, _, 26], face: 'happy', ease: 'back' },
      { at: 0.75, stretch: 1 },
      { at: 1.15, ease: 'even' },
      { at: 1.5, rest: true },
    ],
  },
  {
    name: 'die', length: 1.1,
    keys: [
      { at: 0, face: 'hurt' },
      { at: 0.1, lunge: -0.1, stretch: 1.08, hips: [-10, _, _], chest: [-22, _, _], head: [-18, _, _], right: [-0.5, 0.9, _], left: [0.55, 0.95, _], ease: 'out' },
      { at: 0.42, fall: -46, jump: 0.4, lunge: -0.28, ease: 'out' },
      { at: 0.62, fall: -80, jump: 0.34, lunge: -0.42, stretch: 0.9, head: [14, _, _], right: [_, 0.8, _], left: [_, 0.8, _], blade: [-10, _, 60], footL: [_, _, 0.16, -30], footR: [_, _, _, -20], ease: 'in' },
      { at: 0.72, jump: 0.44, stretch: 1.04, ease: 'out' },
      { at: 0.86, jump: 0.34, stretch: 1, ease: 'in' },
      { at: 1.1, ease: 'even' },
    ],
  },
]

/** Strikes at .36; leaps and slams at .64; spins until .62. */
export const MELEE: ClipPlan[] = [
  {
    name: 'attack', length: 0.8,
    keys: [
      { at: 0 },
      { at: 0.2, yaw: 34, lunge: -0.1, stretch: 0.92, body: [_, -0.04, _], hips: [_, -22, _], chest: [-8, -34, _], right: [-0.52, 1.06, -0.16], left: [0.34, 0.72, 0.26], blade: [-62, _, -20], footR: [_, _, -0.14, _], ease: 'out' },
      { at: 0.27, stretch: 0.9, ease: 'even' },
      { at: 0.36, yaw: 66, lunge: 0.34, stretch: 1.07, body: [_, -0.02, _], hips: [_, 18, _], chest: [22, 30, _], right: [-0.1, 0.52, 0.52], left: [0.46, 0.6, -0.16], blade: [118, _, 12], footL: [_, _, 0.26, _], footR: [_, _, -0.22, 30], face: 'shout', ease: 'in' },
      { at: 0.46, stretch: 0.94, chest: [26, _, _], right: [_, 0.42, _], blade: [134, _, _], ease: 'out' },
      { at: 0.54, ease: 'even' },
      { at: 0.66, yaw: 52, lunge: 0.16, stretch: 1.02, chest: [8, 8, _], right: [-0.46, 0.5, 0.2], blade: [62, _, 84] },
      { at: 0.8, rest: true },
    ],
  },
  {
    name: 'skill_01', length: 1.2,
    keys: [
      { at: 0 },
      { at: 0.2, stretch: 0.78, body: [_, -0.1, _], chest: [18, _, _], right: [_, 0.44, -0.06], left: [_, 0.44, _], blade: [-80, _, _], face: 'shout', ease: 'out' },
      { at: 0.44, jump: 0.85, lunge: 0.18, stretch: 1.14, chest: [-20, _, _], right: [-0.18, 1.24, -0.06], left: [0.16, 1.22, 0], blade: [-50, _, _], footL: [_, 0.04, _, 20], footR: [_, 0.09, _, 42], ease: 'out' },
      { at: 0.52, ease: 'even' },
      { at: 0.64, jump: 0, lunge: 0.46, stretch: 0.76, body: [_, -0.1, _], hips: [12, _, _], chest: [34, _, _], right: [-0.1, 0.4, 0.54], left: [0.16, 0.42, 0.46], blade: [122, _, _], footL: [_, 0, 0.2, 0], footR: [_, 0, -0.2, 0], ease: 'in' },
      { at: 0.74, stretch: 1.04, body: [_, -0.03, _], ease: 'out' },
      { at: 0.92, stretch: 1 },
      { at: 1.2, rest: true },
    ],
  },
  {
    name: 'skill_02', length: 1.1,
    keys: [
      { at: 0 },
      { at: 0.2, yaw: 10, stretch: 0.9, chest: [_, -30, _], right: [-0.56, 0.66, -0.1], left: [0.4, 0.7, 0.2], blade: [90, _, -80], face: 'shout', ease: 'out' },
      { at: 0.62, yaw: 400, jump: 0.12, lunge: 0.3, stretch: 1.04, chest: [_, 10, _], right: [-0.5, 0.66, 0.26], left: [0.5, 0.7, -0.1], blade: [92, _, -60], footL: [_, 0.05, _, _], footR: [_, 0.1, _, _] },
      { at: 0.72, jump: 0, stretch: 0.88, body: [_, -0.05, _], ease: 'in' },
      { at: 0.9, stretch: 1, ease: 'out' },
      { at: 1.1, yaw: 400, rest: true },
    ],
  },
]

/** Bare fists come down together at .36. The body hardly turns: many a brute has its face on it. */
export const BRUTE: ClipPlan[] = [
  {
    name: 'attack', length: 0.8,
    keys: [
      { at: 0 },
      { at: 0.2, yaw: 36, lunge: -0.14, stretch: 1.06, hips: [-6, _, _], chest: [-16, -6, _], head: [-8, _, _], right: [-0.44, 1.22, -0.04], left: [0.44, 1.22, -0.04], footR: [_, _, -0.14, _], ease: 'out' },
      { at: 0.27, stretch: 1.02, ease: 'even' },
      { at: 0.36, yaw: 46, lunge: 0.36, stretch: 0.9, body: [_, -0.07, _], hips: [8, _, _], chest: [24, 4, _], head: [4, _, _], right: [-0.32, 0.46, 0.52], left: [0.32, 0.46, 0.5], footL: [_, _, 0.2, _], footR: [_, _, -0.2, 30], face: 'shout', ease: 'in' },
      { at: 0.46, stretch: 0.86, chest: [28, _, _], ease: 'out' },
      { at: 0.54, ease: 'even' },
      { at: 0.66, lunge: 0.14, stretch: 1.04, body: [_, 0, _], chest: [4, 0, _], right: [-0.48, 0.56, 0.24], left: [0.48, 0.56, 0.22] },
      { at: 0.8, rest: true },
    ],
  },
  ...MELEE.filter(({ name }) => name !== 'attack'),
]

/** Thrusts the staff at .44; casts at .98. */
export const CASTER: ClipPlan[] = [
  {
    name: 'attack', length: 0.85,
    keys: [
      { at: 0 },
      { at: 0.26, yaw: 36, lunge: -0.06, stretch: 0.93, body: [_, -0.03, _], chest: [-12, -20, _], right: [-0.44, 1, -0.1], left: [0.34, 0.86, 0.24], blade: [-30, _, _], ease: 'out' },
      { at: 0.34, ease: 'even' },
      { at: 0.44, yaw: 62, lunge: 0.16, stretch: 1.06, chest: [16, 18, _], right: [-0.24, 0.8, 0.5], left: [0.42, 0.58, -0.1], blade: [62, _, _], footL: [_, _, 0.16, _], face: 'shout', ease: 'in' },
      { at: 0.6, stretch: 1, blade: [54, _, _], ease: 'out' },
      { at: 0.85, rest: true },
    ],
  },
  {
    name: 'skill_01', length: 1.3,
    keys: [
      { at: 0 },
      { at: 0.25, stretch: 0.84, body: [_, -0.08, _], chest: [16, _, _], right: [-0.24, 0.46, 0.3], left: [0.2, 0.46, 0.3], face: 'shout', ease: 'out' },
      { at: 0.5, jump: 0.22, stretch: 1.12, chest: [-14, _, _], head: [-14, _, _], right: [-0.56, 1.16, 0], left: [0.46, 1.14, 0.1], blade: [-10, _, 18], footL: [_, 0.06, _, 30], footR: [_, _, _, 40], ease: 'back' },
      { at: 0.85, jump: 0.26 },
      { at: 0.98, jump: 0, stretch: 0.88, chest: [20, _, _], right: [_, 0.72, 0.5], left: [0.3, 0.7, 0.45], blade: [60, _, _], footL: [_, 0, _, 0], footR: [_, _, _, 0], ease: 'in' },
      { at: 1.3, rest: true },
    ],
  },
  {
    name: 'skill_02', length: 1.1,
    keys: [
      { at: 0 },
      { at: 0.25, stretch: 0.9, head: [12, _, _], right: [-0.14, 0.72, 0.34], left: [0.1, 0.72, 0.34], blade: [0, _, _], face: 'happy', ease: 'out' },
      { at: 0.6, stretch: 1.06, head: [-10, _, _], right: [-0.52, 1, 0.1], left: [0.52, 1, 0.1], ease: 'back' },
      { at: 0.8, ease: 'even' },
      { at: 1.1, rest: true },
    ],
  },
]

/** Aims by .16, lets go at .55; shoots out of the air at .66. */
export const ARCHER: ClipPlan[] = [
  {
    name: 'attack', length: 0.85,
    keys: [
      { at: 0 },
      { at: 0.16, yaw: 72, chest: [_, 0, _], head: [0, _, _], right: [-0.12, 0.84, 0.5], left: [0.06, 0.8, 0.4], blade: [0, _, 0], ease: 'out' },
      { at: 0.42, lunge: -0.05, stretch: 0.95, chest: [-6, _, _], left: [0.26, 0.82, -0.02] },
      { at: 0.5, ease: 'even' },
      { at: 0.55, lunge: -0.1, stretch: 1.05, chest: [-2, _, _], left: [0.42, 0.84, -0.16], blade: [14, _, _], face: 'shout', ease: 'out' },
      { at: 0.66, lunge: -0.05, stretch: 1 },
      { at: 0.85, rest: true },
    ],
  },
  {
    name: 'skill_01', length: 1.2,
    keys: [
      { at: 0 },
      { at: 0.2, stretch: 0.8, body: [_, -0.09, _], ease: 'out' },
      { at: 0.42, yaw: 72, jump: 0.6, lunge: -0.2, stretch: 1.1, chest: [12, 0, _], head: [0, _, _], right: [-0.12, 0.84, 0.5], left: [0.24, 0.84, 0], blade: [24, _, 0], footL: [_, 0.08, _, 34], footR: [_, 0.03, _, 16], ease: 'out' },
      { at: 0.6, jump: 0.64, ease: 'even' },
      { at: 0.66, left: [0.44, _, -0.14], face: 'shout', ease: 'out' },
      { at: 0.86, jump: 0, stretch: 0.84, body: [_, -0.06, _], footL: [_, 0, _, 0], footR: [_, 0, _, 0], ease: 'in' },
      { at: 1.2, lunge: 0, rest: true },
    ],
  },
  {
    name: 'skill_02', length: 1.1,
    keys: [
      { at: 0 },
      { at: 0.3, stretch: 0.92, right: [_, 0.5, _], face: 'happy', ease: 'out' },
      { at: 0.55, stretch: 1.07, right: [-0.38, 1.16, 0.1], left: [_, 0.9, _], blade: [-4, _, _], ease: 'back' },
      { at: 0.8, ease: 'even' },
      { at: 1.1, rest: true },
    ],
  },
]
