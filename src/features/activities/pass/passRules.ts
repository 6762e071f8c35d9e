import { productAtPrice } from '#features/payments/pack/packProduct'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { configHub, dataHub } from '#hubs'
import { packFamilyOf } from '../week/activityTempType'
import { passLevels } from './passLevels'
import { activityOf } from './progressAwardInfo'
import type { ProgressRewardTemplateInfo as Level } from './progressRewardTemplateList'

/** Distance from the top of a row to its dot on the track. */
const DOT_TOP = 48

/** How far the track is filled from its top: up to the dot of the last level reached, and all of it at the end. */
export function filledLength(levels: readonly Level[], rowHeight: number, gap: number): number {
  const index = levels.findLastIndex(level => passLevels.isReached(level))
  if (index < 0) return 0
  return index * (rowHeight + gap) + (index === levels.length - 1 ? rowHeight : DOT_TOP)
}

interface LevelProgress {
  level: number
  /** Experience within the level and what the level takes; null at the highest level. */
  bar: [current: number, total: number] | null
}

/** Undefined for a variant without levels. */
export function levelProgress(type: number, variant: number): LevelProgress | undefined {
  const { progressRewardTemplateList: levels } = configHub
  const exp = dataHub.progressAwardInfo.getExp(type)
  const current = levels.getTempByExp(type, variant, exp)
  if (!current) return undefined
  const { level, total_exp: from } = current
  if (exp < from) return { level, bar: [exp, from] }
  const next = levels.getTempByLevel(type, variant, level + 1)
  return { level, bar: next ? [exp - from, next.total_exp - from] : null }
}

/** How many levels the player gains with `gain` more experience. */
export function levelsGained(type: number, variant: number, gain: number): number {
  const exp = dataHub.progressAwardInfo.getExp(type)
  const [before, after] = [exp, exp + gain].map(total => configHub.progressRewardTemplateList.getTempByExp(type, variant, total))
  return before && after ? after.level - before.level + (exp < before.total_exp ? 1 : 0) : 0
}

/** The product that buys the paid track; by default that of the running variant. */
export function passProduct(type: number, variant = activityOf(type)?.value): RechargeTemplateInfo | null {
  const [first] = variant === undefined ? [] : configHub.progressRewardTemplateList.getTempList(type, variant)
  return first ? productAtPrice(packFamilyOf(type), first.price) : null
}
