import type { LevelPrices } from '#config/heroes/levelTemplateLists'
import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { PayType } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { canHeroStageUp, canLeaderStageUp, levelPrice } from '#state/levelRules'
import { HeroesText } from '../heroesText.table'

/** Types of the requests that upgrade a hero or the leader. */
export const Raise = { star: 0, level: 1, stage: 2, reset: 3 } as const

/** What a level-up button offers now. */
export interface LevelOffer {
  /**
   * `level` and `stage`: the upgrade can be bought. `leaderLevel`: the hero has reached the leader's level. `lastStage`: the hero
   * is at the level cap of its last stage. `awakening`: the leader needs an awakening to continue. `lastAwakening`: it has had
   * all of them and is at the highest level.
   */
  kind: 'level' | 'stage' | 'leaderLevel' | 'lastStage' | 'awakening' | 'lastAwakening'
  /** Number of levels bought by one tap; 0 at the level cap. */
  levels: number
  payType: number
  price: number
  isAffordable: boolean
}

const STEPS = [5, 10, 50]

function offer(kind: LevelOffer['kind'], levels: number, price: number): LevelOffer {
  const payType = levels > 0 ? PayType.Copper : PayType.StageStone
  return { kind, levels, payType, price, isAffordable: dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(payType, price) }
}

/** The largest number of levels within the limit that the player can pay; at least one. */
function largestStep(prices: LevelPrices, level: number, limit: number): LevelOffer {
  const step = (levels: number) => offer('level', levels, levelPrice(prices, level, levels))
  let best = step(1)
  for (const levels of STEPS) {
    const next = level + levels <= limit && step(levels)
    if (!next || !next.isAffordable) break
    best = next
  }
  return best
}

/** A hero's level and stage cannot exceed the leader's. For a link hero, its partner's values count. */
export function heroOffer(hero: HeroItemInfo): LevelOffer {
  const { heroLevelTeamplateList, stageTemplateList } = configHub
  const { userLevel, userStage } = dataHub.selfPlayerInfo
  const [level, stage] = [hero.getLevel(), hero.getStage()]
  const row = stageTemplateList.getHeroTemp(stage)
  if (!row || level >= row.maxLevel)
    return offer(canHeroStageUp(stage, userStage) ? 'stage' : 'lastStage', 0, row?.needStageStone ?? 0)
  const step = largestStep(heroLevelTeamplateList, level, Math.min(row.maxLevel, userLevel))
  return userLevel > level ? step : { ...step, kind: 'leaderLevel' }
}

export function leaderOffer(): LevelOffer {
  const { leadLevelTeamplateList, stageTemplateList } = configHub
  const { userLevel, userStage } = dataHub.selfPlayerInfo
  const row = stageTemplateList.getLeadTemp(userStage)
  if (row && userLevel < row.maxLevel) return largestStep(leadLevelTeamplateList, userLevel, row.maxLevel)
  if (isAtAwakeningCap()) return offer(awakeningRow(1) ? 'awakening' : 'lastAwakening', 0, 0)
  return offer(canLeaderStageUp() ? 'stage' : 'lastStage', 0, row?.needStageStone ?? 0)
}

/** Number of awakening stages; 0 until the server has sent it. */
export const awakeningCount = (): number => dataHub.selfPlayerInfo.awakenStageCount ?? 0

/** The player's present awakening stage, or the one `ahead` stages later. */
export function awakeningRow(ahead = 0): StageTemplateInfo | null {
  const { stageTemplateList } = configHub
  return stageTemplateList.getTemp(stageTemplateList.Type_Awakening, awakeningCount() + ahead)
}

export const isAtAwakeningCap = (): boolean => dataHub.selfPlayerInfo.userLevel === awakeningRow()?.maxLevel

/** Whether the leader's button opens the awakening. */
export const awaitsAwakening = (): boolean => !awakeningRow() || isAtAwakeningCap()

/** Text id shown instead of a hero's level-up button, or 0 while the hero can be upgraded on its own. */
export function awakeningNoticeOf(hero: HeroItemInfo): number {
  const isAwakened = awakeningCount() > 0
  if (!isAwakened && hero.getLevel() < (awakeningRow()?.maxLevel ?? Number.POSITIVE_INFINITY)) return 0
  if (isAtAwakeningCap()) return awakeningRow(1) ? HeroesText.raisableAfterAwakening : SharedText.starsAtTop
  return isAwakened ? HeroesText.levelFollowsLeader : 0
}

/** The hero id to send in an upgrade request: for a link hero its partner, or undefined if it has none. */
export const raisedIdOf = (hero: HeroItemInfo): number | undefined =>
  hero.isLinkHero() ? dataHub.heroInfoList.linkDataList.get(hero.templateId) : hero.templateId
