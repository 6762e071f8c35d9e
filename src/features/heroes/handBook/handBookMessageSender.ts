/*
 * Links the handbook to the server: the constructor ties four incoming message types to update
 * methods of the shared handBookInfo, and the send methods only pass requests on. Nothing is
 * returned or changed at the moment of sending, so callers see results through handBookInfo later.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class HandBookMessageSender extends MessageSender {
  constructor() {
    super()
    const { handBookInfo: info } = dataHub
    this.receive(M.HandBookScoreMessage, value => info.updateAwardInfo(value))
    this.receive(M.HandBookListMessage, value => info.updateListInfo(value))
    this.receive(M.HandBookAwardMessage, value => info.updateAwardGet(value))
    this.receive(M.HandBookItemMessage, value => info.updateItemGet(value))
  }

  sendGetAwardInfo(type: number): void {
    this.send(M.HandBookScoreRequest, { type })
  }

  /**
   * The flag travels as a number, 1 for all and 0 by default.
   */
  sendGetAward(type: number, all = false): void {
    this.send(M.HandBookAwardRequest, { type, all: all ? 1 : 0 })
  }

  sendGetItem(type: number, id: number): void {
    this.send(M.HandBookItemRequest, { type, id })
  }

  sendGetAll(type: number): void {
    this.send(M.HandBookAllRequest, { type })
  }
}
