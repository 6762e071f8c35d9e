import { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import { WardrobeHxTemplateInfo } from '#features/growth/outfit/wardrobeHxTemplateList'
import { ElfEquipTemplateInfo } from '#features/leader/elf/elfEquipTemplateList'
import { ElfLevelTemplateInfo } from '#features/leader/elf/elfLevelTemplateList'
import { ElfStarTemplateInfo } from '#features/leader/elf/elfStarTemplateList'
import { ElfTemplateInfo } from '#features/leader/elf/elfTemplateList'
import { WardrobeDyTemplateInfo } from '#features/leader/wardrobe/wardrobeDyTemplateList'
import { WardrobeEquipTemplateInfo } from '#features/leader/wardrobe/wardrobeEquipTemplateList'
import { WardrobeStarTemplateInfo } from '#features/leader/wardrobe/wardrobeStarTemplateList'
import { WardrobeSuitTemplateInfo } from '#features/leader/wardrobe/wardrobeSuitTemplateList'
import { type SampleTables, table } from '../sample'
import { elfLevels, elfStars, elves, soulStones } from './elves'
import { lookStars, looks } from './looks'
import { pills, wardrobePieces, wardrobeStars, wardrobeSuits } from './wardrobe'

export default {
  elfEquipTemplateList: table(ElfEquipTemplateInfo, soulStones),
  elfLevelTemplateList: table(ElfLevelTemplateInfo, elfLevels),
  elfStarTemplateList: table(ElfStarTemplateInfo, elfStars),
  elfTemplateList: table(ElfTemplateInfo, elves),
  roleShapeTemplateList: table(RoleShapeTemplateInfo, looks),
  wardrobeDyTemplateList: table(WardrobeDyTemplateInfo, pills),
  wardrobeEquipTemplateList: table(WardrobeEquipTemplateInfo, wardrobePieces),
  wardrobeHxTemplateList: table(WardrobeHxTemplateInfo, lookStars),
  wardrobeStarTemplateList: table(WardrobeStarTemplateInfo, wardrobeStars),
  wardrobeSuitTemplateList: table(WardrobeSuitTemplateInfo, wardrobeSuits),
} satisfies SampleTables
