/*
 * Lets the player choose one career from a row of icons. When the view is there, each icon gets
 * its picture and touch handler, and the first one is chosen as if tapped. A choice moves the
 * selection frame and reports the career, while the index of the last choice keeps repeated taps
 * silent.
 */
import { RoleType } from '#config/heroes/roleType'
import { UIConst } from '#config/panels/uiConst'
import type { Callback } from '../kit/nodeTouch'
import { SheetNode } from '../kit/sheetNode'
import type { TUIImage } from '../kit/tuiImage'

type View = typeof import('./heroFilterOptionView.view').default

const OPTIONS = [0, 1, 2, 3, 4, 5, 6] as const
/** Pixels by which the frame is larger than the icon on each side. */
const FRAME = 4
const SELECTION = { first: 4, others: 5, top: 4 }

/** The seven careers above a list of heroes, to choose one of. */
export class HeroFilterOptionView extends SheetNode<View> {
  private iconList: TUIImage[] = []
  private _lastIndex: number | null = null

  /** The callback gets the career, 0 for all; it is called once when the bar is there. */
  constructor(
    private readonly gap: number | null = null,
    private selectCB: Callback | null = null,
    private selectTarget?: object,
  ) {
    super()
    // Runs after the constructor's parameters are stored, since initUI uses the gap and the
    // callback.
    this.loadView('heroFilterOptionView')
  }

  setSelectCallBack(callback: Callback | null, target?: object): void {
    this.selectCB = callback
    this.selectTarget = target
  }

  override initUI(): void {
    this.iconList = OPTIONS.map(i => this.initOption(i, RoleType.CAREER_SHOW_LIST[i]))
    // Needs the finished iconList, in which btnClickBack looks up the tapped icon.
    this.btnClickBack(this.iconList[0])
  }

  private initOption(index: (typeof OPTIONS)[number], career: number): TUIImage {
    const icon = this.ui[`careerIcon${index}`]
    icon.setCommonSkin(UIConst.getHeroCareerIconByCareer(career))
    icon.addTouchCallBack(this.btnClickBack, this)
    const label = this.findChild(`label${index}`, 'Label')
    label?.setOutLine(UIConst.color_black, 3)
    label?.setString(UIConst.getHeroCareerNameByCareer(career))
    if (this.gap !== null && index > 0) {
      // Counted from the first icon, which stays: with a gap of 80 and the first at 11, icon 5
      // goes to 411 and its frame to 407.
      const x = this.ui.careerIcon0.getPosition().x + index * this.gap
      icon.setPosition(x)
      label?.setPosition(x)
      this.ui[`kuang${index}`].setPosition(x - FRAME)
    }
    return icon
  }

  btnClickBack(icon: TUIImage): void {
    const index = this.iconList.indexOf(icon)
    if (index === this._lastIndex) return
    this._lastIndex = index
    const { x, y } = icon.getPosition()
    const left = index === 0 ? SELECTION.first : SELECTION.others
    // For the first icon at 11, 10 this gives 7, 6, just where the view draws the frame.
    this.ui.iconSelImg.setPosition(x - left, y - SELECTION.top)
    this.selectCB?.call(this.selectTarget, RoleType.CAREER_SHOW_LIST[index])
  }

  override dispose(): void {
    this.iconList = []
    this._lastIndex = this.selectCB = null
    super.dispose()
  }
}
