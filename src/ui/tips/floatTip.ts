import { managerHub } from '#hubs'
import type { RowOf } from '#view'
import type { TUILabel } from '../kit/tuiLabel'
import { TUINode } from '../kit/tuiNode'

type View = typeof import('./floatTips.view').default

/** What the background has beyond the text, and the text's place in it. */
const MARGIN = { x: 200, y: 15 }
const TEXT = { x: 100, y: 11 }

/** One message that comes, stays a moment and goes by itself. */
export class FloatTip extends TUINode<RowOf<View, 'floatTip'>> {
  override readonly __poolCount = 50
  override readonly __isNoDestroy = true
  playTime = 0
  // Milliseconds of its life, and of its coming and going.
  private _duration = 1500
  private readonly _inTime = 300
  private readonly _outTime = 300
  private _msg = ''
  private _label: TUILabel | null = null
  private _bg: TUINode | null = null

  constructor() {
    super()
    this.setHierarchy('resources/ui/floatTips/floatTips_floatTip.lh')
  }

  override initPool(): void {
    this._sign = 'FloatTip'
  }

  override initUI(): void {
    this.setAlpha(0)
    this.setAnchor(0, 0)
    this._bg = this.ui.tipsBg
    this._label = this.ui.label
    this._label.setPosition(TEXT.x, TEXT.y)
    this._label.setAlign('center')
    this._label.setRich(true)
    this._label.setMaxWidth(this.widest)
  }

  private get widest(): number {
    return managerHub.uiManager.getTipLayer().width - 220
  }

  override updateState(): void {
    this.setString(this._msg)
  }

  setString(text: string): void {
    this._msg = text
    const { _label: label, _bg: background } = this
    if (!label || !background) return
    // The last text's width must not wrap this one.
    label.setSize(this.widest, null)
    label.setString(text)
    const width = label.getTextWidth()
    const height = label.getTextHeight()
    label.setSize(width, height)
    background.setSize(width + MARGIN.x, height + MARGIN.y)
    this.setSize(width + MARGIN.x, height + MARGIN.y)
  }

  setDuration(duration: number): void {
    this._duration = duration
  }

  getDuration(): number {
    return this._duration
  }

  /** While its prefab loads, the message is not visible, so its time does not run. */
  update(elapsed: number): void {
    if (!this.component) return
    this.playTime += elapsed
    const { playTime, _duration, _inTime, _outTime } = this
    this.setAlpha(Math.min(playTime / _inTime, (_duration - playTime) / _outTime, 1))
  }
}
