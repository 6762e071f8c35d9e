import type { Model } from '../figure'
import { flyerClips } from '../rig/clips/flyer'
import { skeleton, withoutLimbs } from '../rig/skeleton'
import { blend, MATERIAL, rising } from '../sculpt/colour'
import { SIDES, type Vec3 } from '../sculpt/math'
import { ball, cone, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { flapping, skinWings, wingBones } from './skinWings'
import { Workshop } from './workshop'

export function bat({ main, light, eyes = 0xffb020 }: Colours): Model {
  const shop = new Workshop()
  const fur = rising(main, 0.75, 1.5, 0.62)
  const body = shop.sculpt({ melt: 0.06, contact: 0.5 }).add(ball([0, 1.1, 0], [0.4, 0.37, 0.35]), fur, 'head')
  const shells = shop.sculpt({ melt: 0.03, triangles: 300, line: 0 })
  const teeth = shop.sculpt({ triangles: 240, line: 0.5, melt: 0.01, cell: 0.02 })
  const feet = shop.sculpt({ triangles: 200, melt: 0.02 })
  for (const [, side] of SIDES) {
    const ear: Vec3[] = [
      [0.2 * side, 1.34, 0],
      [0.34 * side, 1.62, 0.02],
      [0.38 * side, 1.8, 0.02],
    ]
    body.add(tube(ear, [0.16, 0.12, 0.012], 5), fur, 'head')
    const shell: Vec3[] = [
      [0.23 * side, 1.42, 0.095],
      [0.33 * side, 1.64, 0.09],
    ]
    shells.add(tube(shell, [0.085, 0.03], 4), light, 'head')
    teeth.add(cone([0.075 * side, 0.985, 0.335], [0.07 * side, 0.9, 0.35], 0.028, 0.006), MATERIAL.white, 'head')
    feet.add(ball([0.13 * side, 0.74, 0.04], [0.06, 0.07, 0.08]), blend(main, 0x100820, 0.4), 'head')
  }
  for (const [x, y] of [
    [0, 0.76],
    [0.15, 0.8],
    [-0.15, 0.8],
  ]) {
    const tuft: Vec3[] = [
      [x, 0.9, 0.12],
      [x * 1.2, y - 0.05, 0.14],
    ]
    body.add(tube(tuft, [0.1, 0.01], 3), fur, 'head')
  }
  teeth.add(ball([0, 1.06, 0.355], [0.04, 0.028, 0.03]), light, 'head')
  skinWings(shop, { bone: blend(main, 0x180828, 0.42), skin: light, size: 1.22, y: 1.14, z: -0.04 })
  shop.face(body, { skin: main, eyes, eyeY: 1.15, eyeX: 0.155, eyeSize: 1.02, mood: 'angry', lash: 0x1c0c28, brow: 0.034 })

  const measures = { hip: 0.95, chest: 1, neck: 1.05, eyes: 1.13, face: 0.34 }
  const rig = skeleton(measures, wingBones([0.26, 1.18, -0.08], [0.7, 1.44, -0.2]))
  return {
    rig: { ...withoutLimbs(rig, [0, 1.1, 0.4]), live: flapping(1, 14) },
    layers: { body: shop.layers },
    clips: flyerClips(24),
  }
}
