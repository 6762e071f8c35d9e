import { circle, ellipse, group, linear, path, radial, rect, repeat, stroke } from './svg'
import { GOLD, INK, type Shades } from './theme'

// Buildings that mark a place from afar. Each stands about the middle of its ground line, some 300 wide and 260 high.

const LINE = stroke(INK, 4)
const THIN = stroke(INK, 2.5)
const LIT = '#fff8c0 #ffb83a'

const at = (x: number, y: number, ...body: string[]) => group(`translate(${x} ${y})`, ...body)
const mirrored = (paint: (side: 1 | -1) => string) => paint(-1) + paint(1)
const arch = (x: number, y: number, w: number, h: number, fill: string, line = THIN) =>
  path(`M${x - w / 2} ${y} v${w / 2 - h} a${w / 2} ${w / 2} 0 0 1 ${w} 0 V${y}Z`, fill, line)
const shadow = (rx: number) => ellipse(0, 4, rx, rx * 0.2, '#2a1030', { opacity: 0.3 })
const sparkle = (x: number, y: number, r: number, colour = '#fff') =>
  path(
    `M${x} ${y - r} Q${x} ${y} ${x + r} ${y} Q${x} ${y} ${x} ${y + r} Q${x} ${y} ${x - r} ${y} Q${x} ${y} ${x} ${y - r}Z`,
    colour,
  )
const crystal = (x: number, y: number, w: number, h: number, [light, mid, dark]: Shades) => {
  const [l, r, shoulder] = [x - w / 2, x + w / 2, y - h * 0.7]
  return (
    path(`M${l} ${shoulder} L${x} ${y - h} L${r} ${shoulder} L${x + w * 0.3} ${y} H${x - w * 0.3}Z`, mid, LINE) +
    path(`M${l} ${shoulder} L${x} ${y - h} L${x - w * 0.1} ${shoulder + 6} L${x - w * 0.3} ${y}Z`, light) +
    path(`M${r} ${shoulder} L${x} ${y - h} L${x - w * 0.1} ${shoulder + 6} L${x + w * 0.3} ${y}Z`, dark, { opacity: 0.6 })
  )
}

/** Old stones with glowing runes, above which smaller ones float. */
export function runeStones(): string {
  const rock = '#fffdf4 #cfc6d6@0.5 #8d82a3'
  const rune = (x: number, y: number, d: string) =>
    group(`translate(${x} ${y})`, path(d, 'none', stroke('#2fa8e8', 9)), path(d, 'none', stroke('#d8fbff', 4)))
  const stone = (d: string) => path(d, linear(rock, 30), LINE)
  const moss = (d: string) => path(d, linear('#b8e86a #5fae48'), THIN)
  return (
    shadow(150) +
    circle(0, -100, 120, radial('#c8f6ff/.95 #8fe0ff/.5@0.45 #8fe0ff/0')) +
    mirrored(side =>
      group(
        `scale(${side} 1)`,
        stone('M104 0 Q98 -60 108 -96 Q128 -112 142 -92 Q150 -50 146 0Z'),
        moss('M106 -90 Q124 -112 143 -90 Q132 -80 124 -86 Q116 -74 106 -90Z'),
        stone('M46 4 Q40 -70 50 -136 Q72 -146 92 -134 Q98 -60 94 4Z'),
      ),
    ) +
    stone('M-108 -134 Q-112 -168 -90 -172 Q0 -184 90 -174 Q114 -168 106 -134 Q0 -126 -108 -134Z') +
    moss(
      'M-104 -160 Q-60 -184 0 -180 Q70 -182 106 -160 Q84 -150 66 -160 Q44 -148 20 -162 Q-20 -148 -44 -162 Q-74 -150 -104 -160Z',
    ) +
    rune(-70, -70, 'M-8 -22 V22 M-8 -8 L10 -20 M-8 8 L10 -4') +
    rune(70, -70, 'M0 -22 L12 0 L0 22 L-12 0Z') +
    rune(0, -148, 'M-26 6 L-12 -6 L0 6 L12 -6 L26 6') +
    crystal(0, -22, 44, 84, ['#ffffff', '#7fe0ff', '#2f7fd0']) +
    [
      [-62, -212, 20],
      [8, -226, 27],
      [70, -206, 17],
    ]
      .map(([x, y, r]) =>
        at(
          x,
          y,
          stone(
            `M${-r} ${-r * 0.3} L${-r * 0.4} ${-r * 0.9} L${r * 0.6} ${-r * 0.8} L${r} 0 L${r * 0.3} ${r * 0.8} L${-r * 0.6} ${r * 0.6}Z`,
          ),
        ),
      )
      .join('')
  )
}

/** A mill above the clouds, with its cottage. */
export function skyMill(): string {
  const sail = () =>
    rect(4, -132, 34, 104, 4, linear('#ffffff #e6dcc8', 0), THIN) +
    repeat(4, i => path(`M5 ${-108 + i * 22} H37`, 'none', stroke('#c9a878', 2.5))) +
    path('M0 0 V-138', 'none', stroke('#7a4219', 8))
  return (
    shadow(130) +
    at(
      -84,
      4,
      rect(-46, -56, 92, 56, 3, linear('#fffaea #efd7a8', 20), LINE),
      path('M-60 -52 L0 -104 L60 -52 Q0 -66 -60 -52Z', linear('#7cc8ff #2a66c0'), LINE),
      arch(-20, 0, 26, 36, linear('#b5702f #6e3a16')),
      arch(20, -18, 20, 24, linear(LIT)),
    ) +
    path('M-56 4 L-38 -146 H42 L60 4Z', linear('#ffffff #f2e2c2@0.5 #c9a87c', 10), LINE) +
    path('M-50 -44 Q0 -32 54 -44 M-44 -96 Q0 -86 48 -96', 'none', { ...stroke('#c9a87c', 3), opacity: 0.7 }) +
    arch(2, 4, 36, 50, linear('#b5702f #6e3a16'), LINE) +
    arch(2, -66, 22, 28, linear(LIT)) +
    path('M-52 -142 Q-40 -216 2 -220 Q44 -216 56 -142 Q2 -128 -52 -142Z', linear('#ff9a76 #d8432f@0.6 #9a2418', 20), LINE) +
    at(
      2,
      -158,
      repeat(4, i => group(`rotate(${32 + i * 90})`, sail())),
      circle(0, 0, 12, radial('#fff0a8 #ffc02e'), LINE),
    )
  )
}

/** A tower of four storeys under curved roofs. */
export function pagoda(): string {
  const storey = (i: number) => {
    const [half, h] = [92 - i * 17, 34]
    const eave = half + 30
    const y = -i * 56
    return (
      rect(-half, y - h - 8, half * 2, h + 10, 2, linear('#fffaf0 #f3dcc0'), THIN) +
      repeat(5, k =>
        rect(-half + (k * (half * 2 - 10)) / 4, y - h - 4, 10, h + 6, 1, linear('#f8605c #b01c2c', 0), stroke(INK, 2)),
      ) +
      (i === 0 ? arch(0, y + 2, 34, 34, linear('#a8693c #5c2c18')) : arch(0, y - 6, 22, 24, linear(LIT))) +
      path(
        `M${-eave} ${y - h - 14} Q${-half} ${y - h - 18} ${-half + 16} ${y - h - 34} H${half - 16} Q${half} ${y - h - 18} ${eave} ${y - h - 14} Q${eave - 8} ${y - h - 2} ${half} ${y - h} Q0 ${y - h - 8} ${-half} ${y - h} Q${-eave + 8} ${y - h - 2} ${-eave} ${y - h - 14}Z`,
        linear('#ff8a6a #d8352f@0.5 #8d1626'),
        LINE,
      ) +
      mirrored(side => circle(side * (eave - 8), y - h + 6, 6, linear(LIT), stroke(INK, 2)))
    )
  }
  return (
    shadow(136) +
    path('M-116 6 L-104 -10 H104 L116 6Z', linear('#fff4dc #c9b098'), LINE) +
    at(
      0,
      -10,
      repeat(4, storey),
      path('M-4 -212 V-238 H4 V-212Z', linear('#fff0a8 #c97b17', 0), THIN),
      circle(0, -242, 10, radial('#fffbd0 #ffc02e'), LINE),
    )
  )
}

/** A dark spire that gathers the lightning. */
export function stormSpire(): string {
  const bolt = (d: string) => path(d, 'none', stroke('#8a5cff', 12)) + path(d, 'none', stroke('#fffbd0', 5))
  const puff = (x: number, y: number, r: number) => circle(x, y, r, linear('#b9a8ee #6a55b8'))
  const stone = '#cbb8ff #7a62c8@0.5 #3f2d86'
  return (
    shadow(120) +
    [
      [-96, -214, 30],
      [-58, -232, 38],
      [0, -240, 44],
      [58, -232, 38],
      [98, -212, 30],
      [-30, -212, 34],
      [34, -210, 34],
    ]
      .map(([x, y, r]) => puff(x, y, r))
      .join('') +
    bolt('M-92 -190 L-76 -150 L-90 -144 L-66 -96') +
    bolt('M94 -190 L78 -152 L92 -144 L70 -100') +
    mirrored(side =>
      group(
        `scale(${side} 1)`,
        path('M40 4 L48 -78 L66 -118 L82 -78 L92 4Z', linear(stone, 20), LINE),
        arch(67, -34, 16, 26, linear(LIT)),
      ),
    ) +
    path('M-52 4 L-34 -136 L-46 -160 H46 L34 -136 L52 4Z', linear(stone, 20), LINE) +
    path(
      'M-46 -160 L-50 -178 L-30 -168 L-16 -182 L0 -168 L16 -182 L30 -168 L50 -178 L46 -160Z',
      linear('#fff0a8 #d89020'),
      LINE,
    ) +
    arch(0, 4, 36, 54, linear('#6a3aa8 #2a1458'), LINE) +
    arch(0, -74, 20, 32, linear(LIT)) +
    path('M-40 -92 Q0 -82 40 -92 M-45 -50 Q0 -40 45 -50', 'none', { ...stroke('#2a1458', 3), opacity: 0.4 }) +
    circle(0, -196, 58, radial('#f2e6ff/.95 #b48aff/.5@0.5 #b48aff/0')) +
    crystal(0, -166, 38, 70, ['#ffffff', '#c79aff', '#6a34c0'])
  )
}

/** One tower of a palace: its middle, half width, height and whether a flag flies on it. */
type Tower = readonly [x: number, half: number, height: number, flag?: boolean]
const TOWERS: readonly Tower[] = [
  [-54, 22, 150],
  [54, 22, 150],
  [0, 26, 186, true],
  [-106, 24, 104, true],
  [106, 24, 104, true],
]

/** A palace with five towers. */
export function palace(wall: string, roof: string, flag: string, front = ''): string {
  const tower = ([x, half, h, hasFlag]: Tower) =>
    at(
      x,
      0,
      rect(-half, -h, half * 2, h, 2, linear(wall, 15), LINE),
      rect(-half - 5, -h - 6, half * 2 + 10, 12, 3, linear(wall, 15), THIN),
      hasFlag ? path(`M0 ${-h - half * 2.5} v-22 l22 8 l-22 8`, flag, THIN) : '',
      path(
        `M${-half - 9} ${-h - 4} Q${-half * 0.4} ${-h - half} 0 ${-h - half * 2.7} Q${half * 0.4} ${-h - half} ${half + 9} ${-h - 4} Q0 ${-h + 6} ${-half - 9} ${-h - 4}Z`,
        linear(roof, 20),
        LINE,
      ),
      arch(0, -h + 48, 15, 26, linear(LIT)),
    )
  return (
    shadow(140) +
    TOWERS.slice(0, 3).map(tower).join('') +
    rect(-100, -76, 200, 80, 2, linear(wall, 15), LINE) +
    repeat(9, i => rect(-100 + i * 23.2, -88, 14, 16, 2, linear(wall), THIN)) +
    mirrored(side => arch(side * 56, -24, 17, 28, linear(LIT))) +
    path('M-42 4 V-62 L0 -104 L42 -62 V4Z', linear(wall, 15), LINE) +
    path('M-54 -56 L0 -118 L54 -56 L44 -50 L0 -98 L-44 -50Z', linear(roof), LINE) +
    arch(0, 4, 40, 54, linear('#a8693c #5c2c18'), LINE) +
    TOWERS.slice(3).map(tower).join('') +
    front
  )
}

/** Of ice, between crystals. */
export const frostPalace = () =>
  palace(
    '#ffffff #d3ecff@0.5 #8fb8e6',
    '#bff0ff #4fa8f0@0.5 #2350a8',
    '#ff9a76',
    crystal(-146, 10, 30, 62, ['#ffffff', '#a9e6ff', '#4f8fd8']) + crystal(148, 12, 26, 50, ['#ffffff', '#a9e6ff', '#4f8fd8']),
  )

/** Of marble and gold, under a crown of light. */
export const crownPalace = () =>
  repeat(12, i =>
    group(`translate(0 -176) rotate(${i * 30 + 15})`, path('M0 0 L-12 -140 L12 -140Z', linear('#fff6c0/0 #fff6c0/.7'))),
  ) +
  palace('#ffffff #fff2d8@0.5 #e0bd94', `${GOLD.join(' ')}`, '#ff5a4a') +
  [
    [-130, -190, 14],
    [136, -176, 12],
    [-74, -250, 10],
    [80, -244, 12],
  ]
    .map(([x, y, r]) => sparkle(x, y, r))
    .join('')
