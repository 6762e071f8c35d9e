import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { ExchangeMessage, ExchangeRequest, GetGoldMessage, GetGoldRequest } from './messages'

export class GetGoldMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(GetGoldMessage, message => dataHub.getGoldInfo.receiveGoldInfo(message))
    this.receive(ExchangeMessage, message => dataHub.getGoldInfo.receiveGoldGet(message))
  }

  /** `open`: 1 when the exchange opens, 0 when it closes. */
  sendOpen(open: number): void {
    this.send(GetGoldRequest, { open })
  }

  sendGet(count: number): void {
    this.send(ExchangeRequest, { count })
  }
}
