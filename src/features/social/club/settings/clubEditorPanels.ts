import { PayType } from '#config/items/itemId.table'
import { OFFER_HUES } from '#config/panels/buttonOutlines.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { SocialText } from '../../socialText.table'
import { MemberPanel } from '../memberPanel'
import type { OpenType } from '../panels'

/** The x of the button's label beside the gold icon. */
const PRICE_X = 82

// These dialogs pass their text to the text filter, which also closes them.

export class ClubEditorNamePanel extends MemberPanel<typeof import('./clubEditorNamePanel.view').default, OpenType> {
  override initUI(): void {
    const { input, limitLabel, btn } = this.ui
    const longest = dataHub.clubInfo.getMaxNameCount()
    this.initFrame('bg', 'closeBtn')
    input.setMaxChars(longest)
    input.setPrompt(text(SocialText.enterClubName), UIConst.color_input_prompt)
    limitLabel.setStringById(SocialText.clubNameTooLong, longest)
    btn.addTouchCallBack(this.submit, this)
  }

  override setParams(params: OpenType): void {
    super.setParams(params)
    this.ui.btn.setString(this.isRenaming ? configHub.conditionTemplateList.getClubRenameCost() : text(SharedText.done))
    this.ui.btn.setHue(this.isRenaming ? OFFER_HUES.buy : 'green')
    this.ui['btn/icon'].setVisible(this.isRenaming)
    if (this.isRenaming) this.ui.btn.setLabelPos(PRICE_X)
  }

  private get isRenaming(): boolean {
    return this.params[0] === dataHub.clubInfo.Open_Type_Edit
  }

  private submit(): void {
    const name = this.ui.input.getCurrentText().replace(/\s/g, '')
    const cost = configHub.conditionTemplateList.getClubRenameCost()
    if (name === '') managerHub.tipsManager.showFloatDesc(SocialText.clubNameEmpty)
    else if (!this.isRenaming || dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, cost, true))
      managerHub.filterManager.sendClubName(this.params[0], name)
  }
}

export class ClubEditorNoticePanel extends MemberPanel<typeof import('./clubNoticeEditorPanel.view').default, OpenType> {
  override initUI(): void {
    const { contentInput, limitLabel, btn } = this.ui
    const longest = dataHub.clubInfo.getMaxNoticeCount()
    this.initFrame('bg', 'closeBtn')
    contentInput.setAutoLineBreak()
    contentInput.setMaxChars(longest)
    contentInput.setPrompt(text(SocialText.noticeHint), UIConst.color_input_prompt)
    limitLabel.setStringById(SocialText.noticeTooLong, longest)
    btn.addTouchCallBack(this.submit, this)
  }

  private submit(): void {
    const notice = this.ui.contentInput.getCurrentText()
    if (notice === '') managerHub.tipsManager.showFloatDesc(SocialText.noticeEmpty)
    else managerHub.filterManager.sendClubNotice(notice)
  }
}
