import { SIDES, type Vec3 } from '../sculpt/math'
import type { Pose } from './pose'
import type { Puppet } from './puppet'

/** A loose end that swings after the body: hair, capes, tails. Worked out while clips are baked. */
export interface Spring {
  /** Where it points at rest, with its length. */
  rest: Vec3
  stiffness: number
  damping: number
  /** Downward pull. */
  weight?: number
  /** Share of the wind that it catches. */
  wind?: number
  /** Does not swing further forwards than this: hair stays out of the back. */
  limit?: number
}

export interface Bone {
  name: string
  parent: string | null
  /** Place in the standing figure. No bone is rotated there, so that poses are easy to write. */
  at: Vec3
  spring?: Spring
}

/** Measures of a figure with two arms and two legs. */
export interface Build {
  hip: number
  legX: number
  legZ: number
  knee: number
  ankle: number
  chest: number
  chestZ: number
  shoulder: Vec3
  elbow: Vec3
  wrist: Vec3
  neck: number
  neckZ: number
  eyes: number
  /** How far the face lies in front. */
  face: number
  /** Reach of the arms against a hero's: clips are written for heroes. */
  reach: number
  fourLegged: boolean
}

const HERO_BUILD: Build = {
  hip: 0.4,
  legX: 0.115,
  legZ: 0,
  knee: 0.235,
  ankle: 0.075,
  chest: 0.56,
  chestZ: 0,
  shoulder: [0.2, 0.8, 0],
  elbow: [0.335, 0.685, 0],
  wrist: [0.43, 0.575, 0.02],
  neck: 0.9,
  neckZ: 0,
  eyes: 1.25,
  face: 0.42,
  reach: 1,
  fourLegged: false,
}

export interface Rig {
  build: Build
  /** Parents before children. */
  bones: Bone[]
  /** Moves what only this figure has, in every pose. */
  live?(puppet: Puppet, pose: Pose): void
}

export const EXPRESSIONS = ['eyes', 'happy', 'hurt', 'mouth', 'shout'] as const

const mirrored = ([x, y, z]: Vec3, side: number): Vec3 => [x * side, y, z]

/** Where weapons are held, against the wrist. */
const GRIP: Vec3 = [0.035, -0.035, 0.03]

export function gripOf({ wrist }: Build, side: 1 | -1): Vec3 {
  return [(wrist[0] + GRIP[0]) * side, wrist[1] + GRIP[1], wrist[2] + GRIP[2]]
}

export function skeleton(measures: Partial<Build> = {}, extra: Bone[] = []): Rig {
  const b: Build = { ...HERO_BUILD, ...measures }
  const bone = (name: string, parent: string | null, at: Vec3): Bone => ({ name, parent, at })
  const limbs = SIDES.flatMap(([n, side]) => [
    bone(`leg${n}`, 'hips', [b.legX * side, b.hip, b.legZ]),
    bone(`shin${n}`, `leg${n}`, [b.legX * 1.06 * side, b.knee, b.legZ + (b.fourLegged ? -0.02 : 0.012)]),
    bone(`foot${n}`, `shin${n}`, [b.legX * 1.12 * side, b.ankle, b.legZ]),
    bone(`arm${n}`, 'chest', mirrored(b.shoulder, side)),
    bone(`fore${n}`, `arm${n}`, mirrored(b.elbow, side)),
    bone(`hand${n}`, `fore${n}`, mirrored(b.wrist, side)),
    bone(`weapon${n}`, `hand${n}`, gripOf(b, side)),
  ])
  const eyes: Vec3 = [0, b.eyes, b.face]
  const mouth: Vec3 = [0, b.eyes - 0.15, b.face]
  return {
    build: b,
    bones: [
      bone('turn', null, [0, 0, 0]),
      bone('hips', 'turn', [0, b.hip, b.legZ]),
      bone('chest', 'hips', [0, b.chest, b.chestZ]),
      bone('head', 'chest', [0, b.neck, b.neckZ]),
      ...limbs,
      ...EXPRESSIONS.map(name => bone(name, 'head', name === 'mouth' || name === 'shout' ? mouth : eyes)),
      bone('CB_GD', 'chest', [0, b.shoulder[1] - 0.04, -0.17]),
      bone('hit_GD', 'chest', [0, b.fourLegged ? b.chest + 0.04 : b.shoulder[1] - 0.12, 0.15]),
      bone('shoot_GD', 'weaponR', [-b.wrist[0] - GRIP[0], b.wrist[1] + 0.5, b.wrist[2] + 0.05]),
      ...extra,
    ],
  }
}

/** A rig for things that clips move joint by joint. */
export const joints = (...bones: Bone[]): Rig => ({ build: HERO_BUILD, bones })

/** Bodies without limbs shoot from the middle of their front, and are hit there. */
export function withoutLimbs(rig: Rig, front: Vec3): Rig {
  const limbs = /^(leg|shin|foot|arm|fore|hand|weapon|shoot|hit)/
  const bones = ['shoot_GD', 'hit_GD'].map((name): Bone => ({ name, parent: 'chest', at: front }))
  return { ...rig, bones: [...rig.bones.filter(b => !limbs.test(b.name)), ...bones] }
}

export const loose = (rest: Vec3, stiffness = 70, damping = 5, more: Partial<Spring> = {}): Spring => ({
  rest,
  stiffness,
  damping,
  ...more,
})
