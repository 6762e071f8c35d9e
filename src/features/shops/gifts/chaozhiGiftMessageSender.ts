import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ChaozhiGiftMessageSender extends MessageSender {
  constructor() {
    super()
    const gifts = () => dataHub.chaozhiGiftInfo
    this.receive(M.ValueGiftMessage, gift => gifts().receiveUpdateInfo(gift))
    this.receive(M.FirstRechargeMessage, gift => gifts().receiveRechargeInfo(gift))
    this.receive(M.FirstRechargeGetMessage, ({ claimed }) => gifts().receiveRechargeGet(claimed))
    this.receive(M.PigGiftMessage, gift => gifts().receivePigInfo(gift))
    this.receive(M.HeroOfferMessage, offer => gifts().reveiveHeroInfo(offer))
  }

  /** Claims the value gift. */
  sendGetFree(): void {
    this.send(M.ValueGiftGetRequest)
  }

  /** Days count from 1. */
  requestFirstRechargeGet(day: number): void {
    this.send(M.FirstRechargeGetRequest, { day })
  }

  sendPigGet(): void {
    this.send(M.PigGiftGetRequest)
  }
}
