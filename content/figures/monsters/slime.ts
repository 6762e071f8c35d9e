/*
 * Builds the model of a slime: a squashed jelly body with a face, one ornament on top, and the rig
 * and clips that move it. Everything is sculpted through a single workshop, which gathers the
 * layers in the order body, face, ornament. The look's colours feed the body's paint, and its
 * `top` picks one builder from a table. Ornaments hang either on the head or on an extra bone
 * named `top`, so the bone names in the builders and in the skeleton must agree.
 */
import type { Model } from '../figure'
import { slimeClips } from '../rig/clips/slime'
import { loose, skeleton, withoutLimbs } from '../rig/skeleton'
import { blend, MATERIAL, type Paint, rising } from '../sculpt/colour'
import { DEGREE, ease, SIDES, type Vec3 } from '../sculpt/math'
import type { Follow } from '../sculpt/mesh'
import { ball, box, cone, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

interface SlimeLook extends Colours {
  /** What it wears on top. */
  top: 'sprout' | 'crown' | 'flame' | 'crystals' | 'horn'
}

/**
 * Both shares use the same two limits, swapped: between 0.2 and 0.5 the chest gives way to the
 * head. The lumps round the foot stay below 0.2 and so follow the chest.
 */
const follow: Follow = (_x, y) => ({ chest: ease(0.5, 0.2, y), head: ease(0.2, 0.5, y) })

const TOPS: Record<SlimeLook['top'], (shop: Workshop, look: SlimeLook) => void> = {
  sprout(shop, { light }) {
    const leaf = rising(light, 0.95, 1.25, 0.7)
    const stalk: Vec3[] = [
      [0, 0.92, -0.02],
      [0.01, 1.04, -0.02],
      [0.04, 1.12, -0.03],
    ]
    const sprout = shop.sculpt({ melt: 0.015, triangles: 420 }).add(tube(stalk, [0.045, 0.035, 0.03], 4), leaf, 'top')
    for (const [, side] of SIDES) {
      sprout.add(ball([0.04 + 0.16 * side, 1.16, -0.03], [0.185, 0.05, 0.1], [0, 0, 24 * side]), leaf, 'top')
    }
  },

  crown(shop) {
    shop.plates({ gloss: 1 }).crown([0, 0.86, -0.03], 0.25, [0.24, 0.16, 0.08, 0.16], MATERIAL.gold, 0xc88020, 'head')
    const stones = shop.sculpt({ gloss: 1, triangles: 200, cell: 0.02 })
    for (let i = 0; i < 5; i++) {
      const angle = (i / 5) * Math.PI * 2
      stones.add(
        ball([Math.sin(angle) * 0.28, 1.11 + 0.05 * Math.cos(angle), Math.cos(angle) * 0.28 - 0.03], 0.036),
        0xff5a6a,
        'head',
      )
    }
  },

  flame(shop) {
    // Yellow up to 0.95, orange from 1.3. The middle tongue ends at 0.92 + 0.5 = 1.42 and turns
    // fully orange; the side ones end at 1.22 and 1.26, just short of it.
    const fire: Paint = (_x, y) => blend(0xff5a1a, 0xffe070, ease(1.3, 0.95, y))
    const flame = shop.sculpt({ melt: 0.04, triangles: 500, glow: 0.6 })
    for (const [x, high, root] of [
      [0, 0.5, 0.17],
      [0.17, 0.3, 0.12],
      [-0.17, 0.34, 0.12],
    ]) {
      const tongue: Vec3[] = [
        [x, 0.88, -0.02],
        [x * 1.5 + 0.02, 0.92 + high * 0.5, -0.02],
        [x * 1.2 + 0.05, 0.92 + high, -0.04],
      ]
      flame.add(tube(tongue, [root, root * 0.75, 0.012], 6), fire, 'top')
    }
  },

  crystals(shop, { light }) {
    const ice = shop.sculpt({ melt: 0.008, triangles: 500, gloss: 1 })
    for (const [around, lean, long] of [
      [0, 6, 0.46],
      [100, 34, 0.34],
      [220, 36, 0.36],
      [320, 38, 0.28],
    ]) {
      // Lean and turn become a direction of length 1, so `long` is the true distance from root to
      // tip.
      const [s, c] = [Math.sin(lean * DEGREE), Math.cos(lean * DEGREE)]
      const [x, z] = [Math.sin(around * DEGREE) * s, Math.cos(around * DEGREE) * s]
      const root: Vec3 = [x * 0.2, 0.84, z * 0.2 - 0.02]
      const tip: Vec3 = [root[0] + x * long, 0.84 + c * long, root[2] + z * long]
      ice.add(cone(root, tip, 0.1, 0.012), rising(light, 0.8, 1.3, 0.7), 'top')
    }
  },

  // Bound to the head like the crown, so it does not swing on the sprung `top` bone.
  horn(shop, { light }) {
    const horn: Vec3[] = [
      [0, 0.9, 0.05],
      [0, 1.1, 0.12],
      [0, 1.3, 0.1],
    ]
    const ivory: Paint = (_x, y) => blend(light, MATERIAL.bone, ease(1, 1.2, y))
    shop.sculpt({ triangles: 300, gloss: 0.5 }).add(tube(horn, [0.13, 0.09, 0.01], 6), ivory, 'head')
  },
}

export function slime(look: SlimeLook): Model {
  const shop = new Workshop()
  const { main, eyes = 0x3a2a70, top } = look
  const deep = blend(main, 0x301870, 0.3)
  const pale = blend(main, 0xffffff, 0.34)
  const jelly: Paint = (_x, y, _z, _nx, ny) => blend(blend(deep, pale, ease(0, 0.85, y)), 0xffffff, 0.12 * ease(0.5, 1, ny))
  const body = shop
    .sculpt({ melt: 0.18, gloss: 1, triangles: 1100, contact: 0.4 })
    .add(ball([0, 0.36, 0], [0.66, 0.42, 0.56]), jelly, follow)
    .add(ball([0, 0.6, -0.02], [0.48, 0.37, 0.43]), jelly, follow)
  for (const [x, z, size] of [
    [0.6, 0.1, 0.15],
    [-0.56, 0.2, 0.15],
    [-0.2, -0.4, 0.2],
    [0.4, -0.3, 0.18],
  ]) {
    body.add(ball([x, 0.07, z], [size, size * 0.62, size]), jelly, follow, { melt: 0.08 })
  }
  // The box's upper side lies at height 0. It cuts the underside flat, as the lower ball alone
  // dips to 0.36 - 0.42 = -0.06.
  body.carve(box([0, -0.5, 0], [2, 0.5, 2], 0), 0.02)
  shop.face(body, {
    skin: main,
    eyes,
    eyeY: 0.47,
    eyeX: 0.2,
    eyeSize: 1.35,
    mood: top === 'crown' ? 'sly' : 'brave',
    blush: 0xff4a90,
    lash: blend(main, 0x180830, 0.75),
    brow: 0.02,
  })
  TOPS[top](shop, look)
  const measures = { hip: 0.02, chest: 0.03, neck: 0.3, eyes: 0.46, face: 0.5 }
  const wobble = loose([0.05, 0.25, -0.08], 160, 6, { weight: 0 })
  // The bone rests where the sprout's stalk begins, so the stalk bends from its root.
  const rig = skeleton(measures, [{ name: 'top', parent: 'head', at: [0, 0.92, -0.02], spring: wobble }])
  return { rig: withoutLimbs(rig, [0, 0.5, 0.5]), layers: { body: shop.layers }, clips: slimeClips(34) }
}
