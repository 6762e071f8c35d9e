import { captionedMedal } from '../paint/objects'
import { places, tabs } from './panels.table'
import type { SharedSheet } from './sheet'

/** By panel id, for panels without a row of their own in the table of tab icons. */
export default {
  pictures: () =>
    Object.fromEntries(
      [...places, ...tabs].map(([panel, caption, glyph, of, disc, inner]) => [
        panel,
        captionedMedal(caption, glyph, of, disc, 116, inner),
      ]),
    ),
} satisfies SharedSheet
