import { areLinked, MAIN_PLACES, RESERVE_PLACES, resonanceRefusal, type Team } from '#features/heroes/lineUp/lineUpRules'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { SailType } from '../sailType.table'

/** The strongest team that fulfils a pirate's conditions on careers. */
export function autoTeam(conditionIds: readonly number[]): Team {
  const roster = dataHub.heroInfoList
  const conditions = conditionIds.flatMap(id => configHub.sailCheckStarTemplateList.getTemp(id) ?? [])
  const askedBy = (type: number) => conditions.findLast(({ check_type }) => check_type === type)?.check_condition ?? []
  const [wantedCareer, wantedCount = 0] = askedBy(SailType.CHECK_TYPE_CAREER)
  const [barredCareer] = askedBy(SailType.CHECK_TYPE_NO_CAREER)
  const places = [...MAIN_PLACES, ...RESERVE_PLACES.filter(place => roster.reserveOpenPlaceList.includes(place))]
  const strongest = [...roster.getHeroInfoMap().values()].sort((a, b) => b.getCombat() - a.getCombat())
  const taken: HeroItemInfo[] = []
  const take = (heroes: readonly HeroItemInfo[], upTo: number) => {
    for (const hero of heroes) if (taken.length < upTo && mayJoin(taken, hero)) taken.push(hero)
  }
  take(
    strongest.filter(hero => hero.getCareer() === wantedCareer),
    Math.min(wantedCount, places.length),
  )
  take(
    strongest.filter(hero => hero.getCareer() !== barredCareer),
    places.length,
  )
  return new Map(taken.map((hero, i) => [places[i], hero.templateId]))
}

/** A hero that lends its growth to a link hero stays out, unless it comes first. */
function mayJoin(taken: readonly HeroItemInfo[], hero: HeroItemInfo): boolean {
  const isPartner = hero.isBeLinkID !== null
  const objects = (member: HeroItemInfo) =>
    member === hero || areLinked(member.templateId, hero.templateId) || (isPartner && !member.isLinkHero())
  return (
    !taken.some(objects) &&
    !resonanceRefusal(
      taken.map(({ templateId }) => templateId),
      hero.templateId,
    )
  )
}
