import { EventType } from '#config/eventType.table'
import { UIConst } from '#config/panels/uiConst'
import { managerHub } from '#hubs'
import { Owner } from './owner'
import type { TUIImage } from './tuiImage'
import type { TUILabel } from './tuiLabel'
import type { TUINode } from './tuiNode'

/** The mark that something waits behind a node, plain or with a number. It keeps its size on the screen. */
export class NodeRedDot extends Owner {
  _isShowDotView = false
  _showRedNum = false
  private _reddot: TUIImage | null = null
  private _redNumTxt: TUILabel | null = null
  private _reddotNumber = 0
  private _redDotPosX = 0
  private _redDotPosY = 0
  private _noFold = false
  private _redDotIdList: readonly number[] = []
  private _hasListenRed = false

  constructor(private readonly node: TUINode) {
    super()
  }

  set(flag: boolean, x = 0, y = 0): void {
    this._isShowDotView = flag
    if (this._noFold) return
    this._redDotPosX = x || this._redDotPosX
    this._redDotPosY = y || this._redDotPosY
    const { component } = this.node
    if (!component || (!flag && !this._reddot)) return
    this._reddot ??= this.make()
    const dot = this._reddot
    this.dress(dot)
    this.fit()
    dot.setVisible(flag)
    dot.setPosition(this._redDotPosX || component.width - 21, this._redDotPosY)
    dot.setZTop()
  }

  setNumber(count: number, x?: number, y?: number): void {
    this._reddotNumber = count
    this.set(count > 0, x, y)
  }

  fold(allowed: boolean): void {
    this._noFold = !allowed
    if (allowed) this.set(this._isShowDotView)
    else this._reddot?.hide()
  }

  register(ids: readonly number[], listen: boolean, x = 0, y = 0): void {
    this._redDotIdList = ids ?? []
    this._redDotPosX = x || this._redDotPosX
    this._redDotPosY = y || this._redDotPosY
    if (!listen) return
    this.count()
    if (this._hasListenRed || this._redDotIdList.length === 0) return
    this._hasListenRed = true
    this.node.own(this)
    this.listen(managerHub.gameDispatcher, EventType.Common_RedDot_Update, this.onUpdate)
  }

  protected override catchUp(): void {
    this.count()
  }

  private onUpdate(id = 0): void {
    if (this.node.component && this._redDotIdList.includes(id)) this.count()
  }

  private count(): void {
    const { popCounts } = managerHub.redDotManager
    let sum = 0
    for (const id of this._redDotIdList) sum += popCounts.get(id) ?? 0
    if (this._showRedNum) this.setNumber(sum)
    else this.set(sum > 0)
  }

  private make(): TUIImage {
    const dot = managerHub.tCreator.createImage()
    this.node.addNode(dot)
    return dot
  }

  private dress(dot: TUIImage): void {
    dot.setCommonSkin(this._showRedNum ? UIConst.ReddotNum : UIConst.Reddot)
    if (!this._showRedNum) {
      this._redNumTxt?.hide()
      return
    }
    if (!this._redNumTxt) {
      const text = managerHub.tCreator.createLabel()
      text.setFontSize(20)
      text.setAlign('center', 'middle')
      text.setColor('#fff6f0')
      dot.addNode(text)
      this._redNumTxt = text
    }
    this._redNumTxt.show()
    this._redNumTxt.setString(String(Math.min(this._reddotNumber, 999)))
  }

  /** Keeps the size of the dot on the screen, whatever the scale of the node. */
  fit(): void {
    const { component } = this.node
    if (!this._reddot || !component) return
    const [width, height] = this._showRedNum ? [55, 34] : [21, 21]
    const w = width / (Math.abs(component.absoluteScaleX) || 1)
    const h = height / (Math.abs(component.absoluteScaleY) || 1)
    for (const part of [this._reddot, this._redNumTxt]) part?.setSize(w, h)
  }

  clear(): void {
    this._isShowDotView = this._showRedNum = this._noFold = false
    this._reddotNumber = 0
    this._hasListenRed = false
    this.endStarted()
  }

  /** Called when the component has come, since the counts may have changed meanwhile. */
  putOn(): void {
    if (this._hasListenRed) this.count()
    else if (this._isShowDotView) this.set(true)
  }

  takeOff(): void {
    this._redNumTxt?.dispose()
    this._reddot?.dispose()
    this._redNumTxt = this._reddot = null
  }

  override dispose(): void {
    this.clear()
    this.takeOff()
  }
}
