import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, managerHub } from '#hubs'
import { ShopsText } from '../shopsText.table'
import { ProductItem } from './productItem'
import { ProductPanel } from './productPanel'

type View = typeof import('./daiBiPanel.view').default

/** From this position on, the picture numbers are one lower than the position. */
const FIRST_SHIFTED = 3
const HIGHEST_BADGE = 3

const pictureOf = (name: string, n: number) => `resources/ui/daiBiPanel/daiBiPanel/${name}${String(n).padStart(2, '0')}.png`

class DaiBiItem extends ProductItem {
  static override readonly prefab = 'resources/ui/daiBiPanel/daiBiPanel_item.lh'
  private readonly multiplier = configHub.conditionTemplateList.getDaiBiBeiLv()

  override initUI(): void {
    super.initUI()
    if (this.multiplier <= HIGHEST_BADGE) this.ui.badge.setSkin(pictureOf('ZSSCJB', Math.max(this.multiplier, 1)))
  }

  protected get picture(): string {
    return pictureOf('daibijuan', this.index < FIRST_SHIFTED ? this.index + 1 : this.index)
  }

  protected get bonusText(): string {
    return this.multiplier > 1 ? `+${this.data.description}` : ''
  }
}

/** Sells vouchers for money. */
export class DaiBiPanel extends ProductPanel<View> {
  override initUI(): void {
    this.showProducts(this.ui.itemList, RechargeFamily.Type_DaiBi, DaiBiItem)
    this.ui.descLabel.setStringById(ShopsText.voucherHint)
  }

  itemClickHandle(cell: ProductItem): void {
    managerHub.rechargeManager.showPay(cell.getData(), cell.getIndex() + 1)
  }
}
