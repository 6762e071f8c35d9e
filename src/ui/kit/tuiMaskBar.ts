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
  private percent = 1
  private mask: Node2D | null = null
  private _label: TUILabel | null = null
  private labelType = 0
  private curNum = 0
  private totalNum = 0
  private anim: Fill | null = null
  private animTime: number | null = null
  private animCB: Callback | null = null
  private animTarget: object | undefined

  override initPool(): void {
    this._sign = 'TUIMaskBar'
  }

  override setPrefab(node: Node2D): void {
    super.setPrefab(node)
    if (this.mask) return
    this.mask = node.addChild(new Node2D())
    this.drawMask()
    node.mask = this.mask
  }

  override setSize(width?: number | null, height?: number | null): void {
    super.setSize(width, height)
    this.drawMask()
  }

  private drawMask(): void {
    const { component } = this
    if (component) this.mask?.drawRect(0, 0, component.width, component.height, '#ff0000')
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
    this.labelType = format
  }

  getLabel(): TUILabel | null {
    return this._label
  }

  setPercentNum(current: number, total: number, short = false): void {
    this.curNum = current
    this.totalNum = total
    this._label?.setString(this.describe(current, total, short))
    this.setPercent(share(current, total))
  }

  private describe(current: number, total: number, short: boolean): string {
    const write = (value: number) => (short ? managerHub.commonUtil.getKMNumberStr(value) : String(value))
    if (this.labelType === BarFormat.value) return write(current)
    if (this.labelType === BarFormat.ofTotal) return `${write(current)}/${write(total)}`
    if (this.labelType !== BarFormat.percent) return ''
    return `${managerHub.commonUtil.getKMNumberStr(Math.ceil(share(current, total) * 100))}%`
  }

  getCurNum(): number {
    return this.curNum
  }

  getTotalNum(): number {
    return this.totalNum
  }

  setPercent(value: number, vertical = false): void {
    if (value === this.percent) return
    this.percent = Math.min(Math.max(value, 0), 1)
    if (!this.mask) return
    if (vertical) this.mask.scaleY = this.percent
    else this.mask.scaleX = this.percent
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
    this.anim = { from: from ?? this.curNum, to, total, vertical }
    this.animCB = callback ?? null
    this.animTarget = target
    if (this.animTime !== null) return
    this.animTime = 0
    this.startTick(this.percentAnimTick)
  }

  private percentAnimTick(elapsed: number): void {
    const { from, to, total, vertical } = this.anim!
    this.animTime! += elapsed
    const time = this.animTime!
    const end = Math.min(share(to, total), 1)
    if (time < DURATION) {
      this.setPercent(easeOut(Math.min(share(from, total), 1), end, time, DURATION), vertical)
      return
    }
    this.setPercent(end, vertical)
    const callback = this.animCB
    const target = this.animTarget
    this.stopAnim()
    callback?.call(target)
  }

  private stopAnim(): void {
    if (this.animTime !== null) this.stopTick(this.percentAnimTick)
    this.animTime = this.anim = this.animCB = null
    this.animTarget = undefined
  }

  setString(text: string): void {
    this._label?.setString(text)
  }

  override doClear(): void {
    this.stopAnim()
    this.mask?.destroy()
    this.mask = this._label = null
    this.percent = 1
    this.labelType = this.curNum = this.totalNum = 0
    super.doClear()
  }
}

/** A total of 0 gives an empty bar. */
const share = (value: number, total: number) => (total ? value / total : 0)
