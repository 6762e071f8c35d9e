import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class OnHookMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.OnHookInfoMessage, value => dataHub.onHookInfo.updateInfo(value))
    this.receive(M.OnHookAwardsMessage, value => dataHub.onHookInfo.updateAwards(value))
    this.receive(M.OnHookAwardStateMessage, ({ state }) => dataHub.onHookInfo.sendAwardState(state))
    this.receive(M.OnHookFriendHelpMessage, value => dataHub.onHookInfo.updateFriendHelpInfo(value))
    this.receive(M.OnHookRemainCountTimeMessage, ({ seconds }) => dataHub.onHookInfo.setHookCountTime(seconds))
  }

  /** Tells the server that the panel is open or closed. On opening, the server sends the times and awards. */
  sendOpen(open: boolean): void {
    this.send(M.OnHookInfoRequest, { open: open ? 1 : 0 })
  }

  sendGet(): void {
    this.send(M.OnHookGetRequest)
  }

  sendFriendHelp(): void {
    this.send(M.OnHookFriendHelpRequest)
  }
}
