/*
 * Holds the key tables of the one-shot clips for flying figures. Wing beats are left out, because
 * `flapping` lays them over the tables afterwards, with 'die' as the exception. Each key starts
 * from the pose before it, and `rest` brings back the standing pose.
 */
import type { ClipPlan } from '../pose'

/** Stands for a value that does not change. */
const _ = undefined

/**
 * Yaw 406 is the default 46 plus 360, repeated at the `rest` key so that the spin doesn't unwind.
 * In 'skill_01' the dive falls from 0.45 to -0.2 with the easing 'in': halfway in time, at .615,
 * an eighth of the drop is done and `jump` is still about 0.37. 'die' sets `wing` to 1 once and
 * later keys inherit it; after the fall it bounces by 0.1 and stays down.
 */
export const FLYER: ClipPlan[] = [
  {
    name: 'show', length: 1.25,
    keys: [
      { at: 0, jump: 1.3, lunge: -0.5 },
      { at: 0.6, jump: -0.1, lunge: 0.1, chest: [10, _, _], face: 'shout', ease: 'out' },
      { at: 1.25, rest: true },
    ],
  },
  {
    name: 'attack', length: 0.8,
    keys: [
      { at: 0 },
      { at: 0.22, jump: 0.25, lunge: -0.25, stretch: 0.9, chest: [-24, _, _], ease: 'out' },
      { at: 0.4, jump: -0.18, lunge: 0.55, stretch: 1.14, chest: [36, _, _], face: 'shout', ease: 'in' },
      { at: 0.5, lunge: 0.45, stretch: 0.9, ease: 'out' },
      { at: 0.8, rest: true },
    ],
  },
  {
    name: 'skill_01', length: 1,
    keys: [
      { at: 0 },
      { at: 0.3, jump: 0.5, stretch: 1.1, chest: [-20, _, _], face: 'shout', ease: 'out' },
      { at: 0.55, jump: 0.45, ease: 'even' },
      { at: 0.68, jump: -0.2, lunge: 0.5, chest: [40, _, _], ease: 'in' },
      { at: 1, rest: true },
    ],
  },
  {
    name: 'skill_02', length: 1,
    keys: [
      { at: 0 },
      { at: 0.5, yaw: 406, jump: 0.3 },
      { at: 1, yaw: 406, rest: true },
    ],
  },
  {
    name: 'die', length: 0.9,
    keys: [
      { at: 0, face: 'hurt' },
      { at: 0.12, lunge: -0.16, wing: 1, chest: [-30, _, _], ease: 'out' },
      { at: 0.5, fall: -70, jump: -0.78, lunge: -0.2, ease: 'in' },
      { at: 0.62, jump: -0.68, ease: 'out' },
      { at: 0.72, jump: -0.78, ease: 'in' },
      { at: 0.9, ease: 'even' },
    ],
  },
]
