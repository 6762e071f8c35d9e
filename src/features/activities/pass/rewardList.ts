import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { PassLevels, passLevels } from './passLevels'
import { activityOf } from './progressAwardInfo'
import type { ProgressRewardTemplateInfo as Level } from './progressRewardTemplateList'

const levelsOf = (type: number, variant: number | undefined): Level[] =>
  variant === undefined ? [] : configHub.progressRewardTemplateList.getTempList(type, variant)

/**
 * What the buyer of a pass can claim at once, and all that it gives. `extraExp` is the experience that comes with the purchase.
 */
export function getRewardList(type: number, variant: number | undefined, extraExp = 0): [waiting: ItemInfo[], all: ItemInfo[]] {
  const levels = levelsOf(type, variant)
  return [new PassLevels(extraExp).waiting(levels), passLevels.sum(levels)]
}

export const previewLists = (type: number): ReturnType<typeof passLevels.preview> =>
  passLevels.preview(levelsOf(type, activityOf(type)?.value))
