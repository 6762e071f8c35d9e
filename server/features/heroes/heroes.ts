import { PayType } from '#config/items/itemId.table'
import { configHub } from '#hubs'
import { HeroLevelRequest, HeroStarUpOneKeyRequest, PlayerLevelRequest } from '#net/messages'
import { type Feature, on } from '../../game/feature'
import type { Player } from '../../game/player'
import { type Amount, countOf, give, pay, take } from '../gear/bag'
import { profile, setLevel } from '../profile/player'
import { counted } from '../profile/taskCounts'
import { giveHero, HERO, heroesOf, heroOf, LEADER, newHero, tellHeroes, tellLeader } from './roster'

/** Define key with the universal fragment of each quality. */
const UNIVERSAL_FRAGMENTS = 10001

const copper = (rows: { getInfo(level: number): { needGold: number } }, from: number, count: number) =>
  Array.from({ length: count }, (_, i) => rows.getInfo(from + i).needGold).reduce((sum, gold) => sum + gold, 0)

/** What the next star of a hero costs; universal fragments of its quality make up for missing ones. */
function starCost(player: Player, heroId: number): Amount[] | null {
  const { starCount } = heroesOf(player)[heroId]
  const role = configHub.roleTemplateList.getInfo(heroId)
  const { roleStarUpTemplateList, conditionTemplateList } = configHub
  if (!role || starCount >= roleStarUpTemplateList.getMaxStarLv()) return null
  const need = roleStarUpTemplateList.getInfo(starCount)?.needFragment ?? 0
  const own = Math.min(need, countOf(player, role.itemId))
  const universal = conditionTemplateList.getValueList2(UNIVERSAL_FRAGMENTS).find(([quality]) => quality === role.quality)?.[1]
  const cost = [{ itemId: role.itemId, count: own }]
  if (own < need) cost.push({ itemId: universal ?? 0, count: need - own })
  return cost
}

function raiseStar(player: Player, heroId: number): boolean {
  const cost = heroOf(player, heroId) && starCost(player, heroId)
  if (!cost || !take(player, cost)) return false
  heroesOf(player)[heroId].starCount++
  return true
}

function compose(player: Player, heroId: number): boolean {
  const role = configHub.roleTemplateList.getInfo(heroId)
  if (!role?.isBagShow || heroOf(player, heroId)) return false
  if (!take(player, [{ itemId: role.itemId, count: role.composeNum }])) return false
  heroesOf(player)[heroId] = newHero()
  return true
}

/** By the kind of the request. */
const growth: Record<number, (player: Player, heroId: number, count: number) => boolean> = {
  0: (player, heroId, count) => {
    if (count === 0) return compose(player, heroId)
    return heroOf(player, heroId)?.starCount === count - 1 && raiseStar(player, heroId)
  },
  1: (player, heroId, count) => {
    const hero = heroOf(player, heroId)
    const cap = hero ? (configHub.stageTemplateList.getTemp(HERO, hero.stage)?.maxLevel ?? 0) : 0
    if (!hero || count <= 0 || hero.level + count > Math.min(cap, profile(player).level)) return false
    if (!pay(player, PayType.Copper, copper(configHub.heroLevelTeamplateList, hero.level, count))) return false
    hero.level += count
    return true
  },
  2: (player, heroId) => {
    const hero = heroOf(player, heroId)
    const row = hero && configHub.stageTemplateList.getTemp(HERO, hero.stage)
    if (!hero || !row || hero.level < row.maxLevel || profile(player).stage <= hero.stage) return false
    if (!configHub.stageTemplateList.getTemp(HERO, hero.stage + 1)) return false
    if (!pay(player, PayType.StageStone, row.needStageStone)) return false
    hero.stage++
    return true
  },
  3: (player, heroId) => heroOf(player, heroId) !== undefined && resetHero(player, heroId),
}

/** Back to level 1; all that its levels and stages have cost returns. */
export function resetHero(player: Player, heroId: number): boolean {
  const hero = heroesOf(player)[heroId]
  if (hero.level <= 1 && hero.stage === 0) return false
  const stones = Array.from({ length: hero.stage }, (_, s) => configHub.stageTemplateList.getTemp(HERO, s)?.needStageStone ?? 0)
  const { getItemIdByMoneyType } = configHub.itemStateType
  give(player, [
    { itemId: getItemIdByMoneyType(PayType.Copper)!, count: copper(configHub.heroLevelTeamplateList, 1, hero.level - 1) },
    { itemId: getItemIdByMoneyType(PayType.StageStone)!, count: stones.reduce((sum, count) => sum + count, 0) },
  ])
  Object.assign(hero, { level: 1, stage: 0 })
  return true
}

function raiseLeader(player: Player, kind: number, count: number): boolean {
  const { level, stage } = profile(player)
  const row = configHub.stageTemplateList.getTemp(LEADER, stage)
  if (!row) return false
  if (kind === 1) {
    if (count <= 0 || level + count > row.maxLevel) return false
    if (!pay(player, PayType.Copper, copper(configHub.leadLevelTeamplateList, level, count))) return false
    setLevel(player, level + count, stage)
    return true
  }
  if (kind !== 2 || level < row.maxLevel || !configHub.stageTemplateList.getTemp(LEADER, stage + 1)) return false
  if (!pay(player, PayType.StageStone, row.needStageStone)) return false
  setLevel(player, level, stage + 1)
  return true
}

export const heroes: Feature = {
  login: {
    heroes: player => tellHeroes(player),
    lineUp: tellLeader,
  },
  requests: [
    on(HeroLevelRequest, (player, { heroId, kind, count }) => {
      const isNew = !heroOf(player, heroId)
      if (!growth[kind]?.(player, heroId, count)) return
      counted(player, 'upgrades')
      tellHeroes(player, [heroId], isNew)
    }),
    on(HeroStarUpOneKeyRequest, (player, { heroIds }) => {
      const risen = heroIds.filter(id => raiseStar(player, id))
      if (risen.length) tellHeroes(player, risen, true)
    }),
    on(PlayerLevelRequest, (player, { kind, count }) => {
      if (!raiseLeader(player, kind, count)) return
      counted(player, 'upgrades')
      tellLeader(player)
      tellHeroes(player)
    }),
  ],
  /** The leader's levels and stages raise every hero. */
  teamPropertys(player) {
    const { level, stage } = profile(player)
    const { leadLevelTeamplateList, stageTemplateList } = configHub
    return [
      ...leadLevelTeamplateList.getInfo(level).getAddRolePropertys(),
      ...(stageTemplateList.getTemp(LEADER, stage)?.getAddRolePropertys() ?? []),
    ]
  },
  commands: { hero: (player, { id }) => giveHero(player, Number(id)) },
}
