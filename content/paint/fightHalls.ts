/*
 * Composes two sets of backdrops. The first is a record keyed by mode: large scenes from other
 * modules are shifted and scaled into one window, and a blurred shadow is laid under each foot
 * position that the caller passes. The second is a list of three rooms built here from shared
 * bricks, shelves, lamps and floors, each finished with the same stand and darkened edges.
 */
import { duelRing } from './copyPlaces'
import { guardHall, lostRuins, materialGate, timeRift } from './dungeons'
import { inlay } from './inlay'
import { object } from './objects'
import { blur, circle, ellipse, linear, type Picture, path, picture, radial, rect, repeat, stroke } from './svg'
import { GOLD, INK, type Material, WOOD } from './theme'

// What lies behind the monsters of a dungeon's window, and the rooms of the common copy.

type Places = readonly (readonly [x: number, y: number])[]
/**
 * The size of `guardHall`, which therefore goes in unshifted and unscaled. The offsets of the
 * other scenes bring their middle to 276, half of W: for the rift 360 * 1.35 - 210 = 276. A change
 * of scale needs new offsets.
 */
const [W, H] = [552, 530]

/** Each of `places` is the foot of a monster. */
const view = (places: Places, scene: () => string) =>
  picture(
    W,
    H,
    () => scene() + places.map(([x, y]) => ellipse(x, y, 66, 18, '#0c0820', { opacity: 0.45, filter: blur(4) })).join(''),
  )

/** By the mode that opens the window. */
export const fightHalls = (places: Places): Record<string, Picture> => ({
  tower: view(places, () => inlay(guardHall(), 0, 0)),
  ruins: view(
    places,
    () =>
      inlay(lostRuins(), -84, -170, 1) +
      inlay(
        materialGate('#ffb04a', () => ''),
        152,
        92,
        1.15,
      ) +
      rect(0, 330, W, 202, 0, linear('#f3dca8 #c79a5e')) +
      repeat(4, i => rect(0, 334 + i * 34 + i * i * 7, W, 3, 0, '#8a5a34', { 'fill-opacity': 0.35 })) +
      repeat(9, i =>
        path(`M${i * 69} 330 L${276 + (i - 4) * 118} 530`, 'none', { ...stroke('#8a5a34', 2), 'stroke-opacity': 0.35 }),
      ),
  ),
  rift: view(places, () => inlay(timeRift(), -210, -751, 1.35)),
  ring: view(places, () => inlay(duelRing(), -156, -589, 1.2)),
})

/**
 * y is the board's upper edge, the same number that `row` takes as `foot`. The default width just
 * holds four things of 56 that start at 16, since both end at 240.
 */
const shelf = (y: number, w = 230, x = 10) => rect(x, y, w, 12, 3, linear(WOOD.join(' ')), stroke(INK, 3))
const lamp = (x: number, y: number, r = 130) => circle(x, y, r, radial('#ffe7a0/.75 #ffb04a/.25@0.5 #ffb04a/0'))
/**
 * Odd courses shift left by half a brick, and eight bricks still reach 566, past the right edge at
 * 560. The nine courses end at 266, where the floor covers them.
 */
const brick = (colour: string, lines: string) =>
  rect(0, 0, 560, 320, 0, colour) +
  repeat(9, j => repeat(8, i => rect(i * 76 - (j % 2) * 38, j * 30, 72, 26, 5, lines, { 'fill-opacity': 0.35 })))
/**
 * Painted after what belongs to the wall and before what stands on the ground, as it hides
 * everything below 236, such as the foot of the furnace.
 */
const floor = (colours: string) =>
  rect(0, 236, 560, 84, 0, linear(colours)) + rect(0, 234, 560, 5, 0, INK, { 'fill-opacity': 0.5 })
/**
 * Things are lifted by only 0.94 of their size, so the box dips a little below `foot`: with foot
 * 70 and size 56, y is 17.36 and the box ends at 73.36.
 */
const row = (things: readonly (readonly [glyph: string, of: Material])[], x: number, foot: number, size: number, step: number) =>
  things.map(([glyph, of], i) => object(glyph, of, x + i * step, foot - size * 0.94, size, { ink: 2.4 })).join('')

/**
 * The keys are also the type of `room`'s argument, so a name without a painter doesn't compile.
 * Each painter works from the back wall forwards, and `room` then lays the stand over the result
 * between x 140 and 420.
 */
const ROOMS = {
  forge: () =>
    brick('#4a2c34', '#8a5250') +
    path('M356 240 V130 A76 76 0 0 1 508 130 V240Z', linear('#b98a7a #6a4450'), stroke(INK, 5)) +
    path(
      'M378 240 V136 A54 54 0 0 1 486 136 V240Z',
      radial('#fff9c0 #ffb02e@0.35 #e0401c@0.75 #6a1420', 0.5, 0.95, 0.9),
      stroke(INK, 4),
    ) +
    lamp(432, 190, 190) +
    shelf(70) +
    row(
      [
        ['thor-hammer', 'steel'],
        ['flat-hammer', 'steel'],
        ['gladius', 'steel'],
        ['checked-shield', 'ruby'],
      ],
      16,
      70,
      56,
      56,
    ) +
    floor('#8a5a50 #4a2c34') +
    object('anvil', 'steel', 30, 164, 100) +
    object('barrel', 'wood', 470, 206, 76),
  // The short second shelf runs from 10 to 130 and carries two things, which end at 126. The green
  // circles come after the cauldron and shrink as they rise.
  tower: () =>
    brick('#3a2f6a', '#7a68b8') +
    path('M400 210 V96 A46 46 0 0 1 492 96 V210Z', linear('#bfe6ff #e8d8ff'), stroke(INK, 5)) +
    path('M446 52 V208 M402 132 H490', 'none', stroke('#c98a3a', 5)) +
    lamp(446, 130, 150) +
    shelf(88) +
    row(
      [
        ['round-potion', 'leaf'],
        ['bubbling-flask', 'violet'],
        ['fizzing-flask', 'ruby'],
        ['square-bottle', 'sky'],
      ],
      16,
      88,
      54,
      56,
    ) +
    shelf(166, 120) +
    row(
      [
        ['spell-book', 'teal'],
        ['crystal-ball', 'sky'],
      ],
      18,
      166,
      52,
      56,
    ) +
    floor('#7f6ab8 #3a2f6a') +
    object('cauldron', 'night', 36, 190, 110) +
    circle(80, 176, 12, '#9be84a') +
    circle(108, 158, 8, '#c9f07a') +
    circle(94, 140, 5, '#e6ffb0') +
    object('scroll-unfurled', 'paper', 458, 224, 70),
  library: () => {
    const spines = ['#c4312c', '#3f72dd', '#4aa244', '#f0a02c', '#8d4fd0', '#2a8f9a']
    // Stepping by 5 among 6 colours goes back one each time, so neighbours differ: x = 3 gives 3,
    // 2, 1, 0, 5, 4. x must not be negative, or the index could be too. Heights cycle through 56,
    // 61 and 66, measured up from y.
    const books = (x: number, y: number, count: number) =>
      repeat(count, i => rect(x + i * 19, y - 56 - (i % 3) * 5, 17, 56 + (i % 3) * 5, 2, spines[(i * 5 + x) % 6], stroke(INK, 2)))
    // Eight books make a case 170 wide, so the cases at -6 and 396 run slightly out of the picture
    // on either side. Each board follows its books and covers their lower edge.
    const shelves = (x: number, count: number) =>
      rect(x, 0, count * 19 + 18, 238, 4, '#5a3018', stroke(INK, 4)) +
      repeat(
        3,
        i =>
          books(x + 9, 74 + i * 76, count) +
          rect(x, 74 + i * 76, count * 19 + 18, 10, 2, linear(WOOD.join(' ')), stroke(INK, 2.5)),
      )
    return (
      brick('#5c4030', '#a87a54') +
      lamp(280, 90, 250) +
      shelves(-6, 8) +
      shelves(396, 8) +
      circle(280, 66, 40, linear('#bfe6ff #fff3c9'), stroke(linear(GOLD.join(' ')), 7)) +
      path('M280 30 V102 M244 66 H316', 'none', stroke('#c98a3a', 4)) +
      floor('#b98a5a #6a4028') +
      object('candles', 'bone', 92, 200, 72) +
      object('scroll-unfurled', 'paper', 420, 208, 72)
    )
  },
}

/** The room of a common copy, 560 x 320, with a stand in its middle. */
const room = (kind: keyof typeof ROOMS): Picture =>
  picture(
    560,
    320,
    () =>
      ROOMS[kind]() +
      ellipse(280, 272, 150, 34, '#1a0606', { opacity: 0.35, filter: blur(5) }) +
      ellipse(280, 262, 140, 32, '#8a5228', stroke(INK, 3)) +
      ellipse(280, 252, 138, 29, linear('#fff6c8 #f0b848'), stroke(INK, 3)) +
      rect(0, 0, 560, 320, 0, radial('#1a0e1c/0@0.55 #1a0e1c/.55', 0.5, 0.5, 0.75)),
  )
/**
 * The pictures carry no names here, so a caller can tell them apart only by their order.
 */
export const copyRooms = (): Picture[] => [room('forge'), room('tower'), room('library')]
