import { configHub, dataHub, managerHub } from '#hubs'
import type { TUIButton } from '../kit/tuiButton'
import type { TUICheckBox } from '../kit/tuiCheckBox'
import type { TUILabel } from '../kit/tuiLabel'
import type { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'
import type { DialogParams } from './tipsManager'

type View = typeof import('./dialogTipPanel.view').default

const CENTRE = 360
/** The title may take nearly the width of the window, the texts of the buttons what lies between their ends. */
const TITLE = { x: 62, width: 596 }
const BUTTON_TEXT = { x: 42, width: 180 }

/** The one dialog of the game: a question or a notice, with one button or two. */
export class DialogTipPanel extends BasePanel<View> {
  private _params: DialogParams = { desc: '' }
  private _title!: TUILabel
  private _descLabel!: TUILabel
  private _rightBtn!: TUIButton
  private _leftBtn!: TUIButton
  private _checkBoxLayer!: TUINode
  private _checkBox!: TUICheckBox
  private _closeBtn!: TUIButton
  /** Where the button stands beside the other one, and how high the text is above the box that is to be ticked. */
  private rightX = 0
  private descHeight = 0

  override initUI(): void {
    this.getChildByName('bg').setTouchEnable(true)
    this._title = this.getChildByName('title', 'Label')
    this._title.setPosition(TITLE.x)
    this._title.setSize(TITLE.width)
    this._title.setAlign('center')
    this._descLabel = this.getChildByName('descLabel', 'Label')
    this._descLabel.setWordWrap(true)
    this._descLabel.setRich(true)
    this._descLabel.setOverflow('scroll')
    this.descHeight = this._descLabel.getSize().y
    this._rightBtn = this.initButton('rightBtn', this.onRightBtnClick)
    this._leftBtn = this.initButton('leftBtn', this.onLeftBtnClick)
    this.rightX = this._rightBtn.getPosition().x
    this._checkBoxLayer = this.getChildByName('checkBox')
    this._checkBox = this.getChildByName('checkBox/bg', 'CheckBox')
    this._checkBox.setSelectIcon(this.getChildByName('checkBox/select'))
    // The words beside the box take taps as well.
    this._checkBoxLayer.addTouchCallBack(this.btnClickHandler, this)
    this._closeBtn = this.getChildByName('closeBtn', 'Button')
    this._closeBtn.addTouchCallBack(this.onCloseBtnClick, this)
  }

  private initButton(name: 'rightBtn' | 'leftBtn', onClick: () => void): TUIButton {
    const button = this.getChildByName(name, 'Button')
    button.setLabel()
    button.setRich(true)
    button.setAlign('center')
    button.setLabelPos(BUTTON_TEXT.x)
    button.setLabelSize(BUTTON_TEXT.width)
    button.addTouchCallBack(onClick, this)
    return button
  }

  /** An open dialog takes the next question in place of its own: nothing of the last one may stay. */
  override setParams(params: DialogParams): void {
    const { yuyanbaoManager, uiManager } = managerHub
    const { desc, title, btn1Text, btn2Text, hideCloseBtn, isZTop, halign, noAlertType, type } = params
    this._params = params
    this._title.setString(title ?? yuyanbaoManager.getDescript(10000110))
    this._rightBtn.setString(btn1Text ?? yuyanbaoManager.getDescript(10000035))
    this._leftBtn.setString(btn2Text ?? yuyanbaoManager.getDescript(10000033))
    this._descLabel.setString(desc ?? '')
    this._descLabel.setAlign(halign ?? 'center')
    this._closeBtn.setVisible(!hideCloseBtn)
    this._checkBox.setSelected(false)
    this._checkBoxLayer.setVisible(!!noAlertType)
    this._descLabel.setSize(null, this.descHeight + (noAlertType ? 0 : this._checkBoxLayer.getSize().y))
    // A long text may have been scrolled.
    this._descLabel.component!.scrollY = 0
    this.placeButtons(type === 1 && !noAlertType)
    this.setParent(isZTop ? dataHub.scene2d : uiManager.layer3)
  }

  private placeButtons(single: boolean): void {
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
    if (callback && noAlertType && this._checkBox.getSelected()) configHub.alertType.saveAlert(noAlertType)
    // Closed first: what the answer leads to may be the next question.
    this.closePanel()
    callback?.call(cbTarget, this)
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
