import { PropertyId } from '#config/properties/propertyId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { partnerOf } from '../growth/heroRules'
import { drawStars, starsIn } from './fiveStars'

const VALUES = [PropertyId.attack, PropertyId.hp, PropertyId.defence]
const BORROWED_COLOR = '#61d1ff'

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
  const marked = (value: number, flag: boolean) => (flag ? configHub.uiConst.getColorString(value, BORROWED_COLOR) : value)
  const level = marked(growth.level, isBorrowed && !dataHub.selfPlayerInfo.getIsAwaken())
  const starLayer = layer.getChildByName('starLayer')
  layer.getChildByName('levelLabel', 'Label').setStringById(10000175, level)
  starLayer.getChildByName('starLabel', 'Label').setStringById(10000176, marked(growth.stars, isBorrowed))
  drawStars(starsIn(starLayer, 'starImg'), growth.stars)
  for (const [i, id] of VALUES.entries()) {
    const label = layer.getChildByName(`proItem${i + 1}`).getChildByName('valueLabel', 'Label')
    label.setString(shortNumber(hero.getPropertyByType(id).getTrueValue()))
  }
}
