import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { HeadListMessage, HeadListRequest, SetHeadMessage, SetHeadRequest } from './messages'

/** The looks that the player owns, and the one of each kind that the player wears. */
export class HeadMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(HeadListMessage, ({ kind, looks }) => dataHub.settingInfo.updateHeadState(kind, looks))
    this.receive(SetHeadMessage, ({ kind, id, state }) => {
      dataHub.settingInfo.updateHeadId(kind, id, state)
      dataHub.selfPlayerInfo.selfPlayerInfoUpdate()
    })
  }

  requestHeadState(kind: number): void {
    this.send(HeadListRequest, { kind })
  }

  sendSetHead(kind: number, id: number): void {
    this.send(SetHeadRequest, { kind, id })
  }
}
