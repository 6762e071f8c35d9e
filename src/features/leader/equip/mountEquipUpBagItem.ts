import { showItemName } from '#features/gear/widgets/itemName'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { choose, refusalOf, unchosenCount } from '../wardrobe/strengthenRules'

type View = typeof import('./mountEquipUpPanel.view').default

interface Offer {
  material: ItemInfo
  /** The worn piece whose place is upgraded. */
  piece: ItemInfo
}

/** A material for strengthening. Its chosen count is always read from `MountInfo`, so that it is stored only once. */
export class MountEquipUpBagItem extends rowsIn<View>('mountEquipUpPanel').bagItem<Offer> {
  private grid: ItemGrid | null = null

  override initUI(): void {
    this.ui.jianBtn.addTouchCallBack(() => choose(this.data.material, -1))
  }

  override resetView(): void {
    this.grid = showItem(this.ui.cell, this.data.material)
    this.grid.addTouchCallBack(this.addOne, this)
    showItemName(this.ui.label, this.data.material)
    this.updateCount()
  }

  getItemInfo(): ItemInfo {
    return this.data.material
  }

  updateCount(): void {
    if (this.component) this.setCellSelectCount(dataHub.mountInfo.getSelectUpItemCountMap(this.data.material.id))
  }

  private setCellSelectCount(chosen: number): void {
    const owned = this.data.material.getCount()
    this.ui.jianBtn.setVisible(chosen > 0)
    if (chosen > 0) this.grid?.setCountLabel(`${chosen}/${owned}`)
    else this.grid?.setCount(owned)
  }

  private addOne(): void {
    const { material, piece } = this.data
    if (unchosenCount(material) <= 0) return
    const refusal = refusalOf(material, piece)
    if (refusal) managerHub.tipsManager.showFloatTip(refusal)
    else choose(material, 1)
  }
}
