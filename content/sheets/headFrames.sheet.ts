import { headFrame } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Frames around players' heads. */
export default { pictures: () => numbered('frame', 1, 6, headFrame) } satisfies SharedSheet
