import type { Model } from '../figure'
import { beastClips } from '../rig/clips/beast'
import type { Pose } from '../rig/pose'
import { angles, type Puppet } from '../rig/puppet'
import { type Bone, loose, skeleton } from '../rig/skeleton'
import { type AnyColour, blend, MATERIAL, type Paint, rising } from '../sculpt/colour'
import { DEGREE, ease, SIDES, type Vec3 } from '../sculpt/math'
import type { Sculpt } from '../sculpt/sculpt'
import { ball, box, cone, ring, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/** `main` coat, `light` belly, muzzle and paws, `accent` mane, hooves or stripes. */
interface BeastLook extends Colours {
  muzzle: 'wolf' | 'horse' | 'deer' | 'boar' | 'cat'
  ears: 'pointed' | 'round' | 'long' | 'small'
  tail: 'bushy' | 'flowing' | 'tuft' | 'curl'
  mane?: 'ruff' | 'crest'
  horns?: 'antlers' | 'unicorn' | 'tusks'
  /** Spots on the coat and rings around a bushy tail. */
  spots?: AnyColour
  /** Colour of the saddle; makes it a mount. */
  saddle?: AnyColour
}

const HEAD: Vec3 = [0, 1.12, 0.5]

export function beast(look: BeastLook): Model {
  const shop = new Workshop()
  const { main, light, eyes = 0xffc030, saddle } = look
  const dark = blend(main, 0x201838, 0.35)
  const bright = blend(main, 0xffffff, 0.12)
  const under = blend(light, 0xffffff, 0.05)
  const plain: Paint = (_x, y, _z, _nx, ny) =>
    blend(under, blend(dark, bright, ease(0.5, 1.1, y)), ease(-0.55, -0.05, ny + (y - 0.7) * 0.5))
  const coat: Paint = look.spots === undefined ? plain : spotted(plain, look.spots)
  shapeTrunk(shop, coat, look)
  shapeLegs(shop, coat, look)
  const head = shop
    .sculpt({ melt: 0.08, triangles: look.spots === undefined ? 1000 : 2400, contact: 0.6 })
    .add(ball(HEAD, [0.37, 0.33, 0.31]), coat, 'head')
  const nose = MUZZLES[look.muzzle](head, look, coat)
  if (look.muzzle === 'horse') addNostrils(shop, nose)
  else
    shop
      .sculpt({ triangles: 160, gloss: 1, line: 0.6, cell: 0.024 })
      .add(
        ball(nose, look.muzzle === 'boar' ? [0.1, 0.075, 0.035] : [0.065, 0.05, 0.05]),
        look.muzzle === 'boar' ? 0xd88a80 : 0x241828,
        'head',
      )
  addEars(shop, head, look, coat)
  if (look.mane) addMane(shop, look.mane, look.accent ?? light)
  if (look.horns) HORNS[look.horns](shop)
  if (saddle !== undefined) addSaddle(shop, saddle)
  shop.face(head, {
    skin: main,
    eyes,
    eyeY: 1.185,
    eyeX: 0.175,
    eyeSize: 0.92,
    mood: saddle === undefined ? 'angry' : 'calm',
    mouth: false,
    lash: 0x1c1428,
    brow: saddle === undefined ? 0.034 : 0.022,
  })

  const bones: Bone[] = [
    { name: 'tail1', parent: 'hips', at: [0, 0.76, -0.58], spring: loose([0, 0.16, -0.3], 80, 5, { weight: 0, wind: 0.5 }) },
    { name: 'tail2', parent: 'tail1', at: [0, 0.94, -0.88], spring: loose([0, 0.22, -0.22], 50, 4, { weight: 0, wind: 0.5 }) },
  ]
  if (saddle !== undefined) bones.push({ name: 'slot_ride', parent: 'chest', at: [0, 0.69, -0.3] })
  const rig = skeleton(
    {
      fourLegged: true,
      hip: 0.62,
      legX: 0.15,
      legZ: -0.42,
      knee: 0.32,
      ankle: 0.07,
      chest: 0.66,
      chestZ: -0.05,
      neck: 0.84,
      neckZ: 0.3,
      shoulder: [0.17, 0.6, 0.28],
      elbow: [0.18, 0.33, 0.26],
      wrist: [0.185, 0.07, 0.28],
      eyes: 1.1,
      face: 0.72,
    },
    bones,
  )
  const kept = rig.bones.filter(b => !/weapon|shoot/.test(b.name))
  return {
    rig: {
      ...rig,
      bones: [...kept, { name: 'shoot_GD', parent: 'head', at: [0, 0.95, 0.95] }],
      live: saddle === undefined ? undefined : seatRider,
    },
    layers: { body: shop.layers },
    // A mount shows more of its side, so that its head leaves the rider's face free.
    clips: saddle === undefined ? beastClips() : beastClips(64),
  }
}

/** Adds spots to a coat. Face, belly and feet stay plain, but not the brow. */
const spotted =
  (coat: Exclude<Paint, AnyColour>, spots: AnyColour): Paint =>
  (x, y, z, nx, ny, nz) => {
    const spot = Math.sin(x * 21 + 0.8) * Math.sin(y * 21) * Math.sin(z * 19 + 1)
    const place = Math.max(ease(0.68, 0.6, z), ease(1.27, 1.31, y)) * ease(-0.5, -0.2, ny) * ease(0.2, 0.3, y)
    return blend(coat(x, y, z, nx, ny, nz), spots, ease(0.3, 0.38, Math.abs(spot)) * place * 0.9)
  }

/** Makes riders a little smaller than on foot, so that they sink into the saddle. They bring a rotation of their own. */
function seatRider(puppet: Puppet, _pose: Pose): void {
  const seat = puppet.joint('slot_ride')
  puppet.turnTo(seat, angles(0, 0, 0))
  seat.scale.setScalar(0.82)
}

function shapeTrunk(shop: Workshop, coat: Paint, { main, light, accent = main, muzzle, tail, spots }: BeastLook): void {
  const trunk = (_x: number, _y: number, z: number) => ({ hips: ease(0, -0.3, z), chest: ease(-0.3, 0, z) })
  const body = shop
    .sculpt({ melt: 0.1, triangles: spots === undefined ? 1100 : 2600 })
    .add(ball([0, 0.66, -0.42], [0.25, 0.25, 0.3]), coat, trunk)
    .add(ball([0, 0.68, 0.14], [0.29, 0.3, 0.34]), coat, trunk)
    .add(ball([0, 0.66, -0.14], [0.22, 0.22, 0.3]), coat, trunk)
    .add(cone([0, 0.76, 0.25], [0, 0.96, 0.42], 0.24, 0.2), coat, (_x, y) => ({ chest: ease(1, 0.8, y), head: ease(0.8, 1, y) }))
  if (muzzle === 'wolf') {
    const fluff: Paint = (_x, y) => blend(light, main, ease(0.5, 0.85, y) * 0.4)
    for (const [around, y, z, long] of [
      [0, 0.62, 0.44, 0.3],
      [30, 0.72, 0.38, 0.3],
      [-30, 0.72, 0.38, 0.3],
      [60, 0.8, 0.26, 0.26],
      [-60, 0.8, 0.26, 0.26],
      [15, 0.52, 0.4, 0.26],
      [-15, 0.52, 0.4, 0.26],
    ]) {
      const [s, c] = [Math.sin(around * DEGREE), Math.cos(around * DEGREE)]
      const strand: Vec3[] = [
        [s * 0.12, y + 0.08, z - 0.05],
        [s * (0.2 + long * 0.5), y - 0.14, z + c * 0.1],
      ]
      body.add(tube(strand, [0.19, 0.03], 5), fluff, 'chest', { melt: 0.07 })
    }
  }
  const { points, radii } = TAILS[tail]
  const tip = tail === 'bushy' ? light : accent
  body.add(
    tube(points, radii, 10),
    (_x, y, z) =>
      spots !== undefined && Math.sin((y - z) * 19) > 0.2
        ? spots
        : blend(main, tip, tail === 'flowing' ? ease(-0.62, -0.74, z) : ease(1.12, 1.3, y)),
    (_x, y, z) => ({ hips: ease(-0.7, -0.6, z), tail1: ease(-0.6, -0.7, z) * ease(1, 0.86, y), tail2: ease(0.86, 1, y) }),
    { melt: 0.05 },
  )
}

const TAILS: Record<BeastLook['tail'], { points: Vec3[]; radii: number[] }> = {
  bushy: {
    points: [
      [0, 0.74, -0.6],
      [0, 0.92, -0.88],
      [0, 1.18, -1.02],
      [0, 1.42, -1.02],
    ],
    radii: [0.09, 0.16, 0.16, 0.012],
  },
  flowing: {
    points: [
      [0, 0.8, -0.62],
      [0, 0.92, -0.86],
      [0, 0.72, -1.02],
      [0, 0.34, -0.98],
    ],
    radii: [0.07, 0.13, 0.15, 0.015],
  },
  tuft: {
    points: [
      [0, 0.74, -0.62],
      [0, 0.86, -0.92],
      [0, 1.1, -1.04],
      [0, 1.3, -1],
      [0, 1.46, -0.94],
    ],
    radii: [0.05, 0.045, 0.045, 0.12, 0.015],
  },
  curl: {
    points: [
      [0, 0.78, -0.62],
      [0.04, 0.9, -0.78],
      [0.07, 0.98, -0.72],
      [0.05, 1.02, -0.62],
    ],
    radii: [0.045, 0.036, 0.03, 0.012],
  },
}

function shapeLegs(shop: Workshop, coat: Paint, { light, accent = light, muzzle, spots }: BeastLook): void {
  const hooves = muzzle !== 'wolf' && muzzle !== 'cat'
  const paw = hooves ? blend(accent, 0x2a1a20, 0.55) : light
  const foot: Vec3 = hooves ? [0.095, 0.08, 0.105] : [0.1, 0.075, 0.13]
  const legs = shop.sculpt({ melt: 0.05, triangles: spots === undefined ? 600 : 1400 })
  for (const [n, side] of SIDES) {
    legs
      .add(cone([0.16 * side, 0.58, 0.26], [0.18 * side, 0.33, 0.26], 0.13, 0.085), coat, (_x, y) => ({
        chest: ease(0.5, 0.66, y),
        [`arm${n}`]: ease(0.66, 0.5, y) * ease(0.28, 0.4, y),
        [`fore${n}`]: ease(0.4, 0.28, y),
      }))
      .add(cone([0.18 * side, 0.33, 0.26], [0.185 * side, 0.12, 0.28], 0.085, 0.075), coat, `fore${n}`)
      .add(ball([0.185 * side, 0.07, hooves ? 0.295 : 0.32], foot), paw, `hand${n}`)
      .add(ball([0.16 * side, 0.54, -0.42], [0.12, 0.2, 0.17]), coat, (_x, y) => ({
        hips: ease(0.45, 0.6, y),
        [`leg${n}`]: ease(0.6, 0.45, y),
      }))
      .add(cone([0.16 * side, 0.4, -0.44], [0.165 * side, 0.12, -0.42], 0.095, 0.075), coat, (_x, y) => ({
        [`leg${n}`]: ease(0.26, 0.38, y),
        [`shin${n}`]: ease(0.38, 0.26, y),
      }))
      .add(ball([0.168 * side, 0.07, hooves ? -0.405 : -0.38], foot), paw, `foot${n}`)
  }
  legs.carve(box([0, -0.1, 0], [2, 0.1, 2], 0), 0.01)
}

/** Each sculpts a muzzle, and returns where the nose is. */
const MUZZLES: Record<BeastLook['muzzle'], (head: Sculpt, look: BeastLook, coat: Paint) => Vec3> = {
  wolf(head, { main, light }) {
    const snout: Vec3[] = [
      [0, 1.03, 0.68],
      [0, 0.99, 0.9],
    ]
    head.add(tube(snout, [0.17, 0.105], 3), (_x, y) => blend(light, main, ease(1.02, 1.1, y) * 0.6), 'head', { melt: 0.1 })
    return [0, 1.055, 1]
  },
  /** Long and blunt, with soft lips. */
  horse(head, { light, main }, coat) {
    const snout: Vec3[] = [
      [0, 1.1, 0.58],
      [0, 0.97, 0.88],
      [0, 0.86, 1.08],
    ]
    const lips = blend(blend(light, main, 0.25), 0xf0988c, 0.2)
    const face: Paint = (x, y, z) =>
      blend(typeof coat === 'function' ? coat(x, y, z, 0, 0.3, 1) : coat, lips, ease(0.96, 1.08, z - y * 0.3 + 0.28))
    head
      .add(tube(snout, [0.21, 0.165, 0.15], 5), face, 'head', { melt: 0.1 })
      .add(ball([0, 0.87, 1.12], [0.17, 0.13, 0.13]), face, 'head', { melt: 0.06 })
    return [0, 0.915, 1.225]
  },
  deer(head, { light }, coat) {
    const snout: Vec3[] = [
      [0, 1.06, 0.62],
      [0, 0.97, 0.84],
      [0, 0.92, 0.96],
    ]
    const nostrils = (x: number, y: number, z: number) =>
      blend(typeof coat === 'function' ? coat(x, y, z, 0, 0.3, 1) : coat, light, ease(0.84, 0.94, z))
    head.add(tube(snout, [0.2, 0.165, 0.14], 5), nostrils, 'head', { melt: 0.1 })
    return [0, 0.955, 1.075]
  },
  boar(head, { main, light }) {
    const snout: Vec3[] = [
      [0, 1.02, 0.66],
      [0, 0.99, 0.94],
    ]
    head.add(tube(snout, [0.19, 0.135], 3), (_x, _y, z) => blend(main, light, ease(0.75, 0.95, z) * 0.6), 'head', { melt: 0.1 })
    return [0, 1.0, 1.06]
  },
  cat(head, { light }) {
    for (const [, side] of SIDES) head.add(ball([0.075 * side, 1.01, 0.76], [0.1, 0.075, 0.1]), light, 'head', { melt: 0.05 })
    return [0, 1.06, 0.845]
  },
}

function addNostrils(shop: Workshop, [, y, z]: Vec3): void {
  const nostrils = shop.sculpt({ triangles: 120, line: 0, cell: 0.016 })
  for (const [, side] of SIDES)
    nostrils.add(ball([0.075 * side, y, z], [0.026, 0.034, 0.03], [0, 0, -25 * side]), 0x3a2028, 'head')
}

function addEars(shop: Workshop, head: Sculpt, { ears, light, main, muzzle }: BeastLook, coat: Paint): void {
  const inside = shop.sculpt({ triangles: 160, line: 0, cell: 0.024 })
  const pink = blend(light, 0xff9080, 0.4)
  for (const [, side] of SIDES) {
    const at = (x: number, y: number, z: number): Vec3 => [x * side, y, z]
    if (ears === 'round') {
      head.add(ball(at(0.27, 1.4, 0.44), [0.13, 0.13, 0.07]), coat, 'head', { melt: 0.03 })
      inside.add(ball(at(0.275, 1.4, 0.49), [0.08, 0.08, 0.045]), pink, 'head')
    } else if (ears === 'small') {
      const ear = [at(0.2, 1.34, 0.44), at(0.235, 1.48, 0.45), at(0.225, 1.6, 0.47)]
      head.add(tube(ear, [0.075, 0.07, 0.01], 5), coat, 'head', { melt: 0.03 })
      inside.add(tube([at(0.215, 1.42, 0.505), at(0.23, 1.5, 0.51)], [0.035, 0.015], 4), blend(main, 0x201020, 0.45), 'head')
    } else {
      const long = ears === 'long' ? 1 : 0
      const ear = [
        at(0.18 + long * 0.02, 1.3, 0.46),
        at(0.25 + long * 0.03, 1.52, 0.44),
        at(0.28 + long * 0.03, 1.68 + long * 0.02, 0.42),
      ]
      head.add(tube(ear, long ? [0.09, 0.08, 0.01] : [0.13, 0.09, 0.01], 5), coat, 'head', { melt: 0.03 })
      inside.add(tube([at(0.19 + long * 0.03, 1.38, 0.535), at(0.25 + long * 0.03, 1.54, 0.5)], [0.06, 0.02], 4), pink, 'head')
    }
    if (muzzle === 'wolf') {
      head.add(tube([at(0.24, 1.06, 0.52), at(0.42, 0.98, 0.46)], [0.14, 0.01], 4), light, 'head', { melt: 0.04 })
    }
  }
}

function addMane(shop: Workshop, mane: 'ruff' | 'crest', colour: AnyColour): void {
  const hair = shop.sculpt({ melt: 0.03, triangles: 1000, gloss: 0.3, cell: 0.034 })
  const paint = rising(colour, 0.6, 1.5, 0.68)
  if (mane === 'ruff') {
    for (let i = 0; i < 13; i++) {
      const a = (i / 13) * Math.PI * 2
      const [s, c] = [Math.sin(a), Math.cos(a)]
      const lock: Vec3[] = [
        [s * 0.24, HEAD[1] - 0.02 + c * 0.24, 0.36],
        [s * 0.46, HEAD[1] - 0.05 + c * 0.42, 0.28],
        [s * 0.54, HEAD[1] - 0.12 + c * 0.5, 0.16],
      ]
      hair.add(tube(lock, [0.17, 0.13, 0.015], 5), paint, 'head')
    }
    return
  }
  for (const [y, z, long] of [
    [1.42, 0.52, 0.22],
    [1.42, 0.36, 0.26],
    [1.32, 0.22, 0.28],
    [1.16, 0.12, 0.28],
    [1, 0.04, 0.26],
  ]) {
    const lock: Vec3[] = [
      [0, y - 0.04, z],
      [0.06, y + 0.1, z - 0.1],
      [0.14, y - long * 0.5, z - 0.2],
    ]
    hair.add(tube(lock, [0.09, 0.11, 0.015], 6), paint, y > 1.1 ? 'head' : 'chest')
  }
}

const HORNS: Record<NonNullable<BeastLook['horns']>, (shop: Workshop) => void> = {
  unicorn(shop) {
    const horn: Vec3[] = [
      [0, 1.38, 0.72],
      [0, 1.62, 0.86],
      [0, 1.86, 1],
    ]
    const spiral: Paint = (x, y, z) => (Math.sin(y * 55 + Math.atan2(x, z) * 1.4) > 0 ? 0xffe9a0 : 0xf0b848)
    shop.sculpt({ triangles: 360, gloss: 0.9, cell: 0.022 }).add(tube(horn, [0.06, 0.042, 0.006], 8), spiral, 'head')
  },
  antlers(shop) {
    const horn = shop.sculpt({ melt: 0.02, triangles: 800, gloss: 0.3, cell: 0.026 })
    const paint: Paint = (_x, y) => blend(0x8a5a3c, 0xf0d8a8, ease(1.4, 2, y))
    for (const [, side] of SIDES) {
      const at = (x: number, y: number, z: number): Vec3 => [x * side, y, z]
      horn
        .add(
          tube(
            [at(0.13, 1.38, 0.48), at(0.32, 1.58, 0.42), at(0.42, 1.84, 0.42), at(0.36, 2.08, 0.46)],
            [0.06, 0.05, 0.04, 0.012],
            9,
          ),
          paint,
          'head',
        )
        .add(tube([at(0.34, 1.62, 0.42), at(0.52, 1.72, 0.5), at(0.56, 1.88, 0.54)], [0.04, 0.034, 0.012], 5), paint, 'head')
        .add(tube([at(0.42, 1.84, 0.42), at(0.28, 1.92, 0.5), at(0.24, 2.02, 0.52)], [0.034, 0.03, 0.012], 5), paint, 'head')
    }
  },
  tusks(shop) {
    const tusks = shop.sculpt({ triangles: 300, gloss: 0.5, cell: 0.024 })
    for (const [, side] of SIDES) {
      const tusk: Vec3[] = [
        [0.12 * side, 0.94, 0.9],
        [0.22 * side, 0.97, 0.99],
        [0.24 * side, 1.12, 1],
      ]
      tusks.add(tube(tusk, [0.045, 0.04, 0.008], 6), MATERIAL.bone, 'head')
    }
  },
}

function addSaddle(shop: Workshop, colour: AnyColour): void {
  const cloth = rising(colour, 0.4, 1, 0.75)
  shop
    .sculpt({ melt: 0.02, triangles: 700, trim: false })
    .add(ball([0, 0.8, -0.14], [0.27, 0.1, 0.24]), cloth, 'chest')
    .add(ball([0, 0.64, -0.14], [0.325, 0.2, 0.15]), cloth, 'chest', { melt: 0.04 })
  shop
    .sculpt({ triangles: 500, gloss: 0.9, melt: 0.01, trim: false })
    .add(ring([0, 0.62, -0.14], 0.315, 0.035, { turn: [90, 0, 0], tall: 1.1 }), MATERIAL.gold, 'chest')
    .add(ring([0, 0.9, 0.33], 0.27, 0.045, { turn: [38, 0, 0], tall: 1.2 }), MATERIAL.leather, 'chest')
    .add(ball([0, 0.7, 0.6], 0.07), MATERIAL.gold, 'chest')
}
