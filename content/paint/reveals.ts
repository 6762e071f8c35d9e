/*
 * Paints stages for an entrance: a circle of signs, a night scene built around it, a theatre and a
 * wreath. `revealScene` makes a full screen and calls `summoningCircle`, while the others return
 * strings of shapes for a caller to place in its own picture. They work out one part from an angle
 * or an index, repeat it, and mirror one half to get the other where both sides match. Later
 * shapes cover earlier ones.
 */
import { seeded } from '#core/math/random'
import { cloudBank } from './grounds'
import { GILT } from './growth'
import { starrySky } from './nightSky'
import { blur, circle, clip, ellipse, fullScreen, group, linear, linearAcross, path, radial, rect, repeat, stroke } from './svg'
import { INK } from './theme'

// Where somebody new, or a new look, makes an entrance.

/** A gilt circle of signs with a star of eight points in it. */
export function summoningCircle(x: number, y: number, r: number): string {
  // Counts `turn` in eighths of a circle, clockwise from the top: 0 gives the point above the
  // middle and 2 the point to its right.
  const at = (turn: number, reach: number) => {
    const angle = (turn * Math.PI) / 4
    return `${(x + Math.sin(angle) * reach).toFixed(1)} ${(y - Math.cos(angle) * reach).toFixed(1)}`
  }
  const gilt = linearAcross(GILT, x, y - r, x, y + r)
  const ring = (reach: number, width: number) => circle(x, y, reach, 'none', { stroke: gilt, 'stroke-width': width })
  // Going on by three eighths each time visits all eight points in one closed line, whose
  // crossings make the star. In plain order 0, 1, 2 they would give an octagon.
  const star = `M${[0, 3, 6, 1, 4, 7, 2, 5].map(turn => at(turn, r * 0.8)).join('L')}Z`
  // Sits half an eighth past a point of the star, in the middle of the dark band, and is turned by
  // the same angle so that it points outwards. The ticks below leave out `i % 8 === 4`, which is
  // where the gems lie.
  const gem = (i: number) =>
    group(
      `translate(${at(i + 0.5, r * 0.91)}) rotate(${i * 45 + 22.5})`,
      path('M0 -15 L10 0 L0 15 L-10 0Z', linear('#f2fdff #7fd4ff@0.5 #5a5ff0'), stroke(gilt, 3)),
    )
  return (
    circle(x, y, r * 1.35, radial('#b08aff/.6 #8a5cf0/.35@0.6 #8a5cf0/0')) +
    circle(x, y, r * 0.91, 'none', { stroke: '#1d1258', 'stroke-width': r * 0.2, opacity: 0.55 }) +
    ring(r, 7) +
    ring(r * 0.82, 4) +
    path(star, 'none', { ...stroke(gilt, 4), opacity: 0.75 }) +
    ring(r * 0.44, 3) +
    repeat(8, gem) +
    repeat(64, i => (i % 8 === 4 ? '' : path(`M${at(i / 8, r * 0.87)}L${at(i / 8, r * 0.95)}`, 'none', stroke('#e8b24a', 2))))
  )
}

/** A circle of light above the clouds, in which new heroes and elves appear, 720 x 1600. They stand at 360, 980. */
export const revealScene = () =>
  fullScreen(() => {
    // Serves both cloud banks and then the sparks, so a change to a bank that takes more or fewer
    // draws also moves every spark.
    const random = seeded(31)
    const shaft = (x: number, lean: number, width: number) =>
      path(
        `M${x - 20} -20 H${x + 20} L${x + lean + width} 1180 H${x + lean - width}Z`,
        linear('#fff3c0/.26 #e8c8ff/.16@0.6 #e8c8ff/0'),
      )
    return (
      starrySky(720, 1600, 21) +
      ellipse(360, 820, 640, 620, radial('#a070f0/.75 #6a3cc8/.4@0.55 #6a3cc8/0')) +
      shaft(120, -60, 90) +
      shaft(600, 60, 90) +
      shaft(360, 0, 210) +
      summoningCircle(360, 762, 270) +
      cloudBank(random, 1080, 62, '#c8a8f4 #7a54c4@0.5 #4a2f98', 130) +
      cloudBank(random, 1200, 78, '#9a78e0 #5a3cac@0.5 #2c1c70', 130) +
      repeat(40, () =>
        circle(random() * 720, 420 + random() * 800, 4 + random() * 7, radial('#fffbd0 #ffe27a/.5@0.3 #ffe27a/0')),
      ) +
      rect(0, 1220, 720, 380, 0, linear('#1a1050/0 #1a1050/.85'))
    )
  })

/** A theatre with drawn curtains, for one look that stands at x, y. */
export function theatre(w: number, h: number, x: number, y: number): string {
  // The stage begins 66 above the feet, so that the figure stands on the boards and not at their
  // back edge.
  const floor = y - 66
  const half = (sign: 1 | -1) => {
    const fold = (i: number) => {
      // Folds are painted from the widest to the narrowest, so a strip of each stays visible. At a
      // width of 720 the tops end at 216, 176, 136 and 96. The steps are fixed while the first
      // term grows with `w`, so at 400 the fourth fold has shrunk to the edge.
      const [top, waist, hem] = [w * 0.3 - i * 40, w * 0.09 - i * 12, w * 0.15 - i * 21]
      const d = `M-10 0 H${top} Q${top - 6} ${h * 0.34} ${waist} ${h * 0.56} Q${hem} ${h * 0.7} ${hem} ${h} H-10Z`
      return path(d, linear('#7a1030 #c42a44@0.35 #ff7a7a@0.62 #a81c3c', 0), stroke('#5a0a26', 2.5))
    }
    return group(
      sign === 1 ? '' : `translate(${w} 0) scale(-1 1)`,
      repeat(4, fold),
      path(
        `M-10 ${h * 0.53} Q${w * 0.06} ${h * 0.6} ${w * 0.1} ${h * 0.54} V${h * 0.58} Q${w * 0.06} ${h * 0.64} -10 ${h * 0.58}Z`,
        linear(GILT),
        stroke(INK, 3),
      ),
    )
  }
  const lamp = (i: number) => {
    const at = w * 0.2 + (i * w * 0.6) / 6
    return (
      circle(at, h - 14, 26, radial('#fff3b0/.8 #ffd25a/0')) +
      path(`M${at - 15} ${h} a15 15 0 0 1 30 0Z`, linear(GILT), stroke(INK, 3))
    )
  }
  const beam = (from: number, lean: number) =>
    path(`M${from - 10} -10 H${from + 10} L${x + lean + 96} ${y} H${x + lean - 96}Z`, linear('#fff8d8/.65 #fff8d8/.12'))
  // The clip cuts off what the curtains and beams paint from -10 on. The boards fan out from `x`,
  // so the middle one runs straight down below the figure. Curtains and lamps come last, in front
  // of the beams.
  return clip(
    rect(0, 0, w, h, 18, '#000'),
    rect(0, 0, w, h, 0, radial('#ffd9f0 #b865d0@0.4 #3c2088', 0.5, 0.45, 0.72)),
    repeat(9, i => rect(w * 0.16 + i * w * 0.08, 0, w * 0.04, floor, 0, linear('#fff/.1 #fff/0', 0))),
    rect(0, floor, w, h - floor, 0, linear('#e8a05a #9a5428@0.5 #5c2c18')),
    repeat(13, i =>
      path(`M${x + (i - 6) * 44} ${floor} L${x + (i - 6) * 92} ${h}`, 'none', { ...stroke('#5c2c18', 3), opacity: 0.55 }),
    ),
    rect(0, floor, w, 6, 0, linear('#ffd9a0 #c97b3c')),
    beam(w * 0.3, -14),
    beam(w * 0.7, 14),
    ellipse(x, y + 4, w * 0.36, 42, '#fff3c0', { opacity: 0.35, filter: blur(10) }),
    half(1),
    half(-1),
    repeat(7, lamp),
  )
}

/** A branch of golden leaves on either side of something, open at the top; its stems cross at x, y. */
export function laurelWreath(x: number, y: number, r: number): string {
  const gold = linear('#fffbd8 #ffd24a@0.45 #c9780f', 70)
  // Here `turn` is in degrees from the bottom, going up the right side: 0 lies below the middle
  // and 90 to its right. Rotating by `-turn` lays the leaf along the stem in the direction of
  // growth; a negative `lean` then tips it inwards and a positive one outwards.
  const leaf = (turn: number, reach: number, lean: number, size: number) => {
    const angle = (turn * Math.PI) / 180
    const [u, v] = [Math.sin(angle) * reach, Math.cos(angle) * reach]
    return group(
      `translate(${u.toFixed(1)} ${v.toFixed(1)}) rotate(${-turn + lean}) scale(${size})`,
      path('M0 0 C14 -14 46 -16 62 0 C46 14 16 12 0 0Z', gold, stroke(INK, 4)),
      path('M6 0 H50', 'none', { ...stroke('#fff6c0', 2.5), opacity: 0.8 }),
    )
  }
  const steps = [14, 34, 54, 74, 94, 114, 133]
  // The stem starts at -12, left of the middle, so that it crosses its mirror image. It ends at
  // 2.45 radians, about 140 degrees, close to the last leaf at 139, which leaves the top open.
  // Sizes are divided by 130 so that the leaves grow with `r`.
  const branch = (mirror: string) =>
    group(
      mirror,
      path(`M-12 ${r + 8} A${r} ${r} 0 0 0 ${Math.sin(2.45) * r} ${Math.cos(2.45) * r}`, 'none', stroke(INK, 10)),
      path(`M-12 ${r + 8} A${r} ${r} 0 0 0 ${Math.sin(2.45) * r} ${Math.cos(2.45) * r}`, 'none', stroke('#d48a1c', 5)),
      steps.map((turn, i) => leaf(turn, r - 4, -34, (1.3 - i * 0.08) * (r / 130))).join(''),
      steps.map((turn, i) => leaf(turn - 6, r + 4, 30, (1.3 - i * 0.08) * (r / 130))).join(''),
      leaf(139, r, -6, 0.85 * (r / 130)),
    )
  return group(`translate(${x} ${y - r})`, branch(''), branch('scale(-1 1)'))
}
