import { setFields } from '#core/record'
import { configHub } from '#hubs'
import { HeroBattleMessage } from '#net/messages'
import { UpBattleType } from '#state/upBattleType.table'
import type { Player } from '../../game/player'
import { elvesOf, FIGHTING, heroOf, isLinkHero, lineUpsOf, lineUpTypes, linksOf, tellHeroes, updateFight } from './roster'

// Changes of the line-ups that follow from other events.

export function tellLineUps(player: Player): void {
  const lineUps = lineUpTypes.map(type => ({ type, ...lineUpsOf(player).types[type], elves: elvesOf(player, type) }))
  player.send(HeroBattleMessage, { lineUps })
}

/** Changes the line-ups for which `change` returns true. Returns whether there were any. */
function changeLineUps(player: Player, change: (places: number[]) => boolean): boolean {
  const changed = lineUpTypes.filter(type => change(lineUpsOf(player).types[type].places))
  if (changed.length === 0) return false
  tellLineUps(player)
  updateFight(player)
  return true
}

/** Whether a hero may join a line-up that holds neither him nor the one with whom he resonates or has a bond. */
export function mayJoin(player: Player, heroId: number, places: readonly number[]): boolean {
  const links = linksOf(player)
  const partner = configHub.gongMingTemplateList.getOtherHeroTempId(heroId, false)
  return !places.some(id => id > 0 && (id === heroId || id === partner || links[id] === heroId || links[heroId] === id))
}

/** The main line-up, and those that the player has not made different. */
export function mainLineUps(player: Player): { places: number[] }[] {
  const { types } = lineUpsOf(player)
  const main = String(types[UpBattleType.MainLine].places)
  return Object.values(types).filter(({ places }) => String(places) === main)
}

/** Adds a hero to the main line-up if it has an empty main place. */
export function fillFreePlace(player: Player, heroId: number): void {
  const lineUps = mainLineUps(player)
  const [{ places }] = lineUps
  const free = places.slice(0, FIGHTING).indexOf(0)
  if (free < 0 || !mayJoin(player, heroId, places)) return
  for (const lineUp of lineUps) lineUp.places[free] = heroId
  tellLineUps(player)
  updateFight(player)
}

/** Exchanges level, stage and equipment when a hero replaces another one. Link heroes have none of their own to exchange. */
export function exchangeGrowth(player: Player, firstId: number, secondId: number): void {
  const first = heroOf(player, firstId)
  const second = heroOf(player, secondId)
  if (!first || !second || isLinkHero(firstId) || isLinkHero(secondId)) return
  const { level, stage, equipLevels } = first
  setFields(first, { level: second.level, stage: second.stage, equipLevels: second.equipLevels })
  setFields(second, { level, stage, equipLevels })
  tellHeroes(player, [firstId, secondId])
}

/** Lets a hero relieve the weakest one of a full team, if he is of a better quality and gets on with the others. */
export function relieveWeakest(player: Player, heroId: number): void {
  const qualityOf = (id: number) => configHub.roleTemplateList.getInfo(id)?.quality ?? 0
  const team = lineUpsOf(player).types[UpBattleType.MainLine].places
  const [weakest] = team.slice(0, FIGHTING).toSorted((a, b) => qualityOf(a) - qualityOf(b))
  const without = (places: readonly number[]) => places.filter(id => id !== weakest)
  if (!weakest || isLinkHero(heroId) || qualityOf(weakest) >= qualityOf(heroId) || !mayJoin(player, heroId, without(team))) return
  exchangeGrowth(player, weakest, heroId)
  changeLineUps(player, places => {
    if (!places.includes(weakest) || !mayJoin(player, heroId, without(places))) return false
    places[places.indexOf(weakest)] = heroId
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
