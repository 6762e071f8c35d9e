/*
 * Hands the finished gear pictures over as a sheet.
 */
import { gearPictures } from './items.table'
import type { SharedSheet } from './sheet'

export default { pictures: () => gearPictures } satisfies SharedSheet
