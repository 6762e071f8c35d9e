import { OnPaper } from '#config/panels/paperColors.table'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import { foodOf } from '../catRules'
import { Collection } from '../messages'
import type { RobCatFoodMyItemInfo } from '../robCatFoodInfos'

export const READY = '可领取'

export function showFood(place: TUINode, quality: number): void {
  const food = foodOf(quality)
  showItem(place, food && ItemInfo.of(food.itemTemplateId, 1))
}

export function showFoodAwards(list: TUIList, quality: number): void {
  list.setItems(foodOf(quality)?.awardList ?? [], { align: 'center', setup: cell => cell.setCountHide() })
}

/** Each check returns false and tells the player why if it fails. */
export function checkTickets(): boolean {
  if (!dataHub.catHourseInfo.hasTicketsToRaid) managerHub.tipsManager.showFloatDesc(SharedText.energyLacking)
  return dataHub.catHourseInfo.hasTicketsToRaid
}

export function checkDayLimit(slot: RobCatFoodMyItemInfo): boolean {
  if (slot.isAtDayLimit) managerHub.tipsManager.showFloatTip('该品质猫粮奖励已达收获上限，请明天再来')
  return !slot.isAtDayLimit
}

export function sendCollection({ foodId, quality }: RobCatFoodMyItemInfo, kind: number = Collection.collect): void {
  managerHub.catHouseMessageSender.sendRobCatFoodGet(foodId, quality, kind)
}

export const costColor = (isEnough: boolean): string => (isEnough ? '#7c4a21' : OnPaper.short)
