import { easeOut } from '#core/math/geometry'
import { Node2D } from '#engine'
import { managerHub } from '#hubs'
import type { Callback } from './nodeTouch'
import { TUIImage } from './tuiImage'
import type { TUILabel } from './tuiLabel'

const DURATION = 300

interface Fill {
  from: number
  to: number
  total: number
  vertical: boolean
}

/** How the value is written. */
export const BarFormat = { value: 1, ofTotal: 2, percent: 3 } as const

/** A bar whose picture shows up to its fill. */
export class TUIMaskBar extends TUIImage {
  private _percent = 1
  private _mask: Node2D | null = null
  private _label: TUILabel | null = null
  private _labelType = 0
  private _curNum = 0
  private _totalNum = 0
  private _anim: Fill | null = null
  private _animTime: number | null = null
  private _animCB: Callback | null = null
  private _animTarget: object | undefined

  override initPool(): void {
    this._sign = 'TUIMaskBar'
  }

  override setPrefab(node: Node2D): void {
    super.setPrefab(node)
    if (this._mask) return
    this._mask = node.addChild(new Node2D())
    this.drawMask()
    node.mask = this._mask
  }

  override setSize(width?: number | null, height?: number | null): void {
    super.setSize(width, height)
    this.drawMask()
  }

  private drawMask(): void {
    const { component } = this
    if (component) this._mask?.drawRect(0, 0, component.width, component.height, '#ff0000')
  }

  /** From now on the bar fills from the right. Call it once. */
  mirror(): void {
    const { component } = this
    if (!component) return
    component.scaleX = -1
    component.x += component.width
  }

  setBarLabel(label: TUILabel, format: number = BarFormat.ofTotal): void {
    this._label = label
    this._labelType = format
  }

  getLabel(): TUILabel | null {
    return this._label
  }

  setPercentNum(current: number, total: number, short = false): void {
    this._curNum = current
    this._totalNum = total
    this._label?.setString(this.describe(current, total, short))
    this.setPercent(share(current, total))
  }

  private describe(current: number, total: number, short: boolean): string {
    const write = (value: number) => (short ? managerHub.commonUtil.getKMNumberStr(value) : String(value))
    if (this._labelType === BarFormat.value) return write(current)
    if (this._labelType === BarFormat.ofTotal) return `${write(current)}/${write(total)}`
    if (this._labelType !== BarFormat.percent) return ''
    return `${managerHub.commonUtil.getKMNumberStr(Math.ceil(share(current, total) * 100))}%`
  }

  getCurNum(): number {
    return this._curNum
  }

  getTotalNum(): number {
    return this._totalNum
  }

  setPercent(value: number, vertical = false): void {
    if (value === this._percent) return
    this._percent = Math.min(Math.max(value, 0), 1)
    if (!this._mask) return
    if (vertical) this._mask.scaleY = this._percent
    else this._mask.scaleX = this._percent
  }

  /** Moves the fill; numbers and label stay. Without a start it begins at the current value. */
  playPercentAnim(
    from: number | null | undefined,
    to: number,
    total: number,
    vertical = false,
    callback?: Callback | null,
    target?: object,
  ): void {
    this._anim = { from: from ?? this._curNum, to, total, vertical }
    this._animCB = callback ?? null
    this._animTarget = target
    if (this._animTime !== null) return
    this._animTime = 0
    this.startTick(this.percentAnimTick)
  }

  private percentAnimTick(elapsed: number): void {
    const { from, to, total, vertical } = this._anim!
    this._animTime! += elapsed
    const time = this._animTime!
    const end = Math.min(share(to, total), 1)
    if (time < DURATION) {
      this.setPercent(easeOut(Math.min(share(from, total), 1), end, time, DURATION), vertical)
      return
    }
    this.setPercent(end, vertical)
    const callback = this._animCB
    const target = this._animTarget
    this.stopAnim()
    callback?.call(target)
  }

  private stopAnim(): void {
    if (this._animTime !== null) this.stopTick(this.percentAnimTick)
    this._animTime = this._anim = this._animCB = null
    this._animTarget = undefined
  }

  setString(text: string): void {
    this._label?.setString(text)
  }

  override doClear(): void {
    this.stopAnim()
    this._mask?.destroy()
    this._mask = this._label = null
    this._percent = 1
    this._labelType = this._curNum = this._totalNum = 0
    super.doClear()
  }
}

/** A total of 0 gives an empty bar. */
const share = (value: number, total: number) => (total ? value / total : 0)
