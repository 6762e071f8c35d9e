import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { GourmetMessage, GourmetRequest } from './messages'

export class GourmetSupplyMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(GourmetMessage, ({ id, endTime }) => dataHub.gourmetSupplyInfo.updateInfo(id, endTime))
  }

  sendUse(id: number, count: number): void {
    this.send(GourmetRequest, { id, count })
  }
}
