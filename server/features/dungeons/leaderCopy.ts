import { VideoConst } from '#battle/replay/videoConst.table'
import { ItemId } from '#config/items/itemId.table'
import type { LeaderCopyTemplateInfo } from '#features/dungeons/leaderCopy/leaderCopyTemplateList'
import * as M from '#features/dungeons/leaderCopy/messages'
import { TipKind } from '#features/gear/bag/messages'
import { ShopType } from '#features/shops/shop/shopType'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { fightAndRecord } from '../fights/fights'
import { heroMembers, heroSide, monsterSide, scaled } from '../fights/sides'
import { type Amount, amountsOf, countOf, give, take } from '../gear/bag'
import { FIGHTING, heroesOf, heroOf } from '../heroes/roster'
import { layOut } from '../shops/shops'

const NO_RUN = -1
const HEAL = ItemId.Leader_Copy_Hp_Drug
const BUFFS = [1_317_002, 1_317_003, 1_317_004]
/** Won on the way; they work by themselves. */
const MARKS = [1_317_005, 1_317_006, 1_317_007]
const SHOPS = [ShopType.Leader_Shop1, ShopType.Leader_Shop2, ShopType.Leader_Shop3]
/** So many gates lie between two marks, and between two shops. */
const [MARK_EVERY, SHOP_EVERY] = [3, 10]
const FULL = 100
/** What each potion and mark in force adds to the hero. */
const STRONGER = 0.1

interface Fighter {
  id: number
  life: number
  energy: number
}

const newRun = () => ({
  team: [] as Fighter[],
  /** The last gate passed. */
  gate: 0,
  /** The shop that stands in the way, 0 for none. */
  shop: 0,
  /** Who fights next. */
  chosen: 0,
  /** What is in force, by item. */
  used: {} as Record<number, number>,
})

const state = playerState('leaderCopy', newRun)

const isAlive = ({ life }: Fighter) => life > 0
const fighterOf = (player: Player) => state(player).team.find(one => one.id === state(player).chosen && isAlive(one))

function tellLives(player: Player): void {
  const { team } = state(player)
  const alive = team.filter(isAlive).length
  player.send(M.LeaderCopyLeftLifeMessage, {
    leftLiveCount: team.length ? alive : NO_RUN,
    dieHeroCount: team.length - alive,
  })
}

function tellGate(player: Player): void {
  const { gate, shop, chosen } = state(player)
  player.send(M.LeaderCopyGetInfoMessage, { gateId: gate, refreshShopId: shop, selectHeroId: chosen })
}

const tellTeam = (player: Player) =>
  player.send(M.LeaderCopySetTeamMessage, {
    heroes: state(player).team.flatMap(({ id, life, energy }) => {
      const hero = heroOf(player, id)
      return hero ? [{ id, level: hero.level, star: hero.starCount, stage: hero.stage, enegy: energy, hPercent: life }] : []
    }),
  })

function tellItems(player: Player): void {
  const { used } = state(player)
  player.send(M.LeaderCopyUseItemMessage, {
    items: [HEAL, ...BUFFS, ...MARKS].map(itemId => ({
      itemId,
      leftCount: countOf(player, itemId),
      useCount: used[itemId] ?? 0,
    })),
  })
}

function tellRun(player: Player): void {
  tellGate(player)
  tellTeam(player)
  tellItems(player)
}

function begin(player: Player, heroIds: readonly number[]): void {
  const ids = [...new Set(heroIds)].filter(id => heroesOf(player)[id]).slice(0, FIGHTING)
  if (state(player).team.length > 0 || ids.length === 0) return
  state(player).team = ids.map(id => ({ id, life: FULL, energy: 0 }))
  tellLives(player)
  tellTeam(player)
}

/** The hero goes in with the life and energy that it has left, and keeps what the fight leaves. */
function duel(player: Player, hero: Fighter, { id: gateId, monsterList, showFight }: LeaderCopyTemplateInfo): boolean {
  const help = [...BUFFS, ...MARKS].filter(id => state(player).used[id]).length
  const member = scaled(heroMembers(player, [hero.id])[0], 1 + help * STRONGER)
  const own = heroSide(player, [{ ...member, hpShare: hero.life / FULL, anger: hero.energy }])
  const fought = fightAndRecord(player, {
    type: VideoConst.Video_Type15,
    gateId,
    own,
    enemy: monsterSide(monsterList, showFight),
  })
  const [{ hp, totalHp, anger }] = fought.own
  hero.life = fought.isWin ? Math.max(Math.ceil((hp / totalHp) * FULL), 1) : 0
  hero.energy = fought.isWin ? Math.round(anger) : 0
  return fought.isWin
}

function fight(player: Player): void {
  const own = state(player)
  const hero = fighterOf(player)
  const row = configHub.leaderCopyTemplateList.getInfo(own.gate + 1)
  if (!hero || !row || own.shop > 0) return
  const isWon = duel(player, hero, row)
  for (const id of BUFFS) if (own.used[id]) own.used[id]--
  if (!isWon) own.chosen = 0
  const awards = isWon ? pass(player, row.id) : []
  player.send(M.LeaderCopyFightMessage, {
    awards: awards.map(({ itemId, count }) => ({ kind: TipKind.counted, templateId: itemId, count })),
  })
  tellLives(player)
  tellRun(player)
}

/** What a gate gives; now and then a shop waits behind it. */
function pass(player: Player, gate: number): Amount[] {
  const own = state(player)
  const row = configHub.leaderCopyTemplateList.getInfo(gate)!
  const awards = amountsOf(configHub.awardTemplateList.getPropsByIds([row.fixAwardId]))
  if (row.showId) awards.push({ itemId: row.showId, count: 1 })
  give(player, awards)
  own.gate = gate
  if (gate % SHOP_EVERY === 0 && gate < configHub.leaderCopyTemplateList.Max_Gate_Id) {
    own.shop = SHOPS[(gate / SHOP_EVERY - 1) % SHOPS.length]
    layOut(player, own.shop)
  }
  if (gate % MARK_EVERY !== 0) return awards
  const mark = MARKS[(gate / MARK_EVERY - 1) % MARKS.length]
  own.used[mark] = (own.used[mark] ?? 0) + 1
  return [...awards, { itemId: mark, count: 1 }]
}

function drink(player: Player, itemId: number, count: number): void {
  const own = state(player)
  const hero = fighterOf(player)
  const value = configHub.itemtemplateList.getTemp(itemId)?.scriptArr[0] ?? 0
  const isUseful = itemId === HEAL ? hero !== undefined && hero.life < FULL : own.team.length > 0 && BUFFS.includes(itemId)
  if (!isUseful || count < 1 || !take(player, [{ itemId, count }])) return
  if (itemId === HEAL) hero!.life = Math.min(FULL, hero!.life + (value / 100) * count)
  else {
    const most = configHub.leaderCopyItemTemplateList.getInfo(itemId)?.dropMax ?? 0
    own.used[itemId] = Math.min((own.used[itemId] ?? 0) + value * count, most)
  }
  tellItems(player)
  tellTeam(player)
}

/** A run through gates with one hero at a time, anew every day. */
export const leaderCopy: Feature = {
  login: { modes: tellLives },
  requests: [
    on(M.LeaderCopySetTeamRequest, (player, { heroIds }) => begin(player, heroIds)),
    on(M.LeaderCopyGetInfoRequest, (player, { kind }) => {
      if (kind === 2) state(player).shop = 0
      tellRun(player)
    }),
    on(M.LeaderCopyFightRequest, (player, { heroId }) => {
      if (heroId === 0) {
        fight(player)
        return
      }
      if (state(player).team.some(one => one.id === heroId && isAlive(one))) state(player).chosen = heroId
      tellGate(player)
    }),
    on(M.LeaderCopyUseItemRequest, (player, { itemId, count }) => drink(player, itemId, count)),
  ],
  newDay(player) {
    Object.assign(state(player), newRun())
    tellLives(player)
  },
}
