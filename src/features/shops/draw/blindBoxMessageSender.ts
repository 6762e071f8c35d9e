import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class BlindBoxMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.BlindBoxMessage, message => dataHub.blindBoxInfo.blindBoxInfoReturn(message))
    this.receive(M.BlindBoxOpenMessage, ({ won }) => dataHub.blindBoxInfo.blindBoxChouReturn(won))
  }

  sendBlindBoxInfo(): void {
    this.send(M.BlindBoxRequest)
  }

  sendAward(): void {
    this.send(M.BlindBoxAwardRequest)
  }

  /** Opens boxes of the selected kind. */
  sendChou(count: number): void {
    this.send(M.BlindBoxOpenRequest, { kind: dataHub.blindBoxInfo.getSelectIndex() + M.FIRST_BOX_KIND, count })
  }

  sendClose(): void {
    this.send(M.BlindBoxCloseRequest)
  }
}
