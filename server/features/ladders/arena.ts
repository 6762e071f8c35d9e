import { VideoConst } from '#battle/replay/videoConst.table'
import { ItemId } from '#config/items/itemId.table'
import { Arena } from '#content/tables/rules'
import { clamp } from '#core/math/geometry'
import { oneOf } from '#core/math/random'
import { setFields } from '#core/record'
import { HOUR_SEC } from '#core/time/durations'
import { ArenaAwardType } from '#features/ladders/arena/arenaAwardTemplateList'
import * as M from '#features/ladders/arena/messages'
import { configHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { fightAndRecord } from '../fights/fights'
import { neighbourSide, playerSide } from '../fights/sides'
import { type Amount, amounts, give, take } from '../gear/bag'
import { titlesOf } from '../growth/titles'
import { grownOf, type Hero, heroOf, lineUpsOf } from '../heroes/roster'
import { profile } from '../profile/player'
import { counted } from '../profile/taskCounts'
import { type Neighbour, neighbourOf, neighboursOf } from '../social/neighbours'
import { neighbourTeam } from '../social/neighbourTeam'
import { mailRankAward, placeAmong } from './rankAwards'

const OFFERED = 6
/** A rival with less than this share of the player's power loses, whatever heroes both have. */
const BEATABLE = 0.8
const LINES = 30
const START = 1000
/** Score for a won attack and a won defence, and the score that a lost fight costs. */
const [WON, HELD, LOST] = [20, 5, 10]
const PRIZES = {
  won: amounts({ [ItemId.MONEY_ITEMID_POINTSCOIN]: 4, [ItemId.MONEY_ITEMID_COOPER]: 5000 }),
  lost: amounts({ [ItemId.MONEY_ITEMID_POINTSCOIN]: 1 }),
}
/** The message has one byte for the number of fights. */
const MOST = 127

type LogRow = Parameters<typeof M.ArenaLogsMessage.write>[1]['logs'][number]

const state = playerState('arena', ({ veteran, server }) => ({
  /** The week of the season. In a new season all players start with the same score. */
  season: server.clock.week,
  score: veteran ? START + 340 : START,
  fights: veteran ? 26 : 0,
  hasWon: veteran,
  free: Arena.freeFights,
  offered: [] as number[],
  log: [] as LogRow[],
}))

/** The player's state in the present season. It is reset when a new season starts. */
function ownThisSeason(player: Player) {
  const standing = state(player)
  const { week } = player.server.clock
  // Rivals that are on the screen can still be fought.
  if (standing.season !== week) setFields(standing, { season: week, score: START, offered: player.link ? standing.offered : [] })
  return standing
}

const scoreOf = ({ zeal, strength }: Neighbour) => START + Math.round((strength - 0.15) * 600 + (zeal - 0.5) * 120)

interface Place {
  fighter: Pick<Neighbour, 'id' | 'serverId' | 'nick' | 'level' | 'sex' | 'headId' | 'headKuang' | 'fight' | 'chenghaoId'>
  score: number
  rank: number
}

/** The neighbours and, from the first fight on, the player, sorted by score. */
function ladder(player: Player): Place[] {
  const self = { ...profile(player), ...titlesOf(player), id: player.id, serverId: player.serverId }
  const { fights, score } = ownThisSeason(player)
  const places: Omit<Place, 'rank'>[] = neighboursOf(player).map(fighter => ({ fighter, score: scoreOf(fighter) }))
  return [...places, ...(fights > 0 ? [{ fighter: self, score }] : [])]
    .sort((a, b) => b.score - a.score)
    .map((place, i) => ({ ...place, rank: i + 1 }))
}

/** 0 for a player who has never fought: he gets no awards either. */
const rankOf = (player: Player, id = player.id): number => ladder(player).find(({ fighter }) => fighter.id === id)?.rank ?? 0

const told = ({ fighter, rank, score }: Place) => ({
  userId: fighter.id,
  nick: fighter.nick,
  serverId: fighter.serverId,
  level: fighter.level,
  headId: fighter.headId,
  sex: fighter.sex,
  headFrame: fighter.headKuang,
  rank,
  score,
  fight: fighter.fight,
  chenghaoId: fighter.chenghaoId,
})

function tellStanding(player: Player): void {
  const { free, fights, score } = ownThisSeason(player)
  player.send(M.ArenaSelfRankMessage, { rank: rankOf(player), score, fight: profile(player).fight })
  player.send(M.ArenaFreeTimesMessage, { times: free })
  player.send(M.ArenaChallengesNumberMessage, { count: Math.min(fights, MOST) })
}

/** Chooses opponents with about the player's power, the strongest first. Until his first win he can beat all of them. */
function draw(player: Player): void {
  const standing = ownThisSeason(player)
  const people = neighboursOf(player)
  const limit = profile(player).fight * (standing.hasWon ? 1 : BEATABLE)
  const stronger = people.filter(neighbour => neighbour.fight > limit).length
  const shift = Math.floor(player.server.random() * OFFERED)
  const first = clamp(standing.hasWon ? stronger - shift : stronger + shift, 0, people.length - OFFERED)
  standing.offered = people.slice(first, first + OFFERED).map(neighbour => neighbour.id)
}

function tellOffered(player: Player): void {
  const { offered } = ownThisSeason(player)
  player.send(M.ArenaBattleListMessage, {
    opponents: ladder(player)
      .filter(({ fighter }) => offered.includes(fighter.id))
      .map(told),
  })
}

function spendFight(player: Player): boolean {
  if (ownThisSeason(player).free === 0) return take(player, [{ itemId: ItemId.ARENA_ITEMID_ID, count: 1 }])
  ownThisSeason(player).free--
  return true
}

/** In the last hour nobody fights, so that the ranks for the day's awards stay. */
const isClosed = ({ server: { clock } }: Player) => clock.seconds > clock.midnightIn(1) - (24 - Arena.closesAt) * HOUR_SEC

const duel = (player: Player, enemy: Neighbour, isSkipped: boolean) =>
  fightAndRecord(player, { type: VideoConst.Video_Type2, own: playerSide(player), enemy: neighbourSide(enemy), isSkipped })

const awardIdOf = ({ itemId, count }: Amount) =>
  configHub.awardTemplateList.getAll().find(row => row.item_id === itemId && row.amount === count)?.id ?? 0

function settle(player: Player, row: LogRow): void {
  const standing = ownThisSeason(player)
  standing.log.unshift(row)
  standing.log.splice(LINES)
  standing.score += row.winScore
}

/** A neighbour with about the player's rank attacks. Players who have never fought in the arena are not attacked. */
function defend(player: Player, random: () => number): void {
  const standing = ownThisSeason(player)
  if (standing.fights === 0 || isClosed(player)) return
  const rank = rankOf(player)
  const near = ladder(player).filter(place => place.rank !== rank && Math.abs(place.rank - rank) <= OFFERED)
  const enemy = neighbourOf(player, oneOf(random, near).fighter.id)!
  const { isWin, videoId } = duel(player, enemy, true)
  settle(player, { ...logRow(player, enemy, isWin ? HELD : -Math.min(LOST, standing.score), videoId), isAttack: false })
  tellStanding(player)
}

/** Pays the ranks of `day`, and of the days without a log-in up to the end of that season. */
function payRank(player: Player, day: number): void {
  const { clock } = player.server
  const { fights, score, season } = state(player)
  if (fights === 0) return
  const week = clock.weekOf(day)
  const rank = placeAmong(season === week ? score : START, neighboursOf(player).map(scoreOf))
  const awards = (type: number) => configHub.arenaAwardTemplateList.getItemInfoByTypeRank(type, rank)?.awardList
  for (let paid = day; paid < clock.day && clock.weekOf(paid) === week; paid++)
    mailRankAward(player, '决斗场每日排名', rank, awards(ArenaAwardType.day))
  if (week !== clock.week) mailRankAward(player, '决斗场赛季排名', rank, awards(ArenaAwardType.season))
}

function fight(player: Player, userId: number, isSkipped: boolean): void {
  const standing = ownThisSeason(player)
  if (isClosed(player)) refuse(Reason.closed)
  const enemy = standing.offered.includes(userId) && neighbourOf(player, userId)
  if (!enemy || !spendFight(player)) return
  const { isWin, videoId } = duel(player, enemy, isSkipped)
  const prizes = isWin ? PRIZES.won : PRIZES.lost
  const change = isWin ? WON : -Math.min(LOST, standing.score)
  standing.fights++
  standing.hasWon ||= isWin
  settle(player, logRow(player, enemy, change, videoId))
  counted(player, 'arenaFights')
  player.send(M.ArenaResultMessage, {
    type: 1,
    actorScore: change,
    videoId,
    isWin,
    targetNick: enemy.nick,
    targetHeadId: enemy.headId,
    targetSex: enemy.sex,
    targetLevel: enemy.level,
    targetScore: -change,
    awardList: prizes.map(awardIdOf),
  })
  give(player, prizes)
  draw(player)
  tellStanding(player)
  tellOffered(player)
}

const shown = (place: number, templateId: number, { starCount, stage, level }: Pick<Hero, 'starCount' | 'stage' | 'level'>) => ({
  place,
  templateId,
  star: starCount,
  stage,
  level,
})

function logRow(player: Player, enemy: Neighbour, winScore: number, videoId: number): LogRow {
  const team = lineUpsOf(player).types[UpBattleType.MainLine].places
  return {
    logId: (state(player).log[0]?.logId ?? 0) + 1,
    fight: profile(player).fight,
    rank: rankOf(player),
    heroList1: team.flatMap((id, i) => (heroOf(player, id) ? [shown(i + 1, id, grownOf(player, id))] : [])),
    userId2: enemy.id,
    nick2: enemy.nick,
    level2: enemy.level,
    headId2: enemy.headId,
    sex2: enemy.sex,
    fight2: enemy.fight,
    rank2: rankOf(player, enemy.id),
    heroList2: neighbourTeam(enemy).heroes.map((hero, i) => shown(i + 1, hero.templateId, hero)),
    isAttack: true,
    winScore,
    dateTime: player.server.clock.seconds,
    videoId,
  }
}

/** The arena within one server. A season lasts a week. */
export const arena: Feature = {
  login: { modes: tellStanding },
  requests: [
    on(M.ArenaTimeRequest, player => player.send(M.ArenaTimeMessage, { endTime: player.server.clock.weekEnd })),
    on(M.ArenaRanksRequest, player => {
      // The power may have grown since the last fight.
      tellStanding(player)
      player.send(M.ArenaRanksMessage, { ranks: ladder(player).map(told) })
    }),
    on(M.ArenaBattleListRequest, (player, { kind }) => {
      if (kind === 1 || ownThisSeason(player).offered.length === 0) draw(player)
      tellOffered(player)
    }),
    on(M.ArenaBattleRequest, (player, { userId, skip }) => fight(player, userId, skip === 1)),
    on(M.ArenaLogsRequest, player => player.send(M.ArenaLogsMessage, { logs: ownThisSeason(player).log })),
  ],
  acts: { arenaAttack: defend },
  endDay: payRank,
  newDay(player) {
    ownThisSeason(player).free = Arena.freeFights
    tellStanding(player)
  },
}
