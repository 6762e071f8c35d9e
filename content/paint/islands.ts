import { crownPalace, frostPalace, pagoda, runeStones, skyMill, stormSpire } from './landmarks'
import { chance, cloud, pine, tree } from './landscapes'
import { blur, circle, ellipse, group, linear, type Picture, path, picture, radial, repeat, stroke } from './svg'
import { GOLD, INK, type Shades } from './theme'

// The floating islands of the island war.

const GRASS: Shades = ['#d2f58a', '#7cc84a', '#3f8a36']
const AUTUMN: Shades = ['#ffe9a0', '#f0a63a', '#b0601c']
const STORM: Shades = ['#e5c8ff', '#9a72e0', '#553a9c']
const FROST: Shades = ['#ffffff', '#bfe6ff', '#6fa0d8']
const SAND: Shades = ['#fff0c8', '#dcb980', '#a07a48']

/** A rock in the air whose top has its middle at x, y and the radius r. It reaches 0.95 r down. */
export function floatingIsland(x: number, y: number, r: number, [light, mid, dark]: Shades = GRASS): string {
  const line = stroke(INK, 300 / r)
  const rock = 'M-98 4 L-86 38 L-68 44 L-54 72 L-36 62 L-6 95 L20 68 L38 78 L60 44 L82 38 L98 4Z'
  const turf = 'M-100 0 Q-102 20 -84 22 Q-76 36 -58 29 Q-44 42 -24 34 Q-4 46 16 35 Q38 42 52 30 Q74 34 82 22 Q102 20 100 0Z'
  return group(
    `translate(${x} ${y}) scale(${r / 100})`,
    path(rock, linear('#c99a70 #8a6250@0.5 #54405a'), line),
    path('M-6 95 L4 30 L60 44 L38 78 L20 68Z M-54 72 L-50 30 L-36 62Z M82 38 L70 20 L98 4Z', '#2a1030', { opacity: 0.24 }),
    path('M-86 38 L-78 20 L-68 44Z M-36 62 L-22 34 L-6 95Z', '#fff4dc', { opacity: 0.18 }),
    path(turf, linear(`${mid} ${dark}`), line),
    ellipse(0, 0, 100, 27, radial(`${light} ${mid}@0.85`), line),
  )
}

const trees = (seed: number, leaves: Shades) =>
  tree(chance(seed), 96, 300, 0.6, leaves) + tree(chance(seed + 1), 466, 304, 0.52, leaves)
const pines = (leaves: Shades) => pine(92, 312, 0.8, leaves) + pine(470, 312, 0.7, leaves)

/** From the lowest tier: its ground, what grows and what stands on it. */
const TIERS: readonly (readonly [ground: Shades, plants: () => string, landmark: () => string])[] = [
  [SAND, () => trees(1, GRASS), runeStones],
  [GRASS, () => trees(3, GRASS), skyMill],
  [AUTUMN, () => trees(5, AUTUMN), pagoda],
  [STORM, () => pines(STORM), stormSpire],
  [FROST, () => pines(FROST), frostPalace],
  [GOLD, () => trees(7, AUTUMN), crownPalace],
]

/** The island of a tier, from 1 to 6. */
export const tierIsland = (tier: number): Picture =>
  picture(
    560,
    560,
    () => {
      const [ground, plants, landmark] = TIERS[tier - 1]
      return (
        circle(280, 230, 228, radial('#fffbd0/.8 #fff0b0/0')) +
        floatingIsland(280, 310, 250, ground) +
        path('M262 326 Q254 352 232 374 H322 Q300 352 298 326Z', '#fff4d8', { opacity: 0.4 }) +
        plants() +
        group('translate(280 322)', landmark()) +
        floatingIsland(52, 452, 36, ground) +
        floatingIsland(506, 440, 28, ground)
      )
    },
    { scale: 1 },
  )

/** A small island to stand on, `w` wide; its top is 0.15 w below the picture's. */
export const islet = (w: number, ground: Shades = GRASS): Picture =>
  picture(w, Math.round(w * 0.64), () => floatingIsland(w / 2, w * 0.15, w / 2 - 4, ground))

/** The sky with three islands, for a window of 660 x 800. */
export const archipelago = (): string =>
  repeat(7, i => cloud((i * 263) % 660, 220 + i * 84, 0.9 + (i % 3) * 0.3, 0.75)) +
  floatingIsland(104, 330, 74, AUTUMN) +
  group('translate(104 334) scale(.44)', pagoda()) +
  floatingIsland(562, 300, 70, STORM) +
  group('translate(562 304) scale(.44)', stormSpire()) +
  ellipse(330, 640, 150, 24, '#1f2470', { opacity: 0.25, filter: blur(12) }) +
  floatingIsland(330, 450, 196) +
  group('translate(330 458) scale(.94)', frostPalace())
