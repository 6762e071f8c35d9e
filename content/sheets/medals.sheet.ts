import { medal } from '../paint/objects'
import { places } from './panels.table'
import type { SharedSheet } from './sheet'

/** Medals of features by the ids of their panels, for places where the name stands beside the medal. */
export default {
  pictures: () =>
    Object.fromEntries(places.map(([panel, , glyph, of, disc, inner]) => [panel, medal(glyph, of, disc, 96, inner)])),
} satisfies SharedSheet
