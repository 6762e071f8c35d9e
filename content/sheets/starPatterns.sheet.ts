import { artOf, medal, object } from '../paint/objects'
import { circle, linear, radial } from '../paint/svg'
import { INK, type Material } from '../paint/theme'
import type { SharedSheet } from './sheet'

/** By kind: the sky behind its signs, its mark, and the signs in the order of their types. */
const KINDS: [sky: string, mark: [glyph: string, disc: Material], signs: string[]][] = [
  [
    '#c2456e #4a1247',
    ['crossed-swords', 'ruby'],
    ['aries', 'taurus', 'leo', 'scorpio', 'sagittarius', 'bowman', 'spiked-dragon-head', 'polar-star'],
  ],
  [
    '#4f74e8 #171f66',
    ['checked-shield', 'sky'],
    ['cancer', 'capricorn', 'snake', 'crown', 'bear-head', 'medusa-head', 'cartwheel', 'north-star-shuriken'],
  ],
  ['#1fae9c #0a3c4e', ['hearts', 'leaf'], ['pisces', 'aquarius', 'libra', 'gemini', 'virgo', 'lyre', 'swan', 'condor-emblem']],
]
const SPARKS = [
  [25, 26],
  [70, 22],
  [80, 52],
  [16, 56],
  [62, 78],
]

const sign = (glyph: string, sky: string) =>
  artOf(size => {
    const mid = size / 2
    return (
      circle(mid, mid + 1, mid + 1, INK) +
      circle(mid, mid, mid - 2, linear('#fff6b8 #ffc63a@0.5 #c26d10')) +
      circle(mid, mid, mid - 6, radial(sky, 0.5, 0.35, 0.7)) +
      SPARKS.map(([x, y], i) => circle(x, y, 1 + (i % 2) * 0.6, '#fff')).join('') +
      object(glyph, ['#ffffff', '#fff0b0', '#f0b43c', '#8a4a08'], mid - 29, mid - 30, 58, { ink: 1.8 })
    )
  })

/** The signs of the star patterns by type, and the marks of their kinds. */
export default {
  pictures: () =>
    Object.fromEntries(
      KINDS.flatMap(([sky, [mark, disc], signs], k) => [
        [`XCTHJMlxtb0${k + 1}`, medal(mark, 'bone', disc, 56)],
        ...signs.map((glyph, i) => [`pattern${k * 20 + i + 1}`, sign(glyph, sky)]),
      ]),
    ),
} satisfies SharedSheet
