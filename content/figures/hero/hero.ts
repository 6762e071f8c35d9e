/*
 * Assembles a complete hero from a look: skeleton, body layers, weapon and clips. The skeleton
 * comes first because the weapon is forged with its build, and the head is sculpted before the
 * face and the mark, which are drawn onto it. Layers are tied to bones by name, so the names in
 * the tables here must match those used by hair, hats and clothes. What a look leaves out is
 * filled in from its other colours or from SKIN.
 */
import type { Model } from '../figure'
import { heroClips } from '../rig/clips/hero'
import { type Bone, loose, skeleton } from '../rig/skeleton'
import { blend, type Paint } from '../sculpt/colour'
import { ease, SIDES, type Vec3 } from '../sculpt/math'
import type { Layer } from '../sculpt/mesh'
import { Sculpt } from '../sculpt/sculpt'
import { ball, cone, tube } from '../sculpt/solids'
import { dress, SKIN } from './clothes'
import { drawFace } from './face'
import { growBeard, growHair } from './hair'
import { makeHat } from './hats/hats'
import type { HeroLook } from './look'
import { drawMark } from './marks'
import { forge, styleOf } from './weapons/weapons'

const bone = (name: string, parent: string, at: Vec3, spring: Bone['spring']): Bone => ({ name, parent, at, spring })

/**
 * Positions are measured in the whole figure and not from the parent: hair2 at 0.8 hangs 0.32
 * below hair1 at 1.12.
 */
const HAIR = [
  bone('hair1', 'head', [0, 1.12, -0.36], loose([0, -0.3, 0], 80, 5, { limit: 0.04 })),
  bone('hair2', 'hair1', [0, 0.8, -0.36], loose([0, -0.28, 0], 60, 4)),
]
/**
 * Uses the same names as HAIR, so whatever follows 'hair1', such as the ends of a headband, works
 * with either. Only one of the two sets may go into a skeleton.
 */
const PONYTAIL = [
  bone('hair1', 'head', [0, 1.66, -0.44], loose([0, -0.22, -0.34], 90)),
  bone('hair2', 'hair1', [0, 1.34, -0.82], loose([0, -0.5, 0.1], 60, 4)),
]
const BRAIDS = [
  bone('tailL', 'head', [0.4, 1.04, 0.16], loose([0, -0.45, 0.04], 70)),
  bone('tailR', 'head', [-0.4, 1.04, 0.16], loose([0, -0.45, 0.04], 70)),
]
/**
 * Also chosen for looks without tails, since hero only asks whether the hair is 'braids'.
 */
const TAILS = [
  bone('tailL', 'head', [0.5, 1.52, -0.1], loose([0.1, -0.5, 0], 60, 4)),
  bone('tailR', 'head', [-0.5, 1.52, -0.1], loose([-0.1, -0.5, 0], 60, 4)),
]
/** Stiff, or the tip of a hood would stand up at each hit. */
const HAT = bone('hat1', 'head', [0, 1.86, -0.08], loose([0, 0.25, -0.2], 1200, 30, { weight: 0 }))
export const CAPE_BONES = [
  bone('cape1', 'chest', [0, 0.86, -0.19], loose([0, -0.34, -0.1], 60, 5, { limit: -0.02 })),
  bone('cape2', 'cape1', [0, 0.55, -0.3], loose([0, -0.34, -0.08], 40, 4)),
]

export function hero(look: HeroLook): Model {
  const hair = look.hair === 'pony' ? PONYTAIL : HAIR
  const tails = look.hair === 'braids' ? BRAIDS : TAILS
  // Loose ends that nothing follows are left out of the file.
  const rig = skeleton({}, [...hair, ...tails, HAT, ...CAPE_BONES])
  const head = sculptHead(look)
  const lash = look.lashColour ?? blend(look.hairColour, 0x180818, 0.72)
  // The order matters: a skin in the look replaces SKIN because it is spread later, while lash and
  // browColour come last and so win over anything in the look.
  const face = { skin: SKIN, ...look, lash, browColour: blend(look.hairColour, 0x180818, 0.45) }
  return {
    rig,
    layers: {
      body: [
        head,
        neck(look),
        ...drawFace(head, face),
        ...drawMark(head, look),
        ...growHair(look),
        ...(look.beard ? growBeard(look.beard, look.beardColour ?? look.hairColour) : []),
        ...makeHat(look),
        ...dress(look),
      ],
      weapon: forge(look, rig.build),
    },
    clips: heroClips(styleOf(look.weapon)),
  }
}

/**
 * Melts skull, two cheeks and chin into one soft shape. The cloth mask in the marks is fitted
 * closely over cheeks and chin, so changes to those balls need the same change there.
 */
function sculptHead({ skin = SKIN, ears }: HeroLook): Sculpt {
  const low = blend(skin, 0xff7a60, 0.1)
  const high = blend(skin, 0xffffff, 0.1)
  // Skin is slightly redder at the chin, height 1, and turns lighter up to 1.5.
  const paint: Paint = (_x, y) => blend(low, high, ease(1, 1.5, y))
  const head = new Sculpt({ cell: 0.034, melt: 0.12, contact: 0.45, triangles: 900, colourBlur: 0.03 })
    .add(ball([0, 1.37, 0], [0.45, 0.42, 0.42]), paint, 'head')
    .add(ball([0.15, 1.16, 0.12], [0.24, 0.18, 0.25]), paint, 'head')
    .add(ball([-0.15, 1.16, 0.12], [0.24, 0.18, 0.25]), paint, 'head')
    .add(ball([0, 1.05, 0.16], [0.13, 0.09, 0.14]), paint, 'head')
    .add(ball([0, 1.17, 0.445], [0.022, 0.02, 0.025]), blend(skin, 0xff6a50, 0.22), 'head', { melt: 0.03 })
  for (const [, side] of SIDES) {
    const pointed: Vec3[] = [
      [0.42 * side, 1.25, -0.02],
      [0.6 * side, 1.32, -0.1],
      [0.76 * side, 1.42, -0.18],
    ]
    const ear = ears === 'elf' ? tube(pointed, [0.075, 0.06, 0.01], 5) : ball([0.45 * side, 1.23, -0.02], [0.055, 0.085, 0.07])
    // With the head's own melt of 0.12 an ear this thin would sink into the skull; 0.03 keeps its
    // shape, as it does for the nose.
    head.add(ear, paint, 'head', { melt: 0.03 })
  }
  return head
}

/**
 * Follows the chest, and its top at 1.02 reaches into the head, whose skull ends at 0.95, so no
 * gap opens when the head turns.
 */
const neck = ({ skin = SKIN }: HeroLook): Layer =>
  new Sculpt({ triangles: 80, line: 0 }).add(cone([0, 0.86, 0], [0, 1.02, 0], 0.09, 0.09), blend(skin, 0x803040, 0.25), 'chest')
