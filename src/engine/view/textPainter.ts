import { cssColor } from '../2d/color'
import type { Label } from '../2d/label'
import type { Face } from '../2d/text/glyphs'
import type { TextLine } from '../2d/text/layout'

/** The shadow of outlined letters, straight down. */
const SHADOW = 2
const SHADOW_ALPHA = 0.85
/** Width of the outline that a piece has of its own. */
const EDGE = 4
/** Parts of a pixel by which heights are told apart. */
const FINE = 16

const weightOf = (bold: boolean) => (bold ? 900 : 700)
const fontOf = (face: Face, size: number) => `${weightOf(face.bold)} ${size}px ${face.family}`

const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!

/** Measured large and without kerning, so that one width serves all sizes. */
export function measureGlyph(face: Face, char: string): number {
  const font = fontOf(face, 100)
  if (context.font !== font) context.font = font
  context.fontKerning = 'none'
  return context.measureText(char).width / 100
}

/** The size of a painting, and where it lies in the block of text. Its outermost pixels are empty. */
export interface Painting {
  pixelWidth: number
  pixelHeight: number
  /** Design pixels. */
  x: number
  y: number
  /** Pixels per design pixel. */
  density: number
}

/** How far letters may lean out of their boxes. */
export const rimOf = ({ layout, stroke }: Label): number => Math.ceil(stroke / 2 + SHADOW + layout.size * 0.12)

/** Plans the painting of some lines of a label, as densely as asked unless that would exceed the largest size. */
export function planLines(
  label: Label,
  lines: readonly TextLine[],
  wanted: number,
  maxWidth: number,
  maxHeight: number,
): Painting {
  const rim = rimOf(label)
  const first = lines[0]
  const last = lines[lines.length - 1]
  const left = Math.min(...lines.map(line => label.lineX(line)))
  const width = Math.max(...lines.map(line => label.lineX(line) + line.width)) - left + 2 * rim
  const height = last.top + last.height - first.top + 2 * rim
  const density = Math.min(wanted, (maxWidth - 1) / width, (maxHeight - 1) / height)
  return {
    pixelWidth: Math.ceil(width * density),
    pixelHeight: Math.ceil(height * density),
    x: left - rim,
    y: first.top - rim,
    density,
  }
}

/** A key that differs for all paintings that look different. */
export function keyOf(label: Label, lines: readonly TextLine[], { x, y, density, pixelWidth, pixelHeight }: Painting): string {
  let key = `${pixelWidth} ${pixelHeight} ${label.family} ${label.bold} ${label.layout.size} ${density} ${label.stroke} ${label.strokeColor}`
  for (const line of lines) {
    const lineX = label.lineX(line) - x
    key += `\0${Math.round((line.baseline - y) * density * FINE)}`
    for (const piece of line.pieces)
      key += `\0${Math.round((lineX + piece.x) * density)} ${piece.color ?? label.color} ${piece.edge ?? ''} ${piece.text}`
  }
  return key
}

/** Paints the lines with the corner of the painting at a place of the canvas. */
export function paintLines(
  context: CanvasRenderingContext2D,
  left: number,
  top: number,
  label: Label,
  lines: readonly TextLine[],
  { x, y, density }: Painting,
): void {
  context.setTransform(density, 0, 0, density, left - x * density, top - y * density)
  const each = (down: number, draw: (text: string, x: number, y: number, piece: TextLine['pieces'][number]) => void) => {
    for (const line of lines) {
      const lineX = label.lineX(line) - x
      for (const piece of line.pieces) {
        // On a whole pixel: browsers keep the letters that they have drawn, but those between two pixels are others.
        const at = x + Math.round((lineX + piece.x) * density) / density
        draw(piece.text, at, line.baseline + down, piece)
      }
    }
  }
  context.font = fontOf({ family: label.family, bold: label.bold }, label.layout.size)
  context.fontKerning = 'none'
  context.textBaseline = 'alphabetic'
  context.lineJoin = 'round'
  context.lineWidth = label.stroke
  if (label.stroke > 0) {
    const edge = cssColor(label.strokeColor)
    context.strokeStyle = edge
    context.globalAlpha = SHADOW_ALPHA
    each(SHADOW, (text, x, y) => context.strokeText(text, x, y))
    context.globalAlpha = 1
    each(0, (text, x, y) => context.strokeText(text, x, y))
  }
  each(0, (text, x, y, { color, edge }) => {
    if (edge !== null) {
      context.lineWidth = EDGE
      context.strokeStyle = cssColor(edge)
      context.strokeText(text, x, y)
    }
    context.fillStyle = cssColor(color ?? label.color)
    context.fillText(text, x, y)
  })
}
