import { posterFrame } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Over the heroes of the book, by quality. */
export default { pictures: () => numbered('10', 1, 8, posterFrame) } satisfies SharedSheet
