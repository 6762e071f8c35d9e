import { clubFlag } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Flags for clubs. The game offers all that have consecutive numbers. */
export default { pictures: () => numbered('', 1, 16, i => clubFlag(i - 1)) } satisfies SharedSheet
