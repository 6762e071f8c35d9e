import { PropertyType } from '#config/properties/propertyType'
import { oneOf, seeded } from '#core/math/random'
import { configHub } from '#hubs'
import { GEM_PLACES } from '#state/heroItemInfo'
import { FIGHTING, type Hero, isLinkHero, measured, newHero } from '../heroes/roster'
import type { ShownHero } from '../heroes/shownHero'
import { atShare, type Neighbour } from './neighbours'

/** The team shown in a neighbour's profile, which also defends against the player. */
interface NeighbourTeam {
  /** By place: five fighters, then the reserves. Together they have the neighbour's power. */
  heroes: ShownHero[]
  /** In the order in which they act. */
  elves: number[]
  /** The level of all star patterns together. */
  platinsLv: number
}

const MOST = { stars: 24, reserves: 3, elves: 5, gemLevel: 8, patternStars: 5, artifactLevel: 5 }
const PATTERN_SLOTS = [1, 2, 3, 4, 5, 6]
const NO_RING = { templateId: 0, propertys: [] }

type Chance = () => number

const teams = new WeakMap<Neighbour, NeighbourTeam>()

/** The team of a neighbour. It depends on the neighbour's strength and is always the same. */
export function neighbourTeam(neighbour: Neighbour): NeighbourTeam {
  const team = teams.get(neighbour) ?? makeTeam(neighbour)
  teams.set(neighbour, team)
  return team
}

function makeTeam({ id, level, stage, fight, strength, zeal }: Neighbour): NeighbourTeam {
  const { roleTemplateList: roles, elfTemplateList: elves, starPatternTemplateList: patterns } = configHub
  const random = seeded(id)
  const growth = { ...newHero(), level, stage, starCount: Math.floor(MOST.stars * strength * (0.6 + 0.4 * zeal)) }
  const pool = roles.getBagList().filter(heroId => !isLinkHero(heroId))
  const ids = someOf(random, pool, FIGHTING + Math.floor(strength ** 2 * (MOST.reserves + 0.9)))
  // The first heroes have the best values.
  const bare = ids.map((heroId, place) => {
    const care = 1 - place * 0.06
    return dressed(heroId, { ...growth, starCount: Math.round(growth.starCount * care) }, strength * care, random)
  })
  const total = bare.reduce((sum, hero) => sum + hero.combat, 0)
  const worn = new Map(bare.flatMap(hero => hero.starPatterns).map(({ type, star }) => [type, star]))
  return {
    heroes: bare.map(hero => scaled(hero, growth, fight / total)),
    elves: someOf(random, elves.getAll(), Math.round(strength * MOST.elves)).map(elf => elf.id),
    platinsLv: [...worn].reduce((sum, [type, star]) => sum + (patterns.getTemp(type, star)?.getSysLevel() ?? 0), 0),
  }
}

/** `count` different entries of a list. */
function someOf<T>(random: Chance, list: readonly T[], count: number): T[] {
  const left = [...list]
  return Array.from({ length: Math.min(count, list.length) }, () => left.splice(Math.floor(random() * left.length), 1)[0])
}

/** Raises attack, defence and HP to the wanted power, instead of calculating the effect of each piece of gear. */
function scaled(hero: ShownHero, growth: Hero, factor: number): ShownHero {
  const { createPropertyItem } = PropertyType
  const main = PropertyType.getGongFangXueIdList()
  const raised = hero.propertys.map(({ id, value }) => createPropertyItem(id, main.includes(id) ? value * factor : value))
  const { combat, propertys } = measured(hero.templateId, growth, raised)
  return { ...hero, combat, propertys }
}

/** `share` is the quality of the hero's gear, between 0 and 1. */
function dressed(templateId: number, growth: Hero, share: number, random: Chance): ShownHero {
  const skins = configHub.fashionTemplateList.getListByRoleId(templateId).filter(skin => skin.need_item.length > 0)
  return {
    ...measured(templateId, growth),
    ...artifactOf(share, random),
    ...talentsOf(templateId, share),
    templateId,
    skinId: random() < share ? (oneOf(random, skins)?.id ?? 0) : 0,
    equipLevels: growth.equipLevels.map(() => Math.ceil(growth.level * share * (0.4 + 0.2 * random()))),
    gems: gemsOf(share, random),
    rings: [ringOf(share, random), share > 0.3 ? ringOf(share * 0.8, random) : NO_RING],
    starPatterns: patternsOf(growth.starCount, share, random),
  }
}

function artifactOf(share: number, random: Chance) {
  const { artifactTemplateList: artifacts, itemtemplateList: items } = configHub
  const qualityOf = (id: number) => items.getTemp(id)?.quality ?? 0
  const ids = [...new Set(artifacts.getAll().map(row => row.item_id))].sort((a, b) => qualityOf(a) - qualityOf(b))
  const artifactId = atShare(ids, share * (0.6 + 0.4 * random())) ?? 0
  return { artifactId, artifactLevel: Math.min(Math.ceil(share * MOST.artifactLevel), artifacts.getMaxLevel(artifactId)) }
}

function gemsOf(share: number, random: Chance): number[] {
  const gems = configHub.gemTemplateList.getAll()
  return GEM_PLACES.flatMap(place => {
    const level = Math.floor(share * MOST.gemLevel + random())
    return gems.find(gem => gem.place === place && gem.level === level)?.item_id ?? []
  })
}

function ringOf(share: number, random: Chance): ShownHero['rings'][number] {
  const rings = configHub.ringTemplateList.getAll().toSorted((a, b) => a.quality - b.quality)
  const ring = atShare(rings, share * (0.7 + 0.3 * random()))
  if (!ring) return NO_RING
  const pool = configHub.ringPropertyTemplateList.getQualityList(ring.quality)
  return { templateId: ring.item_id, propertys: someOf(random, pool, ring.entry_num) }
}

/** A pattern of a different group for each slot that the hero's stars have unlocked. */
function patternsOf(heroStars: number, share: number, random: Chance): ShownHero['starPatterns'] {
  const { starPatternTemplateList: table, conditionTemplateList: defines } = configHub
  const open = PATTERN_SLOTS.filter(slot => heroStars >= defines.getStarPatternOpenCount(slot))
  const patterns = someOf(random, table.getTypeList(), Number.POSITIVE_INFINITY).map(type => table.getTemp(type, 1)!)
  const rows = [...new Map(patterns.map(row => [row.group, row])).values()].slice(0, open.length)
  return rows.map(({ type, quality }, i) => ({
    place: open[i],
    type,
    star: Math.min(Math.ceil(share * MOST.patternStars), defines.getStarPatternMaxLevel(quality)),
  }))
}

/** The tree is filled from its lowest layer. */
function talentsOf(heroId: number, share: number) {
  const { talentTemplateList: tree, talentTuPoTemplateList: steps } = configHub
  const talents = tree.getRoleGroupIdList(heroId).flatMap(groupId => {
    const layer = tree.getTmpByGroupIdLevel(groupId, 1)?.showLayer ?? 0
    const level = Math.min(Math.round(share * 14) - 2 * layer, tree.getGroupIdMaxLv(groupId))
    return level > 0 ? [{ groupId, level }] : []
  })
  const total = talents.reduce((sum, { level }) => sum + level, 0)
  const talentTuPoId = steps.getRoleGroupTempList(heroId).findLast(id => steps.getItem(id)!.activeLevel <= total) ?? 0
  return { talents, talentTuPoId }
}
