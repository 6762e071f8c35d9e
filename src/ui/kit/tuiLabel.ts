import { UIConst } from '#config/panels/uiConst'
import { type Align, type Label, type Overflow, stage, type VerticalAlign } from '#engine'
import { configHub, managerHub } from '#hubs'
import { ChatFaceItem } from './chatFaceItem'
import type { Callback } from './nodeTouch'
import { TUINode } from './tuiNode'

const GRAY = '#565656'
const OUTLINE_WIDTH = 4
/** A blank, "#" and the number of a face. */
const FACE_CODE = / #\d{1,2}/g
const FACE_SIZE = 25

/** Every text on the screen: plain or rich, with chat faces in it. */
export class TUILabel extends TUINode {
  declare component: Label | null
  private text = ''
  private isFaceLabel = false
  private faceStrList: string[] = []
  private faceItemList: ChatFaceItem[] = []
  private color: string | null = null
  private outLineColor: string | null = null
  private outLineWidth: number | null = null
  private overflow: Overflow | null = null
  private halign: Align | null = null
  private valign: VerticalAlign | null = null
  private defaultColor: string | null = null
  private isGray = false
  private dragPos: { x: number; y: number } | null = null

  override initPool(): void {
    this._sign = 'TUILabel'
  }

  override updateState(): void {
    if (this.color) this.setColor(this.color)
    if (this.outLineColor || this.outLineWidth) this.setOutLine(this.outLineColor, this.outLineWidth)
    if (this.overflow) this.setOverflow(this.overflow)
    if (this.valign) this.setAlign(this.halign!, this.valign)
    if (this.isGray) this.setGray(true)
  }

  // ---- text

  setString(value: string | number): void {
    const text = String(value ?? '')
    this.text = text
    const { component } = this
    if (!component) return
    this.clearFaces()
    this.faceStrList = this.isFaceLabel && component.rich ? (text.match(FACE_CODE) ?? []) : []
    if (this.faceStrList.length > 0) configHub.spriteSheetList.loadSprite(this.faceSheet, '', this.onFaceSheet, this)
    else component.text = text
  }

  /** For the name of another player or a club, which may have any length: what does not fit ends in dots. */
  setClippedString(value: string): void {
    this.setOverflow('ellipsis')
    this.setString(value)
  }

  /** Shows a number, but 0 as an empty text. */
  setNumber(value?: number): void {
    this.setString(value ? String(value) : '')
  }

  setStringById(id: number | string, ...args: unknown[]): void {
    this.setString(managerHub.yuyanbaoManager.getDescript(id, ...args))
  }

  /** Shows face codes in a rich text as animated faces. */
  setFaceLabel(flag: boolean): void {
    this.isFaceLabel = flag
  }

  /** Reads the tags of rich text. Escape what players have written. */
  setRich(flag: boolean): void {
    if (this.component) this.component.rich = flag
  }

  /** The callback gets the name of the tapped link. */
  setRickLinkTouch(callback: Callback, target?: object): void {
    this.component?.on('link', callback, target)
  }

  getTextWidth(): number {
    return this.component?.textWidth ?? 0
  }

  getTextHeight(): number {
    return this.component?.textHeight ?? 0
  }

  // ---- faces

  private get faceSheet(): string {
    return managerHub.pathManager.getFacePath()
  }

  /** The face of a code, or null for a number that has none. */
  private faceOf(code: string): number | null {
    const index = Number(code.slice(2))
    return configHub.faceDataList.datas[index] ? index : null
  }

  private onFaceSheet(): void {
    if (!this.component || this.faceStrList.length === 0) return
    const { pathManager } = managerHub
    const place = UIConst.getImageStr(pathManager.getCommonPic('toumingtuceng'), FACE_SIZE, FACE_SIZE)
    this.component.text = this.text.replace(FACE_CODE, code => (this.faceOf(code) === null ? code : place))
    this.startTick(this.faceTick)
  }

  /** Puts the faces into the text. Runs a frame after the text was set, when their places have settled. */
  private faceTick(): void {
    this.stopTick(this.faceTick)
    const boxes = this.component?.pictureBoxes ?? []
    const faces = this.faceStrList.map(code => this.faceOf(code)).filter(face => face !== null)
    // The text may show pictures of its own: the places of faces are those that show nothing.
    const places = boxes.filter(box => box.skin === managerHub.pathManager.getCommonPic('toumingtuceng'))
    faces.forEach((face, i) => {
      if (!places[i]) return
      const item = new ChatFaceItem(1, face)
      item.setScale(0.5, 0.5)
      item.setParent(places[i])
      this.faceItemList.push(item)
    })
  }

  private clearFaces(): void {
    if (this.faceStrList.length === 0) return
    this.stopTick(this.faceTick)
    for (const item of this.faceItemList) item.dispose()
    this.faceItemList = []
  }

  // ---- colours

  setColor(color: string): void {
    this.color = color
    if (this.component) this.component.color = color
  }

  getColor(): string | null {
    if (!this.color && this.component) return `#${this.component.color.toString(16).padStart(6, '0')}`
    return this.color
  }

  setOutLine(color?: string | null, width?: number | null): void {
    this.outLineColor = color || UIConst.outLineB_W[1]
    this.outLineWidth = width ?? OUTLINE_WIDTH
    if (!this.component) return
    this.component.strokeColor = this.outLineColor
    this.component.stroke = this.outLineWidth
  }

  /** `dark` takes the colours made for a dark ground. */
  setQuaityColor(quality: number, dark = false, withOutline = false): void {
    const style = withOutline ? UIConst.getStyleByQuality(quality, dark) : undefined
    const color = withOutline ? style?.[0] : UIConst.getColorByQuality(quality, dark)
    if (color) this.setColor(color)
    if (style) this.setOutLine(style[1], OUTLINE_WIDTH)
  }

  /** The end of grey brings back the colour from before, whatever was set meanwhile. */
  setGray(flag: boolean): void {
    this.isGray = flag
    if (!this.component) return
    this.defaultColor ??= this.getColor()
    if (flag) this.component.color = GRAY
    else {
      this.setColor(this.defaultColor!)
      this.defaultColor = null
    }
  }

  // ---- layout

  setAlign(horizontal: Align, vertical: VerticalAlign = 'middle'): void {
    this.halign = horizontal
    this.valign = vertical
    if (!this.component) return
    this.component.align = horizontal ?? 'left'
    this.component.valign = vertical
  }

  /** `scroll` lets the player drag the text, unless `noDrag`. */
  setOverflow(mode: Overflow, noDrag = false): void {
    this.overflow = mode
    const { component } = this
    if (!component) return
    component.overflow = mode
    if (mode === 'scroll' && !noDrag) component.on('press', this.startDrag, this)
    else component.off('press', this.startDrag, this)
  }

  setLeading(pixels: number): void {
    if (this.component) this.component.leading = pixels
  }

  setFontStyle(font: string): void {
    if (this.component) this.component.font = font
  }

  setFontSize(size: number): void {
    if (this.component) this.component.fontSize = size
  }

  setWordWrap(flag: boolean): void {
    if (this.component) this.component.wordWrap = flag
  }

  setMaxWidth(width: number): void {
    if (this.component) this.component.maxWidth = width
  }

  /** Grows or shrinks about the centre. */
  setCenterSize(width?: number | null, height?: number | null): void {
    this.setAlign('center')
    const size = this.getSize()
    const { x, y } = this.getPosition()
    const left = width == null ? x : x - (width - size.x) * 0.5
    const top = height == null ? y : y - (height - size.y) * 0.5
    this.setSize(width, height)
    this.setPosition(left, top)
  }

  // ---- dragging a long text

  private startDrag(): void {
    this.dragPos = this.pointer
    this.startTick(this.dragTick)
    stage.root.on('release', this.endDrag, this)
  }

  private dragTick(): void {
    const { component, dragPos: last, pointer } = this
    if (!component || !last) return
    component.scrollX += last.x - pointer.x
    component.scrollY += last.y - pointer.y
    this.dragPos = pointer
  }

  private endDrag(): void {
    if (!this.dragPos) return
    this.dragPos = null
    this.stopTick(this.dragTick)
    stage.root.off('release', this.endDrag, this)
  }

  private get pointer(): { x: number; y: number } {
    return this.component!.fromStage(stage.pointers.x, stage.pointers.y)
  }

  override doClear(): void {
    this.clearFaces()
    this.endDrag()
    configHub.spriteSheetList.removeSprite(this.faceSheet, '', this.onFaceSheet, this)
    this.faceStrList = []
    this.isFaceLabel = this.isGray = false
    this.color = this.defaultColor = this.outLineColor = this.overflow = this.halign = this.valign = null
    this.outLineWidth = null
    super.doClear()
  }
}
