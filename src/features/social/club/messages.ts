/*
 * Defines the layouts of the club's messages, each bound to a message type. A request and its
 * answer often share that type and differ only in direction and fields. The order of the fields is
 * part of the format, so a field can't be moved, added or dropped on one side alone. Field groups
 * such as person and icons are spread into several layouts, and a change to one alters all of
 * these. ClubMessageSender sends the requests and registers the handlers for the rest.
 */
import {
  bool,
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  moment,
  notice,
  purchase,
  question,
  record,
  string,
  toServer,
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { clubLogLine } from './clubLogInfo'

// `iconBg` is the flag of a club, `iconBiaoZi` the emblem on it. Times are seconds of server time.

const person = {
  userId: int64,
  name: string,
  headId: int32,
  frameId: int32,
  serverId: int32,
  level: int32,
  stage: int16,
  sex: int8,
  gate: int32,
  fight: int64,
  vipLv: int8,
  /** When the player was last online; 0 = online now. */
  onlineTime: moment,
}
/**
 * The duty follows all the fields of person. The full member list and the report of a new member
 * both use this layout.
 */
const member = { ...person, duty: int8 }
/**
 * Shared by the request to create a club, the answer with the current rule, and the notice in both
 * directions.
 */
const rule = { requestType: int8, requestData: int64 }
/**
 * The emblem comes before the flag wherever this group is spread or used by itself.
 */
const icons = { iconBiaoZi: int32, iconBg: int32 }
/**
 * Builds the condition for an optional field. It looks at kind, so kind must stand before the
 * fields that depend on it. With kind 1 in ClubSelfMessage, exitTime is left out and guildId to
 * sign are present.
 */
const isKind = (kind: number) => (message: { kind: number }) => message.kind === kind

// The player's club

/** Kind 0 reports when the player left a club, kind 1 the player's club; id 0 = none. */
export const ClubSelfMessage = fromServer(M.Club_Info, {
  kind: int8,
  exitTime: when(isKind(0), moment),
  guildId: when(isKind(1), int64),
  guildName: when(isKind(1), string),
  duty: when(isKind(1), int8),
  sign: when(isKind(1), bool),
})
export const ClubRequest = notice(M.Club_OpenUI, {})
/**
 * The player's own club calls its name guildName, while the entries of ClubListMessage call it
 * name.
 */
export const ClubMessage = fromServer(M.Club_OpenUI, {
  guildId: int64,
  serverId: int32,
  guildName: string,
  lv: int8,
  exp: int32,
  ...icons,
  memCount: int16,
  fight: int64,
})
/**
 * Has no counterpart from the server here, so nothing waits for an answer.
 */
export const ClubCloseRequest = notice(M.Club_Close, {})
export const ClubMembersRequest = question(M.Club_MemInfo, {})
export const ClubMembersMessage = fromServer(M.Club_MemInfo, { notice: string, members: list(int16, member) })
/** Kind 0 reports a player who left, kind 1 one who joined. */
export const ClubMemberMessage = fromServer(M.Club_MemUpdate, {
  kind: int8,
  goneId: when(isKind(0), int64),
  member: when(isKind(1), record(member)),
})
export const ClubDutyRequest = toServer(M.Club_Mem_Type_Update, { userId: int64, duty: int8 })
/**
 * A request names one member, but the answer is a list, so several duties can change together.
 */
export const ClubDutyMessage = fromServer(M.Club_Mem_Type_Update, { duties: list(int8, { userId: int64, duty: int8 }) })
export const ClubKickRequest = toServer(M.Club_Kick, { userId: int64 })
/**
 * Has no fields: it concerns the player's own membership. The loss of another member comes as
 * ClubMemberMessage with kind 0.
 */
export const ClubKickMessage = fromServer(M.Club_Kick, {})
export const ClubExitRequest = toServer(M.Club_Exit, {})
export const ClubExitMessage = fromServer(M.Club_Exit, {})
export const ClubSignRequest = toServer(M.Club_Sign, {})
export const ClubSignMessage = fromServer(M.Club_Sign, { sign: bool })
export const ClubLogRequest = question(M.Club_Log, {})
export const ClubLogMessage = fromServer(M.Club_Log, { lines: list(int8, clubLogLine) })

// Finding and joining a club

export const ClubListRequest = question(M.Club_List, {})
/** Also the answer to a search. */
export const ClubListMessage = fromServer(M.Club_List, {
  clubs: list(int16, {
    guildId: int64,
    serverId: int32,
    name: string,
    lv: int8,
    ...icons,
    memCount: int16,
    fight: int64,
    requestType: int8,
    checkFight: int64,
    isRequest: bool,
  }),
})
/**
 * Has its own type, but the result comes as ClubListMessage, so no layout here receives
 * Club_Search.
 */
export const ClubSearchRequest = question(M.Club_Search, { name: string })
export const ClubApplyRequest = toServer(M.Club_Apply, { guildId: int64 })
/**
 * Repeats the id of the club, which lets the handler tell which application it belongs to.
 */
export const ClubApplyMessage = fromServer(M.Club_Apply, { guildId: int64 })
/**
 * The last argument names Club_Info because no message from the server here has the type
 * Club_Create; the player's new club is reported by ClubSelfMessage.
 */
export const ClubCreateRequest = purchase(M.Club_Create, { ...icons, ...rule, name: string, notice: string }, M.Club_Info)

// Leading a club

export const ClubApplicantsRequest = question(M.Club_ApplyList, {})
/**
 * An applicant has the fields of person and then the time of applying, but no duty.
 */
export const ClubApplicantsMessage = fromServer(M.Club_ApplyList, { applicants: list(int16, { ...person, applyTime: moment }) })
/**
 * The sender writes 1 to accept and 0 to refuse, here and in ClubDealAllRequest.
 */
export const ClubDealRequest = toServer(M.Club_DealApply, { userId: int64, accept: int8 })
export const ClubDealAllRequest = toServer(M.Club_QuickDealApply, { accept: int8 })
export const ClubApplicantGoneMessage = fromServer(M.Club_ApplyDelete, { userId: int64 })
export const ClubRuleRequest = question(M.Club_Leader_Use, {})
export const ClubRuleMessage = fromServer(M.Club_Leader_Use, rule)
export const ClubIconRequest = toServer(M.Club_Editor_Icon, icons)
export const ClubIconMessage = fromServer(M.Club_Editor_Icon, icons)
/**
 * The joining rule and the notice travel together, so a change to one of them must also send the
 * current value of the other.
 */
export const ClubNoticeRequest = toServer(M.Club_Editor_Notice, { ...rule, notice: string })
export const ClubNoticeMessage = fromServer(M.Club_Editor_Notice, { ...rule, notice: string })
export const ClubNameRequest = toServer(M.Club_Editor_Name, { name: string })
export const ClubNameMessage = fromServer(M.Club_Editor_Name, { name: string })
export const ClubInviteRequest = toServer(M.Club_Send_Invite, {})
/** The time from which another invitation may be sent. */
export const ClubInviteMessage = fromServer(M.Club_Send_Invite, { time: moment })
