import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { PackState } from '#features/payments/pack/packState'
import { configHub, dataHub, managerHub } from '#hubs'
import type { MineGiftMessage } from './messages'

type Gift = Infer<typeof MineGiftMessage>

/** The mine's paid offers: a gift pack, and the texts of its card. */
export class GardenActivityInfo extends EventDispatcherBase {
  giftData: Gift | null = null
  /** Whether the server has sent the state of the pack. */
  isFirst = false

  private descs: readonly string[] | null = null

  receiveGardenActivityGiftInfo(gift: Gift): void {
    this.giftData = gift
    this.isFirst = true
    this.event(EventType.GardenActivity_Gift_Info)
    managerHub.redDotManager.show(RedDot.gardenActivityGiftRed, gift.state === PackState.toClaim)
  }

  GetGardenGiftInfo(): Gift | null {
    return this.giftData
  }

  /** The next midnight after a time, both in seconds. */
  GetTimeLeftDown(time: number): number {
    return dataHub.systemDateInfo.getTimeStampTodayHour(time, 24)
  }

  GetMonthlyCardDesc(): readonly string[] {
    const { privilegeCardTemplateList: cards } = configHub
    this.descs ??= cards.getListByType(cards.CardType_Mine)?.desc ?? []
    return this.descs
  }

  clear(): void {
    this.giftData = null
    this.isFirst = false
  }
}
