import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class GemCopyMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.GemCopyHpMessage, ({ left, total }) => dataHub.gemCopyInfo.updateHp(left, total))
    this.receive(M.GemCopyScoreMessage, ({ score }) => dataHub.gemCopyInfo.updateSocre(score))
  }

  sendOpenDot(mode: number, cellId = 0): void {
    this.send(M.GemCopyOpenDotRequest, { mode, cellId })
  }
}
