import { StarPatternEquipStarItem } from '#features/gear/starPattern/slots/starPatternEquipStarItem'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { ViewKind } from '../playerInfo/otherPlayerInfo'
import { ProfileText } from '../profileText.table'
import { OtherHeroTab } from './otherHeroTab'

type View = typeof import('./otherStarPatternTabView.view').default

const PLACES = [1, 2, 3, 4, 5, 6] as const

/** A slot that only opens the tip of its pattern. It is as large as its holder. */
class OtherStarItem extends StarPatternEquipStarItem {
  constructor(holder: TUINode) {
    super()
    holder.addNode(this)
    this.setClickCallBack(this.showTip, this)
  }

  private showTip(): void {
    const item = this.getTempInfo()?.getItemTemplate()
    if (item) managerHub.tipsManager.showItemTip(ItemInfo.of(item.id, 1))
  }
}

/** A hero's six star patterns, and the total star-pattern level of its owner. */
export class OtherStarPatternTabView extends OtherHeroTab<View> {
  protected override readonly showsFigureAndPower = false
  private cells: OtherStarItem[] = []

  override initUI(): void {
    this.cells = PLACES.map(place => new OtherStarItem(this.ui[`starItem${place}`]))
  }

  protected override growthOf(hero: HeroItemInfo) {
    return { level: hero.level, stars: hero.getStarCount() }
  }

  protected drawHero(hero: HeroItemInfo): void {
    const [, viewKind, player] = this.params
    showHeroCell(this.ui.heroPos, hero)
    this.ui.sysLevelLabel.setStringById(
      ProfileText.patternLevels,
      player?.platinsLv ?? dataHub.starPatternInfo.getStarPatterSysLevel(),
    )
    for (const [index, cell] of this.cells.entries()) {
      // The star levels of the player's own patterns are in the collection. Empty slots have no button here.
      if (viewKind === ViewKind.own && hero.getPatternTypeByPlace(index + 1) > 0) cell.setItemInfo(hero, index + 1)
      else cell.setTempInfo(hero, index + 1)
    }
  }
}
