import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { TextAtlas } from './textAtlas'

const canvas = { width: 0, height: 0 }
/** Bands of the canvas that went up: their upper edge and height. */
let bands: [top: number, height: number][]
let atlas: TextAtlas

beforeEach(() => {
  const nothing = () => {}
  const calls = { save: nothing, beginPath: nothing, rect: nothing, clip: nothing, restore: nothing, clearRect: nothing }
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => ({ canvas, ...calls }) }) })
  bands = []
  let top = 0
  const gl = {
    UNPACK_SKIP_ROWS: 1,
    activeTexture: nothing,
    bindTexture: nothing,
    pixelStorei: (name: number, value: number) => {
      if (name === gl.UNPACK_SKIP_ROWS) top = value
    },
    texSubImage2D: (...args: unknown[]) => bands.push([top, args[5] as number]),
  }
  const texture = { getGlSource: () => ({ texture: null }), resetState: nothing }
  atlas = new TextAtlas({ gl, texture } as never)
})
afterEach(() => vi.unstubAllGlobals())

let texts = 0
const paint = (width: number, height: number) => {
  const draw = vi.fn()
  atlas.paint(`text ${texts++}`, width, height, draw)
  const [, x, y] = draw.mock.lastCall!
  return [x, y]
}

test('texts of one height go up as one, those of several heights together', () => {
  expect([paint(100, 20), paint(50, 20), paint(80, 40)]).toEqual([
    [0, 0],
    [100, 0],
    [0, 24],
  ])
  atlas.upload()
  expect(bands).toEqual([
    [0, 24],
    [24, 40],
  ])
})

test('a text that is larger than the canvas goes up beside the others', () => {
  expect([paint(100, 20), paint(100, 300), paint(1100, 20), paint(80, 40)]).toEqual([
    [0, 0],
    [0, 0],
    [0, 0],
    [0, 24],
  ])
  atlas.upload()
  expect(bands).toEqual([
    [0, 24],
    [0, 304],
    [0, 24],
    [24, 40],
  ])
})

test('what the canvas has no room for beside the others comes below them', () => {
  expect([paint(600, 20), paint(500, 20), paint(300, 20)]).toEqual([
    [0, 0],
    [0, 24],
    [500, 24],
  ])
})

test('texts that were painted when the context was lost leave no room taken on the canvas', () => {
  paint(100, 40)
  atlas.reset()
  expect(paint(100, 40)).toEqual([0, 0])
})

test('a painting is there for the same text, also when nobody shows it, until its room is needed or the font changes', () => {
  const put = (key: string) => atlas.paint(key, 2000, 100, () => {})
  const hello = put('hello')
  expect(atlas.find('hello')).toBe(hello)
  atlas.free(hello)
  atlas.free(hello)
  expect(atlas.find('hello')).toBe(hello)
  atlas.free(hello)
  const others = Array.from({ length: 8 }, (_, i) => put(`${i}`))
  expect([atlas.find('hello'), others.every(({ page }) => page === hello.page)]).toEqual([hello, true])
  atlas.free(hello)
  expect(put('next').page).toBe(hello.page)
  expect(atlas.find('hello')).toBe(null)
  atlas.fontArrived()
  expect(atlas.find('next')).toBe(null)
  atlas.free(others[0])
  expect(put('next').page).toBe(hello.page)
})
