import { productAt } from '#features/payments/pack/packProduct'
import { DaiBiBuyMessage, DaiBiPayRequest, RechargeReturnMessage } from '#features/payments/recharge/messages'
import { configHub, dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ShopMessageSender extends MessageSender {
  constructor() {
    super()
    const shops = () => dataHub.shopInfo
    this.receive(M.ShopInfoMessage, ({ goods }) => {
      for (const { position, shopTmpId, buyCount } of goods) shops().updateShopInfo(position, shopTmpId, buyCount)
      shops().dispatchShopInfo(goods.map(({ shopTmpId }) => shopTmpId))
    })
    this.receive(M.ShopRefreshTimeMessage, ({ pages }) => {
      for (const { shopId, pageType, time } of pages) shops().updateRefreshTime(shopId, pageType, time)
    })
    this.receive(M.ShopGoldRefreshMessage, message => {
      for (const { shopId, free, paid } of message.shops) shops().setShopRefreshCount(shopId, free, paid)
    })
    this.receive(M.ShopGoldRefreshInfoMessage, ({ shopId, goods }) => {
      shops().clearShopItems(shopId, 1)
      goods.forEach(({ position, shopTmpId, buyCount }, i) => {
        shops().setGoldRereshInfo(shopId, 1, position, shopTmpId, buyCount, i === goods.length - 1)
      })
    })
    this.receive(M.ShopFixInfoMessage, ({ goods }) => this.onFixInfo(goods))
    this.receive(M.ShopClearFixMessage, ({ shopId, pageType }) => shops().clearFixBuyCount(shopId, pageType))
    this.receive(M.ShopAutoBuyMessage, ({ pages }) => {
      for (const { shopId, pageType, shopTmpIds } of pages)
        shops().updateAutoBuySet(shopId, pageType, new Map(shopTmpIds.map(id => [id, true])))
    })
    this.receive(RechargeReturnMessage, ({ productIds }) => {
      for (const id of productIds) shops().saveRecharge(id)
    })
    this.receive(DaiBiBuyMessage, ({ packs }) => {
      for (const { packId, bought } of packs) if (bought) this.markPack(packId)
    })
  }

  /** Shop 0 and page 0 mean that the player has left the shops. */
  sendOpen(shopId: number, pageType: number): void {
    this.send(M.ShopOpenRequest, { shopId, pageType })
  }

  sendBuy(shopTmpId: number, count: number): void {
    this.send(M.ShopBuyRequest, { shopTmpId, count })
  }

  sendBuyDiff(shopId: number, position: number, count: number): void {
    this.send(M.ShopBuyDiffRequest, { shopId, position, count })
  }

  sendGoldRefresh(shopId: number): void {
    this.send(M.ShopGoldRefreshRequest, { shopId })
  }

  sendAutoBuy(shopId: number, pageType: number, shopTmpIds: number[]): void {
    this.send(M.ShopAutoBuyRequest, { shopId, pageType, shopTmpIds })
  }

  daiBiPay(productId: number, giftIndex: number): void {
    this.send(DaiBiPayRequest, { productId, giftIndex })
  }

  /** All goods of the message are on the same page. */
  private onFixInfo(goods: { shopTmpId: number; buyCount: number }[]): void {
    const page = goods.length > 0 ? configHub.shopTemplateList.getItem(goods[0].shopTmpId) : null
    if (page)
      for (const { shopTmpId, buyCount } of goods) dataHub.shopInfo.setFixInfo(page.shopId, page.pageType, shopTmpId, buyCount)
    dataHub.shopInfo.dispatchFixInfo(goods.map(({ shopTmpId }) => shopTmpId))
  }

  /** After a payment with vouchers, marks the pack's payment product as bought. */
  private markPack(packId: number): void {
    const pack = configHub.payGiftTemplateList.getItemInfoById(packId)
    const product = pack && productAt(pack.payType, pack.index - 1)
    if (product) dataHub.shopInfo.saveRecharge(product.id)
  }
}
