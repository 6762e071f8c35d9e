/*
 * Shows an item's name, owned count and description, and supplies the steps that the richer tips
 * build on. setParams takes the item, fills the units through setInfo and then listens to the item
 * and to the bag list, so later changes rewrite the count. Layout runs from top to bottom: each
 * offset passed to AddLayout is the height of the unit before plus a gap, so the order of those
 * calls matters. Subclasses add units in initUI and place them in updateLayout.
 */
import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { BaseTipPanel } from './baseTipPanel'
import { BaseButtonUnit, BaseDesUnit, BaseMsgUnit } from './tipUnits'

const HEADER_GAP = 15
const PILL_TEXT_HEIGHT = 200

/** Says what an item is. Base of the tips that do more. */
export class ItemTip extends BaseTipPanel<ItemInfo> {
  protected _itemInfo!: ItemInfo
  protected _categoryId = 0
  protected _baseMsgUnit!: BaseMsgUnit
  protected _baseDesUnit!: BaseDesUnit

  override initUI(): void {
    super.initUI()
    this._baseMsgUnit = this.build(BaseMsgUnit, 1)
    this._baseDesUnit = this.build(BaseDesUnit, 2)
  }

  override setParams(item?: ItemInfo | null): void {
    if (!item) return
    // Dropping the former item first keeps a tip that is given another item from still reacting to
    // the old one.
    this.unlisten(this._itemInfo)
    super.setParams(item)
    this.setInfo(item)
    this.listen(item, EventType.Item_One_Update, this.onItemUpdate)
    // A tip may show how many of a kind there are, without a record of its own in the bag.
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateCount)
  }

  /**
   * Kept apart from updateLayout so that a tip can put its own unit under the description before
   * the background is sized.
   */
  protected placeHeader(): void {
    this.AddLayout(this._baseMsgUnit, this.getStartOffsetY())
    this.AddLayout(this._baseDesUnit, this._baseMsgUnit.getHeight() + HEADER_GAP)
  }

  override updateLayout(): void {
    this.placeHeader()
    this.updateBgSize(this.getCurrentOffsetY() + this._baseDesUnit.getHeight() + this._bgBottomSize + 20)
  }

  /** Places the buttons below all other units. */
  protected addButtons(unit: BaseButtonUnit, offset: number): void {
    this.AddLayout(unit, offset)
    // Replaces the size set by the base layout, as the buttons are now the lowest unit.
    this.updateBgSize(this.getCurrentOffsetY() + unit.getHeight() + this._bgBottomSize)
  }

  setInfo(item: ItemInfo): void {
    // The item and its category come first, since updateCount, isPill and the pill text read them.
    this._itemInfo = item
    this._categoryId = item.getCategoryId()
    this._baseMsgUnit.setInfo(item)
    // Has to follow the unit's setInfo, which stores the item that setCount needs and writes the
    // item's own count, here replaced by the owned one.
    this.updateCount()
    this._baseDesUnit.setName(text(SharedText.itemDescription))
    if (this.isPill) this.updateMountDes(1)
    else this._baseDesUnit.setDescribe(describe(item))
  }

  protected get isPill(): boolean {
    return ItemStateType.isMountWingDan(this._categoryId)
  }

  updateMountDes(count: number): void {
    // A pill's text has a fixed height, so it scrolls instead of growing as the chosen count
    // changes.
    this._baseDesUnit.setDescribeHight(PILL_TEXT_HEIGHT)
    this._baseDesUnit.setDescribe(this._itemInfo.getMountDes(count))
  }

  updateCount(): void {
    this._baseMsgUnit.setCount(ownedCount(this._itemInfo))
  }

  onItemUpdate(): void {
    this.updateCount()
  }
}

function describe(item: ItemInfo): string {
  const { systemDateInfo } = dataHub
  const limit = item.getLimitTime()
  // A limit that is 0 or already past adds no line about validity.
  if (limit <= systemDateInfo.getSystemTimeSec()) return item.getItemDescribe()
  // The limit is in seconds, the date function is given milliseconds.
  return `${item.getItemDescribe()}\n${text(SharedText.validUntil, systemDateInfo.secondsToDateString1(limit * 1000))}`
}

/**
 * The first match wins: two scores kept elsewhere, then drugs by their own record, then money. Of
 * the rest, an item with bag type 0 shows the total for its template, any other just its record.
 */
function ownedCount(item: ItemInfo): number {
  const templateId = item.getTempId()
  if (templateId === ItemId.ARENA_TEMPLATE_ID) return dataHub.arenaInfo.myScore
  if (templateId === ItemId.FARM_SCORE_ID) return dataHub.farmInfo.gotScore
  if (ItemStateType.isLeaderCopyDrug(item.getCategoryId())) return item.getCount()
  const payType = ItemStateType.getMoenyTypeByItemTempId(templateId)
  if (payType > 0) return dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(payType)
  return item.getBagType() === 0 ? dataHub.itemInfoList.getItemCount(templateId) : item.getCount()
}

/** An item tip with a button that does not lead anywhere yet. */
export class ItemPreViewTip extends ItemTip {
  private buttons!: BaseButtonUnit

  override initUI(): void {
    super.initUI()
    this.buttons = this.build(BaseButtonUnit, 5)
    // The arrow function reads the item at the click, since none is set yet when initUI runs.
    this.buttons.showButtonInfo(2, SharedText.preview, () => managerHub.log('item preview', this._itemInfo.getTempId()), this)
  }

  override updateLayout(): void {
    super.updateLayout()
    this.addButtons(this.buttons, this._baseDesUnit.getHeight() + 32)
  }
}
