import { WHOLE } from '#battle/shares'
import { configHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'

/** The factor of the next star in ten-thousandths. Integers avoid a rounding error that shows 113 % as 112 %. */
const nextFactor = (hero: HeroItemInfo) => configHub.roleStarUpTemplateList.getInfo(hero.starCount + 1)?.propPer ?? WHOLE

export const nextStarPercent = (hero: HeroItemInfo): number => Math.floor(nextFactor(hero) / 100)

/** The estimated value of a property with one more star. */
export function valueAtNextStar(hero: HeroItemInfo, propertyId: number): number {
  const fixedIn = (rows?: readonly number[][] | null) => rows?.find(([id]) => id === propertyId)?.[1] ?? 0
  const next = hero.getStarUpPropFix()
  const gain = next ? fixedIn(next) - fixedIn(hero.starTempInfo?.propFix) : 0
  return Math.floor(((hero.getPropertyByType(propertyId).getValue() + gain) * nextFactor(hero)) / WHOLE)
}

/** A copy of the hero's record that does not change later. */
export function snapshotOf(hero: HeroItemInfo): HeroItemInfo {
  const copy = new HeroItemInfo(hero.templateId)
  copy.copyData(hero)
  return copy
}
