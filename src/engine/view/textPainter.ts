import { cssColor } from '../2d/color'
import type { Label } from '../2d/label'
import type { Face } from '../2d/text/glyphs'
import type { TextLine } from '../2d/text/layout'

/** The shadow of outlined letters, straight down. */
const SHADOW = 2
const SHADOW_ALPHA = 0.85

const weightOf = (bold: boolean) => (bold ? 900 : 700)
const fontOf = (face: Face, size: number) => `${weightOf(face.bold)} ${size}px ${face.family}`

const canvas = document.createElement('canvas')
const context = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D

/** Measured large and without kerning, so that one width serves all sizes. */
export function measureGlyph(face: Face, char: string): number {
  const font = fontOf(face, 100)
  if (context.font !== font) context.font = font
  context.fontKerning = 'none'
  return context.measureText(char).width / 100
}

export interface Painting {
  canvas: HTMLCanvasElement
  /** The outermost pixels are empty. */
  pixelWidth: number
  pixelHeight: number
  /** Where the painting lies in the block of text, in design pixels. */
  x: number
  y: number
  /** Pixels per design pixel. */
  density: number
}

/** Paints some lines of a label, as densely as asked unless that would exceed the largest size. Valid until the next call. */
export function paintLines(
  label: Label,
  lines: readonly TextLine[],
  wanted: number,
  maxWidth: number,
  maxHeight: number,
): Painting {
  const { layout, stroke } = label
  // Letters may lean out of their boxes.
  const rim = Math.ceil(stroke / 2 + SHADOW + layout.size * 0.12)
  const first = lines[0]
  const last = lines[lines.length - 1]
  const left = Math.min(...lines.map(line => label.lineX(line)))
  const width = Math.max(...lines.map(line => label.lineX(line) + line.width)) - left
  const height = last.top + last.height - first.top
  const density = Math.min(wanted, (maxWidth - 1) / (width + 2 * rim), (maxHeight - 1) / (height + 2 * rim))
  const pixelWidth = Math.ceil((width + 2 * rim) * density)
  const pixelHeight = Math.ceil((height + 2 * rim) * density)
  canvas.width = pixelWidth
  canvas.height = pixelHeight
  context.setTransform(density, 0, 0, density, (rim - left) * density, (rim - first.top) * density)
  context.font = fontOf({ family: label.family, bold: label.bold }, layout.size)
  context.fontKerning = 'none'
  context.textBaseline = 'alphabetic'
  context.lineJoin = 'round'
  context.lineWidth = stroke
  if (stroke > 0) {
    const edge = cssColor(label.strokeColor)
    context.strokeStyle = edge
    context.fillStyle = edge
    context.globalAlpha = SHADOW_ALPHA
    each(label, lines, SHADOW, (text, x, y) => context.strokeText(text, x, y))
    context.globalAlpha = 1
    each(label, lines, 0, (text, x, y) => context.strokeText(text, x, y))
  }
  each(label, lines, 0, (text, x, y, color) => {
    context.fillStyle = cssColor(color ?? label.color)
    context.fillText(text, x, y)
  })
  return { canvas, pixelWidth, pixelHeight, x: left - rim, y: first.top - rim, density }
}

type Draw = (text: string, x: number, y: number, color: number | null) => void

function each(label: Label, lines: readonly TextLine[], down: number, draw: Draw): void {
  for (const line of lines) {
    const x = label.lineX(line)
    for (const piece of line.pieces) draw(piece.text, x + piece.x, line.baseline + down, piece.color)
  }
}
