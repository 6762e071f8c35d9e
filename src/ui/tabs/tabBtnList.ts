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
  private datas: readonly Data[] | null = null
  private colorArray: readonly string[] = []
  private hasRedDots = true
  private setDataCB: Callback | null = null
  private changeCB: ((data: Data) => void) | null = null
  private target: object | undefined
  private curBtn: Button | null = null
  /** Index of the tab that is selected as soon as its button is made. */
  private waitingIndex: number | null = null

  /** `prefab` is the path of the buttons' prefab. */
  constructor(
    private _list: TUIList<Button, number> | null,
    private readonly prefab: string,
    private readonly buttonClass: new () => Button = TabBtn as unknown as new () => Button,
  ) {
    _list?.setCallBacks(
      index => this.createBtn(index),
      index => index,
      () => this.datas?.length ?? 0,
      this,
    )
  }

  /** `setData` gets each button with its data, `change` the data of the tab that has come to the front. */
  setCallBacks(setData: Callback | null, change: ((data: Data) => void) | null, target?: object): void {
    this.setDataCB = setData
    this.changeCB = change
    this.target = target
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
    this.datas = datas
    this.createBtns()
  }

  createBtns(): void {
    const place = this._list?.keptPlace
    this._list?.refreshNow()
    if (place) this._list?.moveTo(place.x, place.y)
  }

  /** Text colours of the tab in front and of the others. */
  setColorArray(colors: readonly string[]): void {
    this.colorArray = colors
  }

  /** Whether the buttons carry the red dots of their panels. */
  isRegisterRedDot(flag: boolean): void {
    this.hasRedDots = flag
  }

  private createBtn(index: number): Button {
    const button = new this.buttonClass()
    button.setHierarchy(this.prefab)
    button.addTouchCallBack(this.selectTabBtn, this)
    button.isRegisterRed(this.hasRedDots)
    button.setData(this.datas![index])
    button.setItemColorArray(this.colorArray)
    button.setSelected(false)
    button.index = index
    button.setCallBack(this.setDataCB, this.target)
    if (this.waitingIndex === index) {
      this.waitingIndex = null
      this.selectTabBtn(button)
    }
    return button
  }

  private selectTabBtn(button: Button): void {
    if (button === this.curBtn) return
    this.curBtn?.setSelected(false)
    this.curBtn = button
    button.setSelected(true)
    this.changeCB?.call(this.target, button.getData())
  }

  selectByIndex(index: number): void {
    const button = this.getItemByIndex(index)
    if (button) this.selectTabBtn(button)
    else this.waitingIndex = index
  }

  clearSelect(): void {
    this.curBtn?.setSelected(false)
    this.curBtn = null
  }

  getCurSelectedIndex(): number {
    return this.curBtn?.index ?? 0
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
    this._list = this.datas = this.curBtn = this.setDataCB = this.changeCB = null
    this.target = undefined
  }
}
