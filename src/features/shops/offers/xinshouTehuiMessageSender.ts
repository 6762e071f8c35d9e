import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { XinshouTehuiBuyRequest, XinshouTehuiMessage, XinshouTehuiRequest } from './messages'

export class XinshouTehuiMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(XinshouTehuiMessage, message => dataHub.xinshouTehuiInfo.receiveUpdateInfo(message))
  }

  sendInfo(): void {
    this.send(XinshouTehuiRequest)
  }

  /** Buys a pack for gold, or claims a pack that was paid with money. */
  sendGetAward(index: number): void {
    this.send(XinshouTehuiBuyRequest, { index })
  }
}
