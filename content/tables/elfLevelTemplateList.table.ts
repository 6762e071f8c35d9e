/*
 * Exports the elf level table with `elfLevels` as its rows.
 */
import { ElfLevelTemplateInfo } from '../../src/features/leader/elf/elfLevelTemplateList'
import { elfLevels } from './leader/elves'
import { table } from './sample'

export default table(ElfLevelTemplateInfo, elfLevels)
