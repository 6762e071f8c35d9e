import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { gemPropertiesOf } from '#features/gear/gem/gemRules'
import { HeroGemItem } from '#features/gear/gem/heroGemItem'
import { GEM_PLACES, type HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { ProfileText } from '../profileText.table'
import { OtherHeroTab } from './otherHeroTab'

type View = typeof import('./otherHeroGemTabView.view').default

/** A gem cell that only shows its tip. */
class OtherGemItem extends HeroGemItem {
  constructor(holder: TUINode) {
    super(holder, 'resources/ui/otherHeroGemTabView/otherHeroGemTabView_gemItem.lh')
    this.addTouchCallBack(this.showTips, this)
  }
}

/** A hero's four gems. */
export class OtherHeroGemTabView extends OtherHeroTab<View> {
  private cells: OtherGemItem[] = []

  override initUI(): void {
    this.cells = GEM_PLACES.map(place => new OtherGemItem(this.ui[`gem${place}`]))
    this.ui.propertyBtn.addTouchCallBack(this.showTotals, this)
  }

  protected drawHero(hero: HeroItemInfo): void {
    for (const place of GEM_PLACES) {
      const gem = hero.getGem(place)
      this.cells[place - 1].setData(gem, place)
      this.ui[`name${place}`].setString(gem?.getItemName() ?? text(ProfileText.noGem))
    }
  }

  private showTotals(): void {
    const properties = GEM_PLACES.flatMap(place => gemPropertiesOf(this.hero.getGem(place)))
    this.showPanel(PanelId.gemPropertyPanel, [properties, text(SharedText.gemTotals)])
  }
}
