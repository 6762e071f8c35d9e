/*
 * Makes a pair of bat-like wings in three parts that depend on each other: the skin with its
 * finger bones, the rig bones that carry them, and the function that beats them. The wing is laid
 * out once in flat coordinates, `u` outwards and `v` up, then scaled and mirrored for each side.
 * Skin and fingers get their weights from the same function of `u`, so they stay together in the
 * beat. A rig without the bones from wingBones lacks the joints that the other two name.
 */
import type { Pose } from '../rig/pose'
import { angles, type Puppet } from '../rig/puppet'
import type { Bone } from '../rig/skeleton'
import { type AnyColour, blend } from '../sculpt/colour'
import { clamp, ease, mix, SIDES, type Vec2, type Vec3 } from '../sculpt/math'
import type { Weights } from '../sculpt/mesh'
import { tube } from '../sculpt/solids'
import type { Workshop } from './workshop'

interface SkinWing {
  bone: AnyColour
  skin: AnyColour
  size: number
  /** Height and depth of the shoulder. */
  y: number
  z: number
}

/**
 * Upper edge of the wing from shoulder to tip. Its last point equals the first of `TIPS`, which
 * lets the skin close there.
 */
const SPAN: Vec2[] = [
  [0, 0],
  [0.34, 0.34],
  [0.74, 0.4],
]
const TIPS: Vec2[] = [
  [0.74, 0.4],
  [0.86, 0.02],
  [0.64, -0.22],
  [0.36, -0.26],
  [0.1, -0.22],
]

/** Finds the point at a share of a line's length: the two corners around it, and how far it lies between them. */
function stretch(line: Vec2[], share: number): [a: Vec2, b: Vec2, t: number] {
  // The index stops at the last segment, so a share of 1 gives its end and does not read past the
  // line: with five corners x is 4, i is 3 and t is 1. At 0.6 x is 2.4, so i is 2 and t 0.4. The
  // line needs two points or more.
  const x = share * (line.length - 1)
  const i = Math.min(line.length - 2, Math.floor(x))
  return [line[i], line[i + 1], x - i]
}

/** Skin between fingers, as bats and dragons have it. Follows the bones wingL, wingL2 and their like. */
export function skinWings(shop: Workshop, { bone, skin, size, y, z }: SkinWing): void {
  for (const [n, side] of SIDES) {
    const place = (u: number, v: number): Vec3 => [(u * size + 0.14) * side, y + v * size, z - 0.06 - u * 0.16]
    const follow = (u: number): Weights => ({ [`wing${n}`]: ease(0.62, 0.3, u), [`wing${n}2`]: ease(0.3, 0.62, u) })
    const upper = (share: number): Vec2 => {
      const [a, b, t] = stretch(SPAN, share)
      return [mix(a[0], b[0], t), mix(a[1], b[1], t) + 0.05 * Math.sin(t * Math.PI)]
    }
    const lower = (share: number): Vec2 => {
      // `TIPS` starts at the outer end, so the share is turned round to run outwards like the
      // upper edge. The sine pulls the skin up by 0.07 between two tips and is zero at the tips,
      // where the fingers end.
      const [a, b, t] = stretch(TIPS, 1 - share)
      const scallop = 0.07 * Math.sin(t * Math.PI)
      return [mix(a[0], b[0], t) - scallop * 0.5, mix(a[1], b[1], t) + scallop]
    }
    shop.plates().sheet(
      12,
      3,
      (u, v) => {
        // The clamp matters because a share below 0 would make stretch look up a corner at -1.
        const [a, b] = [upper(clamp(u)), lower(clamp(u))]
        const x = mix(a[0], b[0], v)
        return {
          at: place(x, mix(a[1], b[1], v)),
          colour: blend(skin, bone, v * 0.7),
          lining: blend(skin, bone, 0.55 + v * 0.3),
          weights: follow(x),
        }
      },
      0.008,
    )
    const fingers = shop.sculpt({ triangles: 420, melt: 0.01, cell: 0.024 })
    // Undoes the x part of `place` to get back to `u`: with size 1.22, x 0.555 gives 0.34. The
    // absolute value makes it work for both sides.
    const along = (x: number) => follow((Math.abs(x) - 0.14) / size)
    const arm = [place(-0.05, -0.06), place(...SPAN[1]), place(...SPAN[2])]
    fingers.add(tube(arm, [0.05 * size + 0.01, 0.042 * size + 0.008, 0.022], 6), bone, along)
    for (const [tx, ty] of TIPS.slice(1, 4)) {
      // Fingers start near the bend of the arm and run to the three middle tips, with the midpoint
      // raised by 0.03 for a slight arch.
      const finger = [place(0.4, 0.35), place(mix(0.4, tx, 0.55), mix(0.35, ty, 0.5) + 0.03), place(tx, ty)]
      fingers.add(tube(finger, [0.026, 0.022, 0.01], 4), bone, along)
    }
  }
}

/**
 * Takes the joints of the side with positive x and mirrors them. Each outer bone hangs on its
 * inner one and so inherits its swing.
 */
export function wingBones(shoulder: Vec3, elbow: Vec3): Bone[] {
  return SIDES.flatMap(([n, side]) => [
    { name: `wing${n}`, parent: 'chest', at: [shoulder[0] * side, shoulder[1], shoulder[2]] as const },
    { name: `wing${n}2`, parent: `wing${n}`, at: [elbow[0] * side, elbow[1], elbow[2]] as const },
  ])
}

/** Beats the wings by the pose's `wing`, around a raised position. */
export const flapping = (strength: number, raised: number) => (puppet: Puppet, pose: Pose) => {
  // With strength 0.7 and raised 26, a `wing` of 1 turns the inner bone to 49.8 and the outer one
  // to -24.56 against it, which folds the wing as it rises. Rotations are set outright, not added,
  // so calls do not build up.
  const beat = pose.wing * strength
  for (const [n, side] of SIDES) {
    puppet.joint(`wing${n}`).rotation.copy(angles(0, side * (-6 - 12 * beat), side * (raised + 34 * beat)))
    puppet.joint(`wing${n}2`).rotation.copy(angles(0, 0, side * (-10 - 20.8 * beat)))
  }
}
