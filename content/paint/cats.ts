import { object } from './objects'
import { circle, clip, ellipse, faded, group, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { INK, type Matter, type Shades, WOOD } from './theme'

// The cat's room and the bowls of the raid.

const line = stroke(INK, 3)
const wood = () => linear(WOOD.join(' '))

const paw = (x: number, y: number, size: number, colour: string) =>
  group(
    `translate(${x} ${y}) scale(${size / 40})`,
    ellipse(0, 7, 11, 9, colour),
    repeat(4, i => ellipse([-15, -6, 6, 15][i], [-3, -12, -12, -3][i], 4.5, 6, colour)),
  )

const wallpaper = (w: number, h: number, colours: string) =>
  rect(0, 0, w, h, 0, linear(colours)) +
  repeat(Math.ceil(w / 74), i => rect(i * 74, 0, 37, h, 0, '#fff', { opacity: 0.16 })) +
  faded(
    0.4,
    repeat(Math.ceil(w / 74) * Math.ceil(h / 90), i => {
      const [column, row] = [i % Math.ceil(w / 74), Math.floor(i / Math.ceil(w / 74))]
      return paw(column * 74 + 55, row * 90 + 24 + (column % 2) * 45, 20, '#fff')
    }),
  )

const boards = (top: number, w: number, h: number) =>
  rect(0, top, w, h, 0, linear('#c98648 #e7ae6c@0.4 #c47f42')) +
  repeat(Math.ceil(h / 52), row =>
    path(
      `M0 ${top + row * 52} H${w}${repeat(3, i => ` M${i * 230 + ((row * 83) % 200)} ${top + row * 52} v52`)}`,
      'none',
      stroke('#8a522866', 2),
    ),
  )

const windowAt = (x: number, y: number) =>
  group(
    `translate(${x} ${y})`,
    clip(
      rect(0, 0, 210, 170, 12, '#000'),
      rect(0, 0, 210, 170, 0, linear('#6cc4ff #dff6ff')),
      circle(150, 44, 22, '#fff3a0'),
      ellipse(66, 58, 38, 13, '#fff') + ellipse(80, 48, 22, 13, '#fff'),
      ellipse(40, 178, 110, 58, '#8fd65a') + ellipse(190, 184, 110, 52, '#5fba48'),
    ),
    path('M105 0 V170 M0 85 H210', 'none', stroke('#fff4dc', 7)),
    rect(0, 0, 210, 170, 12, 'none', stroke(INK, 14)) + rect(0, 0, 210, 170, 12, 'none', stroke('#fff4dc', 8)),
    repeat(2, i =>
      group(
        i ? 'translate(210 0) scale(-1 1)' : '',
        path('M-22 -12 H46 Q42 70 4 108 Q14 140 12 168 H-22Z', linear('#ff9db8 #e8588a', 0), line),
        path('M-4 -4 Q0 60 -10 104 M20 -4 Q18 60 -2 102', 'none', stroke('#b8306455', 3)),
        rect(-24, 102, 32, 11, 5, '#ffd65c', line),
      ),
    ),
    rect(-34, -20, 278, 13, 6, wood(), line),
    rect(-26, 168, 262, 15, 6, wood(), line),
  )

/** Stands on (x, y). */
const climbingTree = (x: number, y: number) => {
  const post = (left: number, top: number, h: number) =>
    rect(left, top, 22, h, 3, linear('#f7e2b4 #c9a066', 0), line) +
    repeat(Math.floor(h / 12), i => path(`M${left + 2} ${top + 9 + i * 12} l18 -4`, 'none', stroke('#9a7440', 1.5)))
  const deck = (left: number, top: number, w: number) => rect(left, top, w, 22, 11, linear('#a9ecdc #3bb39f'), line)
  return group(
    `translate(${x} ${y})`,
    ellipse(0, 4, 80, 14, '#43210f33'),
    post(-40, -270, 180) + post(20, -180, 90),
    rect(-58, -100, 116, 100, 14, linear('#a9ecdc #3bb39f'), line),
    path('M-28 -6 V-44 L-30 -76 L-10 -64 H10 L30 -76 L28 -44 V-6Z', '#17504e', line),
    deck(-4, -194, 78) + deck(-68, -286, 86),
    path('M62 -172 v34', 'none', stroke(INK, 2)) + circle(62, -130, 10, '#ff7c6a', line),
  )
}

/** 592 x 982: the cat's place is the middle of the rug, at (296, 520). A higher room gets more wall. */
export const catRoom = () =>
  picture(
    592,
    982,
    () =>
      wallpaper(592, 420, '#ffd9b0 #ffc9a0') +
      rect(0, 372, 592, 60, 0, linear('#fff4dc #e9c890'), line) +
      repeat(8, i => rect(i * 74 + 9, 384, 56, 34, 4, 'none', stroke('#d2a467', 2))) +
      boards(432, 592, 550) +
      rect(0, 432, 592, 30, 0, linear('#43210f/.3 #43210f/0')) +
      windowAt(196, 186) +
      ellipse(296, 536, 214, 72, linear('#ffa9c0 #e8588a'), line) +
      ellipse(296, 534, 190, 58, 'none', { ...stroke('#fff4dc', 4), 'stroke-dasharray': '12 12' }) +
      ellipse(296, 532, 140, 40, '#ffd3df') +
      climbingTree(80, 486) +
      object('wool', 'sky', 470, 500, 68) +
      object('fish-bucket', 'teal', 14, 520, 70) +
      rect(0, 0, 592, 982, 0, radial('#43210f/0@0.7 #43210f/.25', 0.5, 0.5, 0.75)),
    { round: 18, slice: [42, 20, 932, 20] },
  )

/** Behind the log, 584 x 700: a corner of the room whose rug has its middle at (292, 566). */
export const catCorner = () =>
  picture(
    584,
    700,
    () =>
      wallpaper(584, 440, '#fff0d8 #ffdcb8') +
      rect(0, 398, 584, 56, 0, linear('#fff4dc #e9c890'), line) +
      boards(452, 584, 248) +
      rect(0, 452, 584, 26, 0, linear('#43210f/.25 #43210f/0')) +
      ellipse(292, 568, 206, 66, linear('#ffa9c0 #e8588a'), line) +
      ellipse(292, 566, 182, 53, 'none', { ...stroke('#fff4dc', 4), 'stroke-dasharray': '12 12' }) +
      object('wool', 'sky', 470, 596, 62) +
      object('fish-bucket', 'teal', 496, 470, 66),
    { round: 14 },
  )

/** The climbing tree in that corner, shown while the log leaves room for it. */
export const cornerTree = () => picture(176, 300, () => climbingTree(84, 290))

/** A string of pennants, 552 x 96. */
export const bunting = () =>
  picture(552, 96, () => {
    const pennant = (i: number) => {
      const along = (i + 1) / 9
      const shape = path('M-24 0 H24 L0 54Z', ['#ff7c9c', '#ffd65c', '#5fd0bb', '#a98cff'][i % 4], line)
      const place = `translate(${8 + 536 * along} ${8 + 112 * along * (1 - along)}) rotate(${12 - 24 * along})`
      return group(place, shape, paw(0, 18, 18, '#fff'))
    }
    const nails = repeat(2, i => circle(8 + i * 536, 8, 5, '#ffd65c', line))
    return path('M8 8 Q276 64 544 8', 'none', line) + repeat(8, pennant) + nails
  })

/** A roommate's seat. */
export const cushion = () =>
  picture(
    150,
    64,
    () =>
      ellipse(75, 46, 72, 17, '#43210f33') +
      rect(6, 12, 138, 42, 21, linear('#c9a6ff #7d4fd0'), line) +
      ellipse(75, 24, 62, 15, '#e2d0ff', stroke('#5a2ea655', 2)),
  )

/** The ground of the player's bowls, 592 x 300. */
export const pantry = () =>
  picture(
    592,
    300,
    () => wallpaper(592, 170, '#ffd9b0 #ffc9a0') + boards(150, 592, 150) + rect(-4, 140, 600, 16, 0, wood(), line),
    { round: 18 },
  )

/** Where a food waits to be taken, 560 x 172. */
export const counter = () =>
  picture(
    560,
    172,
    () =>
      wallpaper(560, 110, '#ffd9b0 #ffc9a0') +
      boards(108, 560, 64) +
      rect(-4, 100, 568, 14, 0, wood(), line) +
      object('dog-bowl', 'violet', 66, 24, 84) +
      object('fish-bucket', 'teal', 410, 20, 84),
    { round: 16 },
  )

/** A full bowl, 150 x 124. */
export const foodBowl = ([light, mid, dark]: Shades, food: string, of: Matter) =>
  picture(
    150,
    124,
    () =>
      ellipse(75, 114, 72, 9, '#43210f44') +
      ellipse(75, 68, 56, 14, dark, line) +
      object(food, of, 33, 0, 84) +
      path('M19 68 Q75 90 131 68 L143 106 Q75 128 7 106Z', linear(`${light} ${mid}@0.5 ${dark}`), line) +
      paw(75, 99, 28, '#fff8e8'),
  )

/** The card of a food in the raid's list, 286 x 204. */
export const foodCard = ([light, mid, dark]: Shades) =>
  picture(
    286,
    204,
    () =>
      rect(2, 5, 282, 198, 16, dark) +
      rect(2, 2, 282, 196, 16, linear(`#fffdf4 ${light}@1`), stroke(dark, 3)) +
      path('M2 42 V18 Q2 2 18 2 H268 Q284 2 284 18 V42Z', linear(`${mid} ${dark}`)) +
      faded(0.35, paw(28, 23, 24, '#fff'), paw(258, 23, 24, '#fff')),
  )
