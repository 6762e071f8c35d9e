/*
 * Exports the elf equipment table with `soulStones` as its rows.
 */
import { ElfEquipTemplateInfo } from '../../src/features/leader/elf/elfEquipTemplateList'
import { soulStones } from './leader/elves'
import { table } from './sample'

export default table(ElfEquipTemplateInfo, soulStones)
