import { VideoConst } from '#battle/replay/videoConst.table'
import { ItemId, PayType } from '#config/items/itemId.table'
import { oneOf } from '#core/math/random'
import { setFields } from '#core/record'
import { awardsOfRank, clubPrices, clubRankRanges } from '#features/expeditions/boss/bossRules'
import * as M from '#features/expeditions/boss/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { amountsOf, give, pay, summed } from '../gear/bag'
import { mailRankAward } from '../ladders/rankAwards'
import { counted } from '../profile/taskCounts'
import { clubIdOf, rankedClubs } from '../social/clubs'
import { type Neighbour, neighbourOf } from '../social/neighbours'
import { damageOf, fightBoss, rankIn, rankingOf } from './bossFights'

const FIRST_HP = 3_000_000_000
const HP_GROWTH = 1.4
const FIGHT_AWARD = { itemId: ItemId.MONEY_ITEMID_CLUB_Coin, count: 50 }
/** How many club members have already fought when a player first opens a boss. */
const EARLY_MATES = 5

type Damages = Record<number, number>

const state = playerState('clubBoss', () => ({
  /** The club to which this progress belongs. */
  clubId: 0,
  /** The present boss, from 1. */
  index: 1,
  /** Damage by user id. The boss has lost their sum. */
  damages: {} as Damages,
  /** Damages of the killed bosses, by boss id. */
  logs: {} as Record<number, Damages>,
  fights: 0,
}))

const chain = () => configHub.bossTemplateList.getTypeList(M.BossKind.club)
const bossAt = (index: number) => configHub.bossTemplateList.getItem(chain()[index - 1].id)!
const totalHp = (index: number) => Math.round(FIRST_HP * HP_GROWTH ** (index - 1))
const hpLeft = ({ index, damages }: ReturnType<typeof state>) =>
  Object.values(damages).reduce((hp, hurt) => hp - hurt, totalHp(index))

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

export function setClubBoss(player: Player, index: number, hp = 0.62): void {
  const killed = chain().slice(0, index - 1)
  const logs = Object.fromEntries(killed.map(({ id }, i) => [id, strikes(player, i + 1, 1)]))
  setFields(state(player), { clubId: clubIdOf(player), index, damages: strikes(player, index, 1 - hp), logs })
  tell(player)
}

/** The player's progress. It starts again when the player has joined another club. */
function ownInThisClub(player: Player) {
  if (state(player).clubId !== clubIdOf(player)) setClubBoss(player, player.veteran ? 3 : 1)
  return state(player)
}

function tell(player: Player): void {
  const part = ownInThisClub(player)
  const hp = Math.ceil((hpLeft(part) / totalHp(part.index)) * 10_000)
  player.send(M.ClubBossInfoMessage, { bossId: bossAt(part.index).id, hp })
  player.send(M.ClubBossRankMessage, { rows: rankingOf(player, part.damages) })
}

const tellTimes = (player: Player) => player.send(M.ClubBossTimesMessage, { times: state(player).fights })

/** Adds damage and returns whether the boss was killed. Then the next boss follows; after the last boss, the first. */
function strike(player: Player, userId: number, damage: number): boolean {
  const part = ownInThisClub(player)
  part.damages[userId] = (part.damages[userId] ?? 0) + Math.min(damage, hpLeft(part))
  if (hpLeft(part) > 0) return false
  const boss = bossAt(part.index)
  const rank = rankIn(player, rankingOf(player, part.damages))
  mailRankAward(player, '公会首领伤害排名', rank, awardsOfRank(clubRankRanges(boss), rank))
  part.logs[boss.id] = part.damages
  setFields(part, { index: (part.index % chain().length) + 1, damages: {} })
  return true
}

function fight(player: Player): void {
  if (!clubIdOf(player)) refuse('加入公会后才能讨伐公会首领')
  const part = ownInThisClub(player)
  const price = clubPrices()[part.fights] ?? refuse(Reason.noTries)
  if (!pay(player, PayType.Gold, price)) refuse(Reason.tooPoor)
  const boss = bossAt(part.index)
  const isKilled = strike(player, player.id, fightBoss(player, VideoConst.Video_Type7, boss, totalHp(part.index), hpLeft(part)))
  const awards = summed([FIGHT_AWARD, ...amountsOf(isKilled ? boss.getClubAwards() : [])])
  part.fights++
  counted(player, 'bossFights')
  player.send(M.ClubBossFightMessage, { isKilled, awards })
  give(player, awards)
  tellTimes(player)
  tell(player)
}

function mateStrikes(player: Player, random: () => number): void {
  const mate = oneOf(random, matesOf(player))
  if (!mate) return
  strike(player, mate.id, damageOf(mate))
  tell(player)
}

/** A sequence of bosses that the members of a club fight together. */
export const clubBoss: Feature = {
  login: { offers: tellTimes },
  requests: [
    on(M.ClubBossInfoRequest, tell),
    on(M.ClubBossRankRequest, player =>
      player.send(M.ClubBossRankMessage, { rows: rankingOf(player, ownInThisClub(player).damages) }),
    ),
    on(M.ClubBossFightRequest, fight),
    on(M.ClubBossLogRequest, (player, { bossId }) =>
      player.send(M.ClubBossLogMessage, { rows: rankingOf(player, ownInThisClub(player).logs[bossId] ?? {}) }),
    ),
  ],
  acts: { clubBossStrike: mateStrikes },
  newDay(player) {
    state(player).fights = 0
    tellTimes(player)
  },
}
