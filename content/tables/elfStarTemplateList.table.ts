/*
 * Exports the elf star table with `elfStars` as its rows.
 */
import { ElfStarTemplateInfo } from '../../src/features/leader/elf/elfStarTemplateList'
import { elfStars } from './leader/elves'
import { table } from './sample'

export default table(ElfStarTemplateInfo, elfStars)
