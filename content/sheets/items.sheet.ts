/*
 * Hands the finished item pictures over as a sheet.
 */
import { itemPictures } from './items.table'
import type { SharedSheet } from './sheet'

export default { pictures: () => itemPictures } satisfies SharedSheet
