import { framedHead, headFrame } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Frames around players' heads, and the items that bring them. */
export default {
  pictures: () => ({ ...numbered('frame', 1, 6, headFrame), ...numbered('item', 1, 6, framedHead) }),
} satisfies SharedSheet
