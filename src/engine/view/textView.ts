import { Texture } from 'pixi.js'
import { Change } from '../2d/changes'
import type { Label } from '../2d/label'
import type { Box } from '../2d/matrix'
import type { Node2D } from '../2d/node'
import { Quads } from '../2d/quads'
import type { TextLine } from '../2d/text/layout'
import { QuadView } from './quadView'
import { Flag } from './shader'
import type { TextAtlas, TextSlot } from './textAtlas'
import { keyOf, paintLines, planLines, rimOf } from './textPainter'

/** Limits of the scales for which texts are painted. */
const SMALLEST_SCALE = 0.25
const LARGEST_SCALE = 3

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

/**
 * Shows the text of a label. A long text is painted in pieces, and only those that are in sight. The first piece is shown by the
 * label's own view, the others by further ones.
 */
export class TextView {
  readonly label: Label
  readonly #labelView: QuadView
  readonly #atlas: TextAtlas
  #pieces: Piece[] = []
  #version = -1
  #density = 0
  /** Scale for which the text is painted. */
  #scale = 0
  /** Scale of the label at the last look. */
  #seen = Number.NaN
  /** Whether painted pixels match those of the screen: the label is upright, and has the scale for which it is painted. */
  #exact = false

  constructor(label: Label, labelView: QuadView, atlas: TextAtlas) {
    this.label = label
    this.#labelView = labelView
    this.#atlas = atlas
  }

  get furtherViews(): QuadView[] {
    return this.#pieces.slice(1).map(piece => piece.view)
  }

  /** Returns whether the further views have changed. Pieces that `mayPaint` denies are painted by a later call. */
  update(density: number, crop: Box | null, mayPaint: () => boolean): boolean {
    const label = this.label
    const { layout } = label
    const scale = label.absoluteScaleX
    const anew = label.version !== this.#version || density !== this.#density
    // Not only for a new label: item cells are used again, also in another size.
    if (anew && scale !== this.#seen) {
      this.#seen = scale
      this.#scale = limited(scaleAtRest(label))
    }
    this.#exact = this.#scale === limited(this.#seen) && isUpright(label)
    const before = this.#pieces.length
    if (anew) {
      this.#version = label.version
      this.#density = density
      this.#split(layout.lines)
    }
    if (this.#pieces.length === 0) this.#labelView.setQuads(quads.clear(), Texture.EMPTY)
    const { textX, textY } = label
    for (const piece of this.#pieces) this.#show(piece, textX, textY, crop, mayPaint)
    return before !== this.#pieces.length && Math.max(before, this.#pieces.length) > 1
  }

  /** Has the text painted again if the label rests at another scale. Returns whether it does. */
  settle(): boolean {
    const { label } = this
    if (!this.#labelView.isInWindow || !this.#labelView.isDrawn) return false
    const seen = label.absoluteScaleX
    // The label is about to grow, as in many result windows.
    if (seen === 0) return false
    const rests = seen === this.#seen
    this.#seen = seen
    if (!rests || this.#version < 0) return false
    const scale = limited(seen)
    const anew = scale !== this.#scale
    if (anew) {
      this.#scale = scale
      this.#version = -1
    }
    if (anew || this.#exact !== isUpright(label)) label.changed(Change.content)
    return anew
  }

  /** Has the text painted again after the atlas was emptied. */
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
    const { easyHeight } = this.#atlas
    const height = easyHeight / (this.#density * this.#scale) - 2 * rimOf(this.label)
    const groups: TextLine[][] = []
    for (const line of lines) {
      if (line.pieces.length === 0) continue
      const group = groups.at(-1)
      if (group && line.top + line.height - group[0].top <= height) group.push(line)
      else groups.push([line])
    }
    while (this.#pieces.length > groups.length) {
      const piece = this.#pieces.pop()!
      this.#drop(piece)
      if (piece.view !== this.#labelView) piece.view.destroy()
    }
    for (const [index, group] of groups.entries()) {
      const piece = this.#pieces[index]
      if (piece) {
        this.#drop(piece)
        piece.lines = group
      } else {
        const view = index === 0 ? this.#labelView : new QuadView()
        this.#pieces.push({ lines: group, view, slot: null, x: 0, y: 0, pixelWidth: 0, pixelHeight: 0, density: 1 })
      }
    }
  }

  #drop(piece: Piece): void {
    if (piece.slot) this.#atlas.free(piece.slot)
    piece.slot = null
  }

  #show(piece: Piece, textX: number, textY: number, crop: Box | null, mayPaint: () => boolean): void {
    quads.clear()
    const first = piece.lines[0]
    const last = piece.lines[piece.lines.length - 1]
    const seen = !crop || (textY + first.top < crop.y + crop.height && textY + last.top + last.height > crop.y)
    if (!seen) this.#drop(piece)
    else if (piece.slot || this.#paint(piece, mayPaint)) {
      const { pixelWidth: w, pixelHeight: h, density } = piece
      const slot = piece.slot!
      // Without the outermost pixels, which are empty, but would blend with the neighbours in the atlas.
      const x = textX + piece.x + 1 / density
      const y = textY + piece.y + 1 / density
      quads.add(x, y, x + (w - 2) / density, y + (h - 2) / density, slot.x + 1, slot.y + 1, slot.x + w - 1, slot.y + h - 1)
      if (crop) {
        // Cropped at whole painted pixels, or the corners would be rounded to different pixels of the screen.
        const snap = (edge: number, from: number) => from + Math.round((edge - from) * density) / density
        quads.crop(snap(crop.x, x), snap(crop.y, y), snap(crop.x + crop.width, x), snap(crop.y + crop.height, y))
      }
    }
    piece.view.setFlag(Flag.crisp, this.#exact)
    piece.view.setQuads(quads, piece.slot?.page.texture ?? Texture.EMPTY)
  }

  /** Paints a piece. False when `mayPaint` denies it. */
  #paint(piece: Piece, mayPaint: () => boolean): boolean {
    const { label } = this
    const { maxWidth, maxHeight } = this.#atlas
    const plan = planLines(label, piece.lines, this.#density * this.#scale, maxWidth, maxHeight)
    const key = keyOf(label, piece.lines, plan)
    piece.slot = this.#atlas.find(key)
    if (!piece.slot) {
      if (!mayPaint()) return false
      piece.slot = this.#atlas.paint(key, plan.pixelWidth, plan.pixelHeight, (context, x, y) =>
        paintLines(context, x, y, label, piece.lines, plan),
      )
    }
    Object.assign(piece, plan)
    return true
  }
}

const limited = (scale: number) => Math.min(Math.max(Math.abs(scale), SMALLEST_SCALE), LARGEST_SCALE)

/** Guesses the scale in which a label will rest. Nodes that grow into their place fade in meanwhile, or start at 0. */
function scaleAtRest(label: Label): number {
  let scale = 1
  for (let node: Node2D | null = label; node; node = node.parent) if (node.alpha === 1 && node.scaleX !== 0) scale *= node.scaleX
  return scale
}

function isUpright(label: Label): boolean {
  for (let node: Node2D | null = label; node; node = node.parent)
    if (node.rotation !== 0 || node.skewX !== 0 || node.skewY !== 0) return false
  return true
}
