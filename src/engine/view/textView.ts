import { Texture } from 'pixi.js'
import { Change } from '../2d/changes'
import type { Label } from '../2d/label'
import type { Box } from '../2d/matrix'
import { Quads } from '../2d/quads'
import type { TextLine } from '../2d/text/layout'
import { Flag, QuadView } from './quadView'
import type { TextAtlas, TextSlot } from './textAtlas'
import { paintLines } from './textPainter'

/** Design pixels: long texts are painted in pieces of about this height, and only those that show. */
const PIECE_HEIGHT = 400

interface Piece {
  lines: TextLine[]
  view: QuadView
  slot: TextSlot | null
  x: number
  y: number
  pixelWidth: number
  pixelHeight: number
  density: number
}

const quads = new Quads()

/** The painted letters of a label: the first piece is shown by the label's own view, others by further ones. */
export class TextView {
  readonly label: Label
  readonly #own: QuadView
  readonly #atlas: TextAtlas
  #pieces: Piece[] = []
  #version = -1
  #density = 0

  constructor(label: Label, own: QuadView, atlas: TextAtlas) {
    this.label = label
    this.#own = own
    this.#atlas = atlas
  }

  get furtherViews(): QuadView[] {
    return this.#pieces.slice(1).map(piece => piece.view)
  }

  /** True when the further views have changed. */
  update(density: number, crop: Box | null): boolean {
    const label = this.label
    const { layout } = label
    const scale = Math.min(Math.max(Math.abs(label.absoluteScaleX), 1), 2)
    const sharp = density * scale
    const anew = label.version !== this.#version || sharp !== this.#density
    const before = this.#pieces.length
    if (anew) {
      this.#version = label.version
      this.#density = sharp
      this.#split(layout.lines)
    }
    if (this.#pieces.length === 0) this.#own.setQuads(quads.clear(), Texture.EMPTY)
    const { textX, textY } = label
    for (const piece of this.#pieces) this.#show(piece, textX, textY, crop)
    return before !== this.#pieces.length && Math.max(before, this.#pieces.length) > 1
  }

  /** The atlas was emptied: everything is to be painted again. */
  forget(): void {
    for (const piece of this.#pieces) piece.slot = null
    this.#version = -1
    this.label.changed(Change.content)
  }

  destroy(): void {
    for (const piece of this.#pieces) this.#drop(piece)
    this.#pieces = []
  }

  #split(lines: readonly TextLine[]): void {
    const groups: TextLine[][] = []
    for (const line of lines) {
      if (line.pieces.length === 0) continue
      const group = groups.at(-1)
      if (group && line.top + line.height - group[0].top <= PIECE_HEIGHT) group.push(line)
      else groups.push([line])
    }
    while (this.#pieces.length > groups.length) {
      const piece = this.#pieces.pop()!
      this.#drop(piece)
      if (piece.view !== this.#own) piece.view.destroy()
    }
    for (const [index, group] of groups.entries()) {
      const piece = this.#pieces[index]
      if (piece) {
        this.#drop(piece)
        piece.lines = group
      } else {
        const view = index === 0 ? this.#own : new QuadView()
        this.#pieces.push({ lines: group, view, slot: null, x: 0, y: 0, pixelWidth: 0, pixelHeight: 0, density: 1 })
      }
    }
  }

  #drop(piece: Piece): void {
    if (piece.slot) this.#atlas.free(piece.slot)
    piece.slot = null
  }

  #show(piece: Piece, textX: number, textY: number, crop: Box | null): void {
    quads.clear()
    const first = piece.lines[0]
    const last = piece.lines[piece.lines.length - 1]
    const seen = !crop || (textY + first.top < crop.y + crop.height && textY + last.top + last.height > crop.y)
    if (!seen) this.#drop(piece)
    else {
      if (!piece.slot) this.#paint(piece)
      const { pixelWidth: w, pixelHeight: h, density } = piece
      const slot = piece.slot!
      const x = textX + piece.x
      const y = textY + piece.y
      quads.add(x, y, x + w / density, y + h / density, slot.x, slot.y, slot.x + w, slot.y + h)
      if (crop) quads.crop(crop.x, crop.y, crop.x + crop.width, crop.y + crop.height)
    }
    piece.view.flags = (piece.view.flags & Flag.gray) | (this.label.rotation === 0 ? Flag.crisp : 0)
    piece.view.setQuads(quads, piece.slot?.page.texture ?? Texture.EMPTY)
  }

  #paint(piece: Piece): void {
    const { maxWidth, maxHeight } = this.#atlas
    const { canvas, ...place } = paintLines(this.label, piece.lines, this.#density, maxWidth, maxHeight)
    piece.slot = this.#atlas.put(canvas)
    Object.assign(piece, place)
  }
}
