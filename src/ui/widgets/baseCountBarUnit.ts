import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { managerHub } from '#hubs'
import type { Layout } from '#view'
import type { Callback } from '../kit/nodeTouch'
import type { TUIButton } from '../kit/tuiButton'
import type { TUIInputLabel } from '../kit/tuiInputLabel'
import type { TUILabel } from '../kit/tuiLabel'
import { TUINode } from '../kit/tuiNode'

/** Milliseconds by which each pause between the steps of a held button is shorter than the last, and the shortest pause. */
const REPEAT = { less: 30, least: 40 }

interface Step {
  button: TUIButton
  by: number
  /** Milliseconds to the next step while the button is held. */
  cd: number
  /** Shows no tip while there is nothing to choose from. */
  isQuiet: boolean
  click: () => void
}

type Buttons = Layout<`btn${1 | 2 | 3 | 4}:btn`>

/**
 * Chooses an amount between bounds, on a node with "label" (or "inputLabel", to type into), four buttons for steps,
 * "btn1" to "btn4", and perhaps "btn5" for all there is.
 */
export class BaseCountBarUnit extends TUINode<Layout<Buttons['entries'] | 'label:label' | 'inputLabel:input'>> {
  private _minCount = 1
  private _maxCount = 0
  private _curCount = 0
  /** 0 = shown with the maximum. */
  private _countType = 0
  /** Milliseconds between the first steps of a held button. */
  private readonly _defaultClickCD = 350
  private _minTipLangId = SharedText.atLeast
  private _maxTipLangId = SharedText.atMost
  private _refreshFunc: Callback | null = null
  private _refreshTarget: object | undefined
  private steps: Step[] = []
  private text!: TUILabel | TUIInputLabel

  constructor(
    node: TUINode<Buttons>,
    private readonly _useInput = false,
  ) {
    super()
    this.setPrefab(node.component!)
  }

  override initUI(): void {
    const { ui } = this
    if (this._useInput) this.initInput()
    else this.text = this.ui.label
    this.steps = [
      this.initStep(ui.btn1, this.onBtn1Click, this.onBtnUp1),
      this.initStep(ui.btn2, this.onBtn2Click, this.onBtnUp2, true),
      this.initStep(ui.btn3, this.onBtn3Click, this.onBtnUp3, true),
      this.initStep(ui.btn4, this.onBtn4Click, this.onBtnUp4),
    ]
    this.findChild('btn5', 'Button')?.addTouchCallBack(this.onBtn5Click, this)
    this.setParams()
  }

  private initInput(): void {
    const input = this.ui.inputLabel
    input.setRestrict('/0123456789')
    input.setOverflow('shrink')
    input.component?.on('focus', this.onInputStart, this)
    input.component?.on('blur', this.onInputEnd, this)
    input.component?.on('input', this.onInputUpdate, this)
    this.text = input
  }

  private initStep(button: TUIButton, click: () => void, release: () => void, isQuiet = false): Step {
    button.setLabel()
    button.addTouchCallBack(click, this, null, release)
    return { button, by: 0, cd: this._defaultClickCD, isQuiet, click }
  }

  // ---- typing

  onInputStart(): void {
    this.text.setString(String(this._curCount))
  }

  onInputEnd(): void {
    this._curCount = Math.min(this._curCount, this._maxCount)
    this.updateCountView()
  }

  onInputUpdate(): void {
    const typed = Number.parseInt((this.text as TUIInputLabel).getCurrentText(), 10) || 0
    this._curCount = Math.min(typed, this._maxCount)
    this.text.setString(String(this._curCount))
    this.sendListner()
  }

  // ---- set-up

  /** The steps of the second, first, third and fourth button. */
  setParams(small = -1, large = -10, up = 1, farUp = 10): void {
    for (const [i, by] of [large, small, up, farUp].entries()) {
      this.steps[i].by = by
      this.steps[i].button.setString(by > 0 ? `+${by}` : by)
    }
  }

  setCurCount(count: number): void {
    this._curCount = count
  }

  setMinCount(count: number): void {
    this._minCount = count
  }

  setMaxCount(count: number): void {
    this._maxCount = count
    this.addCount(0)
  }

  setCountType(type: number): void {
    this._countType = type
  }

  /** Text ids of the tips at the bounds. */
  setTipLangId(minTextId?: number, maxTextId?: number): void {
    this._minTipLangId = minTextId || SharedText.atLeast
    this._maxTipLangId = maxTextId || SharedText.atMost
  }

  /** Whether a held button repeats, faster and faster. */
  setPressClick(flag: boolean): void {
    for (const step of this.steps)
      if (flag) this.startRepeat(step)
      else step.button.addPressCallBack(null)
  }

  // These run after a release, so that a held button repeats again the next time.

  onBtnUp1(): void {
    this.startRepeat(this.steps[0])
  }

  onBtnUp2(): void {
    this.startRepeat(this.steps[1])
  }

  onBtnUp3(): void {
    this.startRepeat(this.steps[2])
  }

  onBtnUp4(): void {
    this.startRepeat(this.steps[3])
  }

  private startRepeat(step: Step): void {
    this.updatePressCd(step, this._defaultClickCD)
    step.button.addPressCallBack(step.click, this)
  }

  /** The callback runs after every change. */
  setListner(callback: Callback | null, target?: object): void {
    this._refreshFunc = callback
    this._refreshTarget = target
  }

  sendListner(): void {
    if (this._refreshTarget) this._refreshFunc?.call(this._refreshTarget)
  }

  // ---- the amount

  getCurCount(): number {
    return this._curCount
  }

  updateCountView(count = this._curCount, most = this._maxCount): void {
    const write = (value: number) => shortNumber(value)
    this.text.setString(this._countType === 0 ? `${write(count)}/${write(most)}` : write(count))
    this.sendListner()
  }

  onBtn1Click(): void {
    this.takeStep(this.steps[0])
  }

  onBtn2Click(): void {
    this.takeStep(this.steps[1])
  }

  onBtn3Click(): void {
    this.takeStep(this.steps[2])
  }

  onBtn4Click(): void {
    this.takeStep(this.steps[3])
  }

  private takeStep(step: Step): void {
    const isDown = step.by < 0
    if (this._curCount === (isDown ? this._minCount : this._maxCount)) {
      if (step.isQuiet && this._curCount === 0) return
      step.button.addPressCallBack(null)
      managerHub.tipsManager.showFloatDesc(isDown ? this._minTipLangId : this._maxTipLangId)
      return
    }
    this.addCount(step.by)
    this.updatePressCd(step, Math.max(step.cd - REPEAT.less, REPEAT.least))
  }

  private updatePressCd(step: Step, cd: number): void {
    step.cd = cd
    step.button.setPressCheckCD(cd)
  }

  onBtn5Click(): void {
    this.addCount(this._maxCount)
  }

  /** Changes the amount within the bounds. If the maximum is below the minimum, the maximum counts. */
  addCount(change: number): void {
    this._curCount = Math.min(Math.max(this._curCount + change, this._minCount), this._maxCount)
    this.updateCountView()
  }

  override dispose(): void {
    this._refreshFunc = null
    super.dispose()
  }
}
