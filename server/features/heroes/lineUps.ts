import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub } from '#hubs'
import { HeroBattleRequest, ReserveOpenMessage, ReserveOpenRequest } from '#net/messages'
import { UpBattleType } from '#state/upBattleType.table'
import { type Feature, on } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { give } from '../gear/bag'
import { resetEquipment } from '../gear/equipment'
import { daysOf, profile } from '../profile/player'
import { resetLevels } from './heroes'
import { exchangeGrowth, mainLineUps, mayJoin, tellLineUps } from './places'
import { awakeningOf, FIGHTING, heroesOf, heroOf, isLinkHero, lineUpsOf, tellHeroes, updateFight } from './roster'

const Change = { set: 0, reset: 1, replace: 2 } as const
/** VIP levels unlock the reserve places from this one on. The one before it is sold. */
const FIRST_VIP_PLACE = 7

/** Whether all heroes are owned, different and get on with each other, and reserves are only in unlocked places. */
export function isAllowed(player: Player, places: readonly number[]): boolean {
  const set = places.filter(id => id > 0)
  const { types, reserves } = lineUpsOf(player)
  // Older line-ups may hold two who do not get on. They stay together, also when the line-up is taken over for another battle.
  const teams = Object.values(types).map(lineUp => lineUp.places)
  return (
    set.every(id => heroOf(player, id)) &&
    new Set(set).size === set.length &&
    teams.some(team => set.every((id, i) => team.includes(id) || mayJoin(player, id, set.toSpliced(i, 1)))) &&
    places.every((id, i) => id === 0 || i < FIGHTING || reserves.includes(i + 1))
  )
}

/** Sets a hero's levels, stages and equipment back, and gives the player what they have cost. */
function resetHero(player: Player, heroId: number): void {
  const hero = heroOf(player, heroId)
  if (!hero) return
  give(player, [...resetLevels(player, heroId), ...resetEquipment(hero)])
  tellHeroes(player, [heroId])
}

/**
 * Sends the unlocked reserve places. Before the first awakening it sends none: no screen shows them, and the dot of a free place
 * would lead nowhere.
 */
export function tellReserves(player: Player): void {
  player.send(ReserveOpenMessage, { places: awakeningOf(player).count > 0 ? lineUpsOf(player).reserves : [] })
}

export const lineUps: Feature = {
  login: {
    heroes: tellReserves,
    lineUp: tellLineUps,
  },
  requests: [
    on(HeroBattleRequest, (player, { type, places, kind, firstHero, secondHero }) => {
      const { types } = lineUpsOf(player)
      if (types[type] && isAllowed(player, places)) {
        for (const lineUp of type === UpBattleType.MainLine ? mainLineUps(player) : [types[type]]) lineUp.places = [...places]
        if (kind === Change.reset) resetHero(player, firstHero)
        if (kind === Change.replace) exchangeGrowth(player, firstHero, secondHero)
      }
      // If the line-up was refused, the old one is sent, since the client waits for an answer.
      tellLineUps(player)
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
      const ownLineUps = lineUpsOf(player)
      const lineUp = ownLineUps.types[UpBattleType.MainLine]
      const length = FIRST_VIP_PLACE - 1 + configHub.privilegeTemplateList.YubeiList.length
      const bench = Object.keys(heroesOf(player))
        .map(Number)
        .filter(id => !isLinkHero(id))
      ownLineUps.reserves = Array.from({ length: length - FIGHTING }, (_, i) => FIGHTING + i + 1)
      for (let i = 0; i < length; i++) lineUp.places[i] ||= bench.find(id => mayJoin(player, id, lineUp.places)) ?? 0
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
        price: configHub.rechargeTemplateList.priceAt(product, 0, daysOf(player).openDay),
        give() {
          reserves.push(FIRST_VIP_PLACE - 1)
          tellReserves(player)
        },
      }
    },
  },
}
