/*
 * Links the club's network messages to the shared club data. The constructor registers one handler
 * for each message it expects, and a handler passes the fields on to dataHub.clubInfo, wrapping
 * list entries in their info classes first. The send methods go the other way: they turn a call
 * from a panel into a request and touch no club data. What a request changes therefore shows up
 * when the server's message runs a handler, not when the send method returns.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { ClubSearchItemInfo } from './clubItemInfo'
import { ClubLogInfo } from './clubLogInfo'
import { ClubApplyInfo, ClubDetailInfo, ClubMemberInfo } from './clubMembers'
import * as M from './messages'

export class ClubMessageSender extends MessageSender {
  constructor() {
    super()
    // A function and not a stored reference, so clubInfo is looked up when a message arrives and
    // need not exist yet during construction.
    const club = () => dataHub.clubInfo
    // A message carries the fields of its own kind, which is what the non-null assertions rely on.
    // A kind other than 0 or 1 changes nothing.
    this.receive(M.ClubSelfMessage, ({ kind, exitTime, guildId, guildName, duty, sign }) => {
      if (kind === 0) club().updateExitTime(exitTime!)
      if (kind === 1) club().updateClubSelfInfo(guildId!, guildName!, duty!, sign!)
    })
    this.receive(M.ClubListMessage, ({ clubs }) =>
      club().updateSearchList(clubs.map(summary => new ClubSearchItemInfo().setData(summary))),
    )
    this.receive(M.ClubMessage, summary => club().updateClubInfo(summary))
    // The detail object is filled before it is handed over, so clubInfo gets the notice and the
    // complete member list in one step.
    this.receive(M.ClubMembersMessage, ({ notice, members }) => {
      const detail = new ClubDetailInfo()
      detail.setData(members)
      club().updateDetailInfo(notice, detail)
    })
    // The id is compared with undefined because a plain truth test would also drop an id of 0.
    this.receive(M.ClubMemberMessage, ({ goneId, member }) => {
      if (goneId !== undefined) club().deleteMember(goneId)
      if (member) club().addMember(new ClubMemberInfo().setData(member))
    })
    this.receive(M.ClubApplyMessage, ({ guildId }) => club().updateRequestClubId(guildId))
    this.receive(M.ClubApplicantsMessage, ({ applicants }) =>
      club().updateApplyList(applicants.map(applicant => new ClubApplyInfo().setData(applicant))),
    )
    this.receive(M.ClubApplicantGoneMessage, ({ userId }) => club().deleteApply(userId))
    this.receive(M.ClubRuleMessage, ({ requestType, requestData }) => club().updateLeaderUse(requestType, requestData))
    this.receive(M.ClubIconMessage, ({ iconBiaoZi, iconBg }) => club().updateClubIcon(iconBiaoZi, iconBg))
    this.receive(M.ClubNoticeMessage, ({ requestType, requestData, notice }) =>
      club().updateEditorNotice(requestType, requestData, notice),
    )
    this.receive(M.ClubNameMessage, ({ name }) => club().updateEditorName(name))
    // The third argument is true for the last entry alone: three duties pass false, false, true.
    // An empty list makes no call, so nothing is then marked as last.
    this.receive(M.ClubDutyMessage, ({ duties }) =>
      duties.forEach(({ userId, duty }, i) => {
        club().updateMemberType(userId, duty, i === duties.length - 1)
      }),
    )
    this.receive(M.ClubLogMessage, ({ lines }) =>
      club().updateLogList(
        lines.map(line => {
          const info = new ClubLogInfo()
          info.setData(line)
          return info
        }),
      ),
    )
    // Being kicked and leaving by choice end in the same call, so clubInfo can't tell them apart.
    this.receive(M.ClubKickMessage, () => club().exitByClub())
    this.receive(M.ClubSignMessage, ({ sign }) => club().updateSign(sign))
    this.receive(M.ClubExitMessage, () => club().exitByClub())
    this.receive(M.ClubInviteMessage, ({ time }) => club().updateInviteTime(time))
  }

  sendClubList(): void {
    this.send(M.ClubListRequest)
  }

  /**
   * The answer runs the same handler as the one to sendClubList and replaces the same list, so a
   * caller must remember which of the two it asked for.
   */
  sendSearchName(name: string): void {
    this.send(M.ClubSearchRequest, { name })
  }

  openUI(): void {
    this.send(M.ClubRequest)
  }

  closeUI(): void {
    this.send(M.ClubCloseRequest)
  }

  sendDetail(): void {
    this.send(M.ClubMembersRequest)
  }

  /**
   * The first four parameters are all numbers, so the compiler won't notice if two are swapped:
   * emblem, flag, then the type and value of the joining rule.
   */
  sendCreate(iconBiaoZi: number, iconBg: number, requestType: number, requestData: number, name: string, notice: string): void {
    this.send(M.ClubCreateRequest, { iconBiaoZi, iconBg, requestType, requestData, name, notice })
  }

  sendRequest(guildId: number): void {
    this.send(M.ClubApplyRequest, { guildId })
  }

  sendApplyList(): void {
    this.send(M.ClubApplicantsRequest)
  }

  sendApplyDeal(userId: number, isAccepted: boolean): void {
    // The layout has an int8 here, so the boolean is turned into 1 or 0.
    this.send(M.ClubDealRequest, { userId, accept: isAccepted ? 1 : 0 })
  }

  /** Accepts or refuses all applicants at once. */
  sendQuickApplyDeal(isAccepted: boolean): void {
    this.send(M.ClubDealAllRequest, { accept: isAccepted ? 1 : 0 })
  }

  sendLeaderUse(): void {
    this.send(M.ClubRuleRequest)
  }

  sendIcon(iconBiaoZi: number, iconBg: number): void {
    this.send(M.ClubIconRequest, { iconBiaoZi, iconBg })
  }

  sendNotice(requestType: number, requestData: number, notice: string): void {
    this.send(M.ClubNoticeRequest, { requestType, requestData, notice })
  }

  sendClubName(name: string): void {
    this.send(M.ClubNameRequest, { name })
  }

  sendMemTypeUpdate(userId: number, duty: number): void {
    this.send(M.ClubDutyRequest, { userId, duty })
  }

  sendLog(): void {
    this.send(M.ClubLogRequest)
  }

  sendExit(): void {
    this.send(M.ClubExitRequest)
  }

  sendKick(userId: number): void {
    this.send(M.ClubKickRequest, { userId })
  }

  sendSign(): void {
    this.send(M.ClubSignRequest)
  }

  sendInvite(): void {
    this.send(M.ClubInviteRequest)
  }
}
