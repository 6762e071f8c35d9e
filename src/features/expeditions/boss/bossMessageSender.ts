import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class BossMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.BossInfoMessage, ({ kind, ...record }) => dataHub.bossInfo.updateBossInfo(kind, record))
  }

  sendBossInfo(kind: number): void {
    this.send(M.BossInfoRequest, { kind })
  }
}
