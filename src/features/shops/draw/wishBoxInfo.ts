import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { FIND_TYPE, freeWishesLeft } from './wishRules'

/** The red dots are lit from this many cards and wands on. */
const [CARDS, WANDS] = [10, 50]
/** Tells the award popup to show buttons to draw again. */
const DRAW = 2

/** Heroes drawn with wish cards, and the cat that brings prizes for wands. */
export class WishBoxInfo extends EventDispatcherBase {
  readonly WISHBOX_FIND_TYPE = FIND_TYPE
  /** Number of draws in the last request. */
  cacheDrawTimes = 0
  /** Free draws already used; undefined until the server has sent it. */
  private _freeTimes: number | undefined
  private _nextTime: number | undefined
  private _redDot = false
  private _freeRedDot = false
  private _douMaoRedDot = false

  updateWishBoxInfo(used: number, nextTime: number): void {
    this._freeTimes = used
    this._nextTime = nextTime
    this.event(EventType.WishBox_Info, [[used, nextTime]])
    this._freeRedDot = this.getFreeTimes() > 0
    this.checkRedDot()
  }

  onReceiveDrawResult(items: ItemInfo[], heroes: (HeroItemInfo | null)[]): void {
    dataHub.gains.show({
      arr: items,
      type: DRAW,
      findType: this.WISHBOX_FIND_TYPE,
      heroList: heroes,
    })
    this.event(EventType.WishBox_Draw)
  }

  getFreeTimes(): number {
    return this._freeTimes === undefined ? 0 : freeWishesLeft(this._freeTimes)
  }

  isFree(count: number): boolean {
    return count === 1 && this.getFreeTimes() >= 1
  }

  getFreeUpdateTime(): number | undefined {
    return this._nextTime
  }

  checkRedDot(): void {
    const { itemInfoList } = dataHub
    this.setRedDot(
      isSystemOpen(PanelId.wishBoxPanel) && (this.getFreeTimes() > 0 || itemInfoList.getItemCount(ItemId.WISH_BOX_CARD) >= CARDS),
    )
  }

  setRedDot(isRed: boolean): void {
    this._redDot = isRed
    this.event(EventType.WishBox_Red)
  }

  setFreeRedDot(isRed: boolean): void {
    this._freeRedDot = isRed
    this.event(EventType.WishBox_Red)
  }

  getRedDot(): boolean {
    return this._redDot || this._freeRedDot
  }

  isDouMaoOpen(): boolean {
    if (!isSystemOpen(PanelId.douDouCatTabView)) return false
    const activity = dataHub.activityInfo.getActivityInfoByType(ActivityTypeId.Type_DouDouCat)
    return !!activity && now() < activity.endTime
  }

  checkDouMaoRedDot(): void {
    this._douMaoRedDot = dataHub.itemInfoList.getItemCount(ItemId.DOU_CAT_BANG) >= WANDS
    this.event(EventType.DouCat_Red)
  }

  getDouMaoRedDot(): boolean {
    return this.isDouMaoOpen() && this._douMaoRedDot
  }

  clear(): void {
    clearFields(this)
  }
}
