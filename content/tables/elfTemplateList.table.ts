/*
 * Exports the elf table, whose rows are built in `leader/elves`.
 */
import { ElfTemplateInfo } from '../../src/features/leader/elf/elfTemplateList'
import { elves } from './leader/elves'
import { table } from './sample'

export default table(ElfTemplateInfo, elves)
