import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { passLevels } from './passLevels'
import { activityOf } from './progressAwardInfo'

/** The bundle of the peerless tracks has no record of its own and uses that of the first track. */
export const progressTypeOf = (type: number): number => (type === A.ProgressAward_Peerless5 ? A.ProgressAward_Peerless1 : type)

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
  const levels = variant === undefined ? [] : configHub.progressRewardTemplateList.getTempList(type, variant)
  const reached = levels.filter(level => level.total_exp <= exp)
  const awards = (isClaimed: boolean) =>
    passLevels.sum(reached, ({ level }, isFree) => passes.isRewardGet(progressType, level, isFree) === isClaimed)
  return [awards(false), passLevels.sum(levels), awards(true)]
}

/** The parameters of the preview: the claimed awards, and all awards. */
export function previewLists(type: number): { list1: ItemInfo[]; list2: ItemInfo[] } {
  const [, list2, list1] = getRewardList(type, activityOf(type)?.value)
  return { list1, list2 }
}
