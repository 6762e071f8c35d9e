/*
 * Holds the key tables of the one-shot clips for four-legged figures. `poseKeys` builds each key
 * on the pose of the key before it, so a table names just what changes, and a `_` inside a triple
 * keeps the older number. `poseAt` then blends between neighbouring keys and takes the first key
 * whose `at` is not yet past, so keys must stand in rising order of time. `beastClips` appends the
 * tables to its own looping clips.
 */
import type { ClipPlan } from '../pose'

/** Stands for a value that does not change. */
const _ = undefined

/**
 * The spin in 'skill_02' ends at yaw 412, the default 52 plus a full turn of 360. It is named
 * again beside `rest`, or the figure would unwind from 412 to 52 on its way back. In 'attack' the
 * forepaws drop from 0.24 and 0.18 to 0 at .46 but keep their forward reach, because z is left out
 * there. 'die' has no `rest` key and so ends lying down, rolled by -70 at the hips.
 */
export const BEAST: ClipPlan[] = [
  {
    name: 'show', length: 1.2,
    keys: [
      { at: 0, jump: 0.8, lunge: -0.4, chest: [-12, _, _], face: 'shout' },
      { at: 0.32, jump: 0, lunge: 0, ease: 'in' },
      { at: 0.42, stretch: 0.88, body: [_, -0.14, _], ease: 'out' },
      { at: 0.7, body: [_, 0, _], head: [-24, _, _], face: 'shout', ease: 'back' },
      { at: 1.2, rest: true },
    ],
  },
  {
    name: 'attack', length: 0.8,
    keys: [
      { at: 0 },
      { at: 0.2, lunge: -0.16, body: [_, -0.12, _], hips: [-6, _, _], chest: [12, _, _], head: [10, _, _], ease: 'out' },
      { at: 0.38, jump: 0.32, lunge: 0.42, stretch: 1.05, body: [_, 0, _], hips: [-8, _, _], chest: [-24, _, _], head: [-8, _, _], right: [_, 0.24, 0.28], left: [_, 0.18, 0.24], footL: [_, _, -0.2, _], footR: [_, _, -0.2, _], face: 'shout', ease: 'out' },
      { at: 0.46, jump: 0.06, lunge: 0.66, hips: [6, _, _], chest: [14, _, _], head: [24, _, _], right: [_, 0, _], left: [_, 0, _], ease: 'in' },
      { at: 0.56, stretch: 0.95, ease: 'out' },
      { at: 0.68, jump: 0.12, lunge: 0.2, chest: [0, _, _], head: [0, _, _] },
      { at: 0.8, rest: true, ease: 'in' },
    ],
  },
  {
    name: 'skill_01', length: 1.1,
    keys: [
      { at: 0 },
      { at: 0.25, body: [_, -0.08, _], chest: [14, _, _], head: [20, _, _], ease: 'out' },
      { at: 0.5, stretch: 1.06, chest: [-14, _, _], head: [-36, _, _], face: 'shout', ease: 'back' },
      { at: 0.8, ease: 'even' },
      { at: 1.1, rest: true },
    ],
  },
  {
    name: 'skill_02', length: 0.9,
    keys: [
      { at: 0 },
      { at: 0.2, stretch: 0.9, body: [_, -0.12, _], ease: 'out' },
      { at: 0.45, yaw: 412, jump: 0.5, face: 'shout' },
      { at: 0.6, jump: 0, stretch: 0.9, ease: 'in' },
      { at: 0.9, yaw: 412, rest: true },
    ],
  },
  {
    name: 'die', length: 1,
    keys: [
      { at: 0, face: 'hurt' },
      { at: 0.15, jump: 0.1, lunge: -0.12, chest: [-10, _, _], head: [-20, _, _], ease: 'out' },
      { at: 0.5, jump: -0.26, hips: [_, _, -70], chest: [_, _, 0], head: [20, _, -40], right: [_, 0.1, _], left: [_, 0.3, _], footL: [0.1, 0.34, _, _], footR: [_, 0.1, _, _], ease: 'in' },
      { at: 1, ease: 'even' },
    ],
  },
]
