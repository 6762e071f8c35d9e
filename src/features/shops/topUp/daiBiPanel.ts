import { configHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { RechargeFamily } from '../recharge/rechargeFamily.table'
import { ProductItem } from './productItem'

type View = typeof import('./daiBiPanel.view').default

/** From this position on, a cell has the picture of the one before it. */
const FIRST_SHIFTED = 3
const HIGHEST_BADGE = 3

const pictureOf = (name: string, n: number) => `resources/ui/daiBiPanel/daiBiPanel/${name}${String(n).padStart(2, '0')}.png`

class DaiBiItem extends ProductItem {
  static override readonly prefab = 'resources/ui/daiBiPanel/daiBiPanel_item.lh'
  protected readonly payIndex = this.index + 1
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

/** Vouchers for money. */
export class DaiBiPanel extends BasePanel<View> {
  override __isZButtom = true

  override initUI(): void {
    const products = configHub.rechargeTemplateList.getList(configHub.gameConfig.agentId, RechargeFamily.Type_DaiBi)
    this.ui.itemList.setRows(products, DaiBiItem)
    this.ui.descLabel.setStringById(10001486)
  }

  override show(): void {
    super.show()
    this.setZButtom()
  }
}
