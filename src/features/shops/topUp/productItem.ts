import { EventType } from '#config/eventType.table'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { dataHub } from '#hubs'
import { ListRow } from '#ui/kit/listRow'
import type { RowOf } from '#view'

type Cell = RowOf<typeof import('./goldShopPanel.view').default, 'item'>

/** A payment product in a `productCell`. The first purchase gives a bonus. */
export abstract class ProductItem extends ListRow<Cell, RechargeTemplateInfo> {
  protected abstract get picture(): string
  /** Empty if the first purchase gives no bonus. */
  protected abstract get bonusText(): string

  override initUI(): void {
    this.listen(dataHub.shopInfo, EventType.playerInfo_Recharge_Return, this.updateCount)
  }

  getIndex(): number {
    return this.index
  }

  override resetView(): void {
    this.ui.icon.setSkin(this.picture)
    this.ui.nameLabel.setString(this.data.name)
    this.ui.priceLabel.setString(this.data.priceLabel)
    this.updateCount()
  }

  updateCount(): void {
    const bonus = dataHub.shopInfo.getHadBuy(this.data.id) ? '' : this.bonusText
    this.ui.badge.setVisible(bonus !== '')
    this.ui.bonus.setVisible(bonus !== '')
    this.ui['bonus/descLabel'].setString(bonus)
  }
}
