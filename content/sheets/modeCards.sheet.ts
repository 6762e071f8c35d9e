import { copyBuilding, duelRing, gemCave, valleyMap } from '../paint/copyPlaces'
import { guardHall, lostRuins, masonry, materialGate, timeRift } from '../paint/dungeons'
import { flowerBed, mower, shrub } from '../paint/garden'
import { arena } from '../paint/halls'
import { cloudSea } from '../paint/highSky'
import { inlay } from '../paint/inlay'
import { lair } from '../paint/lairs'
import { chest, gem, object } from '../paint/objects'
import { photo } from '../paint/photos'
import { duanBadge } from '../paint/places'
import { harbour } from '../paint/sea'
import { circle, ellipse, group, linear, path, picture, radial, rect, repeat, stroke } from '../paint/svg'
import { GOLD, HUES, INK, WOOD } from '../paint/theme'
import type { SharedSheet } from './sheet'

const [W, H] = [256, 250]
/** Feet stand at 208, above the ribbon with the name. */
const LEFT = [-62, 2, 242, 216] as const

const flipped = (...body: string[]) => group(`translate(${W} 0) scale(-1 1)`, ...body)
const shadow = (x: number, rx = 50) => ellipse(x, 208, rx, 11, '#1a0606', { opacity: 0.35 })
const glow = (x: number, y: number, r: number, colour = '#fffbd0') => circle(x, y, r, radial(`${colour}/.85 ${colour}/0`))

/** Shows a part of the mode's place, with the figures that the player meets there. */
const card = (scene: () => string) =>
  picture(W, H, () => scene() + rect(0, 0, W, H, 0, radial('#1a0e2c/0@0.6 #1a0e2c/.45', 0.5, 0.42, 0.8)), { round: 14 })

/** Entries of the modes hub, by their ids. */
export default {
  pictures: () => ({
    mode1: card(
      () =>
        inlay(arena(), -16, -96, 0.4) +
        shadow(62) +
        shadow(194) +
        flipped(photo(20127, 'full', ...LEFT)) +
        photo(20101, 'full', ...LEFT) +
        glow(128, 46, 54) +
        object('crossed-swords', 'steel', 96, 12, 64, { ink: 2.6 }),
    ),
    mode2: card(
      () =>
        inlay(guardHall(), -10, -34, 0.5) +
        shadow(170, 60) +
        photo(21019, 'full', 62, -14, 250, 223) +
        shadow(54, 40) +
        photo(20112, 'full', -60, 44, 196, 175),
    ),
    mode3: card(
      () =>
        inlay(lostRuins(), -52, -36, 0.49) +
        inlay(
          materialGate('#ffc04a', () => chest(56, 128, 108, { open: true }) + gem(84, 62, 50, 'violet')),
          84,
          8,
          0.78,
        ) +
        shadow(58) +
        photo(20144, 'full', ...LEFT),
    ),
    mode4: card(
      () =>
        inlay(lair('volcano'), -34, -184, 0.45) +
        shadow(168, 66) +
        photo(21022, 'full', 40, -22, 260, 232) +
        shadow(48, 36) +
        photo(20124, 'full', -56, 62, 176, 157),
    ),
    mode5: card(() => inlay(timeRift(), -2, -146, 0.4) + shadow(142) + photo(20131, 'full', 18, -6, 250, 223)),
    mode6: card(
      () =>
        inlay(gemCave(), -52, -58, 0.5) +
        glow(180, 150, 90, '#c9f4ff') +
        chest(122, 104, 112, { open: true }) +
        gem(112, 172, 36, 'pink') +
        gem(204, 178, 32, 'teal') +
        shadow(58) +
        photo(20135, 'full', ...LEFT),
    ),
    mode7: card(
      () =>
        inlay(cloudSea(), -20, -130, 0.42) +
        group(
          'translate(0 192)',
          masonry(W, 60, 4, ['#f0d49a', '#c79a5e', '#6b4528'], 30),
          rect(0, 0, W, 7, 0, linear(GOLD.join(' '))),
        ) +
        glow(176, 90, 100) +
        inlay(
          duanBadge(4, HUES.yellow, () => object('lion', 'bone', 46, 44, 68, { ink: 2.6 })),
          92,
          14,
          1.02,
        ) +
        shadow(58) +
        photo(20116, 'full', ...LEFT),
    ),
    mode8: card(
      () =>
        flipped(inlay(harbour(), 0, -302, 0.6)) +
        repeat(3, i => rect(-6, 194 + i * 22, W + 12, 21, 4, linear(WOOD.join(' ')), stroke(INK, 2))) +
        shadow(58) +
        photo(20156, 'full', ...LEFT),
    ),
    mode9: card(
      () =>
        rect(0, 0, W, 130, 0, linear('#5fb4f5 #e4f7ff')) +
        glow(190, 30, 90) +
        repeat(5, i => inlay(shrub(), i * 58 - 24, 20 + (i % 2) * 12, 0.86)) +
        rect(0, 118, W, 140, 0, linear('#b7ea6c #6cba45')) +
        path('M60 250 Q150 170 256 160 V250Z', linear('#fbe7b0 #dcb26c')) +
        inlay(flowerBed(), 92, 60, 0.62) +
        inlay(flowerBed(), 196, 64, 0.62) +
        group('translate(182 166) scale(1.35)', mower()) +
        shadow(58) +
        photo(20146, 'full', ...LEFT),
    ),
    mode13: card(
      () =>
        inlay(valleyMap(), -70, -190, 0.5) +
        inlay(copyBuilding('tower'), 74, 4, 0.64) +
        shadow(58) +
        photo(20162, 'full', ...LEFT),
    ),
    mode14: card(() => inlay(duelRing(), -23, -150, 0.42) + shadow(128) + photo(20137, 'full', 4, -8, 250, 223)),
  }),
} satisfies SharedSheet
