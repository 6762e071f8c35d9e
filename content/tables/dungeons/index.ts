/*
 * Collects the rows of seven dungeon tables under the names of their template lists. Rows are
 * built in `./copies` and `./floors`. Here `table` joins each set with the template class that
 * describes its columns, and no values are set.
 */
import { CommonCopyTemplateInfo } from '#features/dungeons/commonCopy/commonCopyTemplateList'
import { GemCopyTemplateInfo } from '#features/dungeons/gemCopy/gemCopyTemplateList'
import { LeaderCopyItemTemplateInfo } from '#features/dungeons/leaderCopy/leaderCopyItemTemplateList'
import { LeaderCopyTemplateInfo } from '#features/dungeons/leaderCopy/leaderCopyTemplateList'
import { MaterialCopyTemplateInfo } from '#features/dungeons/material/materialCopyTemplateList'
import { ShiKongMingJingTemplateInfo } from '#features/dungeons/secretRealm/shiKongMingJingTemplateList'
import { AdvancePrisonTemplateInfo } from '#features/dungeons/tower/advancePrisonTemplateList'
import { type SampleTables, table } from '../sample'
import { buildings, gemBosses, materialCopies, trialItems, trials } from './copies'
import { realmFloors, towerFloors } from './floors'

/**
 * The row names differ from the keys: `towerFloors` fills `advancePrisonTemplateList` and
 * `realmFloors` fills `shiKongMingJingTemplateList`. `satisfies` checks the object against
 * `SampleTables` but keeps its exact keys in the exported type.
 */
export default {
  advancePrisonTemplateList: table(AdvancePrisonTemplateInfo, towerFloors),
  commonCopyTemplateList: table(CommonCopyTemplateInfo, buildings),
  gemCopyTemplateList: table(GemCopyTemplateInfo, gemBosses),
  leaderCopyItemTemplateList: table(LeaderCopyItemTemplateInfo, trialItems),
  leaderCopyTemplateList: table(LeaderCopyTemplateInfo, trials),
  materialCopyTemplateList: table(MaterialCopyTemplateInfo, materialCopies),
  shiKongMingJingTemplateList: table(ShiKongMingJingTemplateInfo, realmFloors),
} satisfies SampleTables
