/*
 * Shows the awards configured for a new character and sends the claim. They come from one
 * condition value, split at `|`, and the panel closes right after sending, without waiting for an
 * answer.
 */
import { ConditionType } from '#config/defines/conditionType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'

type View = typeof import('./createRoleGiftPanel.view').default

const SLOTS = [1, 2, 3, 4] as const

/** The one-time gift for a new character. */
export class CreateRoleGiftPanel extends BasePanel<View> {
  override initUI(): void {
    const { ui } = this
    const { awardTemplateList, conditionTemplateList } = configHub
    // The count goes to 0 on opening, whether or not the gift is then claimed.
    managerHub.redDotManager.changePopCount(RedDot.roleCreateGift, 0)
    this.initFrame('bg1', 'closeBtn')
    ui.bg2.setTouchEnable(true)
    ui.getBtn.addTouchCallBack(this.claim, this)
    const awards = awardTemplateList.getPropsByStr(conditionTemplateList.getValueStr(ConditionType.Create_Role_Giftt), '|')
    ui.itemList.setItems(awards.slice(0, SLOTS.length))
    // With three awards the fourth label is emptied; a fifth award appears neither in the list nor
    // among the names.
    for (const slot of SLOTS) ui[`nameLabel${slot}`].setString(awards[slot - 1]?.template?.name ?? '')
  }

  private claim(): void {
    managerHub.commonMessageSender.sendGetCreateRoleGift()
    this.closePanel()
  }
}
