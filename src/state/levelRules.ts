import { copperFor, LEVELS_FOR_DOT, type LevelPrices } from '#config/heroes/levelTemplateLists'
import { PayType } from '#config/items/itemId.table'
import { configHub, dataHub } from '#hubs'

// What buttons, dots and previews ask about the next levels and stages of the leader and the heroes.

/** The copper that the next levels cost the player. */
export const levelPrice = (prices: LevelPrices, level: number, levels: number): number =>
  copperFor(prices, level, levels, dataHub.selfPlayerInfo.getIsAwaken())

/** Whether so many levels can be bought at once that a dot calls the player to do it. */
export const callsForLevels = (prices: LevelPrices, level: number, maxLevel: number): boolean =>
  maxLevel - level >= LEVELS_FOR_DOT &&
  dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Copper, levelPrice(prices, level, LEVELS_FOR_DOT))

/** Whether the next stage of a hero exists and does not pass the leader's. */
export const canHeroStageUp = (stage: number, leaderStage: number): boolean =>
  configHub.stageTemplateList.getHeroTemp(stage + 1, 1) !== null && leaderStage > stage

/** Whether a further stage waits for the leader at the cap of his present one. Once awakened, he rises by awakenings. */
export const canLeaderStageUp = (): boolean =>
  !dataHub.selfPlayerInfo.getIsAwaken() &&
  configHub.stageTemplateList.getLeadTemp(dataHub.selfPlayerInfo.userStage + 1, 1) !== null
