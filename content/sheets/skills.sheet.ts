import type { SharedSheet } from './sheet'
import { skillPictures } from './skills.table'

export default { pictures: () => skillPictures } satisfies SharedSheet
