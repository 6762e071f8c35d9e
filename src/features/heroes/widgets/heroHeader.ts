import { PropertyId } from '#config/properties/propertyId.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { partnerOf } from '../growth/heroRules'
import { HeroesText } from '../heroesText.table'
import { drawStars, starsIn } from './fiveStars'

const VALUES = [PropertyId.attack, PropertyId.hp, PropertyId.defence]
/** Pale blue needs an outline on paper. */
const borrowed = (value: number) => `<font color=#61d1ff edge=#24466a>${value}</font>`

/**
 * Level, stars and three values of a hero, in the node that holds a view's `heroHeader`. With `marksBorrowed`, values that a
 * link hero gets from its partner are coloured; after the leader's awakening this excludes the level.
 */
export function drawHeroHeader(
  layer: TUINode,
  hero: HeroItemInfo,
  marksBorrowed = false,
  growth = { level: hero.getLevel(), stars: hero.getStarCount() },
): void {
  const isBorrowed = marksBorrowed && partnerOf(hero) !== null
  const starLayer = layer.getChildByName('starLayer')
  const marked = (value: number, flag: boolean) => (flag ? borrowed(value) : value)
  const level = marked(growth.level, isBorrowed && !dataHub.selfPlayerInfo.getIsAwaken())
  layer.getChildByName('levelLabel', 'Label').setStringById(SharedText.levelWithColon, level)
  starLayer.getChildByName('starLabel', 'Label').setStringById(HeroesText.starsLabel, marked(growth.stars, isBorrowed))
  drawStars(starsIn(starLayer, 'starImg'), growth.stars)
  for (const [i, id] of VALUES.entries()) {
    const label = layer.getChildByName(`proItem${i + 1}`).getChildByName('valueLabel', 'Label')
    label.setString(shortNumber(hero.getPropertyByType(id).getTrueValue()))
  }
}
