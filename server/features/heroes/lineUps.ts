import { setFields } from '#core/record'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub } from '#hubs'
import { HeroBattleMessage, HeroBattleRequest, ReserveOpenMessage, ReserveOpenRequest } from '#net/messages'
import { UpBattleType } from '#state/upBattleType.table'
import { type Feature, on } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { give } from '../gear/bag'
import { resetEquipment } from '../gear/equipment'
import { profile } from '../profile/player'
import { priceAt } from '../shops/payments'
import { resetLevels } from './heroes'
import { awakeningOf, FIGHTING, heroesOf, heroOf, isLinkHero, lineUpsOf, lineUpTypes, tellHeroes, updateFight } from './roster'

const Change = { set: 0, reset: 1, replace: 2 } as const
/** VIP levels unlock the reserve places from this one on. The one before it is sold. */
const FIRST_VIP_PLACE = 7

export function tellLineUps(player: Player, types: readonly number[] = lineUpTypes): void {
  const lineUps = types.map(type => ({ type, ...lineUpsOf(player).types[type] }))
  player.send(HeroBattleMessage, { lineUps })
}

/** Changes the line-ups for which `change` returns true. Returns whether there were any. */
function changeLineUps(player: Player, change: (places: number[]) => boolean): boolean {
  const changed = lineUpTypes.filter(type => change(lineUpsOf(player).types[type].places))
  if (changed.length === 0) return false
  tellLineUps(player, changed)
  updateFight(player)
  return true
}

/** Adds a hero to each line-up that has an empty main place and contains neither the hero nor its resonance partner. */
export function fillFreePlace(player: Player, heroId: number): void {
  const rival = configHub.gongMingTemplateList.getOtherHeroTempId(heroId, false)
  changeLineUps(player, places => {
    const free = places.slice(0, FIGHTING).indexOf(0)
    if (free < 0 || places.includes(heroId) || (rival && places.includes(rival))) return false
    places[free] = heroId
    return true
  })
}

/** Takes a link hero out of the line-ups that hold its partner. Linked heroes can't stand in one line-up. */
export function partFromPartner(player: Player, heroId: number, partnerId: number): void {
  const isParted = changeLineUps(player, places => {
    if (!places.includes(heroId) || !places.includes(partnerId)) return false
    places[places.indexOf(heroId)] = 0
    return true
  })
  if (isParted) player.float(`缔结契约的两位英雄不能同时上阵，${configHub.roleTemplateList.getInfo(heroId)?.name}已下阵`)
}

/** Whether all heroes are owned and different, and reserves are only in unlocked places. */
function isAllowed(player: Player, places: readonly number[]): boolean {
  const set = places.filter(id => id > 0)
  return (
    set.every(id => heroOf(player, id)) &&
    new Set(set).size === set.length &&
    places.every((id, i) => id === 0 || i < FIGHTING || lineUpsOf(player).reserves.includes(i + 1))
  )
}

/** Takes back all that makes a hero count as grown, and pays for it. */
function resetHero(player: Player, heroId: number): void {
  const hero = heroOf(player, heroId)
  if (!hero) return
  give(player, [...resetLevels(player, heroId), ...resetEquipment(hero)])
  tellHeroes(player, [heroId])
}

/** Exchanges level, stage and equipment when a hero replaces another one. Link heroes have none of their own to exchange. */
function exchangeGrowth(player: Player, firstId: number, secondId: number): void {
  const first = heroOf(player, firstId)
  const second = heroOf(player, secondId)
  if (!first || !second || isLinkHero(firstId) || isLinkHero(secondId)) return
  const { level, stage, equipLevels } = first
  setFields(first, { level: second.level, stage: second.stage, equipLevels: second.equipLevels })
  setFields(second, { level, stage, equipLevels })
  tellHeroes(player, [firstId, secondId])
}

/** Before the first awakening no screen shows them, and the dot of a free place would lead nowhere. */
export function tellReserves(player: Player): void {
  player.send(ReserveOpenMessage, { places: awakeningOf(player).count > 0 ? lineUpsOf(player).reserves : [] })
}

export const lineUps: Feature = {
  login: {
    heroes: tellReserves,
    lineUp: player => tellLineUps(player),
  },
  requests: [
    on(HeroBattleRequest, (player, { type, places, kind, firstHero, secondHero }) => {
      const lineUp = lineUpsOf(player).types[type]
      if (lineUp && isAllowed(player, places)) {
        lineUp.places = places
        if (kind === Change.reset) resetHero(player, firstHero)
        if (kind === Change.replace) exchangeGrowth(player, firstHero, secondHero)
      }
      // If the line-up was refused, the old one is sent, since the client waits for an answer.
      tellLineUps(player, lineUp ? [type] : lineUpTypes)
      updateFight(player)
    }),
    on(ReserveOpenRequest, (player, { place }) => {
      const { reserves } = lineUpsOf(player)
      const privilege = configHub.privilegeTemplateList.YubeiList[place - FIRST_VIP_PLACE]
      const level = configHub.vipTemplateList.getNeedVipLvByPrivilegeType(privilege)
      if (level === undefined || profile(player).vipLevel < level || reserves.includes(place)) refuse(Reason.locked)
      reserves.push(place)
      tellReserves(player)
    }),
  ],
  commands: {
    /** Unlocks all reserve places and fills the main line-up with further heroes. */
    fullLineUp(player) {
      const own = lineUpsOf(player)
      const lineUp = own.types[UpBattleType.MainLine]
      const length = FIRST_VIP_PLACE - 1 + configHub.privilegeTemplateList.YubeiList.length
      const bench = Object.keys(heroesOf(player))
        .map(Number)
        .filter(id => !lineUp.places.includes(id) && !isLinkHero(id))
      own.reserves = Array.from({ length: length - FIGHTING }, (_, i) => FIGHTING + i + 1)
      lineUp.places = Array.from({ length }, (_, i) => lineUp.places[i] || (bench.shift() ?? 0))
      tellReserves(player)
      tellLineUps(player)
      updateFight(player)
    },
  },
  paid: {
    [RechargeFamily.Type_ReservePlace](player, product) {
      const { reserves } = lineUpsOf(player)
      if (reserves.includes(FIRST_VIP_PLACE - 1)) return
      return {
        price: priceAt(player, product),
        give() {
          reserves.push(FIRST_VIP_PLACE - 1)
          tellReserves(player)
        },
      }
    },
  },
}
