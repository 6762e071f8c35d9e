import { cssColor } from '../2d/color'
import type { Label } from '../2d/label'
import type { Face } from '../2d/text/glyphs'
import type { TextLine } from '../2d/text/layout'

/** Distance of the shadow below outlined letters, in design pixels. */
const SHADOW = 2
const SHADOW_ALPHA = 0.85
/** Width of an outline that rich text gives to a piece, in design pixels. */
const EDGE = 4
/** Steps per pixel in which keys distinguish the heights of lines. */
const FINE = 16

const weightOf = (bold: boolean) => (bold ? 900 : 700)
const fontOf = (face: Face, size: number) => `${weightOf(face.bold)} ${size}px ${face.family}`

const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!

/** Width of a character at the font size 1. Measured large and without kerning, so that it holds for all sizes. */
export function measureGlyph(face: Face, char: string): number {
  const font = fontOf(face, 100)
  if (context.font !== font) context.font = font
  context.fontKerning = 'none'
  return context.measureText(char).width / 100
}

/** Size of a painted text, and its place in the label's block of text. The outermost pixels are empty. */
export interface Painting {
  pixelWidth: number
  pixelHeight: number
  /** Design pixels. */
  x: number
  y: number
  /** Pixels per design pixel. */
  density: number
}

/** How far letters with outline and shadow may reach beyond their boxes, in design pixels. */
export const rimOf = ({ layout, stroke }: Label): number => Math.ceil(stroke / 2 + SHADOW + layout.size * 0.12)

/** Computes how to paint some lines of a label: with the wanted density, or less where the text would exceed the largest size. */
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

/** Computes a key for a painted text. Texts with the same key look the same. */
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

/** Paints lines of a label, with their upper left corner at `left` and `top` of the canvas. */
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
        // At a whole pixel: browsers cache drawn letters, but separately for each fraction of a pixel.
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
