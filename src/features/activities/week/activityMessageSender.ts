import { dataHub } from '../../../hubs'
import { MessageSender } from '../../../net/messageSender'
import { FuncPreviewMessage, FuncPreviewRequest } from '../../home/preview/messages'
import * as M from './messages'

export class ActivityMessageSender extends MessageSender {
  constructor() {
    super()
    const activities = () => dataHub.activityInfo
    this.receive(M.ActivityListMessage, message => activities().receiveWeekActivityInfo(message))
    this.receive(M.ActivityTargetMessage, message => activities().receiveWeekTargetInfo(message))
    this.receive(M.ActivityGiftMessage, message => activities().receiveWeekGiftInfo(message))
    this.receive(FuncPreviewMessage, message => activities().receiveFuncPreviewInfo(message))
    this.receive(M.OutfitSaleMessage, message => activities().xuanZhangTeMaiInfo(message))
    this.receive(M.ActivityEndMessage, message => activities().activeEndInfo(message))
    this.receive(M.ActivityRefreshMessage, message => activities().receiveRefreshInfo(message))
    this.receive(M.DailySaleMessage, message => activities().dailySaleActivityInfo(message))
    this.receive(M.OnlineAwardMessage, message => activities().onlineAwardActivityInfo(message))
    this.receive(M.NewHeroPacksMessage, message => activities().reciveGiftState(message))
    this.receive(M.NewHeroGiftsMessage, message => activities().newHeroActiivityOpen(message))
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
}
