import { PayType } from '#config/items/itemId.table'
import { setFields } from '#core/record'
import * as M from '#features/social/club/messages'
import { configHub } from '#hubs'
import { RedDotPair } from '#state/redDotPair.table'
import { bits, type Feature, on } from '../../../game/feature'
import type { Player } from '../../../game/player'
import { refuse } from '../../../game/refusal'
import { pay } from '../../gear/bag'
import { recruit } from '../chat'
import { CLOSED, type Club, clubOf, idsOf, isFull, levelOf, MEMBER, marked, note, PRESIDENT, somebody, VICE } from '../clubs'
import { admit, attract, checkIcons, checkName, checkSettings, dismiss, dropApplication, ownClub, tellClubs } from './membership'
import { clubState, onlineIn, tellApplicants, tellDecision, tellMembers, tellSelf } from './telling'

const INVITE_WAIT = 600
const NO_RIGHT = '你的职位没有这项权限'
const TITLES: Record<number, string> = { [PRESIDENT]: '会长', [VICE]: '副会长', [MEMBER]: '成员' }

function leads(player: Player): Club | undefined {
  const club = clubOf(player)
  return club && club.members[player.id] <= VICE ? club : undefined
}

const ledClub = (player: Player): Club => leads(player) ?? refuse(NO_RIGHT)

/** The player's club, if the player's duty allows decisions about this member; otherwise refuses the request. */
function clubAbove(player: Player, userId: number): Club {
  const club = ledClub(player)
  if (!club.members[userId]) refuse('该成员已离开公会')
  return club.members[userId] > club.members[player.id] ? club : refuse(NO_RIGHT)
}

function turnDown(player: Player, club: Club, userId: number): void {
  dropApplication(player, club, userId)
  const applicant = player.server.byId(userId)
  if (!applicant) return
  tellDecision(applicant, '你的入会申请没有通过')
  tellClubs(applicant)
}

function deal(player: Player, userId: number, isAccepted: boolean): void {
  const club = ledClub(player)
  if (!club.applicants.some(applicant => applicant.userId === userId)) refuse('该申请已被处理')
  if (!isAccepted) turnDown(player, club, userId)
  else if (isFull(club)) refuse('公会人数已满')
  else admit(player, club, userId)
}

function setDuty(player: Player, userId: number, duty: number): void {
  const club = clubAbove(player, userId)
  const ownDuty = club.members[player.id]
  const isHandedOver = duty === ownDuty
  const vices = idsOf(club).filter(id => club.members[id] === VICE).length
  if (!TITLES[duty] || duty < ownDuty) refuse(NO_RIGHT)
  if (duty === VICE && !isHandedOver && vices >= (levelOf(club)?.viceAmount ?? 0)) refuse('副会长人数已达上限')
  if (isHandedOver) club.members[player.id] = MEMBER
  club.members[userId] = duty
  note(player, club, player.id, `将${marked(somebody(player, userId).nick)}任命为${TITLES[duty]}`)
  const changed = isHandedOver ? [userId, player.id] : [userId]
  tellMembers(player, club, M.ClubDutyMessage, { duties: changed.map(id => ({ userId: id, duty: club.members[id] })) })
  for (const member of onlineIn(player, club).filter(({ id }) => changed.includes(id))) {
    tellSelf(member)
    tellApplicants(member)
  }
}

function invite(player: Player): void {
  const [membership, club] = [clubState(player), ledClub(player)]
  if (player.server.clock.seconds < membership.inviteTime) refuse('招募信息刚刚发出，请稍后再试')
  membership.inviteTime = player.server.clock.seconds + INVITE_WAIT
  player.send(M.ClubInviteMessage, { time: membership.inviteTime })
  recruit(player, club)
  if (club.requestType !== CLOSED) attract(player, club)
}

/** Requests that only the president and vice-presidents can make. */
export const clubLeading: Feature = {
  login: {
    social(player) {
      tellApplicants(player)
      if (leads(player)) player.send(M.ClubInviteMessage, { time: clubState(player).inviteTime })
    },
  },
  requests: [
    on(M.ClubApplicantsRequest, tellApplicants),
    on(M.ClubDealRequest, (player, { userId, accept }) => deal(player, userId, accept === 1)),
    on(M.ClubDealAllRequest, (player, { accept }) => {
      for (const { userId } of ledClub(player).applicants) deal(player, userId, accept === 1)
    }),
    on(M.ClubRuleRequest, player => player.send(M.ClubRuleMessage, ownClub(player))),
    on(M.ClubIconRequest, (player, icons) => {
      const club = ledClub(player)
      checkIcons({ ...club, ...icons })
      tellMembers(player, club, M.ClubIconMessage, setFields(club, icons))
    }),
    on(M.ClubNoticeRequest, (player, settings) => {
      const club = ledClub(player)
      checkSettings(settings)
      // Each save sends everything, and the news make another leader's open settings drop what is not saved.
      const changed = (Object.keys(settings) as (keyof typeof settings)[]).filter(key => settings[key] !== club[key])
      if (changed.includes('notice')) note(player, club, player.id, '修改了公会公告')
      if (changed.length > 0) tellMembers(player, club, M.ClubNoticeMessage, setFields(club, settings))
      else player.send(M.ClubNoticeMessage, settings)
    }),
    on(M.ClubNameRequest, (player, { name }) => {
      const club = ledClub(player)
      checkName(player, name)
      if (!pay(player, PayType.Gold, configHub.conditionTemplateList.getClubRenameCost())) return
      club.name = name
      note(player, club, player.id, `将公会改名为${marked(name)}`)
      tellMembers(player, club, M.ClubNameMessage, { name })
    }),
    on(M.ClubDutyRequest, (player, { userId, duty }) => setDuty(player, userId, duty)),
    on(M.ClubKickRequest, (player, { userId }) => dismiss(player, clubAbove(player, userId), userId, 'removed')),
    on(M.ClubInviteRequest, invite),
  ],
  acts: {
    clubApplicant(player) {
      const club = leads(player)
      if (club && club.requestType !== CLOSED) attract(player, club, 1)
    },
  },
  redDots: player => [[RedDotPair.clubApply, bits((leads(player)?.applicants.length ?? 0) > 0)]],
}
