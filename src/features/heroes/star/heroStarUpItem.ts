/*
 * Fills a row with a property's name, its present value and its value with one more star. setData
 * stores the input and resetView draws from it, so data may arrive before the view is ready. The
 * row serves both the star tab, which has only an estimate of the next value, and the success
 * panel, which passes the upgraded hero.
 */
import { UIConst } from '#config/panels/uiConst'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { TUINode } from '#ui/kit/tuiNode'
import type { RowOf } from '#view'
import { valueWith } from '../growth/heroRules'
import { HeroesText } from '../heroesText.table'
import { nextStarPercent } from './starGain'

/**
 * Node names are checked against this view alone, so another prefab given to the constructor needs
 * the same names.
 */
type View = typeof import('./heroStarUpPanel.view').default

/** Used instead of a property id for the row with the stars. */
export const STAR_COUNT = 0

/** One property of a hero at present and with the next star. */
export class HeroStarUpItem extends TUINode<RowOf<View, 'item'>> {
  private shown?: { hero: HeroItemInfo; propertyId: number; after?: HeroItemInfo }

  constructor(prefab = '') {
    super()
    this.setHierarchy(prefab || 'resources/ui/heroStarUpPanel/heroStarUpPanel_item.lh')
  }

  /** The next value comes from `after` if it is given; else it is estimated. */
  setData(hero: HeroItemInfo, propertyId: number, after?: HeroItemInfo): void {
    this.shown = { hero, propertyId, after }
    // Without a component there is nothing to draw on yet; `shown` keeps the data for a later
    // resetView.
    if (this.component) this.resetView()
  }

  getData(): HeroItemInfo | undefined {
    return this.shown?.hero
  }

  override resetView(): void {
    if (!this.shown) return
    const { hero, propertyId, after } = this.shown
    this.ui.icon.setCommonSkin(UIConst.getProIcon(propertyId) ?? '')
    // Stars are not a property, so this case must return before the lookup by id. A hero with 7
    // stars gives 7 and 8, whether or not `after` is set.
    if (propertyId === STAR_COUNT) {
      this.write(text(HeroesText.starLevel), hero.getStarCount(), hero.getStarCount() + 1)
      return
    }
    const property = hero.getPropertyByType(propertyId)
    const next = after
      ? after.getPropertyByType(propertyId).getValue()
      : valueWith(hero, propertyId, { starCount: hero.starCount + 1 })
    // The check is on `hero`, not on `after`: a record from before the last star still shows its
    // next value. For the percentage, a propPer of 11300 gives "(113%)".
    if (hero.isMaxStarLv()) this.write(property.getName(), property.getValue())
    else this.write(property.getName(), property.getValue(), next, `(${nextStarPercent(hero)}%)`)
  }

  /**
   * Without `next`, the new value is emptied and the arrow hidden, which also clears what an
   * earlier hero left in the row.
   */
  private write(name: string, current: number, next?: number, percent = ''): void {
    const { ui } = this
    ui.nameLabel.setString(name)
    ui.oldValueLabel.setString(shortNumber(current))
    ui.newValueLabel.setString(next === undefined ? '' : shortNumber(next))
    ui.arrow.setVisible(next !== undefined)
    this.findChild('percentLabel', 'Label')?.setString(percent)
  }
}
