import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { ExchangeMessage, ExchangeRequest, GetGoldMessage, GetGoldRequest } from './messages'

export class GetGoldMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(GetGoldMessage, message => dataHub.getGoldInfo.receiveGoldInfo(message))
    this.receive(ExchangeMessage, message => dataHub.getGoldInfo.receiveGoldGet(message))
  }

  /** 1 = the exchange has opened, 0 = it has closed. */
  sendOpen(open: number): void {
    this.send(GetGoldRequest, { open })
  }

  sendGet(count: number): void {
    this.send(ExchangeRequest, { count })
  }
}
