import { propertyStone } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Marks of a ring's properties by quality, small and large. */
export default {
  pictures: () => ({
    ...numbered('q', 1, 6, quality => propertyStone(quality, 28)),
    ...numbered('qx', 1, 6, quality => propertyStone(quality, 60)),
  }),
} satisfies SharedSheet
