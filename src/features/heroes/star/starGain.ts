import { WHOLE } from '#battle/shares'
import { configHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'

/** The factor of the next star in percent. Integers avoid a rounding error that shows 113 % as 112 %. */
export const nextStarPercent = (hero: HeroItemInfo): number =>
  Math.floor((configHub.roleStarUpTemplateList.getInfo(hero.starCount + 1)?.propPer ?? WHOLE) / 100)

/** A copy of the hero's record that does not change later. */
export function snapshotOf(hero: HeroItemInfo): HeroItemInfo {
  const copy = new HeroItemInfo(hero.templateId)
  copy.copyData(hero)
  return copy
}
