/*
 * Uses a single item at a click, or follows its link or activates its title, depending on the
 * template. The second class adds a preview between the description and the buttons and inherits
 * the use action unchanged.
 */
import { ItemStateType } from '#config/items/itemStateType'
import { FOR_GOOD } from '#config/titles/chenghaoTemplateList'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { ItemTip } from './itemTip'
import { BaseButtonUnit, YuLanUnit } from './tipUnits'
import { PREVIEW_OFFSET, showTitle, titleOf } from './titlePreview'

/** Uses one of the items. */
export class ItemUseTip extends ItemTip {
  /**
   * Protected because the subclass places these buttons itself, below its preview.
   */
  protected baseButtonUnit!: BaseButtonUnit

  override initUI(): void {
    super.initUI()
    this.baseButtonUnit = this.build(BaseButtonUnit, 5)
    this.baseButtonUnit.showButtonInfo(0, SharedText.cancel, this.closePanel, this)
    this.baseButtonUnit.showButtonInfo(1, SharedText.useItem, this.onUseClick, this)
  }

  override updateLayout(): void {
    super.updateLayout()
    this.addButtons(this.baseButtonUnit, this._baseDesUnit.getHeight() + 28)
  }

  onUseClick(): void {
    const item = this._itemInfo
    const { template } = item
    // A record that has run down to 0 is left alone, and the tip stays open.
    if (!template || item.getCount() <= 0) return
    // A link comes before every other kind of use; nothing is sent and the tip is not closed.
    if (template.deploy_event) {
      managerHub.triggerManager.doTriggerByStr(template.deploy_event)
      return
    }
    if (ItemStateType.isChenghaoJiHuo(template.category_id)) activateTitle(item)
    else if (managerHub.systemOpenTester.isCanShow(template.panelId, true))
      managerHub.bagMessageSender.sendUseItem(item.getBagType(), item.id, 1)
    this.closePanel()
  }
}

function activateTitle(item: ItemInfo): void {
  const title = titleOf(item)
  if (!title) return
  const { tipsManager, yuyanbaoManager, commonMessageSender } = managerHub
  // Only a permanent title that is already active is refused with a message. One with a time limit
  // is sent again even while active.
  if (title.validDate === FOR_GOOD && dataHub.chenghaoInfo.isActive(title.id))
    tipsManager.showFloatDesc(SharedText.titleOwnedForever, yuyanbaoManager.getDescript(title.desc[0]))
  else commonMessageSender.sendChenghaoJihuo(title.id)
}

/** Shows the honorific title that the item gives. */
export class ItemUseYuLanTip extends ItemUseTip {
  private preview!: YuLanUnit

  override initUI(): void {
    super.initUI()
    this.preview = this.build(YuLanUnit, 6)
  }

  override updateLayout(): void {
    // Calls placeHeader instead of the parent's layout, which would put the buttons straight below
    // the description.
    this.placeHeader()
    this.AddLayout(this.preview, PREVIEW_OFFSET)
    this.addButtons(this.baseButtonUnit, this.preview.getHeight() + 60)
  }

  override setInfo(item: ItemInfo): void {
    super.setInfo(item)
    // Runs after the base has written the description, as showTitle is handed the same unit.
    showTitle(item, this._baseDesUnit, this.preview)
  }
}
