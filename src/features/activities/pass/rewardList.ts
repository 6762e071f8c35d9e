import { configHub, dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { passDayOf } from '../week/awardDays'
import { activityOf, timerOf } from './progressAwardInfo'
import type { ProgressRewardTemplateInfo } from './progressRewardTemplateList'

/** The bundle of the peerless tracks has no record of its own and uses that of the first track. */
export const progressTypeOf = (type: number): number => (type === A.ProgressAward_Peerless5 ? A.ProgressAward_Peerless1 : type)

/** The awards of a level on one track. */
export function awardsOf(level: ProgressRewardTemplateInfo, isFree: boolean): ItemInfo[] {
  const start = dataHub.activityInfo.getServerOpenDayWhenOpenActivity(timerOf(level.act_type))
  const day = passDayOf(level.act_type, { today: dataHub.serverOpenDay, start })
  return isFree ? level.getAward(day) : level.getEXAward(day)
}

/**
 * What a pass gives, one entry for each item: unclaimed awards of reached levels, all awards, and claimed ones. Awards of
 * the paid track are included before it is bought, to show what the purchase would give; `extraExp` is its experience.
 */
export function getRewardList(
  type: number,
  variant: number | undefined,
  extraExp = 0,
): [waiting: ItemInfo[], all: ItemInfo[], claimed: ItemInfo[]] {
  const { progressAwardInfo: passes } = dataHub
  const progressType = progressTypeOf(type)
  const exp = passes.getExp(progressType) + extraExp
  const [waiting, all, claimed]: ItemInfo[][] = [[], [], []]
  for (const row of variant === undefined ? [] : configHub.progressRewardTemplateList.getTempList(type, variant))
    for (const isFree of [true, false]) {
      const awards = awardsOf(row, isFree)
      const reached = passes.isRewardGet(progressType, row.level, isFree) ? claimed : waiting
      all.push(...awards)
      if (row.total_exp <= exp) reached.push(...awards)
    }
  return [merged(waiting), merged(all), merged(claimed)]
}

/** The parameters of the preview: the claimed awards, and all awards. */
export function previewLists(type: number): { list1: ItemInfo[]; list2: ItemInfo[] } {
  const [, list2, list1] = getRewardList(type, activityOf(type)?.value)
  return { list1, list2 }
}

/** Makes new items, since those of the tables are shared. */
function merged(items: readonly ItemInfo[]): ItemInfo[] {
  const sums = new Map<number, ItemInfo>()
  for (const { tempId, count } of items) {
    const sum = sums.get(tempId)
    if (sum) sum.count += count
    else sums.set(tempId, ItemInfo.of(tempId, count))
  }
  return [...sums.values()]
}
