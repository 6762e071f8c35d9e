import { PropertyId } from '#config/properties/propertyId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { configHub } from '#hubs'
import { LeaderPropertyMessage } from '#net/messages'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { OwnHero } from '#state/heroLayout'
import { HeroInfoMessage } from '#state/messages'
import { UpBattleType } from '#state/upBattleType.table'
import { playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { give } from '../gear/bag'
import { profile, setFight } from '../profile/player'
import type { Neighbour } from '../social/neighbours'

/** What the client is told of a hero, but for what follows from it and from the rest of the player's growth. */
export type Hero = Omit<OwnHero, 'combat' | 'propertys'>

/** Kinds of stages. */
export const LEADER = 1
export const HERO = 2
/** Heroes in one message: their lists are short, a frame is too. */
const FRAME = 40
const VETERAN_HEROES = 14

export const newHero = (): Hero => ({
  ...{ skinId: 0, starCount: 0, stage: 0, level: 1, equipLevels: [1, 1, 1, 1] },
  ...{ artifactId: 0, artifactLevel: 0, gems: [], starPatterns: [], rings: [0, 0] },
})

const state = playerState('heroes', player => {
  const list: Record<number, Hero> = {}
  const ids = configHub.roleTemplateList.getBagList().slice(0, player.veteran ? VETERAN_HEROES : 0)
  const { level } = profile(player)
  ids.forEach((id, i) => {
    const own = Math.max(1, level - i * 5)
    list[id] = { ...newHero(), level: own, stage: stageFor(own), starCount: Math.max(0, 5 - Math.floor(i / 2)) }
  })
  return { list }
})

/** The lowest stage that allows a level. */
function stageFor(level: number): number {
  return configHub.stageTemplateList.getNeedStoneTmpByTypeLevel(HERO, level)?.stage ?? 0
}

/** All heroes by their role template. */
export const heroesOf = (player: Player): Record<number, Hero> => state(player).list

export const heroOf = (player: Player, heroId: number): Hero | undefined => state(player).list[heroId]

export const PLACES = 10
export const FIGHTING = 5
/** The types that come over the wire; the others stay on the client. */
export const lineUpTypes: readonly number[] = [UpBattleType.MainLine, UpBattleType.Arena, UpBattleType.Sail]

export const lineUpsOf = playerState('lineUps', player => {
  const team = Object.keys(heroesOf(player)).slice(0, FIGHTING).map(Number)
  const places = Array.from({ length: PLACES }, (_, i) => team[i] ?? 0)
  return {
    /** Heroes by place and elves in order, by battle type. */
    types: Object.fromEntries(lineUpTypes.map(type => [type, { places, elves: [] as number[] }])),
    reserves: [] as number[],
  }
})

/** Which heroes neighbours have follows from their ids; they wear no gear. */
export function neighbourTeam({ id, level, zeal }: Neighbour): { heroIds: number[]; growth: Hero } {
  const all = configHub.roleTemplateList.getBagList()
  const ids = Array.from({ length: FIGHTING }, (_, i) => all[(id + i * 3) % all.length])
  return { heroIds: [...new Set(ids)], growth: { ...newHero(), level, stage: stageFor(level), starCount: Math.floor(zeal * 6) } }
}

/** Partners of link heroes, who grow with them. */
export const linksOf = playerState('links', () => ({}) as Record<number, number>)

/** A link hero has the stars of its partner; nobody has those of a hero who isn't there. */
export const starCountOf = (player: Player, heroId: number): number =>
  (heroOf(player, heroId) && heroOf(player, linksOf(player)[heroId] ?? heroId)?.starCount) ?? 0

/** Final properties: what the hero has by itself, raised by all that the player's features add. */
function propertysOf(player: Player, heroId: number, team: readonly PropertyItem[]): PropertyItem[] {
  const grown = heroOf(player, linksOf(player)[heroId] ?? heroId)!
  return total(ownPropertys(heroId, grown), [...team, ...player.server.heroPropertys(player, heroId)])
}

/** What a hero has by itself. */
function ownPropertys(heroId: number, { level, stage, starCount }: Hero): PropertyItem[] {
  const preview = new HeroItemInfo(heroId)
  Object.assign(preview, { stage, starCount })
  preview.updateScore()
  return configHub.propertyType.addPropertysList(
    [],
    [...preview.getBasePropertys(), ...levelPropertys(preview.getCareer(), level)],
  )
}

/** What the levels are worth, in the proportions of the career. */
function levelPropertys(career: number, level: number): PropertyItem[] {
  const { conditionTemplateList, propertyTemplateList, propertyType } = configHub
  const fight = conditionTemplateList.getHeroTotalUpgradeFight(level)
  const shares = conditionTemplateList.getHeroPropCovertParams(career)
  const parts = shares ? [shares.atkValue, shares.defValue, shares.hpValue] : []
  return propertyType.getGongFangXueIdList().map((id, i) => {
    const score = propertyTemplateList.getInfo(id)?.score ?? 0
    return propertyType.createPropertyItem(id, score ? Math.ceil((fight * (parts[i] ?? 0)) / 10_000 / score) : 0)
  })
}

/** Several extras may raise the same property: together they count as one. */
const total = (base: PropertyItem[], extras: readonly PropertyItem[]): PropertyItem[] => {
  const { addPropertysList, getTotalDetailPropertys } = configHub.propertyType
  return getTotalDetailPropertys(base, addPropertysList([], extras))
}

/** A hero with what follows from its growth. */
export function measured(heroId: number, hero: Hero, propertys = ownPropertys(heroId, hero)): OwnHero {
  return {
    ...hero,
    combat: Math.round(configHub.propertyType.getFightByPropList(propertys)),
    propertys: propertys.map(({ id, proValue }) => ({ id, value: Math.round(proValue) })),
  }
}

/** One of the player's heroes as the client is told of it. */
export const told = (player: Player, heroId: number, team = player.server.teamPropertys(player)): OwnHero =>
  measured(heroId, state(player).list[heroId], propertysOf(player, heroId, team))

/** Tells heroes as they are now, all of them when none are named, and the player's new power. */
export function tellHeroes(player: Player, changed = Object.keys(state(player).list).map(Number), isNew = false): void {
  const linked = Object.entries(linksOf(player)).flatMap(([id, partner]) => (changed.includes(partner) ? Number(id) : []))
  const heroIds = [...new Set([...changed, ...linked])]
  const team = player.server.teamPropertys(player)
  for (let i = 0; i < heroIds.length || i === 0; i += FRAME) {
    const heroes = heroIds.slice(i, i + FRAME).map(templateId => ({ templateId, ...told(player, templateId, team) }))
    player.send(HeroInfoMessage, { heroes, isNew })
  }
  updateFight(player, team)
}

/** The power of the main line-up with its leader. */
export function updateFight(player: Player, team = player.server.teamPropertys(player)): void {
  const leader = configHub.propertyType.getFightByPropList(leaderPropertys(player))
  const heroes = lineUpsOf(player).types[UpBattleType.MainLine].places.filter(id => heroOf(player, id))
  setFight(player, Math.round(heroes.reduce((sum, id) => sum + told(player, id, team).combat, leader)))
}

function leaderPropertys(player: Player): PropertyItem[] {
  const { level, stage } = profile(player)
  const { leadLevelTeamplateList, stageTemplateList } = configHub
  const own = leadLevelTeamplateList.getInfo(level).getLeadPropertys()
  const extra = stageTemplateList.getTemp(LEADER, stage)?.getAddLeadPropertys() ?? []
  return total(own, [...extra, ...player.server.leaderPropertys(player)])
}

export function tellLeader(player: Player): void {
  const propertys = leaderPropertys(player).map(({ id, proValue }) => ({ id, value: Math.round(proValue) }))
  player.send(LeaderPropertyMessage, { propertys: propertys.length ? propertys : [{ id: PropertyId.leaderHurt, value: 0 }] })
}

/** Something has grown from which the leader and all heroes gain. */
export function tellGrowth(player: Player): void {
  tellLeader(player)
  tellHeroes(player)
}

/** Adds a hero that the player has won; a second copy comes as its fragments. */
export function giveHero(player: Player, heroId: number): void {
  const role = configHub.roleTemplateList.getInfo(heroId)
  if (!role) return
  if (heroOf(player, heroId)) {
    give(player, [{ itemId: role.itemId, count: role.composeNum }])
    return
  }
  state(player).list[heroId] = newHero()
  tellHeroes(player, [heroId])
}
