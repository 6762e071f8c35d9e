import { startSettings } from '../startSettings'
import { Change } from './changes'
import { type Color, parseColor } from './color'
import { Image2D } from './image2d'
import { Node2D } from './node'
import { findPicture } from './pictures'
import { familyOf } from './text/fonts'
import { LINE_HEIGHT, layOutText, type TextLayout, type TextLine } from './text/layout'
import { parseMarkup, type Run } from './text/markup'
import type { Touch } from './touch'

export type Overflow = 'visible' | 'hidden' | 'scroll' | 'shrink' | 'ellipsis'
export type Align = 'left' | 'center' | 'right'
export type VerticalAlign = 'top' | 'middle' | 'bottom'

const SMALLEST = 8
const portion = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 }

/**
 * A text, plain or rich. It is laid out when something asks for its size or when it is drawn, so sizes are right in
 * the frame in which the text was set. Without a size of its own the node has the text's.
 */
export class Label extends Node2D {
  /** Grows with everything that changes the painted letters. */
  version = 0
  #text = ''
  #rich = false
  #font = ''
  #fontSize: number
  #bold = false
  #color = 0
  #stroke = 0
  #strokeColor = 0
  #align: Align = 'left'
  #valign: VerticalAlign = 'top'
  #overflow: Overflow = 'visible'
  #wordWrap = false
  #maxWidth: number
  #leading: number
  #scrollX = 0
  #scrollY = 0
  #runs: Run[] | null = null
  #layout: TextLayout | null = null
  #busy = false
  #pictures: Image2D[] = []

  constructor() {
    super()
    this.#fontSize = startSettings.fontSize
    this.#maxWidth = this.#leading = 0
  }

  get text(): string {
    return this.#text
  }
  set text(value: string | number) {
    const text = String(value)
    if (text === this.#text) return
    this.#text = text
    this.#runs = null
    this.#relayout()
  }

  /** Reads the tags of rich text (text/markup.ts); otherwise the text is shown as it stands. */
  get rich(): boolean {
    return this.#rich
  }
  set rich(value: boolean) {
    if (value === this.#rich) return
    this.#rich = value
    this.#runs = null
    this.#relayout()
  }

  /** Address of a font file; the game's own font unless set. */
  get font(): string {
    return this.#font
  }
  set font(value: string) {
    this.#font = value
    this.#relayout()
  }

  get fontSize(): number {
    return this.#fontSize
  }
  set fontSize(value: number) {
    if (value === this.#fontSize) return
    this.#fontSize = value
    this.#relayout()
  }

  get bold(): boolean {
    return this.#bold
  }
  set bold(value: boolean) {
    if (value === this.#bold) return
    this.#bold = value
    this.#relayout()
  }

  get color(): number {
    return this.#color
  }
  set color(value: Color) {
    const color = parseColor(value) ?? 0
    if (color === this.#color) return
    this.#color = color
    this.#repaint()
  }

  /** Width of the outline, 0 for none. */
  get stroke(): number {
    return this.#stroke
  }
  set stroke(value: number) {
    if (value === this.#stroke) return
    this.#stroke = value
    this.#repaint()
  }

  get strokeColor(): number {
    return this.#strokeColor
  }
  set strokeColor(value: Color) {
    const color = parseColor(value) ?? 0
    if (color === this.#strokeColor) return
    this.#strokeColor = color
    this.#repaint()
  }

  get align(): Align {
    return this.#align
  }
  set align(value: Align) {
    if (value === this.#align) return
    this.#align = value
    this.#repaint()
    this.#placePictures()
  }

  get valign(): VerticalAlign {
    return this.#valign
  }
  set valign(value: VerticalAlign) {
    if (value === this.#valign) return
    this.#valign = value
    this.changed(Change.content)
    this.#placePictures()
  }

  /** What happens to a text larger than the node. */
  get overflow(): Overflow {
    return this.#overflow
  }
  set overflow(value: Overflow) {
    if (value === this.#overflow) return
    this.#overflow = value
    this.clipped = value === 'hidden' || value === 'scroll'
    this.#relayout()
  }

  get wordWrap(): boolean {
    return this.#wordWrap
  }
  set wordWrap(value: boolean) {
    if (value === this.#wordWrap) return
    this.#wordWrap = value
    this.#relayout()
  }

  /** Lines break here even in a wider node; 0 for no such limit. */
  get maxWidth(): number {
    return this.#maxWidth
  }
  set maxWidth(value: number) {
    if (value === this.#maxWidth) return
    this.#maxWidth = value
    this.#relayout()
  }

  /** Pixels between lines beyond their own height. */
  get leading(): number {
    return this.#leading
  }
  set leading(value: number) {
    if (value === this.#leading) return
    this.#leading = value
    this.#relayout()
  }

  /** How far the text of a label with overflow `scroll` is moved; clamped to its ends. */
  get scrollX(): number {
    return this.#scrollX
  }
  set scrollX(value: number) {
    this.#scrollX = Math.min(Math.max(value, 0), Math.max(this.textWidth - this.width, 0))
    this.changed(Change.content)
    this.#placePictures()
  }

  get scrollY(): number {
    return this.#scrollY
  }
  set scrollY(value: number) {
    this.#scrollY = Math.min(Math.max(value, 0), Math.max(this.textHeight - this.height, 0))
    this.changed(Change.content)
    this.#placePictures()
  }

  /** Size of the laid-out text. */
  get textWidth(): number {
    return this.layout.width
  }
  get textHeight(): number {
    return this.layout.height
  }

  override get width(): number {
    if (!this.widthGiven) this.layout
    return super.width
  }
  override set width(value: number) {
    super.width = value
  }

  override get height(): number {
    if (!this.heightGiven) this.layout
    return super.height
  }
  override set height(value: number) {
    super.height = value
  }

  /** The nodes of the inline pictures, in the order of the text. They may take children of their own. */
  get pictureBoxes(): readonly Image2D[] {
    this.layout
    return this.#pictures
  }

  get layout(): TextLayout {
    if (this.#layout) return this.#layout
    // The node asks for its size again while it is fitted to its text.
    if (this.#busy) return { size: this.#fontSize, width: 0, height: 0, lines: [], pictures: [] }
    this.#busy = true
    const layout = this.#fitted()
    this.#layout = layout
    this.#makePictures(layout)
    this.fit(layout.width, layout.height)
    this.#placePictures()
    this.#busy = false
    return layout
  }

  /** Where the block of lines begins in the node. */
  get textX(): number {
    return (this.width - this.layout.width) * (this.#overflows ? 0 : portion[this.#align]) - this.#scrollX
  }
  get textY(): number {
    const room = this.height - this.layout.height
    return (this.#overflow === 'scroll' ? Math.max(room, 0) : room) * portion[this.#valign] - this.#scrollY
  }

  /** Where a line begins in the block. */
  lineX(line: TextLine): number {
    return (this.layout.width - line.width) * portion[this.#align]
  }

  get #overflows(): boolean {
    return this.#overflow === 'scroll' && this.layout.width > this.width
  }

  override rest(): void {
    super.rest()
    // The layout is made again when it is next asked for.
    if (!this.#busy) this.#layout = this.#runs = null
  }

  get family(): string {
    return familyOf(this.#font)
  }

  /** Lays the text out anew: the font has changed. */
  fontArrived(): void {
    this.#relayout()
  }

  override touched(touch: Touch): void {
    if (touch.type !== 'click' || !this.#rich) return
    const { x, y } = this.fromStage(touch.stageX, touch.stageY)
    const link = this.#linkAt(x - this.textX, y - this.textY)
    if (link) this.emit('link', link)
  }

  #linkAt(x: number, y: number): string | null {
    const { lines, pictures } = this.layout
    for (const line of lines) {
      if (y < line.top || y >= line.top + line.height) continue
      const at = x - this.lineX(line)
      const pieces = [
        ...line.pieces,
        ...pictures.filter(picture => picture.y >= line.top - 1 && picture.y < line.top + line.height),
      ]
      return pieces.find(piece => piece.link && at >= piece.x && at < piece.x + piece.width)?.link ?? null
    }
    return null
  }

  #fitted(): TextLayout {
    const runs = this.#parse()
    const wraps = this.#wordWrap || this.#maxWidth > 0
    const given = this.widthGiven ? super.width : Number.POSITIVE_INFINITY
    const wrapAt = wraps ? Math.min(given, this.#maxWidth || Number.POSITIVE_INFINITY) : Number.POSITIVE_INFINITY
    const lay = (size: number) =>
      layOutText(runs, {
        face: { family: this.family, bold: this.#bold },
        size,
        wrapAt,
        leading: this.#leading,
        cutWidth: this.#overflow === 'ellipsis' && !wraps ? given : undefined,
        cutHeight: this.#overflow === 'ellipsis' && wraps && this.heightGiven ? super.height : undefined,
        pictureSize: src => findPicture(src) ?? { width: size, height: size },
      })
    let layout = lay(this.#fontSize)
    if (this.#overflow !== 'shrink') return layout
    if (!wraps && layout.width > given) layout = lay(Math.max((this.#fontSize * given) / layout.width, SMALLEST))
    const high = this.heightGiven && wraps ? super.height : Number.POSITIVE_INFINITY
    // A single line may always be a little higher than its box: boxes are often drawn tighter than a line.
    while (layout.height > high && layout.lines.length > 1 && layout.size > SMALLEST) layout = lay(layout.size - 1)
    return layout
  }

  #parse(): Run[] {
    if (this.#runs) return this.#runs
    if (this.#rich) this.#runs = parseMarkup(this.#text)
    else this.#runs = this.#text === '' ? [] : [{ kind: 'text', text: this.#text, color: null, edge: null, link: null }]
    return this.#runs
  }

  /** A picture for which the text gives no size takes its natural one. */
  #pictureArrived(image: Node2D): void {
    const { picture } = image as Image2D
    const piece = this.#layout?.pictures[this.#pictures.indexOf(image as Image2D)]
    if (picture && piece && !piece.isSized && (piece.width !== picture.width || piece.height !== picture.height)) this.#relayout()
  }

  /** The same pictures stay through a new layout, with the nodes that lie in them. */
  #makePictures({ pictures }: TextLayout): void {
    const old = this.#pictures
    const same = old.length === pictures.length && old.every((image, i) => image.skin === pictures[i].src)
    if (!same) {
      for (const image of old) image.destroy()
      this.#pictures = pictures.map(() => this.addChild(new Image2D(), 0))
      for (const image of this.#pictures) image.on('loaded', this.#pictureArrived, this)
    }
    for (const [i, { src, width, height }] of pictures.entries()) {
      this.#pictures[i].setSize(width, height)
      this.#pictures[i].skin = src
    }
  }

  #placePictures(): void {
    if (this.#pictures.length === 0 || !this.#layout) return
    const { lines, pictures } = this.#layout
    for (const [index, picture] of pictures.entries()) {
      const middle = picture.y + picture.height / 2
      const line = lines.find(({ top, height }) => middle >= top && middle < top + height)
      this.#pictures[index].setPosition(this.textX + (line ? this.lineX(line) : 0) + picture.x, this.textY + picture.y)
    }
  }

  #relayout(): void {
    this.#layout = null
    this.#repaint()
    // A size that follows from the text may concern other nodes, so they learn of it now. Otherwise the layout can wait.
    if (this.widthGiven && this.heightGiven) return
    if (this.edges || this.has('resize')) this.layout
    else this.parent?.childChanged(this)
  }

  #repaint(): void {
    this.version++
    this.changed(Change.content)
  }

  protected override resized(): void {
    if (this.#busy) return
    // Only some texts depend on the box.
    if (this.#wordWrap || this.#overflow === 'shrink' || this.#overflow === 'ellipsis') this.#relayout()
    else {
      this.changed(Change.content)
      this.#placePictures()
    }
  }
}

/** Leading that gives lines the wanted height. */
export const leadingFor = (lineHeight: number, fontSize: number): number => lineHeight - fontSize * LINE_HEIGHT
