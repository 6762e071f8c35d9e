import { silhouette } from '../paint/objects'
import { core, platform, wardrobeTile } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** What the wardrobe's places take, by type in two digits: leader, mount, wing. */
const PLACES = {
  '07': ['flying-flag', 'spartan-helmet', 'cape', 'gloves', 'belt', 'shoulder-armor'],
  '06': ['saddle', 'horseshoe', 'horse-head', 'belt-buckles'],
  '04': ['feathered-wing', 'angel-wings', 'fairy-wings', 'bat-wing'],
} as const

export default {
  pictures: () => ({
    ...Object.fromEntries(
      Object.entries(PLACES).flatMap(([type, glyphs]) =>
        glyphs.map((glyph, i) => [`jianying${type}${i + 1}`, silhouette(glyph, 96)]),
      ),
    ),
    ...numbered('t', 0, 10, wardrobeTile),
    ...numbered('', 0, 10, platform),
    hexin07: core('winged-shield', 'gold', 'ruby'),
    hexin06: core('pegasus', 'bone', 'leaf'),
    hexin04: core('winged-emblem', 'bone', 'sky'),
    elf0: silhouette('floating-crystal', 96),
  }),
} satisfies SharedSheet
