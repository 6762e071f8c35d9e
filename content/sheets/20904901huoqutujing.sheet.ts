import { captionedMedal, medal } from '../paint/objects'
import { ways } from './panels.table'
import type { SharedSheet } from './sheet'

/** Ways to get an item, by the id of the panel that they open; 0 opens none. Names with "s" are for rows, without a caption. */
export default {
  pictures: () => ({
    0: captionedMedal('敬请期待', 'hourglass', 'gold', 'night', 96),
    '0s': medal('hourglass', 'gold', 'night', 84),
    ...Object.fromEntries(
      ways.flatMap(([panel, caption, glyph, of, disc, inner]) => [
        [panel, captionedMedal(caption, glyph, of, disc, 96, inner)],
        [`${panel}s`, medal(glyph, of, disc, 84, inner)],
      ]),
    ),
  }),
} satisfies SharedSheet
