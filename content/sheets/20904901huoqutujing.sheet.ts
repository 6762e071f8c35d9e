import { captionedMedal } from '../paint/objects'
import { ways } from './panels.table'
import type { SharedSheet } from './sheet'

/** Ways to get an item, by the id of the panel that they lead to; 0 is a way that leads nowhere. */
export default {
  pictures: () => ({
    0: captionedMedal('敬请期待', 'hourglass', 'gold', 'night', 96),
    ...Object.fromEntries(
      ways.map(([panel, caption, glyph, of, disc, inner]) => [panel, captionedMedal(caption, glyph, of, disc, 96, inner)]),
    ),
  }),
} satisfies SharedSheet
