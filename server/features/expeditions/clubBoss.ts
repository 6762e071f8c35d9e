import { VideoConst } from '#battle/replay/videoConst.table'
import { ItemId } from '#config/items/itemId.table'
import { oneOf } from '#core/math/random'
import { setFields } from '#core/record'
import { awardsOfRank, clubPrices, clubRankRanges } from '#features/expeditions/boss/bossRules'
import * as M from '#features/expeditions/boss/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { amountsOf, give, summed } from '../gear/bag'
import { mailRankAward } from '../ladders/rankAwards'
import { counted } from '../profile/taskCounts'
import { onlineIn } from '../social/club/telling'
import { clubIdOf, clubOf, type ClubBossProgress as Progress, rankedClubs } from '../social/clubs'
import { type Neighbour, neighbourOf } from '../social/neighbours'
import { damageOf, fightBoss, rankingOf } from './bossFights'

const FIRST_HP = 3_000_000_000
const HP_GROWTH = 1.4
const FIGHT_AWARD = { itemId: ItemId.MONEY_ITEMID_CLUB_Coin, count: 50 }
/** How many club members have already fought when a player first opens a boss. */
const EARLY_MATES = 5

type Damages = Progress['damages']

/** Older files have a club's progress with each of its players. */
type Saved = { fights: number } & Partial<Progress & { clubId: number }>

const state = playerState('clubBoss', (): Saved => ({ fights: 0 }))

const chain = () => configHub.bossTemplateList.getTypeList(M.BossKind.club)
const bossAt = (index: number) => configHub.bossTemplateList.getItem(chain()[index - 1].id)!
const totalHp = (index: number) => Math.round(FIRST_HP * HP_GROWTH ** (index - 1))
const hpLeft = ({ index, damages }: Progress) => Object.values(damages).reduce((hp, hurt) => hp - hurt, totalHp(index))

function matesOf(player: Player): Neighbour[] {
  const members = rankedClubs(player).find(club => club.isOwn)?.members ?? {}
  return Object.keys(members).flatMap(id => neighbourOf(player, Number(id)) ?? [])
}

/** Damages of some club members, which together are a share of the boss's HP. */
function strikes(player: Player, index: number, share: number): Damages {
  const mates = matesOf(player).slice(0, EARLY_MATES)
  const sum = mates.reduce((total, mate) => total + damageOf(mate), 0)
  return Object.fromEntries(mates.map(mate => [mate.id, Math.floor((damageOf(mate) / sum) * share * totalHp(index))]))
}

function progressAt(player: Player, index: number, hp = 0.62): Progress {
  const killed = chain().slice(0, index - 1)
  const logs = Object.fromEntries(killed.map(({ id }, i) => [id, strikes(player, i + 1, 1)]))
  return { index, damages: strikes(player, index, 1 - hp), logs }
}

export function setClubBoss(player: Player, index: number, hp?: number): void {
  const club = clubOf(player)
  if (!club) return
  club.boss = progressAt(player, index, hp)
  tellMates(player)
}

/** The progress of the player's club. Players without a club see the first boss. */
function progressOf(player: Player): Progress {
  const club = clubOf(player)
  if (!club) return { index: 1, damages: {}, logs: {} }
  club.boss ??= savedProgress(player, club.id) ?? progressAt(player, player.veteran ? 3 : 1)
  return club.boss
}

function savedProgress(player: Player, id: number): Progress | undefined {
  const { clubId, index, damages, logs } = state(player)
  return clubId === id && index && damages && logs ? { index, damages, logs } : undefined
}

function tell(player: Player): void {
  const progress = progressOf(player)
  const hp = Math.ceil((hpLeft(progress) / totalHp(progress.index)) * 10_000)
  player.send(M.ClubBossInfoMessage, { bossId: bossAt(progress.index).id, hp })
  player.send(M.ClubBossRankMessage, { rows: rankingOf(player, progress.damages) })
}

/** Tells all members of the player's club who are online. */
function tellMates(player: Player): void {
  const club = clubOf(player)
  if (club) for (const mate of onlineIn(player, club)) tell(mate)
}

const tellTimes = (player: Player) => player.send(M.ClubBossTimesMessage, { times: state(player).fights })

/**
 * Adds damage and returns whether the boss was killed. Then all players who have hurt it get the award of their rank, and the
 * next boss follows; after the last boss, the first.
 */
function strike(player: Player, userId: number, damage: number): boolean {
  const progress = progressOf(player)
  progress.damages[userId] = (progress.damages[userId] ?? 0) + Math.min(damage, hpLeft(progress))
  if (hpLeft(progress) > 0) return false
  const boss = bossAt(progress.index)
  for (const { userId, rank } of rankingOf(player, progress.damages)) {
    const fighter = player.server.byId(userId)
    if (fighter) mailRankAward(fighter, '公会首领伤害排名', rank, awardsOfRank(clubRankRanges(boss), rank))
  }
  progress.logs[boss.id] = progress.damages
  setFields(progress, { index: (progress.index % chain().length) + 1, damages: {} })
  return true
}

function fight(player: Player): void {
  if (!clubIdOf(player)) refuse('加入公会后才能讨伐公会首领')
  const price = clubPrices()[state(player).fights] ?? refuse(Reason.noTries)
  const progress = progressOf(player)
  const boss = bossAt(progress.index)
  const damage = fightBoss(player, VideoConst.Video_Type7, price, boss, totalHp(progress.index), hpLeft(progress))
  const isKilled = strike(player, player.id, damage)
  const awards = summed([FIGHT_AWARD, ...amountsOf(isKilled ? boss.getClubAwards() : [])])
  state(player).fights++
  counted(player, 'bossFights')
  player.send(M.ClubBossFightMessage, { isKilled, awards })
  give(player, awards)
  tellTimes(player)
  tellMates(player)
}

function mateStrikes(player: Player, random: () => number): void {
  const mate = oneOf(random, matesOf(player))
  if (!mate) return
  strike(player, mate.id, damageOf(mate))
  tellMates(player)
}

/** A sequence of bosses that the members of a club fight together. */
export const clubBoss: Feature = {
  login: { offers: tellTimes },
  requests: [
    on(M.ClubBossInfoRequest, tell),
    on(M.ClubBossRankRequest, player =>
      player.send(M.ClubBossRankMessage, { rows: rankingOf(player, progressOf(player).damages) }),
    ),
    on(M.ClubBossFightRequest, fight),
    on(M.ClubBossLogRequest, (player, { bossId }) =>
      player.send(M.ClubBossLogMessage, { rows: rankingOf(player, progressOf(player).logs[bossId] ?? {}) }),
    ),
  ],
  acts: { clubBossStrike: mateStrikes },
  newDay(player) {
    state(player).fights = 0
    tellTimes(player)
  },
}
