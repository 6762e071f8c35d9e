/*
 * Asks the server for a currency's limited-time offer and passes the replies to timeLimitGiftInfo,
 * whose flag decides whether a request goes out at all.
 */
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { TimeLimitGiftMessage, TimeLimitGiftRequest } from './messages'

export class TimeLimitGiftMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(TimeLimitGiftMessage, message => dataHub.timeLimitGiftInfo.receiveTimeLimitGiftInfo(message))
  }

  /** Requests the offer for a currency, if the player has too little of it. */
  sendOpenLimitId(id: number): void {
    const { timeLimitGiftInfo: info } = dataHub
    managerHub.log('通知后端开限时礼包===111=====', info.isCanSendLimitGift)
    // A blocked call also resets the remembered id to 0, so no earlier id lingers.
    info.sendLimitGiftId = info.isCanSendLimitGift ? id : 0
    if (!info.isCanSendLimitGift) return
    managerHub.log('通知后端开限时礼包========', id)
    this.send(TimeLimitGiftRequest, { id })
    info.awaitOffer()
  }
}
