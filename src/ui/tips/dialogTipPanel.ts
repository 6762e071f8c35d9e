import type { NodePath } from '#view'
import { configHub, dataHub, managerHub } from '../../hubs'
import type { TUIButton } from '../kit/tuiButton'
import type { TUICheckBox } from '../kit/tuiCheckBox'
import type { TUILabel } from '../kit/tuiLabel'
import { BasePanel } from '../panels/basePanel'
import type { DialogParams } from './tipsManager'

const CENTRE = 360

/** The one dialog of the game: a question or a notice, with one button or two. */
export class DialogTipPanel extends BasePanel<NodePath<typeof import('./dialogTipPanel.view').default>> {
  private _params: DialogParams = { desc: '' }
  /** Where the button stands beside the other one. */
  private rightX: number | undefined
  private _descLabel!: TUILabel
  private _rightBtn!: TUIButton
  private _leftBtn!: TUIButton
  private _checkBox!: TUICheckBox

  override initUI(): void {
    this.getChildByName('bg').setTouchEnable(true)
    this._descLabel = this.getChildByName('descLabel', 'Label')
    this._rightBtn = this.initButton('rightBtn', this.onRightBtnClick)
    this._leftBtn = this.initButton('leftBtn', this.onLeftBtnClick)
    this._checkBox = this.getChildByName('checkBox/bg', 'CheckBox')
    this._checkBox.setSelectIcon(this.getChildByName('checkBox/select'))
    this._checkBox.addTouchCallBack(this.btnClickHandler, this)
    this.getChildByName('closeBtn', 'Button').addTouchCallBack(this.onCloseBtnClick, this)
  }

  private initButton(name: 'rightBtn' | 'leftBtn', onClick: () => void): TUIButton {
    const button = this.getChildByName(name, 'Button')
    button.setLabel()
    button.setRich(true)
    button.addTouchCallBack(onClick, this)
    return button
  }

  /** The open dialog takes the next question in place of its own. */
  override setParams(params: DialogParams): void {
    const text = (id: number) => managerHub.yuyanbaoManager.getDescript(id)
    const { desc, title, btn1Text, btn2Text, hideCloseBtn, isZTop, halign, noAlertType } = params
    this._params = params
    this.getChildByName('title', 'Label').setString(title ?? text(10000110))
    this._rightBtn.setString(btn1Text ?? text(10000035))
    this._leftBtn.setString(btn2Text ?? text(10000033))
    this._descLabel.setString(desc ?? '')
    if (halign) this._descLabel.setAlign(halign)
    this.getChildByName('closeBtn').setVisible(!hideCloseBtn)
    this.getChildByName('checkBox').setVisible(!!noAlertType)
    this.placeButtons(params.type === 1 && !noAlertType)
    if (isZTop) this.setParent(dataHub.scene2d)
  }

  private placeButtons(single: boolean): void {
    this.rightX ??= this._rightBtn.getPosition().x
    this._leftBtn.setVisible(!single)
    this._rightBtn.setPosition(single ? CENTRE - this._rightBtn.getSize().x / 2 : this.rightX)
  }

  btnClickHandler(): void {
    this._checkBox.setSelected(!this._checkBox.getSelected())
  }

  onRightBtnClick(): void {
    this.answer(this._params.onBtn1Click)
  }

  onLeftBtnClick(): void {
    this.answer(this._params.onBtn2Click)
  }

  private answer(callback: DialogParams['onBtn1Click']): void {
    const { noAlertType, cbTarget } = this._params
    // Closed first: what the answer leads to may be the next question.
    this.closePanel()
    if (!callback) return
    if (noAlertType && this._checkBox.getSelected()) configHub.alertType.saveAlert(noAlertType)
    callback.call(cbTarget, this)
  }

  onClose(): void {
    const { onClose, cbTarget } = this._params
    onClose?.call(cbTarget, this)
  }

  onCloseBtnClick(): void {
    this.closePanel()
    this.onClose()
  }
}
