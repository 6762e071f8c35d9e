import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { UpBattleType } from '#state/upBattleType.table'
import { byStrength } from '../lineUp/lineUpRules'

const TeamKind = { none: 0, sail: 1, main: 2 } as const

function teamKindOf(hero: HeroItemInfo): number {
  if (hero.isZhan) return TeamKind.main
  return dataHub.heroInfoList.getHeroBattlePlaceByTempId(hero.templateId, UpBattleType.Sail) > 0 ? TeamKind.sail : TeamKind.none
}

/** The owned heroes that are no link heroes: first the main line-up, then the sailing team in table order, then the rest. */
export const linkCandidates = (): HeroItemInfo[] =>
  configHub.roleTemplateList
    .getBagList()
    .flatMap(id => dataHub.heroInfoList.getHeroItemInfo(id) ?? [])
    .filter(hero => !hero.isLinkHero())
    .sort((a, b) => teamKindOf(b) - teamKindOf(a) || (teamKindOf(a) === TeamKind.sail ? 0 : byStrength(a, b)))
