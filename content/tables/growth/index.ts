/*
 * Collects the growth tables into one object, keyed by table name. The row lists are computed in
 * the neighbouring modules when these are imported, and here each one is only joined with the
 * template that describes its columns. Some lists, such as `resonances` and `collectionMarks`,
 * also feed table modules of their own, so a change to a list reaches both places.
 */
import { RoleStarUpTemplateInfo } from '#config/heroes/roleStarUpTemplateList'
import { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { ChenghaoTemplateInfo } from '#config/titles/chenghaoTemplateList'
import { FetterSystemTemplateInfo } from '#features/growth/bonds/fetterSystemTemplateList'
import { TreasureSuitTemplateInfo, TreasureTemplateInfo, TreasureUpTemplateInfo } from '#features/growth/collection/treasureTemplateLists'
import { GongMingTemplateInfo } from '#features/growth/resonance/gongMingTemplateList'
import { TalentTemplateInfo } from '#features/growth/talent/talentTemplateList'
import { TalentTuPoTemplateInfo } from '#features/growth/talent/talentTuPoTemplateList'
import { TitleTemplateInfo } from '#features/growth/title/titleTemplateList'
import { FashionTemplateInfo } from '#features/heroes/fashion/fashionTemplateList'
import { HandBookTemplateInfo } from '#features/heroes/handBook/handBookTemplateList'
import { type SampleTables, table } from '../sample'
import { collectionMarks, skins } from './heroes'
import { honours, titles, treasureLevels, treasureSuits, treasures } from './honours'
import { heroStars, stages } from './levels'
import { bonds, resonances } from './pairs'
import { breakThroughs, talents } from './talents'

/**
 * `satisfies` checks the object against `SampleTables` but keeps the exact keys in its type.
 * Template and rows must be changed together: the lists are typed as `StoredRow` of the same
 * template that is passed beside them.
 */
export default {
  chenghaoTemplateList: table(ChenghaoTemplateInfo, honours),
  fashionTemplateList: table(FashionTemplateInfo, skins),
  fetterSystemTemplateList: table(FetterSystemTemplateInfo, bonds),
  gongMingTemplateList: table(GongMingTemplateInfo, resonances),
  handBookTemplateList: table(HandBookTemplateInfo, collectionMarks),
  roleStarUpTemplateList: table(RoleStarUpTemplateInfo, heroStars),
  stageTemplateList: table(StageTemplateInfo, stages),
  talentTemplateList: table(TalentTemplateInfo, talents),
  talentTuPoTemplateList: table(TalentTuPoTemplateInfo, breakThroughs),
  titleTemplateList: table(TitleTemplateInfo, titles),
  treasureSuitTemplateList: table(TreasureSuitTemplateInfo, treasureSuits),
  treasureTemplateList: table(TreasureTemplateInfo, treasures),
  treasureUpTemplateList: table(TreasureUpTemplateInfo, treasureLevels),
} satisfies SampleTables
