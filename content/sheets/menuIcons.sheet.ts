import { captionedMedal } from '../paint/objects'
import { MENU_ICONS } from './home.table'
import type { SharedSheet } from './sheet'

/** Icons of the main screen, by their ids. */
export default {
  pictures: () =>
    Object.fromEntries(
      Object.entries(MENU_ICONS).map(([id, [caption, glyph, of, disc]]) => [id, captionedMedal(caption, glyph, of, disc, 84)]),
    ),
} satisfies SharedSheet
