/*
 * Turns out SVG markup for four farms of rising grade and for a landscape of field strips. The
 * small helpers draw about a ground line at y = 0, with heights going up as negative y, and `at`
 * moves the result to its place. A grade picks a crop colour and a set of buildings from one
 * table, and the farm's plot, trees, crop bed and fence are painted around them. Later markup
 * covers earlier markup, so the order of the joined strings decides what stands in front.
 */
import { bush, chance, cloud, pine, tree } from './landscapes'
import { circle, ellipse, group, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { darker, INK, type Shades } from './theme'

// The farms of the farm war and the land around them. Buildings are painted about the middle of their ground line.

const LINE = stroke(INK, 2.5)
const LEAVES: Shades = ['#b5e46a', '#5cb148', '#2f8446']
const FRUIT_LEAVES: Shades = ['#ffd95e', '#f08a2c', '#b9481f']
/**
 * Ready colour pairs for `linear`, unlike the triples of `Shades` above, which go to the plants.
 */
const [PLASTER, BOARDS, STONE] = ['#fffaea #efd7a8', '#f07a5a #b8382a', '#ffffff #cdd3e6']
const [THATCH, SLATE, VIOLET, GILT] = ['#ffe38a #d0922e', '#7cc8ff #2a66c0', '#d6a3ff #6a34c0', '#ffb08a #d02c24']

/**
 * Adds an opacity of its own to the line, so that furrows and rows of tiles only tint the gradient
 * under them.
 */
const thinLine = (colour: string, width: number, opacity: number) => ({ ...stroke(colour, width), 'stroke-opacity': opacity })
const at = (x: number, y: number, ...body: string[]) => group(`translate(${x} ${y})`, ...body)
/**
 * x, y is the middle of the foot. The sides rise h - w / 2 and a half circle of radius w / 2
 * closes them, so the whole is h high: a pane of 12 x 17 has sides of 11 under an arc of 6. h must
 * not be less than w / 2, or the sides would run downwards.
 */
const arch = (x: number, y: number, w: number, h: number, fill: string) =>
  path(`M${x - w / 2} ${y} v${w / 2 - h} a${w / 2} ${w / 2} 0 0 1 ${w} 0 V${y}Z`, fill, stroke(INK, 2))
const pane = (x: number, y: number) => arch(x, y, 12, 17, linear('#fff8c0 #ffb83a'))
const door = (w: number, h: number) => arch(0, 0, w, h, linear('#b5702f #6e3a16')) + path(`M0 0 V${-h}`, 'none', stroke(INK, 1.5))
/**
 * The dark strip of 9 along the top edge reads as the shadow of the roof, which the callers paint
 * afterwards.
 */
const wall = (w: number, h: number, colours: string) =>
  rect(-w / 2, -h, w, h, 2, linear(colours, 20), LINE) + rect(-w / 2, -h, w, 9, 0, INK, { 'fill-opacity': 0.2 })

/** A house that shows the long side of its roof. */
function wing(w: number, h: number, roofHeight: number, walls: string, roof: string): string {
  // Half widths: the roof juts out 8 past the wall at its foot and is 10 shorter at the top. A
  // wing 92 wide gets 54 and 36.
  const [eave, ridge] = [w / 2 + 8, w / 2 - 10]
  const shape = `M${-eave} ${-h} L${-ridge} ${-h - roofHeight} H${ridge} L${eave} ${-h}Z`
  // Three lines at a quarter, half and three quarters of the roof's height. Their half length
  // slides from eave to ridge so that they end on the slanted edges: with 54 and 36, the first is
  // 49.5.
  const tiles = repeat(3, i => {
    const [share, line] = [(i + 1) / 4, thinLine(INK, 1.2, 0.3)]
    const half = eave + (ridge - eave) * share
    return path(`M${-half} ${-h - share * roofHeight} H${half}`, 'none', line)
  })
  // One pane for each full 26 of width, set 25 apart about the middle: a width of 92 gives 3
  // panes, at -25, 0 and 25.
  const count = Math.floor(w / 26)
  const panes = repeat(count, i => pane((i - (count - 1) / 2) * 25, -h / 2 + 9))
  return wall(w, h, walls) + panes + path(shape, linear(roof), LINE) + tiles
}

/** A house that shows its gable. */
function gable(w: number, h: number, walls: string, roof: string): string {
  // The roof is a bent band that runs up and over the outside and back along the inside, so the
  // wall shows beneath it. The door's height is capped at 38: a wall of 46 gives 34.96, one of 74
  // gives 38.
  const [half, top] = [w / 2, -h - w * 0.52]
  return (
    path(`M${-half} 0 V${-h} L0 ${top} L${half} ${-h} V0Z`, linear(walls, 20), LINE) +
    path(
      `M${-half - 10} ${-h + 2} L0 ${top - 11} L${half + 10} ${-h + 2} l-8 7 L0 ${top + 5} L${-half - 2} ${-h + 9}Z`,
      linear(roof),
      LINE,
    ) +
    circle(0, -h - 4, 7, linear('#fff8c0 #ffb83a'), stroke(INK, 2)) +
    door(w * 0.38, Math.min(h * 0.76, 38))
  )
}

function tower(w: number, h: number, roof: string): string {
  const top = -h - w * 1.15
  return (
    wall(w, h, STONE) +
    pane(0, -h + 34) +
    path(`M0 ${top} v-16 l17 5 l-17 6`, '#ffd65c', stroke(INK, 2)) +
    path(
      `M${-w / 2 - 7} ${-h} Q${-w / 6} ${-h - w / 2} 0 ${top} Q${w / 6} ${-h - w / 2} ${w / 2 + 7} ${-h} Q0 ${-h + 8} ${-w / 2 - 7} ${-h}Z`,
      linear(roof, 20),
      LINE,
    )
  )
}

function windmill(): string {
  // One sail pointing straight up from the hub, turned four times below. It reaches about 57 from
  // a hub that lies 86 above the ground, so no sail touches the earth at any angle.
  const sail = rect(2, -54, 15, 42, 2, linear(PLASTER), stroke(INK, 2)) + path('M0 0 V-56 M2 -40 h15 M2 -26 h15', 'none', LINE)
  return (
    path('M-28 0 L-18 -82 H18 L28 0Z', linear(PLASTER, 10), LINE) +
    door(18, 26) +
    path('M-24 -80 Q0 -126 24 -80Z', linear(SLATE), LINE) +
    at(
      0,
      -86,
      repeat(4, i => group(`rotate(${28 + i * 90})`, sail)),
      circle(0, 0, 5, '#ffd65c', LINE),
    )
  )
}

const haystack = () =>
  path('M-17 0 Q-18 -26 0 -31 Q18 -26 17 0Z', linear(THATCH), LINE) + path('M-14 -14 Q0 -8 14 -14', 'none', stroke('#a5642a', 2))
const fence = (posts: number) =>
  rect(0, -13, (posts - 1) * 13, 5, 1, '#e9c890', stroke(INK, 1.5)) +
  repeat(posts, i => rect(i * 13 - 3, -19, 6, 19, 3, '#fff4dc', stroke(INK, 1.5)))
/**
 * Two rows of five plants. The second lies 12 lower and 6 further left to follow the slant of the
 * bed: plant 7 sits at 34, 16.
 */
const bed = (crop: string) =>
  path('M8 0 H76 L68 26 H-6Z', linear('#a86a38 #7a4220'), stroke(INK, 2)) +
  repeat(10, i =>
    circle(14 + (i % 5) * 13 - Math.floor(i / 5) * 6, 4 + Math.floor(i / 5) * 12, 5.5, crop, stroke(darker(crop, 0.5), 1.5)),
  )

/**
 * The index is the grade. Within an entry the ground lines stay level or move down from one
 * building to the next, because a later building covers an earlier one and must look nearer.
 */
const FARMS: readonly (readonly [crop: string, buildings: () => string])[] = [
  [
    '#8fdc4a',
    () =>
      at(172, 146, wing(92, 42, 38, PLASTER, THATCH)) + at(124, 152, gable(66, 46, PLASTER, THATCH)) + at(240, 158, haystack()),
  ],
  [
    '#ffd24a',
    () => at(216, 146, windmill()) + at(92, 146, wing(70, 40, 32, BOARDS, SLATE)) + at(144, 154, gable(78, 54, BOARDS, SLATE)),
  ],
  [
    '#b878f0',
    () =>
      at(216, 142, tower(36, 82, VIOLET)) +
      at(150, 148, wing(168, 52, 38, PLASTER, VIOLET)) +
      at(150, 156, gable(66, 74, STONE, VIOLET)),
  ],
  [
    '#ff6a6a',
    () =>
      at(150, 130, tower(40, 66, GILT)) +
      [106, 194].map(x => at(x, 138, tower(30, 76, GILT))).join('') +
      at(150, 150, wing(170, 46, 22, STONE, GILT)) +
      [62, 238].map(x => at(x, 156, tower(36, 66, GILT))).join('') +
      at(150, 158, gable(58, 54, STONE, THATCH)),
  ],
]

/** A farm on its plot in a field of 300 x 220, from the cottage (0) to the palace (3). */
export function farmstead(grade: number): string {
  // `grade` has to be a whole number from 0 to 3; for others there is no entry, and taking it
  // apart throws.
  const [crop, buildings] = FARMS[grade]
  const by = chance(grade + 3)
  return (
    ellipse(150, 176, 146, 42, linear('#b9793f #6e3a16'), LINE) +
    ellipse(150, 164, 146, 44, radial('#d4f58a #8ed052@0.7 #5cb148'), LINE) +
    path('M138 152 Q140 180 124 207 H176 Q160 180 162 152Z', '#fbe7b0', { 'fill-opacity': 0.9 }) +
    tree(by, 48, 150, 0.5, grade === 1 ? FRUIT_LEAVES : LEAVES) +
    pine(266, 156, 0.62, LEAVES) +
    buildings() +
    at(44, 166, bed(crop)) +
    at(192, 190, fence(6)) +
    bush(272, 176, 0.26, LEAVES)
  )
}

/**
 * 450 x 330 is the plot of 300 x 220 times 1.5, so size and scale change together.
 */
export const farmPicture = (grade: number) => picture(450, 330, () => group('scale(1.5)', farmstead(grade)))

const CROPS = ['#f3d566 #dfb040', '#a5de72 #7cc04e', '#c9e878 #a0cc54', '#e8b86a #c8924a', '#8ed052 #62b044']

/** Hills of fields under a summer sky. */
export function farmlandScene(w: number, h: number, horizon: number): string {
  const by = chance(11)
  // Under a low sky the clouds shrink, or the edge would cut them.
  const sky = Math.min(horizon / 190, 1)
  // The gaps widen towards the viewer: strips begin 0, 37, 96, 177 and 280 below the horizon.
  const hillTop = (i: number) => horizon + i * i * 11 + i * 26
  const hill = (i: number) => {
    // The sign alternates, so neighbouring strips slope opposite ways, and more steeply the nearer
    // they are.
    const [y, tilt] = [hillTop(i), (i % 2 ? 1 : -1) * (16 + i * 7)]
    // The upper contour, moved down by `drop`. Outline and furrows share it and so stay parallel;
    // its ends lie 20 outside the picture.
    const edge = (drop: number) =>
      `M-20 ${y + tilt + drop} C${w * 0.3} ${y - 44 + drop} ${w * 0.6} ${y + 20 + drop} ${w + 20} ${y - tilt + drop}`
    const furrows = repeat(9, k => path(edge((k + 1) * (7 + i * 3)), 'none', thinLine('#5a6a1c', 1 + i * 0.5, 0.13)))
    // One tree near each side. The tilt is added on the left and taken off on the right, as in
    // `edge`, which keeps both near the contour.
    const trees = repeat(2, k =>
      tree(by, k ? w - by.between(0, 40) : by.between(0, 40), y + (k ? -tilt : tilt) + 6, 0.3 + i * 0.08, LEAVES),
    )
    // The body goes 420 down, more than the widest gap between strips (213), so the next strip
    // always overlaps it.
    return path(`${edge(0)} V${y + 420} H-20Z`, linear(CROPS[i % CROPS.length]), stroke('#4b9c3d', 2 + i)) + furrows + trees
  }
  // Strips that would begin at or below h are left out: with 180 of land, strips 0 to 3 are
  // painted (177) and 4 is not (280).
  return (
    rect(0, 0, w, horizon + 60, 0, linear('#3f9df0 #8fd4fb@0.6 #fff2cf')) +
    cloud(40, horizon - 90 * sky, 0.8 * sky, 0.9) +
    cloud(w * 0.62, horizon - 120 * sky, sky, 0.9) +
    path(
      `M0 ${horizon - 20} Q${w * 0.2} ${horizon - 100} ${w * 0.45} ${horizon - 30} T${w} ${horizon - 60} V${h} H0Z`,
      '#a9d8d4',
    ) +
    repeat(10, i => (hillTop(i) < h ? hill(i) : '')) +
    rect(0, 0, w, h, 0, radial('#fff/0@0.6 #1c4020/.35', 0.5, 0.45, 0.8))
  )
}

/**
 * `front` is added after the scene and so lies above its darkened edges.
 */
export const farmland = (w: number, h: number, horizon: number, front: () => string = () => '') =>
  picture(w, h, () => farmlandScene(w, h, horizon) + front(), { round: 16 })
