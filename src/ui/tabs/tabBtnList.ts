import type { Align, ScrollDirection } from '#engine'
import type { Layout } from '#view'
import type { Callback } from '../kit/nodeTouch'
import type { TUIList } from '../kit/tuiList'
import { TabBtn } from './tabBtn'

/**
 * Makes a list into a bar of tabs: one button for each entry of its data, of which one is in front. The list stays its
 * panel's.
 */
export class TabBtnList<Data = number, Button extends TabBtn<Layout, Data> = TabBtn<Layout, Data>> {
  private _datas: readonly Data[] | null = null
  private _colorArray: readonly string[] = []
  private _hasRedDots = true
  private _setDataCB: Callback | null = null
  private _changeCB: ((data: Data) => void) | null = null
  private _target: object | undefined
  private _curBtn: Button | null = null
  /** Index of the tab that is selected as soon as its button is made. */
  private _waitingIndex: number | null = null

  /** `prefab` is the path of the buttons' prefab. */
  constructor(
    private _list: TUIList<Button, number> | null,
    private readonly prefab: string,
    private readonly buttonClass: new () => Button = TabBtn as unknown as new () => Button,
  ) {
    _list?.setCallBacks(
      index => this.createBtn(index),
      index => index,
      () => this._datas?.length ?? 0,
      this,
    )
  }

  /** `setData` gets each button with its data, `change` the data of the tab that has come to the front. */
  setCallBacks(setData: Callback | null, change: ((data: Data) => void) | null, target?: object): void {
    this._setDataCB = setData
    this._changeCB = change
    this._target = target
  }

  setFormat(
    width: number,
    height: number,
    scrollType?: ScrollDirection | null,
    lineNum?: number | null,
    createCount?: number | null,
    halign?: Align | null,
  ): void {
    this._list?.setFormat(width, height, scrollType, lineNum, createCount, halign)
  }

  setGap(horizontal?: number, vertical?: number): void {
    this._list?.setGap(horizontal, vertical)
  }

  setPadding(top = 0, right = 0, bottom = 0, left = 0): void {
    this._list?.setPadding(top, right, bottom, left)
  }

  setDatas(datas: readonly Data[]): void {
    this._datas = datas
    this.createBtns()
  }

  createBtns(): void {
    const place = this._list?.keptPlace
    this._list?.refreshNow()
    if (place) this._list?.moveTo(place.x, place.y)
  }

  /** Text colours of the tab in front and of the others. */
  setColorArray(colors: readonly string[]): void {
    this._colorArray = colors
  }

  /** Whether the buttons carry the red dots of their panels. */
  isRegisterRedDot(flag: boolean): void {
    this._hasRedDots = flag
  }

  private createBtn(index: number): Button {
    const button = new this.buttonClass()
    button.setHierarchy(this.prefab)
    button.addTouchCallBack(this.selectTabBtn, this)
    button.isRegisterRed(this._hasRedDots)
    button.setData(this._datas![index])
    button.setItemColorArray(this._colorArray)
    button.setSelected(false)
    button.index = index
    button.setCallBack(this._setDataCB, this._target)
    if (this._waitingIndex === index) {
      this._waitingIndex = null
      this.selectTabBtn(button)
    }
    return button
  }

  private selectTabBtn(button: Button): void {
    if (button === this._curBtn) return
    this._curBtn?.setSelected(false)
    this._curBtn = button
    button.setSelected(true)
    this._changeCB?.call(this._target, button.getData())
  }

  selectByIndex(index: number): void {
    const button = this.getItemByIndex(index)
    if (button) this.selectTabBtn(button)
    else this._waitingIndex = index
  }

  clearSelect(): void {
    this._curBtn?.setSelected(false)
    this._curBtn = null
  }

  getCurSelectedIndex(): number {
    return this._curBtn?.index ?? 0
  }

  getItemByIndex(index: number): Button | undefined {
    return this._list?.getItemByIndex(index)
  }

  getItems(): Button[] {
    return this._list?.getItems() ?? []
  }

  removeAllItems(): void {
    this._list?.removeAllItems()
  }

  dispose(): void {
    this._list = this._datas = this._curBtn = this._setDataCB = this._changeCB = null
    this._target = undefined
  }
}
