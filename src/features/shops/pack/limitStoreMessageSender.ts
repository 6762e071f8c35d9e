/*
 * Sends the requests of the limited stores and hands each page that arrives to limitStoreInfo.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class LimitStoreMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.LimitInfoMessage, page => dataHub.limitStoreInfo.receiveUpdateInfo(page))
  }

  /** The tabs count from 1, the pages from 2. */
  sendUpdateInfo(tab: number): void {
    this.send(M.LimitInfoRequest, { type: tab + 1 })
  }

  /**
   * Expects the page type as the server counts it, without the shift that sendUpdateInfo adds.
   */
  sendGetFree(type: number): void {
    this.send(M.LimitFreeRequest, { type })
  }

  sendClosePanel(): void {
    this.send(M.LimitCloseRequest)
  }
}
