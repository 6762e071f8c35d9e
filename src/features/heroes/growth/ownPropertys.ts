import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { setFields } from '#core/record'
import { configHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'

export type Growth = Pick<HeroItemInfo, 'level' | 'stage' | 'starCount'>

/** The properties of a hero without any bonuses. */
export function ownPropertys(heroId: number, { level, stage, starCount }: Growth): PropertyItem[] {
  const preview = new HeroItemInfo(heroId)
  setFields(preview, { level, stage, starCount })
  preview.updateScore()
  return PropertyType.addPropertysList([], [...preview.getBasePropertys(), ...levelPropertys(preview)])
}

/** The properties gained by levels, divided by career. Quality and stars multiply them. */
function levelPropertys(hero: HeroItemInfo): PropertyItem[] {
  const { conditionTemplateList, propertyTemplateList, roleStarUpTemplateList } = configHub
  let factor = (conditionTemplateList.getFightCoeByQuality(hero.getQuality()) ?? 10_000) / 10_000
  for (let star = 0; star < hero.starCount; star++) factor *= (roleStarUpTemplateList.getInfo(star)?.propPer ?? 10_000) / 10_000
  const fight = conditionTemplateList.getHeroTotalUpgradeFight(hero.level) * factor
  const shares = conditionTemplateList.getHeroPropCovertParams(hero.getCareer())
  const parts = shares ? [shares.atkValue, shares.defValue, shares.hpValue] : []
  return PropertyType.getGongFangXueIdList().map((id, i) => {
    const score = propertyTemplateList.getInfo(id)?.score ?? 0
    return PropertyType.createPropertyItem(id, score ? Math.ceil((fight * (parts[i] ?? 0)) / 10_000 / score) : 0)
  })
}
