import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ChosenEmperorMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.ChosenEmperorOpenMessage, message => dataHub.chosenEmperorInfoList.receiveOpen(message))
    this.receive(M.ChosenEmperorInfoMessage, message => dataHub.chosenEmperorInfoList.receiveInfo(message))
    this.receive(M.ChosenEmperorBuyMessage, message => dataHub.chosenEmperorInfoList.receiveBuy(message))
    this.receive(M.ChosenEmperorLogsMessage, message => dataHub.chosenEmperorInfoList.receiveLogs(message))
    this.receive(M.ChosenEmperorNoticeMessage, message => dataHub.chosenEmperorInfoList.receiveNotice(message.isOpenAward))
  }

  /** `flag`: 1 when the draw screen opens, 0 when it closes. */
  sendOpenInfo(id: number, flag: number): void {
    this.send(M.ChosenEmperorInfoRequest, { id, flag })
  }

  sendBuy(id: number): void {
    this.send(M.ChosenEmperorBuyRequest, { id })
  }

  sendLogs(id: number): void {
    this.send(M.ChosenEmperorLogsRequest, { id })
  }
}
