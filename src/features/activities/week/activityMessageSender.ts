import type { Infer } from '#core/binary/layout'
import { FuncPreviewMessage, FuncPreviewRequest } from '#features/home/preview/messages'
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ActivityMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.ActivityListMessage, this.receiveWeekActivityInfo)
    this.receive(M.ActivityTargetMessage, this.receiveWeekTargetInfo)
    this.receive(M.ActivityGiftMessage, this.receiveWeekGiftInfo)
    this.receive(FuncPreviewMessage, this.receiveFuncPreviewInfo)
    this.receive(M.OutfitSaleMessage, this.xuanZhangTeMaiInfo)
    this.receive(M.ActivityEndMessage, this.activeEndInfo)
    this.receive(M.ActivityRefreshMessage, this.receiveRefreshInfo)
    this.receive(M.DailySaleMessage, this.receiveDailySaleInfo)
    this.receive(M.OnlineAwardMessage, this.receiveOnlineAwardInfo)
    this.receive(M.NewHeroPacksMessage, this.newHeroGiftGet)
    this.receive(M.NewHeroGiftsMessage, this.newHeroGiftInfo)
  }

  /** Claims a target or a pack. */
  requestWeekGetAward(actType: number, id: number): void {
    this.send(M.ActivityAwardRequest, { actType, id })
  }

  /** Buys a pack for gold. */
  requestBuy(actType: number, id: number): void {
    this.send(M.ActivityBuyRequest, { actType, id })
  }

  funcPreviewGet(index: number): void {
    this.send(FuncPreviewRequest, { index })
  }

  sendXuanZhangTeMai(id: number): void {
    this.send(M.OutfitSaleRequest, { id })
  }

  /** Pack 0 claims both twins. */
  sendNewHeroGet(id: number, index: number): void {
    this.send(M.NewHeroPackRequest, { id, index })
  }

  sendRefreshType(actType: number): void {
    this.send(M.ActivityRefreshRequest, { actType })
  }

  sendDailysSaleReceiveType(type: number): void {
    this.send(M.DailySaleRequest, { type })
  }

  sendOnlineAwardReceiveType(id: number): void {
    this.send(M.OnlineAwardRequest, { id })
  }

  private receiveWeekActivityInfo(message: Infer<typeof M.ActivityListMessage>): void {
    dataHub.activityInfo.receiveWeekActivityInfo(message)
  }

  private receiveWeekTargetInfo(message: Infer<typeof M.ActivityTargetMessage>): void {
    dataHub.activityInfo.receiveWeekTargetInfo(message)
  }

  private receiveWeekGiftInfo(message: Infer<typeof M.ActivityGiftMessage>): void {
    dataHub.activityInfo.receiveWeekGiftInfo(message)
  }

  private receiveFuncPreviewInfo(message: Infer<typeof FuncPreviewMessage>): void {
    dataHub.activityInfo.receiveFuncPreviewInfo(message)
  }

  private xuanZhangTeMaiInfo(message: Infer<typeof M.OutfitSaleMessage>): void {
    dataHub.activityInfo.xuanZhangTeMaiInfo(message)
  }

  private activeEndInfo(message: Infer<typeof M.ActivityEndMessage>): void {
    dataHub.activityInfo.activeEndInfo(message)
  }

  private receiveRefreshInfo(message: Infer<typeof M.ActivityRefreshMessage>): void {
    dataHub.activityInfo.receiveRefreshInfo(message)
  }

  private receiveDailySaleInfo(message: Infer<typeof M.DailySaleMessage>): void {
    dataHub.activityInfo.dailySaleActivityInfo(message)
  }

  private receiveOnlineAwardInfo(message: Infer<typeof M.OnlineAwardMessage>): void {
    dataHub.activityInfo.onlineAwardActivityInfo(message)
  }

  private newHeroGiftGet(message: Infer<typeof M.NewHeroPacksMessage>): void {
    dataHub.activityInfo.reciveGiftState(message)
  }

  private newHeroGiftInfo(message: Infer<typeof M.NewHeroGiftsMessage>): void {
    dataHub.activityInfo.newHeroActiivityOpen(message)
  }
}
