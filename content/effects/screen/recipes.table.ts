/*
 * Builds the screen effects as recipes: functions that turn a length into a prefab. A recipe is a
 * list of parts whose keyframes are shares from 0 to 1, and once or loop hands that list to scene,
 * which makes the image nodes and a single animation called play. One-shot recipes take their
 * length from the caller, while looping ones carry their own and ignore the argument. Keys in a
 * loop have to end where they began, or look the same there, or jump while the part's opacity is
 * 0. Scatter comes from random, so a recipe built twice with the same arguments looks the same.
 */
import type { PrefabNode } from '#engine/formats'
import { again, type Drawn, type Keys, scene } from './motion'

// Each function returns a prefab that plays around its own position. The duration is in the table of figures.
// Coloured light covers what is behind it: added light would vanish on the pale paper of most pages.

export type Recipe = (length: number) => PrefabNode

/**
 * The parts are fixed when the recipe is made; the length only stretches their shares. With a
 * length of 600, a key at 0.5 lands at 300.
 */
const once = (parts: readonly Drawn[]): Recipe => length => scene({ play: { length, parts } })
/**
 * The returned function takes no notice of the length it is called with; the period given here
 * counts.
 */
const loop = (length: number, parts: readonly Drawn[]): Recipe => () => scene({ play: { length, loop: true, parts } })

/**
 * Holds 0.9 until halfway and reaches 0 at the end, so a one-shot part has gone when its motion
 * stops.
 */
const FADES: Keys = [[0, 1], [0.5, 0.9], [1, 0]]
/**
 * Fills only half a loop, with 0 at both ends, so that again can wrap it round the restart. From
 * 0.7 the keys fall at 0.7, 0.95 and 1.2: the last wraps to 0.2, and both ends of the loop get the
 * value reached at 1, which is 0.8.
 */
const TWINKLES: Keys = [[0, 0], [0.25, 1, 'out'], [0.5, 0]]
/**
 * Equal first and last values let the loop restart without a flicker.
 */
const BREATHES: Keys = [[0, 0.75, 'inOut'], [0.5, 0.4, 'inOut'], [1, 0.75]]
/** Turns by the angle between two beams, so that the end looks like the start. */
const TURNS: Keys = [[0, 0], [1, 360 / 7]]

/**
 * Hands make the points of a unit circle, evenly spaced from the angle turn in radians; callers
 * multiply x and y by their own radius. With 5 points and a turn of 0, the first is (1, 0) and the
 * next lies 72 degrees on.
 */
const around = (count: number, turn: number, make: (x: number, y: number, i: number) => Drawn): Drawn[] =>
  Array.from({ length: count }, (_, i) => make(Math.cos(turn + (i / count) * Math.PI * 2), Math.sin(turn + (i / count) * Math.PI * 2), i))
/**
 * Works on copies and counts a missing coordinate as 0. Movement keys need no change, because
 * scene adds them to the part's place.
 */
const moved = (x: number, y: number, parts: readonly Drawn[]): Drawn[] => parts.map(part => ({ ...part, x: (part.x ?? 0) + x, y: (part.y ?? 0) + y }))
/**
 * A count of 0 gives an empty list, which is how cell leaves out its stars when rich is 0.
 */
const several = (count: number, make: (i: number) => Drawn): Drawn[] => Array.from({ length: count }, (_, i) => make(i))

/** A repeatable pseudo-random number, for things that should look irregular. */
const random = (i: number, salt = 0) => {
  // The salt lets one index yield several unrelated values, such as a size and a place. Index 0
  // without a salt gives exactly 0, so the first item gets the lowest value of its range.
  const x = Math.sin(i * 127.1 + salt * 311.7) * 43758.5453
  // Rounding down keeps negative values in range as well: -2.3 becomes 0.7.
  return x - Math.floor(x)
}

/** Light springs from a point: levels, stars, things put in their place. */
export const burst = (colour: string, size = 130, stars = 6): Recipe => once([
  { picture: 'glow',    size: size * 1.5, colour, alpha: [[0, 0.8], [0.5, 0.5], [1, 0]], grow: [[0, 0.4], [0.3, 1, 'out'], [1, 0.8]] },
  { picture: 'rays',    size: size * 1.6, colour, alpha: [[0, 0.9], [0.6, 0.6], [1, 0]], grow: [[0, 0.3, 'out'], [0.5, 1], [1, 1.1]], spin: [[0, 0], [1, 50]] },
  { picture: 'ring',    size,             colour, alpha: FADES,                          grow: [[0, 0.2, 'out'], [0.7, 1.3], [1, 1.4]] },
  { picture: 'glow',    size: size * 0.7, add: true, alpha: [[0, 1], [0.5, 0.4], [0.8, 0]], grow: [[0, 0.5], [0.4, 1], [1, 0.6]] },
  ...around(stars, 0.4, (x, y, i) => {
    // Between half and three quarters of the size: 65 to 97.5 for a size of 130.
    const far = size * (0.5 + 0.25 * random(i))
    // Sideways each piece runs straight to its target. Vertically it aims 8 short at 0.7 and ends
    // 8 beyond, which bends the path.
    return {
      picture: i % 2 ? 'sparkle' : 'star', size: i % 2 ? size * 0.26 : size * 0.2, alpha: [[0, 1], [0.6, 1], [1, 0]], spin: [[0, 0], [1, 140]], grow: [[0, 0.3], [0.2, 1], [1, 0.5]],
      moveX: [[0, 0, 'out'], [1, x * far]], moveY: [[0, 0, 'out'], [0.7, y * far - 8, 'in'], [1, y * far + 8]],
    }
  }),
])

/** A short light where something was touched. */
export const tap: Recipe = once([
  { picture: 'ring', size: 84, colour: '#ffc83a', alpha: FADES,                  grow: [[0, 0.15, 'out'], [1, 1]] },
  { picture: 'glow', size: 70, colour: '#ffe27a', alpha: [[0, 0.8], [0.7, 0], [1, 0]], grow: [[0, 0.5], [1, 1]] },
  ...around(5, 0.9, (x, y, i) => ({
    picture: i % 2 ? 'sparkle' : 'star', size: 20 + (i % 2) * 8, alpha: [[0, 1], [0.6, 1], [1, 0]], grow: [[0, 0.4], [0.3, 1], [1, 0.2]],
    moveX: [[0, x * 8, 'out'], [1, x * 42]], moveY: [[0, y * 8, 'out'], [1, y * 42]],
  })),
])

/** Light runs along a row or a bar, from left to right. */
export const sweep = (w: number, h: number, colour = '#ffb522'): Recipe => once([
  { picture: 'frame', size: [w + 26, h + 26],     colour, alpha: [[0, 0], [0.25, 0.9], [1, 0]] },
  { picture: 'glow',  size: [w * 1.15, h * 2.2],  colour, alpha: [[0, 0], [0.3, 0.45], [1, 0]] },
  { picture: 'sheen', size: [h * 1.5, h], add: true, alpha: [[0, 0], [0.12, 1], [0.65, 1], [0.8, 0], [1, 0]], moveX: [[0, -w / 2, 'inOut'], [0.8, w / 2], [1, w / 2]] },
  ...several(6, i => ({
    picture: i % 3 ? 'sparkle' : 'star', size: 20 + 12 * random(i), x: (i / 5 - 0.5) * w * 0.9, y: (random(i, 2) - 0.5) * h,
    alpha: [[0, 0], [0.1 + i * 0.11, 0], [0.2 + i * 0.11, 1], [0.42 + i * 0.11, 0], [1, 0]], moveY: [[0, 0], [1, -h * 0.5]],
  })),
])

/** The living edge of a cell: two lights run round it. `rich` adds rays and stars. */
export const cell = (colour: string, size = 124, rich = 0): Recipe => {
  // The lights run 8 inside the edge: a size of 124 gives 54.
  const half = size / 2 - 8
  // Neighbours in this order differ in one coordinate only, so a light moving between them follows
  // a side and does not cut across the cell.
  const corners = [[-half, -half], [half, -half], [half, half], [-half, half]]
  // Five keys for four corners: the remainder brings the fifth back to the first and closes the
  // round. With a size of 124, the x keys from corner 2 are 54, -54, -54, 54, 54, so the second
  // light stays opposite the first.
  const way = (axis: 0 | 1, from: number): Keys => several5(i => [i / 4, corners[(i + from) % 4][axis]])
  // Each side takes a quarter of the loop, 550 of 2200. A rich of 0 drops the rays; higher values
  // add three small pictures per step.
  return loop(2200, [
    ...(rich ? [{ picture: 'rays', size: size * 1.15, colour, alpha: [[0, 0.35], [1, 0.35]], spin: TURNS } satisfies Drawn] : []),
    { picture: 'frame', size: size + 14, colour, alpha: [[0, 1, 'inOut'], [0.5, 0.6, 'inOut'], [1, 1]] },
    ...[0, 2].flatMap((from): Drawn[] => [
      { picture: 'glow',    size: 44, colour,    moveX: way(0, from), moveY: way(1, from) },
      { picture: 'sparkle', size: 34, add: true, moveX: way(0, from), moveY: way(1, from), spin: [[0, 0], [1, 180]] },
    ]),
    ...several(rich * 3, i => {
      // Lies from 0.1 to below 0.9, so that again has room for its key just before begin and at
      // least one key before the restart. With rich at 1 the third picture gets 0.633, and its
      // last twinkle key at 1.133 wraps to 0.133. The rise also spans 0.5, so it jumps back while
      // the picture is invisible.
      const begin = 0.1 + (i / (rich * 3)) * 0.8
      return { picture: i % 3 ? 'sparkle' : 'star', size: 20, x: (random(i) - 0.5) * size * 0.9, y: (random(i, 1) - 0.5) * size * 0.9, alpha: again(begin, TWINKLES), moveY: again(begin, [[0, 8], [0.5, -14]]) }
    }),
  ])
}
/**
 * Has to be set before cell runs, since way calls it; a call to cell further up at the top level
 * of this module would throw.
 */
const several5 = (make: (i: number) => Keys[number]): Keys => [0, 1, 2, 3, 4].map(make)

/** Calls for a tap on a button or bar. */
export const button = (w: number, h: number, colour = '#ffb522', x = 0, y = 0): Recipe => loop(1800, moved(x, y, [
  { picture: 'frame',   size: [w + 26, h + 26],     colour,    alpha: [[0, 0.4, 'inOut'], [0.5, 1, 'inOut'], [1, 0.4]], grow: [[0, 0.98], [0.5, 1.02], [1, 0.98]] },
  { picture: 'sheen',   size: [h * 1.1, h * 0.92],  add: true, alpha: [[0, 0], [0.08, 0.6], [0.36, 0.6], [0.44, 0], [1, 0]], moveX: [[0, -w / 2 + h * 0.3, 'inOut'], [0.44, w / 2 - h * 0.3], [1, w / 2 - h * 0.3]] },
  { picture: 'sparkle', size: 30, x: w / 2 - 12,  y: -h / 2 + 10, alpha: again(0.44, TWINKLES), spin: [[0, 0], [1, 90]] },
  { picture: 'sparkle', size: 22, x: -w / 2 + 14, y: h / 2 - 10,  alpha: again(0.7, TWINKLES) },
]))

/** Lights circle the rim of a round icon and leave its picture clear. */
export const orbit = (colour: string, radius: number, y = 0): Recipe => loop(2000, several(6, i => {
  // Angle in full turns, then radians. The six lights form two trains of three: the second train
  // is half a turn ahead, and each follower trails the light before it by 1/22 of a turn, about 16
  // degrees. Light 4 starts at 0.5 - 1/22, about 164 degrees.
  const angle = (step: number) => (step / 16 + Math.floor(i / 3) / 2 - (i % 3) / 22) * Math.PI * 2
  // Seventeen keys, because step 16 is a full turn after step 0 and closes the circle at the same
  // place.
  const way = (at: (step: number) => number): Keys => Array.from({ length: 17 }, (_, step) => [step / 16, at(step)] as const)
  // The height y goes into the keys and not into the part's own y; setting both would shift the
  // circle twice.
  const moves = { moveX: way(step => Math.cos(angle(step)) * radius), moveY: way(step => y + Math.sin(angle(step)) * radius) }
  // The first of each train is a sparkle of 30, followed by glows of 24 and 18, which make a
  // shrinking tail.
  return i % 3 ? { picture: 'glow', size: 30 - (i % 3) * 6, colour, ...moves } : { picture: 'sparkle', size: 30, add: true, ...moves }
}))

/**
 * Shared by prize and aura, which differ in the glow keys and in the opacity of the rays. The
 * small pictures sit on a flattened circle, 52.8 by 46.2 from the middle for a size of 110. Their
 * alpha and grow share one begin and one span, so the size jumps back only when the opacity is 0.
 */
const turningRays = (colour: string, size: number, glow: Keys, rays: number): Recipe => loop(2400, [
  { picture: 'glow', size: size * 1.25, colour, alpha: glow },
  { picture: 'rays', size: size * 1.5,  colour, alpha: [[0, rays], [1, rays]], spin: TURNS },
  ...around(5, 0, (x, y, i) => ({
    picture: i % 2 ? 'sparkle' : 'star', size: size * 0.2, x: x * size * 0.48, y: y * size * 0.42,
    alpha: again(0.05 + i * 0.18, TWINKLES), grow: again(0.05 + i * 0.18, [[0, 0.5], [0.5, 1.1]]),
  })),
])

/** Rays turn behind something that waits to be opened. */
export const prize = (colour = '#ffb522', size = 110): Recipe => turningRays(colour, size, BREATHES, 0.65)
/** The same, but faint: it lies over a picture for good. */
export const aura = (colour: string, size: number): Recipe => turningRays(colour, size, [[0, 0.25], [1, 0.25]], 0.28)

/** A hand that shows where to tap; its tip lies at the effect's place. */
export const finger: Recipe = loop(900, [
  { picture: 'ring',   size: 90, colour: '#ffc83a', alpha: [[0, 0], [0.45, 0], [0.5, 1], [0.95, 0], [1, 0]], grow: [[0, 0.2], [0.48, 0.2, 'out'], [1, 1.1]] },
  { picture: 'finger', size: 128, x: 38, y: 46, moveX: [[0, 14, 'inOut'], [0.45, 0, 'inOut'], [1, 14]], moveY: [[0, 14, 'inOut'], [0.45, 0, 'inOut'], [1, 14]], grow: [[0, 1], [0.38, 1], [0.5, 0.92], [0.62, 1], [1, 1]] },
])

/** Small things that rise from below: bubbles of a potion, sparks. */
export const rising = (picture: string, colour: string | undefined, w: number, h: number, count = 7, size = 26): Drawn[] =>
  several(count, i => {
    // Stays below 0.98 for any count, so again finds a key before the restart. With 7 pieces the
    // last begins at 0.843 and ends its climb at 1.643, wrapped to 0.643; for a height of 64 it is
    // 12.6 up when the loop restarts.
    const begin = 0.02 + (i / count) * 0.96
    // Sizes vary from 0.7 to 1.3 times the given one. Without a colour the key is left out and the
    // picture keeps its own. The sideways drift, at most 5 either way, skips again because it
    // starts and ends at 0 in step with the loop.
    return {
      picture, size: size * (0.7 + 0.6 * random(i)), x: (random(i, 1) - 0.5) * w, y: h / 2, ...(colour && { colour }),
      alpha: again(begin, [[0, 0], [0.15, 1], [0.55, 1], [0.8, 0]]), moveY: again(begin, [[0, 0], [0.8, -h]]), moveX: [[0, 0, 'inOut'], [0.5, 10 * (random(i, 2) - 0.5), 'inOut'], [1, 0]],
    }
  })

/**
 * The bubbles start 32 below the middle and climb 64, so they fade out 32 above it.
 */
export const potion = (colour: string): Recipe => loop(2000, [
  { picture: 'glow', size: 96, colour, alpha: BREATHES },
  ...rising('bubble', colour, 54, 64),
])

/** Happy moments with a pet. */
export const hearts: Recipe = once(several(7, i => ({
  picture: i % 3 === 2 ? 'sparkle' : 'heart', size: 34 + 16 * random(i), x: (random(i, 1) - 0.5) * 90,
  alpha: [[0, 0], [i * 0.07, 0], [0.1 + i * 0.07, 1], [0.75, 1], [1, 0]], grow: [[0, 0.2], [i * 0.07, 0.2, 'back'], [0.3 + i * 0.07, 1], [1, 1]],
  moveY: [[0, 20], [i * 0.07, 20, 'out'], [1, -70 - 50 * random(i, 3)]],
})))

/** Smoke, chips and a flash. */
export const blast = (size: number, colour = '#ffb040'): Recipe => once([
  { picture: 'glow', size: size * 1.5, colour, alpha: [[0, 1], [0.5, 0], [1, 0]], grow: [[0, 0.4, 'out'], [0.5, 1.2]] },
  ...around(7, 0, (x, y, i) => ({
    picture: 'puff', size: size * (0.42 + 0.2 * random(i)), alpha: [[0, 0.95], [0.4, 0.9], [1, 0]], grow: [[0, 0.4, 'out'], [1, 1.2]], spin: [[0, i * 50], [1, i * 50 + 60]],
    moveX: [[0, 0, 'out'], [1, x * size * 0.46]], moveY: [[0, 0, 'out'], [1, y * size * 0.34 - size * 0.08]],
  })),
  ...around(8, 0.3, (x, y, i) => ({
    picture: 'chip', size: size * (0.14 + 0.1 * random(i, 4)), alpha: [[0, 1], [0.7, 1], [1, 0]], spin: [[0, 0], [1, 400 * (random(i, 5) - 0.5)]],
    moveX: [[0, 0, 'out'], [1, x * size * 0.7]], moveY: [[0, 0, 'out'], [0.45, y * size * 0.5 - size * 0.3, 'in'], [1, y * size * 0.5 + size * 0.2]],
  })),
])

/** A core that breathes inside turning rings. */
export const core = (colour: string, size = 130): Recipe => loop(2400, [
  { picture: 'rays', size: size * 1.3, colour, alpha: [[0, 0.5], [1, 0.5]], spin: [[0, 0], [1, -360 / 7]] },
  { picture: 'glow', size: size * 1.1, colour, alpha: [[0, 0.9, 'inOut'], [0.5, 0.5, 'inOut'], [1, 0.9]], grow: [[0, 1, 'inOut'], [0.5, 0.9, 'inOut'], [1, 1]] },
  { picture: 'ring', size,             colour, alpha: again(0.1, [[0, 0], [0.3, 0.9], [0.95, 0]]), grow: again(0.1, [[0, 0.5], [0.95, 1.2]]) },
  ...rising('sparkle', undefined, size * 0.8, size, 6, 24),
])

/** The mark of a league, with its stars. */
export const league = (colour: string, stars: number): Recipe => loop(3000, [
  { picture: 'rays', size: 420, colour, alpha: [[0, 0.6], [1, 0.6]], spin: TURNS },
  { picture: 'glow', size: 300, colour, alpha: [[0, 0.9, 'inOut'], [0.5, 0.6, 'inOut'], [1, 0.9]] },
  { picture: 'ring', size: 250, colour, alpha: again(0.2, [[0, 0], [0.2, 0.8], [0.9, 0]]), grow: again(0.2, [[0, 0.6], [0.9, 1.3]]) },
  ...several(stars, i => {
    // Counts from the middle of the row, so an even number of stars gives halves. Three stars get
    // -1, 0 and 1.
    const place = i - (stars - 1) / 2
    // The square lifts the outer stars into an arc: for three stars x is -46, 0, 46 and y is 99,
    // 104, 99. Bobbing and tilting end on their first values, so the loop has no jump.
    return { picture: 'star', size: 56, x: place * 46, y: 104 + place * place * -5, moveY: [[0, 0, 'inOut'], [0.5, -6, 'inOut'], [1, 0]], spin: [[0, -5, 'inOut'], [0.5, 5, 'inOut'], [1, -5]] }
  }),
  ...rising('sparkle', undefined, 260, 260, 9, 30),
])

/** Foam that runs off behind a ship. */
export const wake = (fast: boolean): Recipe => loop(fast ? 900 : 2200, several(fast ? 4 : 2, i => {
  // A quarter of a loop apart when fast (0.02, 0.27, 0.52, 0.77), otherwise half a loop (0.02,
  // 0.52).
  const begin = 0.02 + i / (fast ? 4 : 2)
  // All three sets of keys end at 0.9, where the opacity is 0, so the foam returns to its first
  // size and place unseen. Change those ends together.
  return {
    picture: 'wake', size: 90, y: 20, alpha: again(begin, [[0, 0], [0.2, fast ? 0.9 : 0.5], [0.9, 0]]),
    grow: again(begin, [[0, 0.5], [0.9, 1.2]]), moveY: again(begin, [[0, 0], [0.9, fast ? 70 : 24]]),
  }
}))

/** What a bullet looks like while it is shown on a page: it flies to the right and sheds `shed`. Its picture lies on top. */
export const flight = (colour: string, shed = 'star'): Recipe => loop(900, [
  { picture: 'glow', size: 190, colour, alpha: [[0, 0.9, 'inOut'], [0.5, 0.6, 'inOut'], [1, 0.9]] },
  ...several(6, i => {
    // Dividing by slightly more than the count keeps the last streak's begin at 0.826.
    const begin = 0.02 + i / 6.2
    // From x 30 the offsets carry a streak from 70 to -120, leftwards, and it has faded when it
    // arrives.
    return { picture: 'streak', size: [110, 16], colour, x: 30, y: (random(i) - 0.5) * 70, alpha: again(begin, [[0, 0], [0.2, 0.9], [0.6, 0]]), moveX: again(begin, [[0, 40], [0.6, -150]]) }
  }),
  ...several(9, i => {
    // The last of the nine begins at 0.871, again short of 1.
    const begin = 0.02 + i / 9.4
    // The star keeps its own gold; any other picture is tinted with the given colour. A full turn
    // of 360 lets spin run with the loop without passing through again.
    return {
      picture: shed, size: 18 + 14 * random(i, 3), ...(shed !== 'star' && { colour }), y: (random(i, 4) - 0.5) * 100, spin: [[0, 0], [1, 360]],
      alpha: again(begin, [[0, 0], [0.15, 1], [0.6, 1], [0.8, 0]]), moveX: again(begin, [[0, 10], [0.8, -130]]),
    }
  }),
])

/** An honorific title that shines, as large as its picture is above a head. */
export const honour = (picture: string, colour: string): Recipe => loop(2400, [
  { picture: 'glow', size: [150, 70], colour, alpha: BREATHES },
  { picture, size: [120, 36] },
  { picture: 'sheen', size: [26, 20], add: true, alpha: [[0, 0], [0.08, 0.9], [0.36, 0.9], [0.44, 0], [1, 0]], moveX: [[0, -36, 'inOut'], [0.44, 36], [1, 36]] },
  ...several(5, i => ({ picture: 'sparkle', size: 16, x: (i - 2) * 24, y: i % 2 ? 12 : -12, alpha: again(0.05 + i * 0.18, TWINKLES) })),
])

/** Coins jump out. */
export const coins = (count = 10): Recipe => once(around(count, 0, (x, _y, i) => ({
  picture: 'coin', size: 40 + 12 * random(i), alpha: [[0, 1], [0.8, 1], [1, 0]], growX: [[0, 1], [0.2, 0.15], [0.4, 1], [0.6, 0.15], [0.8, 1], [1, 0.5]],
  moveX: [[0, 0], [1, x * (90 + 60 * random(i, 2))]], moveY: [[0, 0, 'out'], [0.4, -110 - 70 * random(i, 3), 'in'], [1, 40]],
})))
