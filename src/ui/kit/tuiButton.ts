import { BUTTON_OUTLINES, type ButtonHue, outlineOfSkin } from '#config/panels/buttonOutlines.table'
import type { Align, Node2D, Touch } from '#engine'
import { configHub, managerHub } from '#hubs'
import type { Layout } from '#view'
import { PressScale } from './pressScale'
import type { TUIImage } from './tuiImage'
import type { TUILabel } from './tuiLabel'
import { TUINode } from './tuiNode'

const CAPTION = { color: '#fffef4', outline: 5 }
const NOTE = { color: '#a0703f' }

/** A node whose first child is its background. It grows while pressed, and a click makes a sound. */
export class TUIButton<V extends Layout = Layout> extends TUINode<V> {
  protected _bg: Node2D | null = null
  protected _label: TUILabel | null = null
  protected isGray = false
  private readonly press = new PressScale(this)

  override initPool(): void {
    this._sign = 'TUIButton'
  }

  override setPrefab(node: Node2D): void {
    super.setPrefab(node)
    this._bg = node.childAt(0)
    const isZoomed = !this._scale && !this._pos && node.anchorX === 0 && node.scaleX !== 1
    this.setClickScale(true)
    // The anchor's move to the middle takes no account of a zoom that the view has given.
    if (isZoomed) this.doMove((node.width * (node.scaleX - 1)) / 2, (node.height * (node.scaleY - 1)) / 2)
    this.setGray(this.isGray)
  }

  setClickScale(flag: boolean): void {
    this.press.turn(flag)
  }

  setScaleParams(factor?: number): void {
    this.press.setFactor(factor)
  }

  setGray(flag: boolean): void {
    const changes = flag !== this.isGray
    this.isGray = flag
    if (this._bg) this._bg.gray = flag
    this._label?.setGray(flag)
    if (flag || changes) this.outlineCaption(this.findChild('btn', 'Image')?.getSkin() ?? '')
  }

  /** The caption's outline has the hue of a plain button's skin, and is grey on a grey one. */
  private outlineCaption(skin: string): void {
    const hue = outlineOfSkin(/btn_\w+/.exec(skin)?.[0] ?? '')
    const label = hue && this.caption?.component
    if (label) label.strokeColor = this.isGray ? BUTTON_OUTLINES.grey : hue
  }

  /** Sets the label of the caption; null means the child "label". */
  setLabel(label?: TUILabel | null): void {
    this._label = label ?? this.findChild('label', 'Label')
  }

  /** The label that was set, else the child "label". */
  private get caption(): TUILabel | null {
    return this._label ?? this.findChild('label', 'Label')
  }

  getLabel(): TUILabel | null {
    return this._label
  }

  setLabelPos(x?: number | null, y?: number | null): void {
    this.caption?.setPosition(x, y)
  }

  setString(text: string | number): void {
    this.caption?.setString(text)
  }

  setAlign(horizontal: Align): void {
    this.caption?.setAlign(horizontal)
  }

  setLabelSize(width?: number | null, height?: number | null): void {
    this.caption?.setSize(width, height)
  }

  setRich(flag: boolean): void {
    this.caption?.setRich(flag)
  }

  setColor(color: string): void {
    this.caption?.setColor(color)
  }

  /** Sets the common skin of the given image, or of the child "btn". */
  setCommonSkin(name: string, image?: TUIImage | null): void {
    const skinned = image ?? this.findChild('btn', 'Image')
    skinned?.setCommonSkin(name)
    this.outlineCaption(name)
  }

  /** Shows the plain button in another hue. Its size stays. */
  setHue(hue: ButtonHue): void {
    const size = /_[ls](?=\.png$)/.exec(this.findChild('btn', 'Image')?.getSkin() ?? '')?.[0] ?? ''
    this.setCommonSkin(`btn_${hue}${size}`)
  }

  /** Shows the caption alone, as a note on paper: there is nothing to do yet, but a tap still says why. */
  setNote(flag: boolean): void {
    this.findChild('btn', 'Image')?.setVisible(!flag)
    this.caption?.setColor(flag ? NOTE.color : CAPTION.color)
    if (this.caption?.component) this.caption.component.stroke = flag ? 0 : CAPTION.outline
  }

  setSkin(skin: string, image?: TUIImage | null): void {
    const skinned = image ?? this.findChild('btn', 'Image')
    skinned?.setSkin(skin)
    this.outlineCaption(skin)
  }

  override mousedown(): void {
    this.press.down()
  }

  override mouseup(): void {
    this.press.up()
  }

  override onClick(touch: Touch): void {
    super.onClick(touch)
    managerHub.audioManager.playSound(configHub.audioType.soundType.button)
  }

  override doClear(): void {
    super.doClear()
    this._bg = this._label = null
    this.isGray = false
  }
}
