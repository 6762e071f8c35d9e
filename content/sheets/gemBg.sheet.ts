import { silhouette } from '../paint/objects'
import type { Material } from '../paint/theme'
import { gemPlace, socket } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** What each of the four places takes: its colour and the shape of its stone. */
const PLACES: readonly [of: Material, glyph: string][] = [
  ['ruby', 'cut-diamond'],
  ['sky', 'emerald'],
  ['leaf', 'cut-diamond'],
  ['violet', 'cut-diamond'],
]

/** Sockets of gems and soul stones by quality, 0 empty; the ring and the shadow of each place. */
export default {
  pictures: () => ({
    ...numbered('q', 0, 8, socket),
    ...numbered('qb', 1, 4, place => gemPlace(PLACES[place - 1][0])),
    ...numbered('BSJMjianying0', 1, 4, place => silhouette(PLACES[place - 1][1], 84, '#fff0d0')),
  }),
} satisfies SharedSheet
