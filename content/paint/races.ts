/*
 * Paints race banners: `raceBanner` looks a place up in `PLACES`, runs its painter, and adds what
 * the caller's `front` paints and then the title. The painters return strings of shapes stacked
 * from back to front and keep no state between calls; where one draws random numbers itself, it
 * seeds a new generator on each call, so a banner comes out the same again. Small helpers for
 * light, floorboards and planks are shared among them.
 */
import { seeded } from '#core/math/random'
import { crystals } from './copyPlaces'
import { wrappedBox } from './draws'
import { archway, masonry, torch } from './dungeons'
import { gladeScene } from './glade'
import { floatingIsland } from './islands'
import { cloud, meadowScene } from './landscapes'
import { starrySky } from './nightSky'
import { gem, object } from './objects'
import { blur, circle, ellipse, group, linear, type Picture, path, picture, radial, rect, repeat, stroke } from './svg'
import { darker, INK, lighter, WOOD } from './theme'
import { letters, type WORD_COLOURS } from './words'

// The banners of the races, 720 x 300: each is the place where its score is earned. Titles and buttons lie on the left,
// so that things stand between them and the figure, whose feet are on y 286.

const ink = stroke(INK, 4)
const light = (x: number, y: number, r: number, colour: string) =>
  circle(x, y, r, radial(`${colour}/.85 ${colour}/.3@0.45 ${colour}/0`))

/** Boards that run towards the viewer. */
const floor = (top: number, far: string, near: string) =>
  rect(0, top, 720, 300 - top, 0, linear(`${far} ${near}`)) +
  repeat(19, i => path(`M${i * 60 - 180} ${top} L${i * 110 - 630} 300`, 'none', { ...stroke(INK, 2.5), opacity: 0.28 })) +
  rect(0, top, 720, 16, 0, linear('#1a0606/.35 #1a0606/0'))
const plank = (x: number, y: number, w: number) => rect(x, y, w, 14, 4, linear(WOOD.join(' ')), stroke(INK, 3))

/**
 * The veil is laid over the shelves before the light, so that the boxes recede while the place
 * around x 555 stays bright. `(i * 2 + row) % 5` starts 0, 2, 4, 1, 3 in the upper row and 1, 3,
 * 0, 2, 4 in the lower, so no box on the shelves stands beside or above one with the same number.
 */
const toyShop = () => {
  // Drawn for the left side and mirrored for the right. It begins at -6 so that the ink along its
  // outer edges falls outside the picture.
  const curtain = path(
    'M-6 -6 H112 Q96 110 24 168 Q44 214 36 262 H-6Z',
    linear('#7c1230 #e23c50 #7c1230 #e23c50 #7c1230', 0),
    ink,
  )
  return (
    rect(0, 0, 720, 300, 0, radial('#b07cf0 #6a3cc0@0.5 #2c1666', 0.77, 0.5, 0.85)) +
    repeat(
      2,
      row => repeat(8, i => wrappedBox((i * 2 + row) % 5, 24 + i * 88, 18 + row * 86, 72)) + plank(-8, 86 + row * 86, 736),
    ) +
    rect(0, 0, 720, 240, 0, '#2c1666', { opacity: 0.3 }) +
    light(555, 130, 210, '#ffe9b0') +
    floor(218, '#8a54b0', '#3e1c50') +
    curtain +
    group('translate(720 0) scale(-1 1)', curtain) +
    wrappedBox(1, 352, 196, 92) +
    wrappedBox(2, 424, 222, 70) +
    wrappedBox(4, 640, 214, 84)
  )
}

const moonPool = () => {
  const marble = () => linear('#7f86c8 #eef0ff@0.35 #6a6cb4', 0)
  // Capital and foot are 1.4 times as wide as the shaft, so they begin 0.7 of its width to the
  // left of `x`. The star, 40 in size, begins at `top - 52` and so rests on the capital's upper
  // edge at `top - 12`, with the light behind its middle.
  const column = (x: number, top: number, w: number) =>
    rect(x - w / 2, top, w, 240 - top, 0, marble(), ink) +
    rect(x - w * 0.7, top - 12, w * 1.4, 16, 6, marble(), ink) +
    rect(x - w * 0.7, 226, w * 1.4, 18, 6, marble(), ink) +
    light(x, top - 32, 40, '#ffe27a') +
    object('round-star', 'gold', x - 20, top - 52, 40)
  // Of the row of circles at y 234 little more than the upper halves show, as the ground from 232
  // on covers the rest. The basin is painted after the columns, which stand 150 to either side of
  // its middle at 548, and it hides part of their feet.
  return (
    starrySky(720, 300, 8) +
    light(555, 126, 220, '#cfe0ff') +
    circle(555, 126, 116, radial('#fffef0 #ffefb8@0.7 #f2d488', 0.4, 0.35, 0.75)) +
    circle(512, 92, 17, '#e2c070', { opacity: 0.4 }) +
    circle(590, 76, 10, '#e2c070', { opacity: 0.4 }) +
    repeat(10, i => circle(i * 80, 234, 34 + (i % 3) * 9, i % 2 ? '#1c3a6a' : '#24467c')) +
    rect(0, 232, 720, 68, 0, linear('#35408c #1c1c54')) +
    column(398, 96, 30) +
    column(698, 96, 30) +
    ellipse(548, 276, 240, 46, marble(), ink) +
    ellipse(548, 274, 216, 36, radial('#c8fbff #3fb4f0@0.5 #1d56b4'), ink) +
    object('lotus-flower', 'pink', 372, 240, 46) +
    object('lotus-flower', 'pink', 672, 248, 40)
  )
}

const gemMine = () => {
  const random = seeded(41)
  // Takes one draw, which puts the tip between 34 and 94. Spikes are 68 wide at the ceiling but 52
  // apart, so they overlap and leave no gap there.
  const spike = (i: number) => {
    const [x, end] = [i * 52, 34 + random() * 60]
    return path(
      `M${x - 34} 0 L${x - 8} ${end * 0.6} L${x} ${end} L${x + 14} ${end * 0.5} L${x + 34} 0Z`,
      i % 2 ? '#1d5a78' : '#17425e',
    )
  }
  const pile = (x: number, y: number) =>
    gem(x, y, 44, 'ruby') + gem(x + 34, y + 4, 40, 'leaf') + gem(x + 16, y - 24, 40, 'gold') + gem(x - 26, y + 10, 34, 'violet')
  return (
    rect(0, 0, 720, 300, 0, linear('#123a54 #1f7a94@0.5 #123a54')) +
    light(555, 140, 260, '#9ffff0') +
    repeat(15, spike) +
    path('M0 214 Q130 190 260 212 T480 208 T720 204 V300 H0Z', linear('#3fa0a8 #1d5a70@0.3 #0e2c40')) +
    crystals(356, 232, 0.82, 'pink') +
    crystals(452, 214, 0.6, 'sky') +
    crystals(690, 226, 0.95, 'violet') +
    crystals(26, 296, 0.7, 'teal') +
    pile(392, 244) +
    pile(636, 250)
  )
}

const BINDINGS = ['#c8443a', '#3f7fd0', '#4f9c4a', '#8a54c0', '#e0a030', '#2a8c8c', '#b0603a']
const library = () => {
  const random = seeded(12)
  // Both shelves draw from one generator, so a change to the upper row alters the lower one as
  // well. Books stand on `top + 86`: with a top of -6 the tallest, just under 80, nearly reaches y
  // 0, and with a top of 94 it ends about 6 below the upper plank.
  const shelf = (top: number) => {
    let [x, books] = [-4, '']
    // Each turn moves `x` on by at least 16, so the loop ends. The last book may run past 720,
    // where the picture cuts it.
    while (x < 720) {
      const [w, h] = [15 + random() * 14, 58 + random() * 22]
      const colour = BINDINGS[Math.floor(random() * BINDINGS.length)]
      books +=
        rect(
          x,
          top + 86 - h,
          w,
          h,
          3,
          linear(`${darker(colour, 0.35)} ${lighter(colour, 0.2)}@0.4 ${darker(colour, 0.25)}`, 0),
          stroke(INK, 2),
        ) + rect(x + 2, top + 98 - h, w - 4, 5, 0, '#ffd65c', { opacity: 0.8 })
      x += w + (random() < 0.12 ? 18 : 1)
    }
    return books + plank(-8, top + 86, 736)
  }
  return (
    rect(0, 0, 720, 300, 0, '#4a2410') +
    [-6, 94].map(shelf).join('') +
    rect(0, 0, 720, 220, 0, linear('#3a1408/.72 #3a1408/.5@0.5 #ffb95a/.12@0.8 #3a1408/.2', 0)) +
    light(555, 120, 200, '#ffe9a0') +
    floor(208, '#b5743a', '#5c2e14') +
    object('book-pile', 'ruby', 344, 196, 92, { inner: '#fff4dc' }) +
    object('quill-ink', 'paper', 428, 192, 66) +
    object('spell-book', 'violet', 640, 216, 76, { inner: '#ffe27a' })
  )
}

/**
 * The veil darkens the wall alone, since arch and torches are painted after it. The joints of the
 * ground run from `i * 90` to `i * 130 - 160`, so the one with `i` 4 stands upright at 360 and the
 * others spread away from it towards the viewer.
 */
const maze = () =>
  masonry(720, 240, 7) +
  rect(0, 0, 720, 240, 0, linear('#140a28/.62 #140a28/.2')) +
  archway(555, 238, 250, 232, '#a98aff') +
  torch(392, 106) +
  torch(706, 106) +
  rect(0, 232, 720, 68, 0, linear('#5d588f #2c2750')) +
  repeat(9, i => path(`M${i * 90} 232 L${i * 130 - 160} 300`, 'none', { ...stroke('#1c1838', 3), opacity: 0.6 })) +
  path('M0 260 H720', 'none', { ...stroke('#1c1838', 3), opacity: 0.6 }) +
  object('key', 'gold', 668, 240, 46, { rotate: 18 })

const stable = () => {
  const post = (x: number) => rect(x, 186, 16, 76, 4, linear(WOOD.join(' '), 0), stroke(INK, 3))
  const bale = (x: number, y: number) =>
    rect(x, y, 86, 52, 12, linear('#ffe48a #e8ac3a@0.6 #a86a1c'), ink) +
    path(`M${x + 26} ${y} v52 M${x + 60} ${y} v52`, 'none', stroke('#a5342a', 5)) +
    path(`M${x + 8} ${y + 18} h12 M${x + 34} ${y + 32} h18 M${x + 68} ${y + 20} h10`, 'none', stroke('#fff3b0', 3))
  // The meadow is 1140 wide, so after the move by 420 its right edge lies exactly on 720; a larger
  // move would bare the background. The roof's edge is one line drawn twice, 24 wide in ink and
  // then 15 in cream, which leaves 4.5 of ink on either side.
  return (
    // Moved so far that its castle does not stand behind the title.
    group('translate(-420 0)', meadowScene('spring', 11, 1140, 600, 190)) +
    path('M396 92 L558 22 L720 92 V250 H396Z', linear('#e0644a #a83226'), ink) +
    path('M380 104 L558 26 L736 104', 'none', stroke(INK, 24)) +
    path('M380 104 L558 26 L736 104', 'none', stroke('#fff4dc', 15)) +
    rect(452, 120, 212, 132, 8, linear('#4a2010 #8a4a24'), ink) +
    rect(0, 240, 720, 60, 0, linear('#9bd85c #5aa83e')) +
    [4, 118, 232, 340].map(post).join('') +
    plank(-8, 200, 372) +
    plank(-8, 232, 372) +
    bale(368, 226) +
    object('horseshoe', 'gold', 526, 56, 56) +
    bale(650, 236)
  )
}

/**
 * The radii shrink by 11, which is also the stroke width, so the five bands touch without gap or
 * overlap. Their middle at y 372 lies below the picture, so they show as arches, and the clouds
 * are painted over them.
 */
const heights = () =>
  rect(0, 0, 720, 300, 0, linear('#3f86ea #8fd0ff@0.55 #fff0cc')) +
  light(555, 120, 230, '#fffbe0') +
  repeat(5, i =>
    circle(380, 372, 330 - i * 11, 'none', {
      ...stroke(['#ff8a8a', '#ffc46a', '#fff08a', '#9be8a0', '#9ac8ff'][i], 11),
      opacity: 0.4,
    }),
  ) +
  floatingIsland(378, 196, 42) +
  object('greek-temple', 'bone', 350, 140, 56) +
  cloud(-10, 236, 1.3, 0.95) +
  cloud(180, 262, 1.5, 0.95) +
  cloud(410, 270, 1.4, 0.95) +
  cloud(610, 256, 1.4, 0.95) +
  cloud(20, 40, 0.7, 0.7)

const elfGlade = () =>
  gladeScene('night', 720, 300, 216, 66) +
  light(555, 140, 170, '#fff6a0') +
  ellipse(555, 262, 110, 18, '#fff6a0', { opacity: 0.35, filter: blur(8) })

type Colour = keyof typeof WORD_COLOURS
const PLACES = {
  boxes: [toyShop, 'gold'],
  wishes: [moonPool, 'blue'],
  gems: [gemMine, 'gold'],
  books: [library, 'cream'],
  maze: [maze, 'violet'],
  mounts: [stable, 'gold'],
  wings: [heights, 'blue'],
  elves: [elfGlade, 'green'],
} as const satisfies Record<string, readonly [() => string, Colour]>
export type RacePlace = keyof typeof PLACES

export const raceBanner = (title: string, place: RacePlace, front: () => string): Picture => {
  // The table holds painters, not painted strings, so only the chosen place is drawn, and only
  // when the closure runs. Its colour goes to the title, which comes last and lies over `front`
  // where the two meet.
  const [paint, colour] = PLACES[place]
  return picture(720, 300, () => paint() + front() + letters(title, 210, 130, 76, colour), { round: 16 })
}
