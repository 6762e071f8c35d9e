import { idOf } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'
import { dataHub } from '#hubs'

const detail = {
  itemTmpId: idOf('itemtemplateList'),
  /** Purchases allowed in a period. */
  amount: int32,
  /** Number of items in one purchase. */
  itemAmount: int32,
  payType: int16,
  price: int32,
  oldPrice: int32,
  maxSingleBuy: int32,
  clientSort: int32,
  discountId: int8,
  /** 0 = unlimited; 1 to 4 = limited in a period, see `LIMIT_TEXTS`. */
  limitType: int8,
  needVip: int8,
  openDays: int32,
  needGate: int32,
}

/** One of the goods of a shop. */
export class ShopTemplateInfo extends rowOf({ id: int32, shopId: int32, pageType: int8 }, detail, { openDays: 1, needGate: 1 }) {
  canShow(): boolean {
    return dataHub.serverOpenDay >= this.openDays && dataHub.selfPlayerInfo.currentGateId >= this.needGate
  }
}

export class ShopTemplateList extends listOf(ShopTemplateInfo) {
  private readonly pages = this.groupBy(row => pageOf(row.shopId, row.pageType))

  getItem(id: number): ShopTemplateInfo | null {
    return this.detailed(id)
  }

  getShopTmpIdList(shopId: number, pageType: number): number[] {
    return (this.pages.get(pageOf(shopId, pageType)) ?? []).map(row => row.id).sort(this.sortShopIdFunc)
  }

  sortShopIdFunc = (a: number, b: number): number =>
    (this.getItem(a)?.clientSort ?? 0) - (this.getItem(b)?.clientSort ?? 0) || a - b
}

const pageOf = (shopId: number, pageType: number) => shopId * 1000 + pageType
