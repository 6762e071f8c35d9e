import { configHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'

const WHOLE = 10000

/** The factor of the next star in ten-thousandths. Whole numbers keep 113 % from being rounded down to 112 %. */
const nextFactor = (hero: HeroItemInfo) => configHub.roleStarUpTemplateList.getInfo(hero.starCount + 1)?.propPer ?? WHOLE

export const nextStarPercent = (hero: HeroItemInfo): number => Math.floor(nextFactor(hero) / 100)

/** What a property is expected to be with one more star. */
export function valueAtNextStar(hero: HeroItemInfo, propertyId: number): number {
  const fixedIn = (rows?: readonly number[][] | null) => rows?.find(([id]) => id === propertyId)?.[1] ?? 0
  const next = hero.getStarUpPropFix()
  const gain = next ? fixedIn(next) - fixedIn(hero.starTempInfo?.propFix) : 0
  return Math.floor(((hero.getPropertyByType(propertyId).getValue() + gain) * nextFactor(hero)) / WHOLE)
}

/** A record that stays as the hero is now. */
export function snapshotOf(hero: HeroItemInfo): HeroItemInfo {
  const copy = new HeroItemInfo(hero.templateId)
  copy.copyData(hero)
  return copy
}
