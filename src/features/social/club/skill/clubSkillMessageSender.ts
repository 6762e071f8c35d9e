/*
 * Passes incoming club skill messages to `dataHub.clubSkillInfo`, which stores them and informs
 * the screens, and sends the requests to raise or reset skills. Sending changes no level here;
 * levels change when an answer arrives.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ClubSkillMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.ClubCoinMessage, ({ count }) => dataHub.clubSkillInfo.onClubSkilMoneyReturn(count))
    this.receive(M.ClubSkillsMessage, ({ skills }) => dataHub.clubSkillInfo.onClubSkilListReturn(skills))
    this.receive(M.ClubSkillResetTimesMessage, ({ times }) => dataHub.clubSkillInfo.onClubSkillResetTimesReturn(times))
    this.receive(M.ClubSkillResetMessage, ({ groupIds }) => dataHub.clubSkillInfo.onClubSkillResetReturn(groupIds))
  }

  sendLvUp(groupId: number): void {
    this.send(M.ClubSkillRaiseRequest, { groupId })
  }

  sendReset(career: number): void {
    this.send(M.ClubSkillResetRequest, { career })
  }
}
