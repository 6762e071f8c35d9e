import { ConditionType } from '#config/defines/conditionType.table'
import { PanelId } from '#config/panels/panelId.table'
import { HOUR_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { BossRankAwardTemplateInfo } from './bossRankAwardTemplateList'
import type { BossTemplateInfo, DamageTier } from './bossTemplateList'
import { BossKind } from './messages'

/** Fights against the week boss end this long before its period does. */
export const WEEK_CLOSES_SEC = HOUR_SEC
/** Fights are also closed in the last hour of the week by the device's clock, whenever the period ends. */
export const isSundayNight = (date: Date): boolean => date.getDay() === 0 && date.getHours() === 23
export const isBossOpen = (kind: number, showTip = false): boolean =>
  managerHub.systemOpenTester.isCanShow(PanelId.bossMainPanel, showTip, kind - 1)
/** Seconds in which the week boss can still be fought. */
export const weekSecondsLeft = (): number => dataHub.bossInfo.weekBossInfoData.endTime - WEEK_CLOSES_SEC - now()
export const RankAwardType = { personal: 1, ofClubs: 2 } as const

/** The number of free fights a week, and the gold for each further fight. */
export const weekTerms = (): readonly number[] =>
  configHub.conditionTemplateList.getValueList(ConditionType.Week_Boss_Params, '|')

export function weekPrice(fightsMade: number): number {
  const [free, price] = weekTerms()
  return fightsMade < free ? 0 : price
}

/** Gold for the first, second, … club boss fight of a period. */
export const clubPrices = (): number[] =>
  configHub.conditionTemplateList.getValueList2(ConditionType.Club_Boss_Params).map(([, price]) => price)

export function tiersReached(tiers: readonly DamageTier[], damage: number): number {
  const next = tiers.findIndex(([threshold]) => damage < threshold)
  return next < 0 ? tiers.length : next
}

/** Start of the damage track and distance between two tiers, in pixels. */
export const TRACK = { start: 10, step: 165 }

/** Below the first tier the track stays at its start. */
export function trackLength(tiers: readonly DamageTier[], damage: number): number {
  const reached = tiersReached(tiers, damage)
  const [last, next] = [tiers[reached - 1]?.[0], tiers[reached]?.[0]]
  const begun = last === undefined || next === undefined ? 0 : Math.floor(((damage - last) / (next - last)) * TRACK.step)
  return TRACK.start + reached * TRACK.step + begun
}

export interface RankRange {
  rankMin: number
  rankMax: number
  awards: readonly ItemInfo[]
}

const rowsOfKind = (kind: number): BossRankAwardTemplateInfo[] => configHub.bossRankAwardTemplateList.getDetailedList(kind)
const rangeOf = ({ rankMin, rankMax }: BossRankAwardTemplateInfo, awards: readonly ItemInfo[]) => ({ rankMin, rankMax, awards })

export const weekRankRanges = (bossId: number, awardType: number): RankRange[] =>
  rowsOfKind(BossKind.week)
    .filter(row => row.id === bossId && row.awardType === awardType)
    .map(row => rangeOf(row, row.getAwards()))

/** The table holds the counts for the first club boss; later bosses give proportionally more. */
export function clubRankRanges(boss: BossTemplateInfo): RankRange[] {
  const bosses = configHub.bossTemplateList
  const first = bosses.getItem(bosses.getTypeList(BossKind.club)[0].id)!
  const scaled = ({ tempId, count }: ItemInfo) => ItemInfo.of(tempId, Math.floor((count * boss.awardParam) / first.awardParam))
  return rowsOfKind(BossKind.club).map(row => rangeOf(row, row.getAwards().map(scaled)))
}

export const awardsOfRank = (ranges: readonly RankRange[], rank: number): readonly ItemInfo[] =>
  ranges.find(({ rankMin, rankMax }) => rankMin <= rank && rank <= rankMax)?.awards ?? []
