/*
 * Keeps the client's picture of the player's club and tells the rest of the game when it changes.
 * The update methods write to the club record, the member list or one of three loaded lists first
 * and send their event afterwards, so a listener that calls a getter finds the new values.
 * Membership rests on one fact, a guildId above 0, and the getters for level, experience and duty
 * return 0 without it. Leaving a club runs through the same update as joining one, with id 0.
 */
import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { setFields } from '#core/record'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { BossSystem } from '#state/systemOpenTester'
import { SocialText } from '../socialText.table'
import { ClubItemInfo, type ClubSearchItemInfo } from './clubItemInfo'
import type { ClubLogInfo } from './clubLogInfo'
import { type ClubApplyInfo, ClubDetailInfo, type ClubMemberInfo } from './clubMembers'

/** Titles of the duties with their colours. The last one is used for all other duties. */
const TITLES = [
  [SocialText.chairman, '#d04600'],
  [SocialText.viceChairman, '#a62bbb'],
  [SocialText.elite, '#6f390e'],
  [SocialText.member, '#6f390e'],
] as const

/** The player's club, its members, and the clubs that the player can join. */
export class ClubInfo extends EventDispatcherBase {
  /**
   * nameChecked compares its openType with the edit value only; every other value is handled as
   * founding a club.
   */
  readonly Open_Type_Create = 1
  readonly Open_Type_Edit = 2
  // Rules for joining a club.
  readonly RequestType_Auto = 1
  readonly RequestType_GM = 2
  readonly RequestType_Not = 3
  // A lower number means a higher rank.
  readonly Duty_President = 1
  readonly Duty_VicePresident = 2
  readonly Duty_Elite = 3
  /**
   * The duty numbers are also positions: getDutyStr reads TITLES at duty - 1, so changing a number
   * here means moving its title there. ClubDuty in clubMembers.ts repeats some of them.
   */
  readonly Duty_Mem = 4

  private readonly club = new ClubItemInfo()
  /**
   * Replaced as a whole by updateDetailInfo, so a reference taken earlier does not follow later
   * changes.
   */
  private members = new ClubDetailInfo()
  /**
   * Undefined until the first update and again after clear(), which lets a reader tell "not loaded
   * yet" from an empty result. The same holds for the two lists below.
   */
  private searchList: ClubSearchItemInfo[] | undefined
  private applyList: ClubApplyInfo[] | undefined
  private logList: ClubLogInfo[] | undefined

  // What the server tells

  updateExitTime(time: number): void {
    this.club.lastExitTime = time
  }

  updateClubSelfInfo(guildId: number, guildName: string, duty: number, sign: boolean): void {
    // All other panels for members extend `MemberPanel`, and close by themselves.
    if (this.hasClub() && guildId === 0)
      for (const panelId of [P.clubMainPanel, P.clubInfoPanel, P.clubMemberPanel, P.clubApplyPanel])
        managerHub.uiManager.closePanel(panelId)
    // Must come after the test above, which needs the old id. Going from id 7 to 0 closes the
    // panels; going from 0 to 0 closes nothing. The chat check below, in turn, needs the new id.
    setFields(this.club, { guildId, guildName, duty, sign })
    this.checkClearClubMsg()
    this.event(EventType.Club_Info)
  }

  updateClubInfo(summary: Parameters<ClubItemInfo['setInfo']>[0]): void {
    this.club.setInfo(summary)
    this.checkClearClubMsg()
    this.event(EventType.Club_Info)
  }

  updateDetailInfo(notice: string, members: ClubDetailInfo): void {
    this.club.notice = notice
    // The object is taken over without a copy, so addMember, deleteMember and updateMemberType
    // later change the very object that the caller passed in.
    this.members = members
    this.event(EventType.Club_DetailInfo)
  }

  updateSearchList(clubs: ClubSearchItemInfo[]): void {
    this.searchList = clubs
    this.event(EventType.Club_SearchList)
  }

  updateRequestClubId(guildId: number): void {
    this.club.requestClubId = guildId
    this.event(EventType.Club_RequestClub)
  }

  updateApplyList(applicants: ClubApplyInfo[]): void {
    this.applyList = applicants
    this.event(EventType.Club_ApplyList)
    // hasApplyRed depends on the length of this list, so both methods that change the list send
    // this second event as well.
    this.event(EventType.Club_Red_Apply)
  }

  deleteMember(userId: number): void {
    this.members.deleteMember(userId)
    this.event(EventType.Club_MemInfo)
  }

  addMember(member: ClubMemberInfo): void {
    this.members.addMember(member)
    this.event(EventType.Club_MemInfo)
  }

  deleteApply(userId: number): void {
    // Builds a new array, so one handed out earlier by getApplyList still contains the applicant.
    // A list that was never loaded stays undefined.
    this.applyList = this.applyList?.filter(applicant => applicant.userId !== userId)
    this.event(EventType.Club_DeleteApply)
    this.event(EventType.Club_Red_Apply)
  }

  updateLeaderUse(requestType: number, requestData: number): void {
    setFields(this.club, { requestType, requestData })
    this.event(EventType.Club_LeaderUse)
  }

  updateClubIcon(iconBiaoZi: number, iconBg: number): void {
    setFields(this.club, { iconBiaoZi, iconBg })
    this.event(EventType.Club_IconUpdate)
  }

  updateEditorNotice(requestType: number, requestData: number, notice: string): void {
    setFields(this.club, { requestType, requestData, notice })
    this.event(EventType.Club_EditorNotice)
  }

  /** Called when a notice has passed the text check. */
  noticeChecked(notice: string): void {
    // The text travels with the event and is not stored here. updateEditorNotice sends the same
    // event without an argument after it has stored the notice, so a listener has to cope with
    // both forms.
    this.event(EventType.Club_EditorNotice, notice)
    managerHub.uiManager.closePanel(P.clubEditorNoticePanel)
  }

  /** Called when a name has passed the text check. That of a new club goes back to the dialog that founds the club. */
  nameChecked(name: string, openType: number): void {
    // An edited name is only passed on here; guildName keeps its old value until updateEditorName
    // is called.
    if (openType === this.Open_Type_Edit) managerHub.clubMessageSender.sendClubName(name)
    else this.event(EventType.Club_RenameEditor, name)
    managerHub.uiManager.closePanel(P.clubEditorNamePanel)
  }

  updateEditorName(name: string): void {
    this.club.guildName = name
    this.event(EventType.Club_EditorName)
  }

  updateMemberType(userId: number, duty: number, isLast: boolean): void {
    this.members.updateMemberDuty(userId, duty)
    // Changes can come in a series of calls, and only the last one sends the event. Two calls with
    // false and then true change two members but cause one redraw, which never shows a
    // half-finished state.
    if (isLast) this.event(EventType.Club_MemTypeUpdate)
  }

  updateLogList(lines: ClubLogInfo[]): void {
    // Sorts the caller's array in place and keeps that same array.
    this.logList = lines.sort(this.sortLogFunc)
    this.event(EventType.Club_LogUpdate)
  }

  /**
   * Newest first: for times 100 and 250 the result is 150, which puts 250 in front.
   */
  sortLogFunc = (a: ClubLogInfo, b: ClubLogInfo): number => b.time - a.time

  updateInviteTime(time: number): void {
    this.club.nextInviteTime = time
    this.event(EventType.Club_InviteTime)
  }

  updateSign(sign: boolean): void {
    this.club.sign = sign
    this.event(EventType.Club_SignUpdate)
  }

  updateApplyRed(): void {
    this.event(EventType.Club_Red_Apply)
  }

  /**
   * Reuses the normal update, so leaving also closes the member panels, clears the club chat and
   * sends Club_Info. Level, experience and the member list are not reset by it, which is why
   * several getters ask hasClub() first.
   */
  exitByClub(): void {
    this.updateClubSelfInfo(0, '', 0, false)
  }

  /** A player without a club must not see club messages. */
  checkClearClubMsg(): void {
    if (!this.hasClub()) dataHub.chatInfo.clearClubMsg()
  }

  // The club

  hasClub(): boolean {
    return this.club.guildId > 0
  }

  getGuidId(): number {
    return this.hasClub() ? this.club.guildId : 0
  }

  getLevel(): number {
    // The stored level cannot serve as a sign of membership: it starts at 1 and keeps its last
    // value after the player leaves.
    return this.hasClub() ? this.club.lv : 0
  }

  getExp(): number {
    return this.hasClub() ? this.club.exp : 0
  }

  getRequestId(): number {
    return this.club.guildId
  }

  getClubInfo(): ClubItemInfo {
    return this.club
  }

  getClubName(): string {
    return this.club.guildName
  }

  getNotice(): string {
    return this.club.notice
  }

  /** The id of the emblem. */
  getIcon1(): number {
    return this.club.iconBiaoZi
  }

  /** The id of the flag. */
  getIcon2(): number {
    return this.club.iconBg
  }

  getRequestType(): number | undefined {
    return this.club.requestType
  }

  getRequestData(): number {
    return this.club.requestData
  }

  hasJoinCd(): boolean {
    return this.club.hasJoinCd()
  }

  getNextInviteTime(): number {
    return this.club.nextInviteTime
  }

  hasInviteCd(): boolean {
    // Compares a point in time, not a duration. With a next time of 1000 the wait still holds at
    // 990 and is over at exactly 1000; the initial 0 means no wait.
    return this.getNextInviteTime() > now()
  }

  hasSign(): boolean {
    return this.club.sign
  }

  hasSignRed(): boolean {
    return this.hasClub() && !this.hasSign()
  }

  hasApplyRed(): boolean {
    // A list that has not been loaded counts as empty, so it gives no red dot.
    return this.hasClub() && (this.applyList?.length ?? 0) > 0
  }

  isClubBossOpen(): boolean {
    return managerHub.systemOpenTester.isCanShow(P.bossMainPanel, false, BossSystem.club)
  }

  // Lists

  getSearchList(): ClubSearchItemInfo[] | undefined {
    return this.searchList
  }

  getApplyList(): ClubApplyInfo[] | undefined {
    return this.applyList
  }

  getLogList(): ClubLogInfo[] | undefined {
    return this.logList
  }

  getMemberList(): ClubMemberInfo[] {
    return this.members.getMemberList()
  }

  isMaxMember(): boolean {
    // Counts the loaded member list, not club.memCount, so the count is 0 until updateDetailInfo
    // has run. A level without a template has a maximum of 0 and therefore counts as full.
    return this.members.getMemberCount() >= this.club.getMaxMemCount()
  }

  isMaxVicePresidentCount(): boolean {
    return this.members.getVicePresident() >= this.club.getMaxVicePresidentCount()
  }

  hasOnlyOne(): boolean {
    return this.members.hasOnlyOne()
  }

  // Duties

  getDuty(): number {
    // No duty has the number 0, so without a club all the duty checks below are false.
    return this.hasClub() ? this.club.duty : 0
  }

  isDutyPresident(): boolean {
    return this.getDuty() === this.Duty_President
  }

  isDutyVicePresident(): boolean {
    return this.getDuty() === this.Duty_VicePresident
  }

  /** Whether the player is president or vice-president. */
  isLeader(): boolean {
    return this.isDutyPresident() || this.isDutyVicePresident()
  }

  getDutyStr(duty: number): string {
    // Duty 2 reads index 1, the vice-president. Duty 0 reads index -1 and duty 5 reads index 4;
    // neither exists, so both fall back to the plain member.
    const [title, color] = TITLES[duty - 1] ?? TITLES[TITLES.length - 1]
    return UIConst.getColorString(text(title), color)
  }

  getDutyColorStr(duty: number): string {
    return this.getDutyStr(duty)
  }

  // Maximum lengths in characters.
  getMaxNameCount(): number {
    // The configured limits hold the name first and the notice second; a missing entry gives 0.
    return configHub.conditionTemplateList.getClubLimitWords()[0] ?? 0
  }

  getMaxNoticeCount(): number {
    return configHub.conditionTemplateList.getClubLimitWords()[1] ?? 0
  }

  clear(): void {
    // Unlike the update methods, this one sends no event of its own, so an open panel is not told
    // to redraw.
    this.searchList = this.applyList = this.logList = undefined
    this.club.clear()
    this.members.clear()
  }
}
