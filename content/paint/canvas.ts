import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas'
import { type AnyColour, rgb } from '../figures/sculpt/colour'
import type { Vec2 } from '../figures/sculpt/math'
import type { Pixels } from './raster'

// Painting by strokes, for what is too soft or too crowded to be described as shapes.

export type Pen = SKRSContext2D

export const ROUND = Math.PI * 2

export function css(colour: AnyColour, alpha = 1): string {
  const [r, g, b] = rgb(colour).map(v => Math.round(v * 255))
  return `rgba(${r},${g},${b},${alpha})`
}

/** An empty canvas; `scale` pixels for each unit that the painter uses. */
export function blank(w: number, h: number, scale: number): { canvas: Canvas; pen: Pen } {
  const canvas = createCanvas(Math.round(w * scale), Math.round(h * scale))
  const pen = canvas.getContext('2d')
  pen.scale(scale, scale)
  return { canvas, pen }
}

export function pixelsOf({ canvas, pen }: { canvas: Canvas; pen: Pen }): Pixels {
  const { width: w, height: h } = canvas
  const { data } = pen.getImageData(0, 0, w, h)
  return { w, h, data: new Uint8Array(data.buffer, data.byteOffset, data.byteLength) }
}

/** Everything that `paint` changes about the pen is undone behind it. */
export function aside(pen: Pen, paint: () => void): void {
  pen.save()
  paint()
  pen.restore()
}

/** '0,-60 18,-14 12,40' */
export const points = (text: string): Vec2[] => text.split(' ').map(pair => pair.split(',').map(Number) as unknown as Vec2)

export function outline(pen: Pen, points: readonly Vec2[]): void {
  pen.beginPath()
  for (const [x, y] of points) pen.lineTo(x, y)
  pen.closePath()
}

export function polygon(pen: Pen, points: readonly Vec2[], fill: string): void {
  outline(pen, points)
  pen.fillStyle = fill
  pen.fill()
}

export function line(pen: Pen, points: readonly Vec2[], width: number, colour: string): void {
  pen.beginPath()
  for (const [x, y] of points) pen.lineTo(x, y)
  pen.lineWidth = width
  pen.lineCap = pen.lineJoin = 'round'
  pen.strokeStyle = colour
  pen.stroke()
}

export function disc(pen: Pen, x: number, y: number, radius: number, fill: string): void {
  pen.beginPath()
  pen.arc(x, y, radius, 0, ROUND)
  pen.fillStyle = fill
  pen.fill()
}

export function oval(pen: Pen, x: number, y: number, width: number, height: number, fill: string, turn = 0): void {
  pen.beginPath()
  pen.ellipse(x, y, width, height, turn, 0, ROUND)
  pen.fillStyle = fill
  pen.fill()
}

export function box(pen: Pen, x: number, y: number, w: number, h: number, radius: number, fill: string): void {
  pen.beginPath()
  pen.roundRect(x, y, w, h, radius)
  pen.fillStyle = fill
  pen.fill()
}

export type Stop = readonly [at: number, colour: string]

export function upright(pen: Pen, from: number, to: number, stops: readonly Stop[]) {
  const gradient = pen.createLinearGradient(0, from, 0, to)
  for (const [at, colour] of stops) gradient.addColorStop(at, colour)
  return gradient
}

/** Points of a star, or of any shape whose radius changes from corner to corner. */
export const starOf = (corners: number, radius: (i: number) => number, turn = -Math.PI / 2): Vec2[] =>
  Array.from({ length: corners }, (_, i): Vec2 => {
    const angle = turn + (i / corners) * ROUND
    return [Math.cos(angle) * radius(i), Math.sin(angle) * radius(i)]
  })
