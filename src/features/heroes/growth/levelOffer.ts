import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { PayType } from '#config/items/itemId.table'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'

/** Kinds of the requests that raise a hero or the leader. */
export const Raise = { star: 0, level: 1, stage: 2, reset: 3 } as const

/** What a level-up button offers. */
export interface LevelOffer {
  /**
   * `level` and `stage` can be bought. `leaderLevel`: the hero has caught up with the leader. `lastStage`: at the cap, with no
   * stage to go to. `awakening`: the leader goes on only by awakening.
   */
  kind: 'level' | 'stage' | 'leaderLevel' | 'lastStage' | 'awakening'
  /** 0 at the cap. */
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

/** The largest step that stays within the limit and that the player can pay; one level at the least. */
function largestStep(prices: { getInfo(level: number): { needGold: number } }, level: number, limit: number): LevelOffer {
  const factor = dataHub.selfPlayerInfo.getIsAwaken() ? configHub.conditionTemplateList.getLeadAwakenProportion() : 1
  const step = (levels: number) => {
    let copper = 0
    for (let i = 0; i < levels; i++) copper += prices.getInfo(level + i).needGold
    return offer('level', levels, copper * factor)
  }
  let best = step(1)
  for (const levels of STEPS) {
    const next = level + levels <= limit && step(levels)
    if (!next || !next.isAffordable) break
    best = next
  }
  return best
}

/** A hero rises no further than the leader, in level and in stage. A link hero goes by its partner. */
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

export const canHeroStageUp = (stage: number, leaderStage: number): boolean =>
  configHub.stageTemplateList.getHeroTemp(stage + 1, 1) !== null && leaderStage > stage

export function leaderOffer(): LevelOffer {
  const { leadLevelTeamplateList, stageTemplateList } = configHub
  const { userLevel, userStage } = dataHub.selfPlayerInfo
  const row = stageTemplateList.getLeadTemp(userStage)
  if (row && userLevel < row.maxLevel) return largestStep(leadLevelTeamplateList, userLevel, row.maxLevel)
  if (isAtAwakeningCap()) return offer('awakening', 0, 0)
  return offer(stageTemplateList.getLeadTemp(userStage + 1) ? 'stage' : 'lastStage', 0, row?.needStageStone ?? 0)
}

/** 0 until the server has told it. */
export const awakeningCount = (): number => dataHub.selfPlayerInfo.awakenStageCount ?? 0

/** The player's own row, or one that many stages further. */
export function awakeningRow(ahead = 0): StageTemplateInfo | null {
  const { stageTemplateList } = configHub
  return stageTemplateList.getTemp(stageTemplateList.Type_Awakening, awakeningCount() + ahead)
}

export const isAtAwakeningCap = (): boolean => dataHub.selfPlayerInfo.userLevel === awakeningRow()?.maxLevel

/** Whether the leader's button leads to the awakening. */
export const awaitsAwakening = (): boolean => !awakeningRow() || isAtAwakeningCap()

/** The id of the text that stands in place of a hero's level-up button, or 0 while the hero is raised by itself. */
export function awakeningNoticeOf(hero: HeroItemInfo): number {
  const isAwakened = awakeningCount() > 0
  if (!isAwakened && hero.getLevel() < (awakeningRow()?.maxLevel ?? Number.POSITIVE_INFINITY)) return 0
  if (isAtAwakeningCap()) return awakeningRow(1) ? 10001138 : 10000101
  return isAwakened ? 10001139 : 0
}

/** Whom a request to raise this hero names: a link hero's partner, or nobody while it has none. */
export const raisedIdOf = (hero: HeroItemInfo): number | undefined =>
  hero.isLinkHero() ? dataHub.heroInfoList.linkDataList.get(hero.templateId) : hero.templateId
