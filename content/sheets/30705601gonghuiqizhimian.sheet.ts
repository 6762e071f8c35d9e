import { plainObject } from '../paint/objects'
import type { Material } from '../paint/theme'
import { numbered, type SharedSheet } from './sheet'

const EMBLEMS: readonly [glyph: string, of: Material][] = [
  ['lion', 'gold'],
  ['dragon-head', 'gold'],
  ['wolf-head', 'steel'],
  ['eagle-emblem', 'gold'],
  ['crown', 'gold'],
  ['crossed-swords', 'steel'],
  ['crossed-axes', 'steel'],
  ['checked-shield', 'steel'],
  ['round-star', 'gold'],
  ['moon', 'bone'],
  ['sun', 'gold'],
  ['flame', 'fire'],
  ['rose', 'pink'],
  ['clover', 'leaf'],
  ['feather', 'bone'],
  ['cat', 'gold'],
  ['paw-print', 'bone'],
  ['anchor', 'steel'],
  ['key', 'gold'],
  ['hearts', 'pink'],
]

/** Emblems on the clubs' flags. */
export default { pictures: () => numbered('', 1, EMBLEMS.length, i => plainObject(...EMBLEMS[i - 1], 76)) } satisfies SharedSheet
