import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { configHub, dataHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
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

/** Fills "heroGridPos" and "starLbl" 1 and 2 of a view. `onTap` gets the place: 0 = the main hero, 1 = the vice hero. */
export function drawPair(view: TUINode, heroes: readonly PairHero[], onTap: (place: number) => void): void {
  for (const [place, { hero, isOwned }] of heroes.entries()) {
    const cell = showHeroCell(view.getChildByName(`heroGridPos${place + 1}`), hero, made => {
      made.setGongMingStarVisible(true)
      made.setShowLv(false)
      made.addTouchCallBack(() => onTap(place))
    })
    cell.setGray(!isOwned)
    const star = isOwned
      ? text(SharedText.stars, dataHub.gongMingInfo.getGongMingStar(hero.templateId))
      : text(SharedText.notOwned)
    const label = view.getChildByName(`starLbl${place + 1}`, 'Label')
    label.setString(configHub.uiConst.getColorStyleStrByQuality(star, hero.getQuality(), true))
  }
}
