import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { configHub, dataHub, managerHub } from '#hubs'
import { ShopsText } from '../shopsText.table'
import { ShopPageInfo } from './shopPageInfo'
import { ShopType } from './shopType'

/** The number of available purchases for goods without a limit. */
const UNLIMITED = 999

/** The goods of the shops, and the payment products that the player has bought. */
export class ShopInfo extends EventDispatcherBase {
  private readonly pages = new Map<number, ShopPageInfo>()
  private readonly bought = new Set<number>()

  // What the server tells

  updateShopInfo(position: number, shopTmpId: number, buyCount: number): void {
    const row = configHub.shopTemplateList.getItem(shopTmpId)
    if (row) this.getPageInfo(row.shopId, row.pageType).setShopItemBuyCount(shopTmpId, buyCount, position)
    else managerHub.log('商品不存在：', shopTmpId)
  }

  dispatchShopInfo(shopTmpIds: number[]): void {
    this.event(EventType.Shop_Info, [shopTmpIds])
  }

  updateRefreshTime(shopId: number, pageType: number, seconds: number): void {
    this.getPageInfo(shopId, pageType).setShopNextRefreshTime(seconds)
    this.event(EventType.Shop_RefreshTime)
  }

  setShopRefreshCount(shopId: number, free: number, paid: number): void {
    const page = this.getPageInfo(shopId, 1)
    page.dayFreeRefreshCount = free
    page.dayRefreshCount = paid
    this.event(EventType.Shop_GoldRefresh)
  }

  clearShopItems(shopId: number, pageType: number): void {
    this.pages.get(this.getSaveMapId(shopId, pageType))?.clearShopItems()
  }

  setGoldRereshInfo(
    shopId: number,
    pageType: number,
    position: number,
    shopTmpId: number,
    buyCount: number,
    isLast: boolean,
  ): void {
    this.getPageInfo(shopId, pageType).setShopItemBuyCount(shopTmpId, buyCount, position)
    if (isLast) this.event(EventType.Shop_GoldRefreshInfo)
  }

  setFixInfo(shopId: number, pageType: number, shopTmpId: number, buyCount: number): void {
    this.getPageInfo(shopId, pageType).setShopItemBuyCount(shopTmpId, buyCount)
  }

  dispatchFixInfo(shopTmpIds: number[]): void {
    this.event(EventType.Shop_FixInfo, [shopTmpIds])
  }

  clearFixBuyCount(shopId: number, pageType: number): void {
    this.getPageInfo(shopId, pageType).clearAllItemBuyCount()
  }

  updateAutoBuySet(shopId: number, pageType: number, flags: Map<number, boolean>): void {
    this.getPageInfo(shopId, pageType).updateAutoBuySet(flags)
  }

  saveRecharge(productId: number): void {
    this.bought.add(productId)
    this.event(EventType.playerInfo_Recharge_Return)
  }

  // What the screens ask

  getPageInfo(shopId: number, pageType: number): ShopPageInfo {
    return getOrMake(this.pages, this.getSaveMapId(shopId, pageType), () => new ShopPageInfo(shopId, pageType))
  }

  getShopList(shopId: number, pageType = 1, byVip = true): number[] {
    return this.getPageInfo(shopId, pageType)
      .getShopIdList()
      .filter(id => {
        const row = configHub.shopTemplateList.getItem(id)
        return row?.canShow() && !(byVip && row.needVip > dataHub.selfPlayerInfo.getVipLv())
      })
  }

  getShopPosList(shopId: number, pageType = 1): [positions: number[], shopTmpIds: number[]] {
    return this.getPageInfo(shopId, pageType).getShopPosList()
  }

  /** How many more the player can buy. */
  getShopItemBuyCount(shopTmpId: number, position = 0): number {
    const row = configHub.shopTemplateList.getItem(shopTmpId)
    if (!row) return 0
    if (row.limitType === 0) return UNLIMITED
    return row.amount - this.getPageInfo(row.shopId, row.pageType).getShopItemBuyCount(shopTmpId, position)
  }

  getIsLeaderShopSoldOut(): boolean {
    return [ShopType.Leader_Shop1, ShopType.Leader_Shop2, ShopType.Leader_Shop3].every(id => this.getPageInfo(id, 1).isSoldOut())
  }

  getShopNextRefreshTime(shopId: number, pageType: number): number {
    return this.getPageInfo(shopId, pageType).getShopNextRefreshTime()
  }

  getDayFreeRefreshCount(shopId: number, pageType: number): number {
    return this.getPageInfo(shopId, pageType).getDayFreeRefreshCount()
  }

  getDayGoldRefreshCount(shopId: number, pageType: number): number {
    return this.getPageInfo(shopId, pageType).getDayGoldRefreshCount()
  }

  getShopFreeRefreshMaxCount(shopId: number, _pageType: number): number {
    if (shopId === ShopType.Shop_Balance) return 0
    return configHub.vipTemplateList.getShopFreeRefreshCount(dataHub.selfPlayerInfo.getVipLv())
  }

  getShopVipRefreshMaxCount(_shopId: number, _pageType: number): number {
    const vipLevel = dataHub.selfPlayerInfo.getVipLv()
    const count = configHub.vipTemplateList.getShopMaxRefreshCount(vipLevel)
    managerHub.log('商店刷新上限：', vipLevel, count)
    return count
  }

  hasAutoBuy(shopId: number, pageType: number, showTip = false): boolean {
    const level = configHub.conditionTemplateList.getShopAutoBuyVipLv(shopId, pageType)
    if (dataHub.selfPlayerInfo.getVipLv() >= level) return true
    if (showTip) managerHub.tipsManager.showFloatDesc(ShopsText.autoBuyVip, level)
    return false
  }

  isShopPageOpen(shopId: number, pageType: number, showTip = false): boolean {
    if (!configHub.conditionTemplateList.isShopOpenDay(shopId, showTip)) return false
    const gate = configHub.shopConditionTemplateList.getLockGate(shopId, pageType)
    if (dataHub.selfPlayerInfo.currentGateId >= gate) return true
    if (showTip) managerHub.tipsManager.showFloatDesc(ShopsText.goodsFromGate, gate)
    return false
  }

  isShopOpen(panelId: number, showTip = false): boolean {
    const shopId = ShopType.getShopTypeByPanelId(panelId)
    if (shopId === undefined || !this.isShopPageOpen(shopId, 1, showTip)) return false
    if (shopId !== ShopType.Shop_Club || dataHub.clubInfo.hasClub()) return true
    if (showTip) managerHub.tipsManager.showFloatDesc(ShopsText.clubShopNeedsClub)
    return false
  }

  isShopIdSetAutoBuy(shopId: number, pageType: number, shopTmpId: number): boolean {
    return this.getPageInfo(shopId, pageType).isSetAutoBuyId(shopTmpId)
  }

  getShopSetAutoBuyIds(shopId: number, pageType: number): number[] {
    return this.getPageInfo(shopId, pageType).getShopSetAutoBuyIds()
  }

  updateItemAutoBuySet(shopId: number, pageType: number, shopTmpId: number, isOn: boolean): boolean {
    return this.getPageInfo(shopId, pageType).updateItemAutoBuySet(shopTmpId, isOn)
  }

  getHadBuy(productId: number): boolean {
    return this.bought.has(productId)
  }

  /** Vouchers are only sold to players who have already paid money. */
  isOpenDaiBi(): boolean {
    return dataHub.selfPlayerInfo.realRecharge > 0
  }

  isOpenDaiBiIcon(): boolean {
    return this.isOpenDaiBi() && isSystemOpen(PanelId.daiBiPanel)
  }

  setOpenBalancePanel(): void {
    AlertType.saveAlert(AlertType.BalanceShop_DayRed)
    this.event(EventType.BalanceShop_UpdateDayRed)
  }

  getSaveMapId(shopId: number, pageType: number): number {
    return shopId * 100_000 + pageType
  }

  clear(): void {
    this.pages.clear()
    this.bought.clear()
  }
}
