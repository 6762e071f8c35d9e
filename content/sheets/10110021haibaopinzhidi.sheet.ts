import { goldenBoard, posterGround } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Behind the heroes of the book, by quality. */
export default { pictures: () => ({ ...numbered('10', 1, 8, posterGround), linkBoard: goldenBoard() }) } satisfies SharedSheet
