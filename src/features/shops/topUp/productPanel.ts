import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { configHub } from '#hubs'
import type { RowClass } from '#ui/kit/listRow'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import type { Layout } from '#view'
import type { ProductItem } from './productItem'

/** A top-up tab: the products of one family in a grid, below the host's bar. */
export abstract class ProductPanel<V extends Layout> extends BasePanel<V> {
  override __isZButtom = true

  abstract itemClickHandle(cell: ProductItem): void

  protected showProducts(list: TUIList, family: number, Cell: RowClass<ProductItem, RechargeTemplateInfo>): void {
    const products = configHub.rechargeTemplateList.getList(configHub.gameConfig.agentId, family)
    list.setRows(products, Cell, { setup: cell => cell.addTouchCallBack(() => this.itemClickHandle(cell)) })
  }

  override show(): void {
    super.show()
    this.setZButtom()
  }
}
