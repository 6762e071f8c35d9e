import type { ItemInfo } from '#state/itemInfo'
import { ChoiceFit } from '#ui/kit/resizeDialog'
import { BasePanel } from '#ui/panels/basePanel'
import { ChoiceCell, ItemChoice } from '../widgets/itemChoice'
import { showItemName } from '../widgets/itemName'
import { PropertyRow } from '../widgets/propertyRows'
import type { StoneKind } from './gemRules'
import { HeroGemItem } from './heroGemItem'

type View = typeof import('./gemEquipPanel.view').default

const ROWS = 'resources/ui/gemEquipPanel/gemEquipPanel'

class GemEquipPropItem extends PropertyRow {
  static override readonly prefab = `${ROWS}_propItem.lh`
}

class GemEquipBagItem extends ChoiceCell {
  static override readonly prefab = `${ROWS}_bagItem.lh`
}

/** Base of the panels that choose a gem or soul stone: the worn stone is shown above those that fit the place. */
export abstract class StoneChoicePanel<Params> extends BasePanel<View, Params> {
  protected abstract readonly kind: StoneKind
  protected cell!: HeroGemItem
  protected choice!: ItemChoice

  protected abstract get worn(): ItemInfo | null
  protected abstract wearSelected(): void

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    this.cell = new HeroGemItem(ui.item, `${ROWS}_gemItem.lh`, this.kind)
    this.choice = new ItemChoice(ui.list, ui.noneLayer, GemEquipBagItem, {
      fit: new ChoiceFit(ui.bg, ui.ground, ui.list, [ui.btn, ui.elfobtainBtn, ui.downLabel]),
      onSelect: stone => ui.btn.setGray(!stone || !this.canWear(stone)),
    })
    ui.item.addTouchCallBack(this.onCurItemClick, this)
    ui.btn.addTouchCallBack(this.wearSelected, this)
  }

  protected drawCurrent(): void {
    const { ui, worn } = this
    showItemName(ui.title1, worn)
    ui.noEquipLabel.setVisible(!worn)
    ui.propList.setRows((worn && this.kind.rowOf(worn)?.getProperty()) ?? [], GemEquipPropItem)
  }

  protected canWear(stone: ItemInfo): boolean {
    return stone !== this.worn
  }

  protected onCurItemClick(): void {
    if (this.worn) this.kind.showTip(this.worn)
  }
}
