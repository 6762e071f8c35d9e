import { copperFor, LEVELS_FOR_DOT } from '#config/heroes/levelTemplateLists'
import { PayType } from '#config/items/itemId.table'
import { configHub, dataHub } from '#hubs'

// What buttons, dots and previews ask about the next levels and stages of the leader and the heroes.

type Prices = Parameters<typeof copperFor>[0]

/** The copper that the next levels cost. An awakened leader pays more for himself and his heroes. */
export function levelPrice(prices: Prices, level: number, levels: number): number {
  const factor = dataHub.selfPlayerInfo.getIsAwaken() ? configHub.conditionTemplateList.getLeadAwakenProportion() : 1
  return copperFor(prices, level, levels) * factor
}

/** Whether so many levels can be bought at once that a dot calls the player to do it. */
export const callsForLevels = (prices: Prices, level: number, maxLevel: number): boolean =>
  maxLevel - level >= LEVELS_FOR_DOT &&
  dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Copper, levelPrice(prices, level, LEVELS_FOR_DOT))

/** Whether the next stage of a hero exists and does not pass the leader's. */
export const canHeroStageUp = (stage: number, leaderStage: number): boolean =>
  configHub.stageTemplateList.getHeroTemp(stage + 1, 1) !== null && leaderStage > stage
