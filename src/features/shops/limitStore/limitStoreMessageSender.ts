/*
 * Asks for pages of the limited store and hands each page that arrives to dataHub.limitStoreInfo,
 * so no method here returns a result.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class LimitStoreMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.LimitInfoMessage, page => dataHub.limitStoreInfo.receiveUpdateInfo(page))
  }

  /** Tabs count from 1, pages in the message from 2. */
  sendUpdateInfo(tab: number): void {
    this.send(M.LimitInfoRequest, { type: tab + 1 })
  }

  /**
   * Takes the page number as the message uses it, without adding 1.
   */
  sendGetFree(type: number): void {
    this.send(M.LimitFreeRequest, { type })
  }

  sendClosePanel(): void {
    this.send(M.LimitCloseRequest)
  }
}
