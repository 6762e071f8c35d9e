import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { lacksPartner } from '../growth/heroRules'

export const isInLineUp = (hero: HeroItemInfo): boolean => dataHub.heroInfoList.getHeroBattlePlaceByTempId(hero.templateId) > 0

const canLink = (hero: HeroItemInfo) => isSystemOpen(PanelId.heroLinkPanel) && lacksPartner(hero)

export function hasUpgradeDot(hero: HeroItemInfo): boolean {
  const { heroInfoList, talentInfo } = dataHub
  const id = hero.templateId
  const canGrow = isInLineUp(hero) && (heroInfoList.getHeroUpgradeRedDot(id) || talentInfo.hasHeroRed(id))
  return canGrow || heroInfoList.getHeroSkinRed(id) || canLink(hero)
}

export function hasStarDot(hero: HeroItemInfo): boolean {
  if (hero.canStarUp() || canLink(hero)) return true
  if (!isSystemOpen(PanelId.gongMingTuJianPanel)) return false
  const partnerId = configHub.gongMingTemplateList.getOtherHeroTempId(hero.templateId, false)
  const partner = dataHub.heroInfoList.getHeroItemInfo(partnerId ?? 0)
  return partner !== null && partner.getStarCount() > partner.getGongMingStar()
}

export const hasGemDot = (hero: HeroItemInfo): boolean => isInLineUp(hero) && dataHub.gemInfoList.getHeroRedDot(hero.templateId)

export const hasStarPatternDot = (hero: HeroItemInfo): boolean => dataHub.heroInfoList.getStarPatternRedByHeroId(hero.templateId)
