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

  /** Buys a pack for gold, or claims one that was paid. */
  sendGetAward(index: number): void {
    this.send(XinshouTehuiBuyRequest, { index })
  }
}
