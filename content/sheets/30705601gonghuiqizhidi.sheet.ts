import { clubFlag } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Clubs choose among as many flags as follow one another. */
export default { pictures: () => numbered('', 1, 16, i => clubFlag(i - 1)) } satisfies SharedSheet
