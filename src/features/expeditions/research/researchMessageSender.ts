/*
 * Hands received research levels to the research state and sends unlock requests, which change no
 * level by themselves.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { ResearchInfoMessage, ResearchUnlockRequest } from './messages'

export class ResearchMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(ResearchInfoMessage, ({ groups }) => dataHub.researchInfo.updateInfo(groups))
  }

  sendUnlock(id: number): void {
    this.send(ResearchUnlockRequest, { id })
  }
}
