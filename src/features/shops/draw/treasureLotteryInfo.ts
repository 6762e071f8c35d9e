import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

/** The red dot is lit from this many tickets on. */
const TICKETS = 10

/** Luck and grand prizes of the treasure draws, by activity type. */
export class TreasureLotteryInfo extends EventDispatcherBase {
  readonly luckyValue = new Map<number, number>()
  /** The award that the player has chosen as grand prize. */
  readonly bigAward = new Map<number, number>()

  UpdateTreasureLotteryInfo(activityType: number, luck: number): void {
    this.luckyValue.set(activityType, luck)
    this.event(EventType.TreasureLottery_UpdateInfo)
  }

  UpdateReplaceBigAward(activityType: number, awardId: number): void {
    this.bigAward.set(activityType, awardId)
    this.event(EventType.TreasureLottery_UpdateBigAward)
  }

  getTreasureLuckValue(activityType: number): number {
    return this.luckyValue.get(activityType) ?? 0
  }

  /** The grand prize and all awards that can be chosen as such. By default it is the first one. */
  getReplaceBigAward(activityType: number): {
    bigAwardInfo: ItemInfo | undefined
    awardArr: ItemInfo[]
    awardIdArr: readonly number[]
  } {
    const variant = dataHub.activityInfo.getActivityInfoByType(activityType)?.value ?? 0
    const key = configHub.conditionTemplateList.getTreasureLotteryAward(activityType, variant)?.awardId
    const pool = key === undefined ? null : configHub.weekActivityAwardTemplateList.getItemByType2(activityType, key)
    const [awardArr, awardIdArr] = [pool?.awardList ?? [], pool?.awardIdList ?? []]
    const chosen = awardIdArr.indexOf(this.bigAward.get(activityType) ?? 0)
    return { bigAwardInfo: awardArr[Math.max(0, chosen)], awardArr, awardIdArr }
  }

  checkMountTreasureRedDot(): void {
    showTickets(RedDot.mountTreasureLottery, ItemId.Mount_TreasureLottery_ID)
  }

  checkWingTreasureRedDot(): void {
    showTickets(RedDot.wingtTreasureLottery, ItemId.Wing_TreasureLottery_ID)
  }

  checkElfTreasureRedDot(): void {
    showTickets(RedDot.elfTreasureLottery, ItemId.Elf_TreasureLottery_ID)
  }

  clear(): void {
    this.luckyValue.clear()
    this.bigAward.clear()
  }
}

const showTickets = (redDotId: number, itemId: number) =>
  managerHub.redDotManager.show(redDotId, dataHub.itemInfoList.getItemCount(itemId) >= TICKETS)
