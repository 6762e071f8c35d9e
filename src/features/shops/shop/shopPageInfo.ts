import { getOrMake } from '#core/maps'
import { now } from '#core/time/systemDateInfo'
import { configHub } from '#hubs'
import type { ShopTemplateInfo } from './shopTemplateList'
import { ShopType } from './shopType'

/** One of the goods on a page. */
class ShopItemInfo {
  buyCount = 0

  constructor(
    public shopTmpId: number,
    readonly shopPos: number,
  ) {}

  get template(): ShopTemplateInfo | null {
    return configHub.shopTemplateList.getItem(this.shopTmpId)
  }
}

/** One page of a shop, with the server's counts. */
export class ShopPageInfo {
  // Refreshes used today
  dayFreeRefreshCount = 0
  dayRefreshCount = 0
  /** When the page is restocked, in seconds of server time. */
  nextRefreshTime = 0
  /** By position in shops that may offer the same goods twice, else by the id of the goods. */
  private readonly items = new Map<number, ShopItemInfo>()
  private autoBuy = new Map<number, boolean>()

  constructor(
    readonly shopId: number,
    readonly pageType: number,
  ) {}

  setShopItemBuyCount(shopTmpId: number, count: number, position = 0): void {
    const item = getOrMake(this.items, this.keyOf(shopTmpId, position), () => new ShopItemInfo(shopTmpId, position))
    // After a restock, other goods may be at the same position.
    item.shopTmpId = shopTmpId
    item.buyCount = count
  }

  getShopItemBuyCount(shopTmpId: number, position = 0): number {
    return this.items.get(this.keyOf(shopTmpId, position))?.buyCount ?? 0
  }

  /** The goods sent by the server, or else all goods of the page in the table. */
  getShopIdList(): number[] {
    const { conditionTemplateList, shopTemplateList } = configHub
    if (!conditionTemplateList.isSendRefreshShop(this.shopId, this.pageType))
      return shopTemplateList.getShopTmpIdList(this.shopId, this.pageType)
    return Array.from(this.items.values(), item => item.shopTmpId).sort(shopTemplateList.sortShopIdFunc)
  }

  getShopPosList(): [positions: number[], shopTmpIds: number[]] {
    const items = [...this.items.values()]
    return [items.map(item => item.shopPos), items.map(item => item.shopTmpId)]
  }

  /** An empty page counts as sold out. */
  isSoldOut(): boolean {
    return [...this.items.values()].every(item => (item.template?.amount ?? 0) <= item.buyCount)
  }

  clearShopItems(): void {
    this.items.clear()
  }

  clearAllItemBuyCount(): void {
    for (const item of this.items.values()) item.buyCount = 0
  }

  updateAutoBuySet(flags: Map<number, boolean>): void {
    this.autoBuy = flags
  }

  /** Returns whether the setting has changed. */
  updateItemAutoBuySet(shopTmpId: number, isOn: boolean): boolean {
    const changed = this.autoBuy.get(shopTmpId) !== isOn
    this.autoBuy.set(shopTmpId, isOn)
    return changed
  }

  isSetAutoBuyId(shopTmpId: number): boolean {
    return this.autoBuy.get(shopTmpId) ?? false
  }

  getShopSetAutoBuyIds(): number[] {
    return [...this.autoBuy].filter(([, isOn]) => isOn).map(([id]) => id)
  }

  getDayFreeRefreshCount(): number {
    return this.dayFreeRefreshCount
  }

  getDayGoldRefreshCount(): number {
    return this.dayRefreshCount
  }

  setShopNextRefreshTime(seconds: number): void {
    this.nextRefreshTime = seconds
  }

  /** Seconds until the page is restocked. */
  getShopNextRefreshTime(): number {
    return this.nextRefreshTime - now()
  }

  private keyOf(shopTmpId: number, position: number): number {
    return ShopType.getIsDiffShop(this.shopId) ? position : shopTmpId
  }
}
