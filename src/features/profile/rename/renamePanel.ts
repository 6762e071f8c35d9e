/*
 * Lets the player edit name and sex together and sends both in one request. Opening the panel also
 * asks for the rename state, and the reply decides whether the confirm button shows a plain label
 * or a price. The panel stays open after the request until a result other than 0 arrives.
 */
import { EventType as E } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { ProfileText } from '../profileText.table'

type View = typeof import('./renamePanel.view').default

/**
 * The names are also the node names in the view, and as const keeps them literal so that keys such
 * as male/bg are type-checked.
 */
const SEXES = [
  ['male', 1],
  ['female', 2],
] as const
const COST_COLOR = { enough: '#fffef4', short: '#ff5b5b' }

/**
 * Null, which settingInfo.clear sets, counts as not free.
 */
const isFree = () => dataHub.settingInfo.renameState === 0
const canPay = (showTip = false) =>
  dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, configHub.conditionTemplateList.getRenameCost(), showTip)

/** Changes the player's name and sex. */
export class RenamePanel extends BasePanel<View> {
  private sex = 1

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    for (const [name, sex] of SEXES) {
      ui[`${name}/bg`].setSelectIcon(ui[`${name}/select`])
      ui[name].addTouchCallBack(() => this.checkBoxClick(sex))
    }
    // Replaces the initial value of sex with the player's own, so an untouched choice compares as
    // unchanged in checkName.
    this.checkBoxClick(dataHub.selfPlayerInfo.userSex)
    ui.nameInput.setMaxChars(configHub.conditionTemplateList.getRenameMaxChars())
    ui.nameInput.setPrompt(text(ProfileText.enterNewName))
    ui.nameInput.setString(dataHub.selfPlayerInfo.nick)
    ui.btn1.addTouchCallBack(this.onBtn1Click, this)
    ui.btn2.addTouchCallBack(this.onBtn2Click, this)
  }

  override initEvent(): void {
    this.listen(dataHub.settingInfo, E.Setting_RenameState, this.updateView)
    this.listen(dataHub.settingInfo, E.Setting_Rename, this.receiveRenameState)
    // Sent after the listeners are in place, so that the reply reaches updateView.
    managerHub.commonMessageSender.sendPlayerRenameTimes()
  }

  updateView(): void {
    const { ui } = this
    ui.freeLabel.setVisible(isFree())
    ui.btn2.setHue(isFree() ? 'green' : 'yellow')
    ui['btn2/label'].setVisible(isFree())
    ui['btn2/costLayer'].setVisible(!isFree())
    ui['btn2/costLayer/costLabel'].setString(configHub.conditionTemplateList.getRenameCost())
    // Calls canPay without the tip, because this only picks a colour.
    ui['btn2/costLayer/costLabel'].setColor(canPay() ? COST_COLOR.enough : COST_COLOR.short)
  }

  checkBoxClick(chosen: number): void {
    this.sex = chosen
    // Goes over both boxes, so choosing one clears the other.
    for (const [name, sex] of SEXES) this.ui[`${name}/bg`].setSelected(sex === chosen)
  }

  onBtn1Click(): void {
    this.closePanel()
  }

  onBtn2Click(): void {
    const name = this.ui.nameInput.getCurrentText()
    // The order matters: an invalid name stops before the money check, and a free rename skips
    // that check, so the tip about missing gold is requested just for a valid, paid rename.
    if (this.checkName(name) && (isFree() || canPay(true))) managerHub.filterManager.sendSelfNick(this.sex, name)
  }

  /** Whether the name or sex was changed and is valid; if not, tells the player why. */
  checkName(name: string): boolean {
    const { nick, userSex } = dataHub.selfPlayerInfo
    // The same name passes if the sex differs: with nick Ann and sex 1, Ann with sex 2 is
    // accepted, while Ann with sex 1 gives nothingChanged.
    const refusal =
      name === '' ? ProfileText.nameEmpty : name === nick && this.sex === userSex ? ProfileText.nothingChanged : null
    if (refusal) managerHub.tipsManager.showFloatDesc(refusal)
    return refusal === null
  }

  receiveRenameState(result: number): void {
    managerHub.tipsManager.showFloatDesc(result === 0 ? ProfileText.nameRefused : ProfileText.nameChanged)
    // A refused name, result 0, leaves the panel open with the text still there to edit.
    if (result !== 0) this.closePanel()
  }
}
