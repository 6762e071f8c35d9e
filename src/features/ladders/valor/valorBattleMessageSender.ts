import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ValorBattleMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.ValorBattleTimeMessage, times => dataHub.valorBattleInfo.updateTime(times))
    this.receive(M.ValorBattleInfoMessage, standing => dataHub.valorBattleInfo.updateRank(standing))
  }
}
