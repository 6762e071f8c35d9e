/*
 * Models the hair and beard of a figure from tubes and balls placed around the skull. `growHair`
 * asks the hat how much hair may show, fills one `Hairdo` through a single style function, and
 * last of all carves away what the hat presses down. Styles place their roots with `skull` in
 * degrees, while long ends use plain coordinates. Hair close to the head follows the head bone;
 * hanging parts pass over to the hair or tail bones by weights that depend on position.
 * `growBeard` works alone, with a sculpt of its own.
 */
import { type AnyColour, blend, type Paint, rising } from '../sculpt/colour'
import { DEGREE, ease, mix, SIDES, type Vec3 } from '../sculpt/math'
import type { Follow, Layer } from '../sculpt/mesh'
import { type LumpOptions, Sculpt } from '../sculpt/sculpt'
import { ball, box, type Solid, tube } from '../sculpt/solids'
import { fringeDrop, hairUnder, pressedBy } from './hats/hats'
import type { HeroLook } from './look'

/** Middle of the head. */
const HEAD: Vec3 = [0, 1.345, 0]

/** A point over the skull: 0 degrees is in front, positive towards the figure's left; then its height; then how far out. */
export function skull(around: number, up: number, out = 0): Vec3 {
  // With `out` at 0, `skull(0, 0)` gives [0, 1.345, 0.43] in front and `skull(90, 0)` gives
  // [0.455, 1.345, 0] at the side. A negative `out` sinks the point into the head, which hides the
  // root of a strand.
  const [a, e] = [around * DEGREE, up * DEGREE]
  return [
    HEAD[0] + (0.455 + out) * Math.sin(a) * Math.cos(e),
    HEAD[1] + (0.43 + out) * Math.sin(e),
    HEAD[2] + (0.43 + out) * Math.cos(a) * Math.cos(e),
  ]
}

interface Lock {
  /** Where the root and the tip lie: the first two arguments of `skull`. */
  from: readonly [number, number]
  to: readonly [number, number]
  /**
   * Radii of the strand at its two ends.
   */
  root: number
  tip: number
  /** How far root and tip stand off the skull. */
  off?: readonly [number, number]
  /**
   * Degrees by which the middle is pushed around the head, making the strand curve sideways.
   */
  bend?: number
}

/** A strand lying on the skull. */
export function lock({ from, to, root, tip, off = [0, 0.03], bend = 0 }: Lock): Solid {
  // The middle is taken between the angles, not between the points, and raised by 0.035, so the
  // strand arches over the skull instead of cutting through it. From [62, 40] to [74, -16] with
  // `off` [-0.02, 0.05] it lies at 68 around, 12 up and 0.05 out. Angles are averaged as plain
  // numbers: a strand across the back must go from 170 to 190, since 170 to -170 would pass the
  // front.
  const middle = skull((from[0] + to[0]) / 2 + bend, (from[1] + to[1]) / 2, (off[0] + off[1]) / 2 + 0.035)
  const points = [skull(...from, off[0]), middle, skull(...to, off[1])]
  // The middle keeps most of the root's thickness: 0.12 and 0.012 give about 0.09, so the strand
  // tapers mainly towards its tip.
  return tube(points, [root, mix(root, tip, 0.28), tip], 8)
}

class Hairdo {
  readonly sculpt = new Sculpt({ cell: 0.028, melt: 0.022, gloss: 0.55, triangles: 1500 })

  constructor(
    private readonly paint: Paint,
    /** Whether a hat lies on the hair, so that nothing may stand up through it. */
    readonly covered: boolean,
    /** Degrees by which the fringe hangs lower, to show under a rim. */
    private readonly drop: number,
  ) {}

  add(solid: Solid, follow: Follow = 'head', o?: LumpOptions): void {
    this.sculpt.add(solid, this.paint, follow, o)
  }

  /** The close layer on the skull, open at the face and ending at a height. */
  cap(end: number): void {
    // Styles call this before `fringe`, because the tips of the fringe hang into the space that is
    // cut out for the face here.
    this.add(ball([0, 1.385, -0.035], [0.485, 0.455, 0.465]), 'head', { melt: 0.03 })
    this.openFace()
    // The box reaches from `end` down to one unit below it, so its top face is the lower edge of
    // the hair.
    this.sculpt.carve(box([0, end - 0.5, 0], [1, 0.5, 1]), 0.05)
  }

  openFace(): void {
    this.sculpt.carve(ball([0, 1.18, 0.46], [0.4, 0.36, 0.46]))
  }

  /** A fringe from its locks: where each starts and ends around the head, the height of its tip, its thickness. */
  fringe(locks: readonly (readonly number[])[], top: number, tip: number, off: readonly [number, number], bend = 0): void {
    // The drop is taken off the height of the tip alone; the roots stay at `top`. A lock ending at
    // 16 degrees with a drop of 6 ends at 10.
    for (const [from, to, end, root] of locks)
      this.add(lock({ from: [from, top], to: [to, end - this.drop], root, tip, off, bend }))
  }

  bothSides(strand: (side: 1 | -1, name: 'L' | 'R') => void): void {
    // The name completes a bone name such as `tailL`, the side mirrors x or the angle.
    for (const [name, side] of SIDES) strand(side, name)
  }
}

const STYLES = {
  spiky(h) {
    h.cap(1.08)
    const fringe = [
      [-8, -52, 16, 0.12],
      [0, -27, 10, 0.125],
      [6, -2, 16, 0.12],
      [14, 25, 12, 0.12],
      [20, 50, 14, 0.115],
    ]
    h.fringe(fringe, 62, 0.012, [-0.02, 0.05])
    h.bothSides(s => h.add(lock({ from: [62 * s, 40], to: [74 * s, -16], root: 0.1, tip: 0.012, off: [-0.02, 0.05] })))
    // Under a hat the spikes give way to locks that start at 30 degrees and point down and
    // outwards, with tips 0.12 off the skull. The return keeps the upright spikes below from being
    // added.
    if (h.covered) {
      for (const [around, up] of [
        [120, 0],
        [-120, 0],
        [155, -12],
        [-155, -12],
        [180, -14],
      ]) {
        h.add(lock({ from: [around, 30], to: [around, up - 14], root: 0.13, tip: 0.014, off: [-0.03, 0.12] }))
      }
      return
    }
    for (const [around, up, long, root] of [
      [0, 74, 0.34, 0.15],
      [60, 55, 0.3, 0.15],
      [-60, 58, 0.3, 0.15],
      [115, 45, 0.34, 0.16],
      [-115, 45, 0.34, 0.16],
      [180, 62, 0.36, 0.16],
      [155, 22, 0.36, 0.15],
      [-155, 22, 0.36, 0.15],
      [180, -4, 0.3, 0.15],
      [95, 12, 0.25, 0.13],
      [-95, 12, 0.25, 0.13],
    ]) {
      // Spikes are rooted 0.08 inside the skull so that no gap shows at their base.
      const from = skull(around, up, -0.08)
      // Spikes above 50 degrees tilt up, the others down. `around || 10` turns the tip of the
      // front one aside: [0, 74, 0.34] ends at 10 around, 80 up and about 0.27 out.
      const to = skull(around || 10, up + (up > 50 ? 6 : -6), long * 0.78)
      const middle: Vec3 = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2 + 0.02, (from[2] + to[2]) / 2]
      h.add(tube([from, middle, to], [root, root * 0.62, 0.012], 4))
    }
  },

  swept(h) {
    h.cap(1.06)
    // The roots all lie on the figure's right, while the tips fan out from -50 to 58. That makes
    // the parting, and the bend of 6 carries the locks across the brow.
    const fringe = [
      [-34, -50, 10, 0.1],
      [-30, -26, 20, 0.12],
      [-26, 4, 24, 0.13],
      [-22, 34, 20, 0.14],
      [-16, 58, 6, 0.13],
    ]
    h.fringe(fringe, 60, 0.014, [-0.01, 0.07], 6)
    h.bothSides(s => h.add(lock({ from: [66 * s, 30], to: [76 * s, -20], root: 0.09, tip: 0.014, off: [-0.02, 0.03] })))
    for (const a of [110, 145, 180, 215, 250]) {
      h.add(lock({ from: [a, 30], to: [a, -28], root: 0.13, tip: 0.018, off: [-0.03, 0.09] }))
    }
  },

  bob(h) {
    h.cap(0.98)
    const fringe = [
      [-6, -46, 10, 0.12],
      [-3, -24, 12, 0.12],
      [3, 0, 14, 0.12],
      [6, 24, 12, 0.12],
      [8, 46, 10, 0.12],
    ]
    h.fringe(fringe, 66, 0.035, [-0.03, 0.025])
    h.bothSides(s => {
      h.add(tube([skull(62 * s, 35), skull(70 * s, 0, 0.06), [0.4 * s, 1.06, 0.14]], [0.12, 0.13, 0.05], 9))
    })
    for (const a of [95, 125, 155, 180, 205, 235, 265]) {
      // Three points down the skull, standing further off below the root, with a tip of 0.055 that
      // leaves a full, rounded edge.
      h.add(tube([skull(a, 20, -0.02), skull(a, -16, 0.08), skull(a, -42, 0.07)], [0.14, 0.15, 0.055], 9))
    }
  },

  long(h) {
    longFront(h)
    // Start across the back and height of the end: the middle strand hangs lowest, which rounds
    // the hem.
    for (const [x, end] of [
      [-0.3, 0.61],
      [-0.16, 0.55],
      [0, 0.524],
      [0.16, 0.55],
      [0.3, 0.61],
    ]) {
      const points: Vec3[] = [
        [x * 1.1, 1.45, -0.3],
        [x * 1.25, 1.1, -0.36],
        [x * 1.25, 0.8, -0.33],
        [x * 1.1, end, -0.3],
      ]
      h.add(tube(points, [0.17, 0.17, 0.14, 0.03], 11), hanging)
    }
  },

  pony(h) {
    longFront(h)
    const points: Vec3[] = [skull(180, 45, -0.05), [0, 1.72, -0.62], [0, 1.45, -0.84], [0, 1.02, -0.82], [0.02, 0.72, -0.66]]
    // The root in front of z -0.42 moves with the head. Behind z -0.5 height decides: above 1.35
    // it is all `hair1`, below 1.05 all `hair2`. So the point at y 1.72 swings with the first bone
    // and the one at 1.02 with the second.
    h.add(tube(points, [0.09, 0.14, 0.19, 0.14, 0.012], 16), (_x, y, z) => ({
      head: ease(-0.5, -0.42, z),
      hair1: ease(-0.42, -0.5, z) * ease(1.05, 1.35, y),
      hair2: ease(1.35, 1.05, y),
    }))
  },

  twin(h) {
    longFront(h)
    h.bothSides((s, name) => {
      const points: Vec3[] = [
        skull(100 * s, 30, -0.04),
        [0.66 * s, 1.6, -0.12],
        [0.8 * s, 1.22, -0.12],
        [0.72 * s, 0.86, -0.06],
        [0.8 * s, 0.62, -0.02],
      ]
      h.add(tube(points, [0.08, 0.14, 0.165, 0.11, 0.012], 16), (x, y) => {
        // Above y 1.2 the hold of the head fades from full at 0.46 from the middle to none at
        // 0.56; at 0.51 head and tail share equally. Lower down the tail bone has it all. The two
        // weights add up to 1.
        const root = y > 1.2 ? ease(0.56, 0.46, Math.abs(x)) : 0
        return { head: root, [`tail${name}`]: 1 - root }
      })
    })
  },

  puff(h) {
    for (const [around, up, size] of [
      [0, 78, 0.26],
      [55, 45, 0.25],
      [-55, 45, 0.25],
      [110, 50, 0.26],
      [-110, 50, 0.26],
      [180, 55, 0.27],
      [90, 10, 0.22],
      [-90, 10, 0.22],
      [130, 5, 0.25],
      [-130, 5, 0.25],
      [180, 5, 0.26],
      [150, -25, 0.2],
      [-150, -25, 0.2],
      [20, 56, 0.2],
      [-20, 56, 0.2],
      [180, -22, 0.2],
    ]) {
      h.add(ball(skull(around, up, -0.02), size), 'head', { melt: 0.03 })
    }
    // Has to come after the balls, since this style has no cap and the front ones bulge into the
    // face.
    h.openFace()
  },

  bun(h) {
    h.cap(1.05)
    // The tips jump from -30 to 34, which leaves the middle of the brow free.
    const fringe = [
      [-2, -52, 4, 0.12],
      [0, -30, 22, 0.12],
      [2, 34, 20, 0.12],
      [4, 54, 4, 0.12],
    ]
    h.fringe(fringe, 60, 0.016, [-0.02, 0.03])
    if (!h.covered) h.add(ball([0, 1.86, -0.12], [0.17, 0.15, 0.17]), 'head', { melt: 0.02 })
    h.bothSides(s => h.add(lock({ from: [66 * s, 20], to: [72 * s, -38], root: 0.07, tip: 0.012, off: [-0.01, 0.02] })))
  },

  /** Hanging braids in front of the shoulders. */
  braids(h) {
    longFront(h)
    h.bothSides((s, name) => {
      // Seven beads shrink from 0.095 to 0.065 on the way down. Their centres are about 0.086
      // apart, less than two half heights even at the end, so they overlap into one braid.
      for (let i = 0; i < 7; i++) {
        const t = i / 6
        const size = 0.095 - 0.03 * t
        const at: Vec3 = [(0.4 - 0.06 * t) * s, 1.04 - 0.5 * t, 0.16 + 0.1 * t]
        // The first bead stays with the head and anchors the braid; the others swing.
        const follow = i ? `tail${name}` : 'head'
        h.add(ball(at, [size * 1.1, size * 0.85, size]), follow, { melt: 0.012 })
      }
      h.add(tube([[0.34 * s, 0.5, 0.26] as const, [0.33 * s, 0.38, 0.27] as const], [0.05, 0.012], 2), `tail${name}`)
    })
  },

  /** Full curls down the back. */
  waves(h) {
    longFront(h)
    for (const [x, end] of [
      [-0.34, 0.66],
      [-0.18, 0.52],
      [0, 0.46],
      [0.18, 0.52],
      [0.34, 0.66],
    ]) {
      const points = Array.from({ length: 7 }, (_, i): Vec3 => {
        const t = i / 6
        // The sideways swing changes direction at each point and grows with `t`, so the roots lie
        // still. For the middle strand, `i` = 3 gives `t` 0.5 and a swing of 0.03, hence the point
        // [0.03, 0.955, -0.415].
        const wave = (i % 2 ? 0.06 : -0.06) * t
        return [x * (1.1 + 0.35 * t) + wave, mix(1.45, end, t), -0.28 - 0.12 * Math.sin(t * Math.PI) - wave * 0.5]
      })
      h.add(tube(points, [0.17, 0.18, 0.16, 0.17, 0.13, 0.11, 0.015], 14), hanging)
    }
  },

  /** Cut straight across the brow. */
  straight(h) {
    h.cap(0.98)
    const fringe = [
      [-6, -44, 14, 0.12],
      [-3, -23, 15, 0.12],
      [0, 0, 15, 0.12],
      [3, 23, 15, 0.12],
      [6, 44, 14, 0.12],
    ]
    // Thick tips at nearly equal heights, lying on the skull, close up into a level edge.
    h.fringe(fringe, 66, 0.07, [-0.03, 0])
    h.bothSides(s => {
      h.add(tube([skull(62 * s, 35), skull(70 * s, 0, 0.05), [0.41 * s, 1.02, 0.2]], [0.12, 0.115, 0.075], 9))
    })
    for (const x of [-0.32, -0.16, 0, 0.16, 0.32]) {
      const points: Vec3[] = [
        [x * 1.1, 1.45, -0.3],
        [x * 1.25, 1.1, -0.36],
        [x * 1.25, 0.8, -0.35],
        [x * 1.2, 0.52, -0.34],
      ]
      h.add(tube(points, [0.17, 0.165, 0.15, 0.11], 11), hanging)
    }
  },

  /** Combed back into a knot. */
  topknot(h) {
    h.cap(1.1)
    h.fringe([[-40, -58, 8, 0.08]], 40, 0.012, [-0.02, 0.02])
    h.fringe([[40, 58, 8, 0.08]], 40, 0.012, [-0.02, 0.02])
    // These run from the hairline to near the crown and draw together on the way, from 30 degrees
    // aside to 12.
    for (const a of [-30, 0, 30]) h.add(lock({ from: [a, 38], to: [a * 0.4, 84], root: 0.08, tip: 0.09, off: [-0.02, 0.02] }))
    if (h.covered) return
    h.add(ball([0, 1.84, -0.1], [0.12, 0.1, 0.12]), 'head', { melt: 0.015 })
    const tail: Vec3[] = [
      [0, 1.88, -0.12],
      [0.03, 2.1, -0.24],
      [0.05, 2.06, -0.46],
    ]
    // The tail is fixed to the head up to y 1.9 and follows `hat1` entirely from 1.98.
    h.add(tube(tail, [0.07, 0.12, 0.012], 7), (_x, y) => ({ head: ease(1.98, 1.9, y), hat1: ease(1.9, 1.98, y) }))
  },

  crest(h) {
    for (const [around, up, out, root] of [
      [0, 42, 0.16, 0.1],
      [0, 58, 0.26, 0.115],
      [0, 76, 0.32, 0.12],
      [180, 82, 0.34, 0.12],
      [180, 62, 0.32, 0.12],
      [180, 40, 0.28, 0.115],
      [180, 18, 0.22, 0.1],
      [180, -4, 0.16, 0.09],
    ]) {
      // In front the tips lean 10 degrees up, behind 8 degrees down, so the whole comb sweeps
      // backwards. Under a hat they stay 0.02 off the skull instead of standing up.
      const end = skull(around, up + (around ? -8 : 10), h.covered ? 0.02 : out)
      h.add(tube([skull(around, up, -0.06), end], [root, 0.02], 3), 'head', { melt: 0.05 })
    }
  },

  /** Cropped close to the head. */
  short(h) {
    h.cap(1.14)
    const fringe = [
      [-10, -44, 26, 0.1],
      [-4, -22, 24, 0.105],
      [2, 0, 26, 0.105],
      [8, 22, 24, 0.105],
      [14, 44, 26, 0.1],
    ]
    h.fringe(fringe, 60, 0.03, [-0.02, 0.03])
  },
} satisfies Record<string, (h: Hairdo) => void>

/**
 * Taken from the keys of `STYLES`, so a new style becomes a valid choice by being added there.
 * Bald has no entry and is handled in `growHair`.
 */
export type Hair = keyof typeof STYLES | 'bald'

/**
 * Weights by height: head alone from 1.15 up, `hair1` alone around 0.87, `hair2` alone below 0.62.
 * The styles above can name this constant because they run only once they are called.
 */
const hanging: Follow = (_x, y) => ({
  head: ease(0.9, 1.15, y),
  hair1: ease(1.15, 0.95, y) * ease(0.62, 0.85, y),
  hair2: ease(0.85, 0.66, y),
})

/** Fringe and side strands that long hairstyles share. */
function longFront(h: Hairdo): void {
  h.cap(1.02)
  const fringe = [
    [-6, -48, 6, 0.115],
    [-4, -26, 12, 0.12],
    [2, -5, 17, 0.11],
    [6, 18, 14, 0.12],
    [8, 42, 8, 0.12],
  ]
  h.fringe(fringe, 66, 0.014, [-0.03, 0.035])
  h.bothSides(s => {
    const points: Vec3[] = [skull(60 * s, 38), skull(68 * s, 0, 0.045), [0.38 * s, 1.04, 0.2], [0.34 * s, 0.9, 0.22]]
    h.add(tube(points, [0.1, 0.095, 0.07, 0.012], 12))
  })
}

/** What little hair a helmet lets out. */
function underHelmet(h: Hairdo): void {
  const fringe = [
    [-14, -34, 20, 0.09],
    [-4, -10, 14, 0.1],
    [8, 14, 18, 0.1],
    [18, 36, 20, 0.09],
  ]
  // Roots sunk by 0.05 and tips lying on the skull keep these locks flat.
  h.fringe(fringe, 44, 0.012, [-0.05, 0])
}

/** A wreath of hair around a bare crown. */
function tonsure(h: Hairdo): void {
  h.bothSides(s => h.add(lock({ from: [95 * s, 0], to: [110 * s, -22], root: 0.1, tip: 0.05, off: [-0.02, 0.02] })))
  for (const a of [130, 180, 230]) {
    h.add(lock({ from: [a, 0], to: [a, -26], root: 0.12, tip: 0.05, off: [-0.03, 0.02] }))
  }
}

export function growHair({ hair, hairColour, hat }: HeroLook): Layer[] {
  const room = hairUnder(hat)
  // Anything short of full room counts as covered, so the styles leave out or flatten what would
  // stand up.
  const hairdo = new Hairdo(rising(hairColour, 1, 1.72, 0.66), room !== 'all', fringeDrop(hat))
  // The helmet is asked first: with room for a fringe only, the chosen style isn't looked up.
  if (room === 'fringe') underHelmet(hairdo)
  else if (hair === 'bald') tonsure(hairdo)
  else STYLES[hair](hairdo)
  const pressed = hat && room !== 'fringe' && pressedBy(hat)
  // Carved last, when all strands are in the sculpt, so that none of them pokes through the hat.
  if (pressed) hairdo.sculpt.carve(pressed, 0.02)
  return [hairdo.sculpt]
}

export function growBeard(long: number, colour: AnyColour): Layer[] {
  const paint = rising(colour, 0.62, 1.2, 0.7)
  const beard = new Sculpt({ cell: 0.028, melt: 0.02, gloss: 0.3, triangles: 700 })
  // Distance from the middle, share of the length, and radius at the root. With `long` at 0.4 the
  // middle strand ends at y 0.62 and the outermost at 0.8, which gives the beard its point.
  for (const [x, share, root] of [
    [0, 1, 0.13],
    [0.13, 0.82, 0.115],
    [-0.13, 0.82, 0.115],
    [0.25, 0.55, 0.09],
    [-0.25, 0.55, 0.09],
  ]) {
    const side = Math.abs(x)
    const end = long * share
    // Strands further out start further back, along the curve of the jaw, and their tips close in
    // from 1.15 to 0.55 times `x`.
    const points: Vec3[] = [
      [x * 1.15, 1.1, 0.3 - side * 0.35],
      [x * 1.15, 1.02 - end * 0.4, 0.42 - side * 0.5],
      [x * 0.55, 1.02 - end, 0.36 - side * 0.2],
    ]
    beard.add(tube(points, [root, root * 0.9, 0.014], 6), paint, 'head')
  }
  for (const [, side] of SIDES) {
    const moustache: Vec3[] = [
      [0, 1.145, 0.445],
      [0.1 * side, 1.135, 0.46],
      [0.24 * side, 1.09, 0.4],
    ]
    // Lighter than the beard and with half its melt, so the moustache stands out from it. Both
    // halves start at x 0 and join there.
    beard.add(tube(moustache, [0.045, 0.05, 0.008], 5), blend(colour, 0xffffff, 0.18), 'head', { melt: 0.01 })
  }
  return [beard]
}
