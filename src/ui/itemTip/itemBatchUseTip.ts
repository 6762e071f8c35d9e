/*
 * Lets the player pick a number on a count bar and sends one request for that many items. setInfo
 * and onItemUpdate set the bar's maximum from what is held, and the bar calls changeCount, which
 * rewrites the text that depends on the number. The confirm button goes to onUseClick, which takes
 * one of three ways by category: pills, leader copy drugs, or the rest. Each way reads the bar
 * again when it sends.
 */
import { EventType } from '#config/eventType.table'
import { ItemStateType } from '#config/items/itemStateType'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { BaseCountBarUnit } from '../widgets/baseCountBarUnit'
import { ItemTip } from './itemTip'
import { BaseButtonUnit } from './tipUnits'

const FULL_HEALTH = 100

/** Uses as many of the items as the player wants. */
export class ItemBatchUseTip extends ItemTip {
  private bar!: BaseCountBarUnit
  private buttons!: BaseButtonUnit

  override initUI(): void {
    super.initUI()
    this.bar = this.build(BaseCountBarUnit, 3)
    this.bar.setPressClick(true)
    this.bar.setListner(this.changeCount, this)
    this.buttons = this.build(BaseButtonUnit, 5)
    this.buttons.showButtonInfo(0, SharedText.cancel, this.closePanel, this)
    this.buttons.showButtonInfo(1, SharedText.confirm, this.onUseClick, this)
  }

  override updateLayout(): void {
    super.updateLayout()
    this.AddLayout(this.bar, this._baseDesUnit.getHeight() + 38)
    this.addButtons(this.buttons, this.bar.getSize().y + 38)
  }

  override setInfo(item: ItemInfo): void {
    super.setInfo(item)
    this.setBarUnitMaxCount()
  }

  override updateCount(): void {
    // The base writes the need of a single set, so changeCount has to follow to bring back the
    // chosen number.
    super.updateCount()
    this.changeCount()
  }

  override onItemUpdate(): void {
    super.onItemUpdate()
    this.setBarUnitMaxCount()
  }

  private get isMerge(): boolean {
    return ItemStateType.isMerge(this._categoryId)
  }

  /** The pill, and how many like it may still be used. */
  private get pill() {
    // Without a wardrobe row the getter gives null, and usePills then does nothing.
    const row = this.isPill ? configHub.wardrobeDyTemplateList.getInfo(this._itemInfo.getTempId()) : null
    if (!row) return null
    // A limit of 8 with 5 used leaves 3; a count beyond the limit gives 0, not a negative number.
    return { row, left: Math.max(row.useMax - dataHub.mountInfo.getItemInfo(row.type).getPillCount(row.dyType), 0) }
  }

  private setBarUnitMaxCount(): void {
    const held = this._itemInfo.getCount()
    const { pill } = this
    // Whole sets only: 67 pieces at 10 a set give 6.
    if (this.isMerge) this.bar.setMaxCount(Math.floor(held / this._itemInfo.template!.single_use_amount))
    else if (pill) {
      // With 3 uses left and 10 held, the bar starts at 3 and ends there.
      const most = Math.min(pill.left, held)
      this.bar.setCurCount(most)
      this.bar.setMaxCount(most)
    } else this.bar.setMaxCount(held)
  }

  private changeCount(): void {
    // The bar gets this listener in initUI, before setInfo has stored an item.
    if (!this._itemInfo) return
    const count = this.bar.getCurCount()
    if (this.isMerge) this._baseMsgUnit.updateMegreCount(count)
    else if (this.isPill) this.updateMountDes(count)
  }

  onUseClick(): void {
    if (this.isPill) this.usePills()
    else if (ItemStateType.isLeaderCopyDrug(this._categoryId)) this.useDrug()
    else this.useItems()
  }

  private usePills(): void {
    const { pill } = this
    if (!pill) return
    // The getter counts afresh on each click, so a limit reached while the tip was open is noticed
    // here.
    if (pill.left === 0) {
      managerHub.tipsManager.showFloatTip(`${this._itemInfo.getItemName()}已达使用上限`)
      return
    }
    if (!dataHub.itemInfoList.isItemEnough(this._itemInfo.getTempId(), 1, true, true)) return
    managerHub.mountMessageSender.sendCultivate(pill.row.type, pill.row.dyType, this.bar.getCurCount())
    this.closePanel()
  }

  private useDrug(): void {
    const { tempId, template } = this._itemInfo
    const hero = dataHub.leaderCopyInfo.selectHeroInfoForDrug
    const healed = (template!.scriptArr[0] / 100) * this.bar.getCurCount()
    // With a script value of 2000 one drug heals 20: from 80 it lands on exactly 100 and is drunk
    // at once, from 90 the player is asked first. A missing hero counts as 0.
    const isTooMuch = tempId === ItemStateType.Leader_Copy_Hp_Drug && (hero?.hPercent ?? 0) + healed > FULL_HEALTH
    if (isTooMuch)
      managerHub.tipsManager.showDialogTip(
        '药水回复的生命值超出了英雄的生命值，多出来的部分不会生效，是否继续使用？',
        this.drink,
        null,
        this,
        0,
      )
    else this.drink()
  }

  private drink(): void {
    const { tempId } = this._itemInfo
    managerHub.gameDispatcher.event(EventType.Leader_Copy_Use_Item, tempId)
    managerHub.copyMessageSender.sendLeaderCopyUseItem(tempId, this.bar.getCurCount())
    this.closePanel()
  }

  private useItems(): void {
    const item = this._itemInfo
    const { isMerge } = this
    const chosen = this.bar.getCurCount()
    // A bar at 0 means, for pieces, that fewer are held than one set takes.
    if (chosen <= 0) {
      if (isMerge) managerHub.tipsManager.showFloatDesc(SharedText.itemsLacking)
      return
    }
    const { single_use_amount, panelId } = item.template!
    // The request counts pieces, not sets: 5 sets of 10 are sent as 50. isLast compares in pieces
    // too.
    const count = isMerge ? chosen * single_use_amount : chosen
    const isLast = count === item.getCount()
    if (isMerge || managerHub.systemOpenTester.isCanShow(panelId, true))
      managerHub.bagMessageSender.sendUseItem(item.getBagType(), item.id, count)
    this.bar.setCurCount(1)
    this.bar.addCount(0)
    if (isLast) this.closePanel()
  }
}
