import { medal } from '../paint/objects'
import { places } from './panels.table'
import type { SharedSheet } from './sheet'

/** Features by the ids of their panels, for where their names stand beside them. */
export default {
  pictures: () =>
    Object.fromEntries(places.map(([panel, , glyph, of, disc, inner]) => [panel, medal(glyph, of, disc, 96, inner)])),
} satisfies SharedSheet
