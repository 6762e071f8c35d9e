import { configHub, dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { timerOf } from './progressAwardInfo'

/**
 * What a pass gives, one entry an item: what waits on the levels reached, and all there is. The paid track counts
 * before it is bought too, as what a purchase would give at once.
 */
export function getRewardList(type: number, variant: number): [waiting: ItemInfo[], all: ItemInfo[]] {
  const { activityInfo, progressAwardInfo: passes } = dataHub
  const day = activityInfo.getServerOpenDayWhenOpenActivity(timerOf(type))
  const exp = passes.getExp(type)
  const waiting: ItemInfo[] = []
  const all: ItemInfo[] = []
  for (const row of configHub.progressRewardTemplateList.getTempList(type, variant)) {
    const [free, paid] = [row.getAward(day), row.getEXAward(day)]
    all.push(...free, ...paid)
    if (row.total_exp > exp) continue
    if (!passes.isRewardGet(type, row.level, true)) waiting.push(...free)
    if (!passes.isRewardGet(type, row.level, false)) waiting.push(...paid)
  }
  return [merged(waiting), merged(all)]
}

/** New items: those of the tables are shared. */
function merged(items: readonly ItemInfo[]): ItemInfo[] {
  const sums = new Map<number, ItemInfo>()
  for (const { tempId, count } of items) {
    const sum = sums.get(tempId)
    if (sum) sum.count += count
    else sums.set(tempId, ItemInfo.of(tempId, count))
  }
  return [...sums.values()]
}
