import { ItemId, PayType } from '#config/items/itemId.table'
import * as M from '#features/social/club/messages'
import { configHub } from '#hubs'
import { RedDotPair } from '#state/redDotPair.table'
import { bits, type Feature, on, onNotice, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { refuse } from '../../game/refusal'
import { amounts, give, pay } from '../gear/bag'
import { gateOf } from '../home/gates'
import { profile } from '../profile/player'
import { lastSeen, type Neighbour, neighbourOf, sociableOf } from './neighbours'

const [PRESIDENT, VICE, MEMBER] = [1, 2, 4]
const [AUTO, BY_CHOICE, CLOSED] = [1, 2, 3]
const SELF = 1
const NAMES = ['晨曦之誓', '星辰旅团', '猫耳骑士团', '风之歌', '糖果王国', '午夜茶会']
const COIN = 50
const INVITE_WAIT = 600
const LINES = 50
const [HAS_CLUB, NO_CLUB, NO_RIGHT] = ['你已经加入了公会', '你还没有加入公会', '你的职位没有这项权限']

/** A club as one player sees it: the others of it are neighbours. */
interface Club {
  id: number
  name: string
  lv: number
  exp: number
  iconBiaoZi: number
  iconBg: number
  requestType: number
  requestData: number
  notice: string
  /** Duties by user id, the player's own among them. */
  members: Record<number, number>
  applicants: number[]
  log: { time: number; content: string }[]
}

const state = playerState('clubs', () => ({
  club: null as Club | null,
  sign: false,
  exitTime: 0,
  applied: [] as number[],
  inviteTime: 0,
}))

export const clubIdOf = (player: Player): number => state(player).club?.id ?? 0

/** The clubs of the neighbours. */
function clubs(player: Player): Club[] {
  const people = sociableOf(player.serverId)
  return NAMES.map((name, i) => {
    const members = people.filter((_, at) => at % (NAMES.length + 2) === i)
    return {
      id: player.serverId * 100_000 + 99_001 + i,
      name,
      lv: 6 - Math.floor(i / 2),
      exp: 500 * (6 - i),
      iconBiaoZi: 1 + i,
      iconBg: 1 + (i % 4),
      requestType: i % 3 === 2 ? BY_CHOICE : AUTO,
      requestData: i * 2000,
      notice: '欢迎加入，一起冒险吧！',
      members: Object.fromEntries(members.map((one, place) => [one.id, [PRESIDENT, VICE][place] ?? MEMBER])),
      applicants: [],
      log: [],
    }
  })
}

const capOf = ({ lv }: Club) => configHub.guildTemplatelist.getItem(lv)?.totalAmount ?? 0
const sizeOf = ({ members }: Club) => Object.keys(members).length
const fightOf = (player: Player, { members }: Club) =>
  Object.keys(members).reduce((sum, id) => sum + (neighbourOf(player, Number(id)) ?? profile(player)).fight, 0)

function note(player: Player, club: Club, content: string): void {
  club.log.unshift({ time: player.server.clock.seconds, content })
  club.log.splice(LINES)
}

/** All clubs of the server, the strongest first; the player's own as it is now. */
export function rankedClubs(player: Player) {
  const { club: own } = state(player)
  const others = clubs(player).filter(({ id }) => id !== own?.id)
  return [...others, ...(own ? [own] : [])]
    .map(club => ({ ...club, fight: fightOf(player, club), memCount: sizeOf(club), isOwn: club === own }))
    .sort((a, b) => b.fight - a.fight)
}

// What the client is told

function tellSelf(player: Player): void {
  const { club, sign, exitTime } = state(player)
  player.send(M.ClubSelfMessage, { kind: 0, exitTime })
  player.send(M.ClubSelfMessage, {
    kind: 1,
    guildId: club?.id ?? 0,
    guildName: club?.name ?? '',
    duty: club?.members[player.id] ?? 0,
    sign,
  })
}

function tellClub(player: Player): void {
  const { club } = state(player)
  if (!club) return
  const { id, name, lv, exp, iconBiaoZi, iconBg } = club
  player.send(M.ClubMessage, {
    guildId: id,
    serverId: player.serverId,
    guildName: name,
    lv,
    exp,
    iconBiaoZi,
    iconBg,
    memCount: sizeOf(club),
    fight: fightOf(player, club),
  })
}

function tellClubs(player: Player, name = ''): void {
  const { club: own, applied } = state(player)
  const found = clubs(player).filter(club => club.id !== own?.id && club.name.includes(name))
  player.send(M.ClubListMessage, {
    clubs: found.map(club => ({
      guildId: club.id,
      serverId: player.serverId,
      name: club.name,
      lv: club.lv,
      iconBiaoZi: club.iconBiaoZi,
      iconBg: club.iconBg,
      memCount: sizeOf(club),
      fight: fightOf(player, club),
      requestType: club.requestType,
      checkFight: club.requestData,
      isRequest: applied.includes(club.id),
    })),
  })
}

/** A neighbour, or the player. */
function person(player: Player, id: number) {
  const own = profile(player)
  const one = neighbourOf(player, id) ?? { ...own, id, gate: gateOf(player), zeal: 1 }
  return {
    userId: id,
    name: one.nick,
    headId: one.headId,
    frameId: one.headKuang,
    serverId: player.serverId,
    level: one.level,
    stage: one.stage,
    sex: one.sex,
    gate: one.gate,
    fight: one.fight,
    vipLv: one.vipLevel,
    onlineTime: lastSeen(one, player.server.clock.seconds),
  }
}

const member = (player: Player, { members }: Club, id: number) => ({ ...person(player, id), duty: members[id] })

// Joining and leaving

function join(player: Player, club: Club, duty: number): void {
  club.members[player.id] = duty
  Object.assign(state(player), { club, applied: [], sign: false })
  note(player, club, `${profile(player).nick}加入了公会`)
  tellSelf(player)
}

function apply(player: Player, id: number): void {
  const own = state(player)
  const club = clubs(player).find(one => one.id === id)
  const wait = configHub.conditionTemplateList.getClubLeaveCd()
  if (own.club) refuse(HAS_CLUB)
  if (player.server.clock.seconds < own.exitTime + wait) refuse('退出公会后需等待一段时间才能申请')
  if (!club || club.requestType === CLOSED) refuse('该公会暂不招收成员')
  if (sizeOf(club) >= capOf(club)) refuse('该公会人数已满')
  if (profile(player).fight < club.requestData) refuse('战力未达到该公会的要求')
  if (!own.applied.includes(id)) own.applied.push(id)
  player.send(M.ClubApplyMessage, { guildId: id })
  if (club.requestType === AUTO) join(player, club, MEMBER)
}

function leave(player: Player): void {
  const own = state(player)
  if (!own.club) refuse(NO_CLUB)
  if (own.club.members[player.id] === PRESIDENT && sizeOf(own.club) > SELF) refuse('请先转让会长再退出公会')
  Object.assign(own, { club: null, sign: false, exitTime: player.server.clock.seconds })
  player.send(M.ClubExitMessage, {})
  tellSelf(player)
}

// Leading

const leads = (player: Player): Club | null => {
  const { club } = state(player)
  return club && club.members[player.id] <= VICE ? club : null
}

function deal(player: Player, userId: number, isAccepted: boolean): void {
  const club = leads(player)
  if (!club?.applicants.includes(userId)) return
  club.applicants = club.applicants.filter(id => id !== userId)
  player.send(M.ClubApplicantGoneMessage, { userId })
  if (!isAccepted || sizeOf(club) >= capOf(club)) return
  club.members[userId] = MEMBER
  note(player, club, `${neighbourOf(player, userId)!.nick}加入了公会`)
  player.send(M.ClubMemberMessage, { kind: 1, member: member(player, club, userId) })
}

function setDuty(player: Player, userId: number, duty: number): void {
  const club = leads(player)
  if (!club?.members[userId] || userId === player.id || ![PRESIDENT, VICE, MEMBER].includes(duty)) return
  const own = club.members[player.id]
  if (club.members[userId] <= own || duty < own) refuse(NO_RIGHT)
  // One's own duty can only be handed over.
  if (duty === own) club.members[player.id] = MEMBER
  club.members[userId] = duty
  const changed = [userId, ...(duty === own ? [player.id] : [])]
  player.send(M.ClubDutyMessage, { duties: changed.map(id => ({ userId: id, duty: club.members[id] })) })
}

function create(player: Player, { requestType, requestData, ...club }: ReturnType<typeof M.ClubCreateRequest.read>): void {
  const longest = configHub.conditionTemplateList.getClubLimitWords()[0]
  const isNew = clubs(player).every(one => one.name !== club.name)
  if (state(player).club) refuse(HAS_CLUB)
  if (!isNew) refuse('这个公会名称已被使用')
  if (!club.name || [...club.name].length > longest) refuse(`公会名称需为1到${longest}个字`)
  if (!pay(player, PayType.Gold, configHub.conditionTemplateList.getClubCreateCost())) return
  const fresh: Club = { ...club, id: player.id, lv: 1, exp: 0, requestType, requestData, members: {}, applicants: [], log: [] }
  join(player, fresh, PRESIDENT)
  tellClub(player)
  invite(player, fresh)
}

/** Some neighbours without a club ask to join. */
function invite(player: Player, club: Club): void {
  const taken = new Set([...clubs(player).flatMap(one => Object.keys(one.members)), ...Object.keys(club.members)])
  const free: Neighbour[] = sociableOf(player.serverId).filter(
    ({ id }) => !taken.has(String(id)) && !club.applicants.includes(id),
  )
  club.applicants.push(...free.slice(0, 3).map(({ id }) => id))
  tellApplicants(player)
}

function tellApplicants(player: Player): void {
  const applicants = (state(player).club?.applicants ?? []).map(id => ({
    ...person(player, id),
    applyTime: player.server.clock.seconds,
  }))
  player.send(M.ClubApplicantsMessage, { applicants })
}

const tellRule = (player: Player, { requestType, requestData }: Club) =>
  player.send(M.ClubRuleMessage, { requestType, requestData })

export const clubFeature: Feature = {
  login: {
    social(player) {
      tellSelf(player)
      if (leads(player)) tellApplicants(player)
    },
  },
  requests: [
    on(M.ClubListRequest, player => tellClubs(player)),
    on(M.ClubSearchRequest, (player, { name }) => tellClubs(player, name)),
    onNotice(M.ClubRequest, tellClub),
    onNotice(M.ClubCloseRequest),
    on(M.ClubMembersRequest, player => {
      const { club } = state(player)
      if (!club) return
      const members = Object.keys(club.members).map(id => member(player, club, Number(id)))
      player.send(M.ClubMembersMessage, { notice: club.notice, members })
    }),
    on(M.ClubApplyRequest, (player, { guildId }) => apply(player, guildId)),
    on(M.ClubCreateRequest, create),
    on(M.ClubExitRequest, leave),
    on(M.ClubSignRequest, player => {
      const own = state(player)
      if (!own.club) refuse(NO_CLUB)
      if (own.sign) refuse('今天已经签到过了')
      own.sign = true
      own.club.exp += COIN
      note(player, own.club, `${profile(player).nick}完成了今日签到`)
      player.send(M.ClubSignMessage, { sign: true })
      tellClub(player)
      give(player, amounts({ [ItemId.MONEY_ITEMID_CLUB]: COIN, [ItemId.MONEY_ITEMID_CLUB_Coin]: COIN }), 0)
    }),
    on(M.ClubLogRequest, player => player.send(M.ClubLogMessage, { lines: state(player).club?.log ?? [] })),
    on(M.ClubApplicantsRequest, tellApplicants),
    on(M.ClubDealRequest, (player, { userId, accept }) => deal(player, userId, accept === 1)),
    on(M.ClubDealAllRequest, (player, { accept }) => {
      for (const id of leads(player)?.applicants ?? []) deal(player, id, accept === 1)
    }),
    on(M.ClubRuleRequest, player => {
      const { club } = state(player)
      if (club) tellRule(player, club)
    }),
    on(M.ClubIconRequest, (player, icons) => {
      const club = leads(player)
      if (club) player.send(M.ClubIconMessage, Object.assign(club, icons))
    }),
    on(M.ClubNoticeRequest, (player, rule) => {
      const club = leads(player)
      if (club) player.send(M.ClubNoticeMessage, Object.assign(club, rule))
    }),
    on(M.ClubNameRequest, (player, { name }) => {
      const club = leads(player)
      if (!club || !name || !pay(player, PayType.Gold, configHub.conditionTemplateList.getClubRenameCost())) return
      club.name = name
      player.send(M.ClubNameMessage, { name })
    }),
    on(M.ClubDutyRequest, (player, { userId, duty }) => setDuty(player, userId, duty)),
    on(M.ClubKickRequest, (player, { userId }) => {
      const club = leads(player)
      if (!club || !(club.members[userId] > club.members[player.id])) refuse(NO_RIGHT)
      delete club.members[userId]
      player.send(M.ClubMemberMessage, { kind: 0, goneId: userId })
    }),
    on(M.ClubInviteRequest, player => {
      const own = state(player)
      const club = leads(player)
      if (!club) refuse(NO_RIGHT)
      if (player.server.clock.seconds < own.inviteTime) refuse('招募信息刚刚发出，请稍后再试')
      own.inviteTime = player.server.clock.seconds + INVITE_WAIT
      player.send(M.ClubInviteMessage, { time: own.inviteTime })
      invite(player, club)
    }),
  ],
  commands: {
    /** Joins the club of a place in the ranks, whatever it asks for. Duty 1 is the president, 2 a vice-president. */
    club(player, { place = 1, duty = MEMBER }) {
      const byPower = clubs(player).sort((a, b) => fightOf(player, b) - fightOf(player, a))
      const club = byPower[Number(place) - 1]
      if (!club || ![PRESIDENT, VICE, MEMBER].includes(Number(duty))) throw new Error(`no club ${place} or no duty ${duty}`)
      for (const [id, held] of Object.entries(club.members)) if (held === Number(duty)) club.members[Number(id)] = MEMBER
      join(player, club, Number(duty))
    },
  },
  redDots(player) {
    const { club } = state(player)
    const mayAnswer = club !== null && [PRESIDENT, VICE].includes(club.members[player.id])
    return [[RedDotPair.clubApply, bits(mayAnswer && club.applicants.length > 0)]]
  },
  newDay(player) {
    state(player).sign = false
    tellSelf(player)
  },
}
