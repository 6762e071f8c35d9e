import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { dataHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import type { GongMingTemplateInfo } from './gongMingTemplateList'

/** A hero of a pair: the record of an owned hero, or one made only for display. */
export interface PairHero {
  hero: HeroItemInfo
  isOwned: boolean
}

/** The main hero, then the vice hero. */
export const heroesOfPair = ({ mainRoleId, viceRoleId }: GongMingTemplateInfo): PairHero[] =>
  [mainRoleId, viceRoleId].map(id => {
    const owned = dataHub.heroInfoList.getHeroItemInfo(id)
    return { hero: owned ?? new HeroItemInfo(id), isOwned: owned !== null }
  })

export const isInPair = (pair: GongMingTemplateInfo, heroId: number): boolean =>
  heroId === pair.mainRoleId || heroId === pair.viceRoleId

export const isBelowOwnStar = (hero: HeroItemInfo): boolean => hero.getGongMingStar() < hero.getStarCount()

type PairNodes = Layout<`heroGridPos${1 | 2}:box` | `starLbl${1 | 2}:label`>

/** Shows both heroes with their stars. `onTap` gets the place: 0 = the main hero, 1 = the vice hero. */
export function drawPair({ ui }: TUINode<PairNodes>, heroes: readonly PairHero[], onTap: (place: number) => void): void {
  const places = [
    [ui.heroGridPos1, ui.starLbl1],
    [ui.heroGridPos2, ui.starLbl2],
  ] as const
  for (const [place, { hero, isOwned }] of heroes.entries()) {
    const [cellPos, label] = places[place]
    const cell = showHeroCell(cellPos, hero, made => {
      made.setGongMingStarVisible(true)
      made.setShowLv(false)
      made.addTouchCallBack(() => onTap(place))
    })
    cell.setGray(!isOwned)
    const star = isOwned
      ? text(SharedText.stars, dataHub.gongMingInfo.getGongMingStar(hero.templateId))
      : text(SharedText.notOwned)
    label.setString(UIConst.getColorStyleStrByQuality(star, hero.getQuality(), true))
  }
}
