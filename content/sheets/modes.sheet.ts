import { medal } from '../paint/objects'
import { MODES } from './home.table'
import type { SharedSheet } from './sheet'

/** Entries of the modes hub. */
export default {
  pictures: () =>
    Object.fromEntries(Object.entries(MODES).map(([id, [glyph, of, disc]]) => [`mode${id}`, medal(glyph, of, disc, 110)])),
} satisfies SharedSheet
