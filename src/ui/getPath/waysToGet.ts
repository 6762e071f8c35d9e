import { isInIosReview } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Trigger } from '#config/panels/trigger'
import { configHub } from '#hubs'

/** Ways that ask for money or lead to something a review must not see. */
const hiddenInReview: readonly number[] = [PanelId.getGoldPanel, PanelId.dailyAttendancePanel, PanelId.buyPanel]

/** The links of an item that the player may be shown. */
export function waysToGet(itemId: number): Trigger[] {
  const ways = configHub.itemtemplateList.getPathDeployList(itemId)
  return isInIosReview() ? ways.filter(({ action }) => !hiddenInReview.includes(action)) : ways
}
