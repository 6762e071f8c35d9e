import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class EggHouseMessageSender extends MessageSender {
  constructor() {
    super()
    const eggs = () => dataHub.eggHouseInfo
    this.receive(M.EggInfoMessage, message => eggs().updateInfo(message))
    this.receive(M.EggProgressMessage, message => eggs().updateProgress(message))
    this.receive(M.EggFindMessage, message => eggs().updateFind(message))
    this.receive(M.EggAwardTimesMessage, ({ times }) => eggs().updateMaxAwardTims(times))
  }

  sendRequestInfo(): void {
    this.send(M.EggInfoRequest)
  }

  sendProgressAward(): void {
    this.send(M.EggProgressRequest)
  }

  sendFind(findType: number, count: number): void {
    this.send(dataHub.eggHouseInfo.isFree(findType, count) ? M.FreeEggRequest : M.EggFindRequest, { findType, count })
  }

  sendClosePanel(): void {
    this.send(M.EggCloseRequest)
  }
}
