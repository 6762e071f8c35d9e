import type { EventDispatcherBase } from '../core/eventDispatcherBase'
import type { Infer } from '../core/layout'
import type { ChenghaoMessage, CollectionMessage, GongMingMessage } from '../net/messages'
import type { ItemInfo } from '../state/itemInfo'
import { Hub } from './hub'

// Members that are still to come, with what the core asks of them. Whoever adds a member to its hub drops its lines
// here, and for those that may be absent the "?." at their calls.

export class LaterInfos extends Hub {
  declare readonly chatInfo?: { setSelfMsg(channel: number, type: number, text: string): void }
  declare readonly clubInfo?: EventDispatcherBase & { getClubName(): string; getRequestId(): number; getGuidId(): number }
  declare readonly vipInfo?: { setAllViewFlag(seen: boolean): void; updateGetAwardList(levels: number[]): void }
  declare readonly timeLimitGiftInfo?: { isCanSendLimitGift: boolean }
  declare readonly talentInfo?: { getTalentMapByRoleId(roleId: number): Map<number, number> | null }
  declare readonly gongMingInfo?: {
    updateRed(): void
    updateGongMingInfo(heroes: Infer<typeof GongMingMessage>['heroes']): void
  }
  declare readonly titleInfo?: { updateTitleInfo(level: number): void }
  declare readonly chenghaoInfo?: {
    updateChenghaoInfo(list: Infer<typeof ChenghaoMessage>['list']): void
    updateChenhaoWearInfo(id: number): void
  }
  declare readonly collectionInfo?: { updateCollectionInfo(list: Infer<typeof CollectionMessage>['list']): void }
  declare readonly wonderActivityInfo: {
    getSupremePrivilegeIdx(privilegeId: number): { state: number; index: number }
    wenJuanStarInfoUpdate(done: number): void
    wenJuanStarUrl: string
    getSupremePrivilegeState(): { type: number; state: number; index: number }
  }
  declare readonly roleShapeInfo?: { isOpen(id: number): boolean; getStarNum(id: number): number }
  declare readonly chaozhiGiftInfo?: EventDispatcherBase & { getFirstRedDotState(): boolean }
  declare readonly onHookInfo?: EventDispatcherBase & { isMaxAward: boolean }
  declare readonly materialCopyInfo?: EventDispatcherBase & { hasRed(): boolean }
  declare readonly arenaInfo?: EventDispatcherBase & { getShowRed(): boolean }
  declare readonly adInfo?: EventDispatcherBase & { getAdInfo(type: number): number }
  declare readonly researchInfo?: EventDispatcherBase & { updateInfo(groups: { id: number; level: number }[]): void }
  declare readonly advancePrisonInfo?: { towerId: number }
  declare readonly mountInfo?: { setEquipWearInfo(shapeType: number, place: number, piece: ItemInfo): void }
}

export class LaterManagers extends Hub {
  declare readonly chatMessageSender?: { sendChatMsg(channel: number, type: number, text: string): void }
  declare readonly headMessageSender?: { sendSetHead(kind: number, id: number): void }
  declare readonly systemOpenTester?: { isCanShow(panelId: number, showTip?: boolean): boolean }
  declare readonly clubMessageSender?: { sendClubName(name: string): void }
}
