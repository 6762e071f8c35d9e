/*
 * Models the members and applicants of the player's club and words how long each has been offline.
 * Both build on records decoded from messages, where an onlineTime of 0 means online now and other
 * values are the moment the player was last seen. ClubDetailInfo owns the member list, and
 * ClubInfo passes its changes and questions on to it.
 */
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { recordOf } from '#core/record'
import { text } from '#core/text/yuyanbaoManager'
import { DAY_SEC, HOUR_SEC, MINUTE_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { SocialText } from '../socialText.table'
import type { ClubApplicantsMessage, ClubMembersMessage } from './messages'

type Member = Infer<typeof ClubMembersMessage>['members'][number]
type Applicant = Infer<typeof ClubApplicantsMessage>['applicants'][number]

export const ClubDuty = { president: 1, vice: 2, member: 4 }

/** Text for how long a member has been offline. */
function awayFor(seconds: number): string {
  const hours = Math.floor(seconds / HOUR_SEC)
  // The comparison is strict, so exactly one hour reads as 60 minutes. 7500 seconds give 2 hours
  // and 5 minutes; 90 seconds are rounded up to 2 minutes.
  return seconds > HOUR_SEC
    ? text(SocialText.hoursMinutesAgo, hours, Math.floor((seconds - hours * HOUR_SEC) / MINUTE_SEC))
    : text(SocialText.minutesAgo, Math.ceil(seconds / MINUTE_SEC))
}

/** A member of the player's club. */
export class ClubMemberInfo extends recordOf<Member>() {
  /** Seconds since the member was last online; 0 = online now. */
  getLeftTime(): number {
    // Zero has to be tested first, or an online member would seem to have been away for the whole
    // of now().
    return this.onlineTime === 0 ? 0 : now() - this.onlineTime
  }

  getOnlineStr(): string {
    if (this.onlineTime === 0) return text(SocialText.online)
    const away = this.getLeftTime()
    // Anything beyond a day reads as 24 hours, however long it was.
    return away > DAY_SEC ? text(SocialText.hoursAgo, 24) : awayFor(away)
  }

  dispose(): void {}
}

/** A player who has applied to join the club. */
export class ClubApplyInfo extends recordOf<Applicant>() {
  getOnlineStr(): string {
    if (this.onlineTime === 0) return text(SocialText.online)
    // Caps the time itself, so a long absence reads as 24 hours and 0 minutes, in the two-part
    // form that members only get up to one day.
    return awayFor(Math.min(now() - this.onlineTime, DAY_SEC))
  }

  dispose(): void {}
}

/** The members of the player's club. */
export class ClubDetailInfo extends EventDispatcherBase {
  memList: ClubMemberInfo[] = []

  setData(members: readonly Member[]): void {
    this.memList = members.map(member => new ClubMemberInfo().setData(member))
  }

  updateMemberDuty(userId: number, duty: number): void {
    const member = this.memList.find(({ userId: id }) => id === userId)
    // An unknown user id is ignored.
    if (member) member.duty = duty
  }

  deleteMember(userId: number): void {
    this.memList = this.memList.filter(member => member.userId !== userId)
  }

  addMember(member: ClubMemberInfo): void {
    this.memList.push(member)
  }

  /** Members who are online come first, then those who were online last, then by duty. */
  getMemberList(): ClubMemberInfo[] {
    // Sorts the stored array in place and returns it, so callers share it with this object. The
    // order is worked out on each call because online times and duties change.
    return this.memList.sort(this.sortMemberFunc)
  }

  /**
   * The cap makes all absences over a day equal, so duty decides among them: a president away for
   * two days comes before a plain member away for thirty hours, as the times cancel out and 1 - 4
   * is negative.
   */
  sortMemberFunc = (a: ClubMemberInfo, b: ClubMemberInfo): number =>
    Math.min(a.getLeftTime(), DAY_SEC) - Math.min(b.getLeftTime(), DAY_SEC) || a.duty - b.duty

  hasOnlyOne(): boolean {
    return this.memList.length === 1
  }

  getMemberCount(): number {
    return this.memList.length
  }

  getVicePresident(): number {
    return this.memList.filter(({ duty }) => duty === ClubDuty.vice).length
  }

  clear(): void {
    this.memList = []
  }

  dispose(): void {
    this.clear()
  }
}
