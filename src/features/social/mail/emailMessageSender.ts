import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class EmailMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.EmailsMessage, ({ mails }) => dataHub.emailInfo.emailInfoUpdate(mails))
    this.receive(M.EmailReadMessage, ({ id }) => dataHub.emailInfo.readEmailUpdate(id))
    this.receive(M.EmailTakenMessage, ({ ids }) => dataHub.emailInfo.getEmailAwardUpdate(ids))
    this.receive(M.EmailDeletedMessage, ({ ids }) => dataHub.emailInfo.deleteEmailUpdate(ids))
  }

  readEmail(id: number): void {
    this.send(M.EmailReadRequest, { id })
  }

  getEmailAward(id: number): void {
    this.send(M.EmailTakeRequest, { id })
  }

  deleteEamil(id: number): void {
    this.send(M.EmailDeleteRequest, { id })
  }

  /** `kind` is one of `EmailBatch`. */
  batchEamil(kind: number): void {
    this.send(M.EmailBatchRequest, { kind })
  }
}
