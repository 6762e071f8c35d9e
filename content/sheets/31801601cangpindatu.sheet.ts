import type { SharedSheet } from './sheet'
import { treasures } from './treasures'

export default { pictures: () => treasures(4) } satisfies SharedSheet
