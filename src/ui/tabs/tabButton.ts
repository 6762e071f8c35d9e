import { stage } from '#engine'
import { configHub, managerHub } from '#hubs'
import type { Layout } from '#view'
import type { Callback } from '../kit/nodeTouch'
import { TUIButton } from '../kit/tuiButton'

/**
 * What all buttons of tab bars share. Their data is normally the id of the panel that they open, whose red dots they
 * carry. Everything may be set before the prefab has loaded.
 */
export abstract class TabButton<V extends Layout = Layout, Data = number> extends TUIButton<V> {
  /** Its place in the bar. */
  index = 0
  protected _data: Data | undefined
  protected isSelected: boolean | undefined
  private text: string | number | undefined
  private dataCB: Callback | null = null
  private dataTarget: object | undefined

  /** The callback gets the button and its data once the button is there. */
  setCallBack(callback: Callback | null | undefined, target?: object): void {
    this.dataCB = callback ?? null
    this.dataTarget = target
    if (this.component) this.tellData()
  }

  protected tellData(): void {
    this.dataCB?.call(this.dataTarget, this, this._data)
  }

  override updateState(): void {
    if (this.isSelected !== undefined) this.updateSelect()
    if (this.text !== undefined) super.setString(this.text)
  }

  setData(data: Data): void {
    this._data = data
  }

  getData(): Data {
    return this._data as Data
  }

  protected showRedDots(x?: number, y?: number): void {
    this.registerRedDotIds(configHub.redDotId.getPopsByPanelId(this._data as number), true, x, y)
  }

  override setString(text: string | number): void {
    this.text = text
    super.setString(text)
  }

  setSelected(flag: boolean): void {
    if (flag && this.isSelected === false && this.component?.isShownIn(stage.root)) managerHub.uiManager.lastFrame.turnPage()
    this.isSelected = flag
    if (this.component) this.updateSelect()
  }

  abstract updateSelect(): void

  override doClear(): void {
    this.dataCB = null
    this.dataTarget = undefined
    super.doClear()
  }
}
