import { Texture } from 'pixi.js'
import { expect, test, vi } from 'vitest'
import { Label } from '../2d/label'
import { Node2D } from '../2d/node'
import { TextView } from './textView'

vi.mock('./textPainter', () => ({
  rimOf: () => 0,
  planLines: (_label: Label, _lines: unknown, density: number) => ({ pixelWidth: 9, pixelHeight: 9, x: 0, y: 0, density }),
  keyOf: (_label: Label, _lines: unknown, { density }: { density: number }) => `${density}`,
}))

/** The scales in which a label is painted. Its cell has `scales` in successive frames, and gets a new text in those of `filled`. */
function paintedIn(scales: number[], { alpha = 1, filled = [0] } = {}): number[] {
  const painted: number[] = []
  const paint = (key: string) => {
    painted.push(Number(key))
    return { x: 0, y: 0, page: { texture: Texture.EMPTY } }
  }
  const atlas = { easyHeight: 100, maxWidth: 100, maxHeight: 100, find: () => null, free() {}, paint }
  const cell = new Node2D()
  const label = cell.addChild(new Label())
  cell.alpha = alpha
  const labelView = { isInWindow: true, isDrawn: true, setQuads() {}, setFlag() {} }
  const view = new TextView(label, labelView as never, atlas as never)
  for (const [frame, scale] of scales.entries()) {
    cell.scale = scale
    if (filled.includes(frame)) label.text = `text ${frame}`
    if (filled.includes(frame) || view.settle()) view.update(1, null, () => true)
  }
  return painted
}

test('a text is painted once, in the size in which it rests, and not again while it grows', () => {
  expect(paintedIn([0.8, 0.8, 0.8])).toEqual([0.8])
  expect(paintedIn([0.8, 0.9, 1.1, 1, 1], { alpha: 0.8 })).toEqual([1])
  expect(paintedIn([0, 0, 0.5, 1, 1])).toEqual([1])
  expect(paintedIn([0, 0.25, 0.5, 1, 1, 1])).toEqual([1])
  expect(paintedIn([1, 1.2, 1.4, 1.5, 1.5])).toEqual([1, 1.5])
  // A cell that is used again.
  expect(paintedIn([0.8, 0.8, 1, 1, 1], { filled: [0, 2] })).toEqual([0.8, 1])
})
