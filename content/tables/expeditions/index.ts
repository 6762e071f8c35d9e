/*
 * Collects the rows of seven expedition tables under the names of their template lists. The
 * modules beside it compute the rows when they are imported, and `table` joins them with their
 * template classes. Related tables share a module, because their rows depend on each other:
 * `pirates` is derived from `sailCopies`, and `bossRanks` uses the same boss list as `bosses`.
 */
import { BossRankAwardTemplateInfo } from '#features/expeditions/boss/bossRankAwardTemplateList'
import { BossTemplateInfo } from '#features/expeditions/boss/bossTemplateList'
import { MineTemplateInfo } from '#features/expeditions/mine/mineTemplateList'
import { ResearchTemplateInfo } from '#features/expeditions/research/researchTemplateList'
import { SailCheckStarTemplateInfo } from '#features/expeditions/sail/sailCheckStarTemplateList'
import { SailCopyTemplateInfo } from '#features/expeditions/sail/sailCopyTemplateList'
import { SailPirateTemplateInfo } from '#features/expeditions/sail/sailPirateTemplateList'
import { type SampleTables, table } from '../sample'
import { bosses, bossRanks } from './bosses'
import { mineCells } from './mine'
import { research } from './research'
import { pirates, sailCopies, starConditions } from './sail'

export default {
  bossRankAwardTemplateList: table(BossRankAwardTemplateInfo, bossRanks),
  bossTemplateList: table(BossTemplateInfo, bosses),
  mineTemplateList: table(MineTemplateInfo, mineCells),
  researchTemplateList: table(ResearchTemplateInfo, research),
  sailCheckStarTemplateList: table(SailCheckStarTemplateInfo, starConditions),
  sailCopyTemplateList: table(SailCopyTemplateInfo, sailCopies),
  sailPirateTemplateList: table(SailPirateTemplateInfo, pirates),
} satisfies SampleTables
