import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ChosenEmperorMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.ChosenEmperorOpenMessage, message => dataHub.chosenEmperorInfoList.receiveOpen(message))
    this.receive(M.ChosenEmperorNoticeMessage, message => dataHub.chosenEmperorInfoList.receiveNotice(message.isOpenAward))
  }
}
