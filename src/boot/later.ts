import type { EventDispatcherBase } from '../core/eventDispatcherBase'
import { Hub } from './hub'

// Members that are still to come, with what the core asks of them. Whoever adds a member to its hub drops its lines
// here, and for those that may be absent the "?." at their calls.

export class LaterInfos extends Hub {
  declare readonly chatInfo?: { setSelfMsg(channel: number, type: number, text: string): void }
  declare readonly clubInfo?: EventDispatcherBase & { getClubName(): string; getRequestId(): number; getGuidId(): number }
  declare readonly vipInfo?: { setAllViewFlag(seen: boolean): void; updateGetAwardList(levels: number[]): void }
  declare readonly timeLimitGiftInfo?: {
    isCanSendLimitGift: boolean
    sendLimitGiftId: number
    getCanSendBuyGift(giftId: number): boolean
  }
  declare readonly wonderActivityInfo: {
    getSupremePrivilegeIdx(privilegeId: number): { state: number; index: number }
    hasPrivilege(cardType: number): boolean
    wenJuanStarInfoUpdate(done: number): void
    wenJuanStarUrl: string
    getSupremePrivilegeState(): { type: number; state: number; index: number }
  }
  declare readonly chaozhiGiftInfo?: EventDispatcherBase & { getFirstRedDotState(): boolean }
  declare readonly shopInfo?: { clearShopItems(shopId: number, page: number): void }
  declare readonly adInfo?: EventDispatcherBase & { getAdInfo(type: number): number }
}

export class LaterManagers extends Hub {
  declare readonly chatMessageSender?: { sendChatMsg(channel: number, type: number, text: string): void }
  declare readonly systemOpenTester?: { isCanShow(panelId: number, showTip?: boolean, kind?: unknown): boolean }
  declare readonly timeLimitGiftMessageSender?: { sendOpenLimitId(giftId: number): void }
  declare readonly clubMessageSender?: { sendClubName(name: string): void }
}
