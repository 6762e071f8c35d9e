/*
 * Draws grounds and frames as SVG: a tower wall, parchment, a map, two speech bubbles and a badge
 * for the steps of a ladder. Each exported function hands `picture` a size and a closure that
 * joins strings of shapes from back to front, so the order of the terms decides what covers what.
 * Helpers inside a closure draw one part at given coordinates and are called again for its
 * repeats. The tower takes random numbers from a fixed seed, and both bubbles share one body
 * painter.
 */
import { seeded } from '#core/math/random'
import { cloud } from './landscapes'
import { object } from './objects'
import { blur, circle, ellipse, faded, group, linear, type Picture, path, picture, radial, rect, repeat, stroke } from './svg'
import { darker, INK, lighter, type Matter, PAPER, PAPER_LINE } from './theme'

// Grounds of single features. Those that the game lays one after another begin as they end.

/** The round tower of the ladder, high among clouds; it goes on downwards. */
export const towerWall = (): Picture =>
  picture(
    720,
    1280,
    () => {
      const [left, right] = [88, 632]
      // Twenty courses of 64 fill the height of 1280 exactly. As their number is even, the offset
      // of the joints carries on when the same wall follows below; the niches, 320 apart, and the
      // ledges, 640 apart, fit that height too.
      const course = 64
      // Seeded inside the closure, so that each painting gives the same SVG text, by which
      // `raster` finds the picture in its cache. Adding or reordering draws changes the look of
      // the bricks that follow.
      const random = seeded(7)
      const stone = linear('#5c4258 #a07a72@0.12 #e2bd98@0.34 #f3d9b2@0.5 #d6a986@0.7 #8f6a6c@0.9 #4c3650', 0)
      const brick = (x: number, y: number, w: number) => {
        const colour = random() < 0.5 ? '#fff4dc' : '#7a4a4a'
        return rect(x + 2, y + 2, w - 4, course - 4, 7, colour, { opacity: 0.06 + random() * 0.12 })
      }
      const row = (j: number) => {
        const y = j * course
        // Bricks narrow towards the sides, as on a round wall.
        const joints = Array.from({ length: 8 }, (_, i) => {
          // Odd rows are shifted by half a brick, and the clamp then holds their last joint at the
          // wall's edge. Joints 3 and 4 of an even row lie at about 299.5 and 420.5, while joint 3
          // of an odd row lies at 360, under the middle of that brick.
          const share = Math.min(1, Math.max(-1, (i - (j % 2 ? 3 : 3.5)) / 3.5))
          return 360 + Math.sin((share * Math.PI) / 2) * 272
        })
        // Eight joints bound seven bricks. After the slice `i` lags one behind, so `joints[i]` is
        // the left side of the brick and `x` its right side.
        const bricks = joints.slice(1).map((x, i) => brick(joints[i], y, x - joints[i]))
        const lines = joints.slice(1, -1).map(x => `M${x.toFixed(1)} ${y} v${course}`)
        return (
          bricks.join('') + path(`M${left} ${y} H${right}${lines.join('')}`, 'none', { ...stroke('#6b4048', 2), opacity: 0.28 })
        )
      }
      const niche = (x: number, y: number) =>
        circle(x, y + 50, 92, radial('#ffd97a/.55 #ffd97a/0')) +
        path(
          `M${x - 40} ${y + 96} V${y + 32} Q${x} ${y - 26} ${x + 40} ${y + 32} V${y + 96}Z`,
          linear('#f6dcb8 #a87a62'),
          stroke('#6b4048', 3),
        ) +
        path(
          `M${x - 27} ${y + 90} V${y + 36} Q${x} ${y - 6} ${x + 27} ${y + 36} V${y + 90}Z`,
          linear('#ff9a3a #ffe68a'),
          stroke('#6b4048', 3),
        ) +
        path(`M${x} ${y + 18} V${y + 90} M${x - 27} ${y + 52} H${x + 27}`, 'none', stroke('#8a4a2a', 4)) +
        rect(x - 48, y + 92, 96, 13, 5, linear('#fff0d0 #b98a6c'), stroke('#6b4048', 3))
      const ledge = (y: number) =>
        rect(70, y, 580, 30, 9, linear('#6b4a62 #c9a08a@0.2 #ffe6c4@0.5 #c9967a@0.8 #54394e', 0), stroke(INK, 3)) +
        rect(76, y + 5, 568, 6, 3, '#fff', { opacity: 0.35 }) +
        rect(left, y + 33, right - left, 16, 0, linear('#3a1c30/.4 #3a1c30/0'))
      // `side` is 1 or, for the mirror image, -1. The stem ends 270 below `y`, so the vine begun
      // at 1006 stops at 1276, just before the lower edge.
      const vine = (x: number, y: number, side: number) =>
        path(`M${x} ${y} q${side * 26} 70 ${side * 4} 150 t${side * 8} 120`, 'none', stroke('#3f7a3a', 6)) +
        repeat(8, i =>
          ellipse(x + side * (8 + (i % 3) * 9), y + 24 + i * 32, 14, 9, linear('#b9e86a #4f9c40'), {
            ...stroke('#2f6a34', 2),
            transform: `rotate(${i % 2 ? 30 : -30} ${x + side * 12} ${y + 24 + i * 32})`,
          }),
        )
      return (
        rect(0, 0, 720, 1280, 0, linear('#3f8fe8 #9ad4fa@0.3 #9ad4fa@0.7 #3f8fe8', 0)) +
        [
          [-46, 130, 0.9],
          [600, 300, 1],
          [-70, 520, 1.1],
          [640, 700, 0.8],
          [-30, 880, 0.8],
          [590, 1080, 1.1],
        ]
          .map(([x, y, size]) => cloud(x, y, size, 0.9))
          .join('') +
        rect(left, 0, right - left, 1280, 0, stone) +
        repeat(20, row) +
        niche(250, 150) +
        niche(470, 470) +
        niche(250, 790) +
        niche(470, 1110) +
        path(`M${left} 0 V1280 M${right} 0 V1280`, 'none', { stroke: INK, 'stroke-width': 4 }) +
        ledge(330) +
        ledge(970) +
        vine(100, 380, 1) +
        vine(620, 1006, -1)
      )
    },
    { scale: 1 },
  )

/** Plain parchment with a woven pattern, behind long lists. */
export const parchment = (w = 720, h = 1600): Picture =>
  picture(
    w,
    h,
    () =>
      rect(0, 0, w, h, 0, linear(`#fff8e6 ${PAPER[0]}@0.4 ${PAPER[1]}`)) +
      repeat(Math.ceil(h / 80), j =>
        repeat(Math.ceil(w / 80), i =>
          group(
            `translate(${i * 80 + (j % 2) * 40} ${j * 80}) rotate(45)`,
            rect(-13, -13, 26, 26, 4, PAPER_LINE, { opacity: 0.09 }),
          ),
        ),
      ),
    { scale: 1 },
  )

/** An old map of the world, 430 x 800, pale enough for what lies on it. */
export const continents = (): Picture =>
  picture(
    430,
    800,
    () => {
      // The first path makes a band of shallow water: its stroke of 26 reaches 13 beyond the
      // coast, and the land on top hides the rest.
      const land = (d: string) =>
        path(d, '#8cc4c8', { ...stroke('#8cc4c8', 26), opacity: 0.35 }) + path(d, linear('#fdf0cd #edd7a2'), stroke('#b98a4a', 3))
      const mark = (name: string, of: Matter, x: number, y: number, size: number) => faded(0.75, object(name, of, x, y, size))
      return (
        rect(0, 0, 430, 800, 0, linear('#e6f3ec #cfe8e4 #e2f0e4')) +
        repeat(9, i => path(`M0 ${i * 100 - 20} H430`, 'none', { ...stroke('#8cc4c8', 1.5), opacity: 0.5 })) +
        repeat(5, i => path(`M${i * 100 + 14} 0 V800`, 'none', { ...stroke('#8cc4c8', 1.5), opacity: 0.5 })) +
        land(
          'M52 196 Q40 120 112 98 Q176 60 240 104 Q318 92 356 150 Q396 214 330 250 Q282 300 214 268 Q150 306 104 262 Q58 244 52 196Z',
        ) +
        land('M150 414 Q178 352 250 372 Q330 348 374 410 Q406 476 350 516 Q300 560 240 524 Q168 530 150 480Z') +
        land('M44 640 Q60 574 132 590 Q206 574 230 634 Q244 706 176 728 Q96 752 62 708Z') +
        path('M196 250 Q150 330 214 400 T150 610', 'none', {
          ...stroke('#d0573a', 5),
          'stroke-dasharray': '4 14',
          opacity: 0.8,
        }) +
        mark('castle', 'steel', 160, 128, 84) +
        mark('pine-tree', 'leaf', 92, 170, 52) +
        mark('mountains', 'wood', 268, 140, 70) +
        mark('snowflake-2', 'sky', 234, 412, 64) +
        mark('pine-tree', 'leaf', 306, 430, 50) +
        mark('palm-tree', 'leaf', 100, 618, 70) +
        mark('compass', 'gold', 304, 650, 96) +
        mark('caravel', 'wood', 28, 400, 74)
      )
    },
    { scale: 1, round: 14 },
  )

/**
 * The ink stroke of 5 is centred on the outline, so 2.5 of it show once the paper covers the inner
 * half. An outline must keep at least that far from the picture's edges, or the ink is cut.
 */
const bubbleBody = (outline: string) =>
  path(outline, '#1a0606', { opacity: 0.3, filter: blur(2), transform: 'translate(0 3)' }) +
  path(outline, INK, stroke(INK, 5)) +
  path(outline, linear(`#ffffff ${PAPER[0]}@0.6 ${PAPER[1]}`))

/** A bubble with a tail at the lower right, for what somebody in the scene says. */
export const bubble = (w: number, h: number, tail: 'right' | 'left' = 'right'): Picture =>
  picture(w, h, () => {
    // Leaves 24 for the tail, whose tip ends 4 above the lower edge. The straight sides run from
    // 22 to `foot - 20`, so the outline needs a height of at least 66 to keep its shape.
    const foot = h - 24
    // Left end of the tail's root, which is 26 wide. At a width of 300 the right tail stands on
    // 238 to 264 with its tip at 272, the left one on 42 to 68 with its tip at 38.
    const x = tail === 'right' ? w - 62 : 42
    const d = `M22 4 H${w - 22} Q${w - 4} 4 ${w - 4} 22 V${foot - 20} Q${w - 4} ${foot} ${w - 22} ${foot} H${x + 26} L${x + (tail === 'right' ? 34 : -4)} ${h - 4} L${x} ${foot} H22 Q4 ${foot} 4 ${foot - 20} V22 Q4 4 22 4Z`
    return bubbleBody(d)
  })

/** A bubble that hangs below what it speaks of. */
export const hangingBubble = (w: number, h: number): Picture =>
  picture(w, h, () => {
    const top = `M16 14 H${w / 2 - 11} l11 -10 l11 10 H${w - 16} q13 0 13 13`
    return bubbleBody(`${top} V${h - 18} q0 13 -13 13 H16 q-13 0 -13 -13 V27 q0 -13 13 -13Z`)
  })

/** Steps of a ladder: a shield that gains wings, stars and a crown, 160 x 160. */
export const duanBadge = (step: number, [light, mid, dark]: readonly [string, string, string], inside: () => string): Picture =>
  picture(160, 160, () => {
    const shield = 'M80 18 L128 34 V82 Q128 122 80 144 Q32 122 32 82 V34Z'
    // Gives one feather at step 2, two at steps 3 and 4, and three from step 5 on. Step 1 would
    // also count one, but the test `step > 1` below leaves its wings out.
    const wing = () =>
      repeat(Math.min(3, Math.ceil(step / 2)), i =>
        path(
          `M40 ${52 + i * 16} Q${8 + i * 6} ${30 + i * 16} ${2 + i * 8} ${40 + i * 18} Q${14 + i * 6} ${70 + i * 14} 42 ${76 + i * 12}Z`,
          linear('#ffffff #ffe9a0@0.5 #ffc63a'),
          stroke(INK, 3),
        ),
      )
    // The wings come first, so that the shield hides their roots. The inner shield, shrunk to 0.84
    // about 80, 80, leaves a gold rim of nearly 8 at the sides. The crown comes after `inside` and
    // covers it where they meet; it is moved down by 10 because its middle point, at y -8, would
    // otherwise be cut off.
    return (
      (step > 1 ? wing() + group('translate(160 0) scale(-1 1)', wing()) : '') +
      path(shield, '#1a0606', { opacity: 0.4, filter: blur(3), transform: 'translate(0 5)' }) +
      path(shield, INK, stroke(INK, 9)) +
      path(shield, linear('#fff6b8 #ffc63a@0.5 #c26d10')) +
      group(
        'translate(80 80) scale(.84) translate(-80 -80)',
        path(shield, linear(`${lighter(light, 0.3)} ${mid}@0.5 ${darker(dark, 0.1)}`)),
        path('M80 26 L122 40 V72 Q80 92 38 72 V40Z', '#fff', { opacity: 0.25 }),
      ) +
      inside() +
      (step > 3
        ? path('M52 24 L46 -2 L64 10 L80 -8 L96 10 L114 -2 L108 24Z', linear('#fff6b8 #ffc63a@0.5 #c26d10'), {
            ...stroke(INK, 4),
            transform: 'translate(0 10)',
          })
        : '')
    )
  })
