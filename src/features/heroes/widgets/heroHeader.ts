import { PropertyId } from '#config/properties/propertyId.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import type { heroHeader, MadeBy } from '#view'
import { partnerOf } from '../growth/heroRules'
import { HeroesText } from '../heroesText.table'
import { drawStars, FIVE } from './fiveStars'

const VALUES = [
  [1, PropertyId.attack],
  [2, PropertyId.hp],
  [3, PropertyId.defence],
] as const
/** Pale blue needs an outline on paper. */
const borrowed = (value: number) => `<font color=#61d1ff edge=#24466a>${value}</font>`

/**
 * Level, stars and three values of a hero, in the node that holds a view's `heroHeader`. With `marksBorrowed`, values that a
 * link hero gets from its partner are coloured; after the leader's awakening this excludes the level.
 */
export function drawHeroHeader(
  { ui }: TUINode<MadeBy<typeof heroHeader>>,
  hero: HeroItemInfo,
  marksBorrowed = false,
  growth = { level: hero.getLevel(), stars: hero.getStarCount() },
): void {
  const isBorrowed = marksBorrowed && partnerOf(hero) !== null
  const marked = (value: number, flag: boolean) => (flag ? borrowed(value) : value)
  const level = marked(growth.level, isBorrowed && !dataHub.selfPlayerInfo.getIsAwaken())
  ui.levelLabel.setStringById(SharedText.levelWithColon, level)
  ui['starLayer/starLabel'].setStringById(HeroesText.starsLabel, marked(growth.stars, isBorrowed))
  drawStars(
    FIVE.map(i => ui[`starLayer/starImg${i}`]),
    growth.stars,
  )
  for (const [n, id] of VALUES) ui[`proItem${n}/valueLabel`].setString(shortNumber(hero.getPropertyByType(id).getTrueValue()))
}
