import { medal } from '../paint/objects'
import { MODES } from './home.table'
import type { SharedSheet } from './sheet'

/** Shortcuts of the fail screens. */
export default {
  pictures: () =>
    Object.fromEntries(Object.entries(MODES).map(([id, [glyph, of, disc]]) => [`mode${id}`, medal(glyph, of, disc, 110)])),
} satisfies SharedSheet
