import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { windowOf } from '../2d/hitTest'
import { Node2D } from '../2d/node'
import { Stage } from '../stage'
import { LastTap } from './lastTap'

let now = 0
let stage: Stage
let lastTap: LastTap

beforeEach(() => {
  now = 100
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  stage = new Stage()
  lastTap = new LastTap(stage.root)
})
afterEach(() => vi.restoreAllMocks())

function add(name: string, parent: Node2D = stage.root): Node2D {
  const node = parent.addChild(new Node2D())
  node.name = name
  node.setSize(200, 200)
  node.touchEnabled = true
  return node
}

function tap(): void {
  stage.pointers.down(1, 50, 50)
  stage.pointers.up(1, 50, 50)
}

test('a second tap that was made before a picture shows what the first one has changed means nothing else', () => {
  const below = add('below')
  const window = add('window')
  tap()
  window.detach()
  const isLost = (time: number, x = 50) => lastTap.isFollowedBy(below, x, 50, time)
  expect([isLost(110), isLost(110, 150)]).toEqual([true, false])
  now = 200
  lastTap.draw()
  now = 300
  lastTap.draw()
  expect([isLost(190), isLost(210)]).toEqual([true, false])
})

test('two quick taps on the dark sheet close one window, not the one below it', () => {
  const [below, window, sheet] = ['below', 'window', 'sheet'].map(name => add(name))
  windowOf.set(sheet, window)
  tap()
  expect(lastTap.isFollowedBy(sheet, 50, 50, 110)).toBe(false)
  window.detach()
  windowOf.set(sheet, below)
  expect(lastTap.isFollowedBy(sheet, 50, 50, 110)).toBe(true)
})

test('the same button takes taps as fast as they come, also in a row that is made anew', () => {
  const list = add('list')
  const button = add('button', add('row', list))
  tap()
  expect(lastTap.isFollowedBy(button, 50, 50, 110)).toBe(false)
  button.parent!.detach()
  const again = add('button', add('row', list))
  expect(lastTap.isFollowedBy(again, 50, 50, 110)).toBe(false)
  // Here the button has moved away, and its neighbour lies under the finger.
  tap()
  expect(lastTap.isFollowedBy(add('button', add('row', list)), 50, 50, 110)).toBe(true)
})

test('a finger that moves a list again and again is never ignored', () => {
  const row = add('row')
  row.on('drag', () => {})
  stage.pointers.down(1, 50, 50)
  stage.pointers.move(1, 50, 120)
  stage.pointers.up(1, 50, 120)
  expect(lastTap.isFollowedBy(add('next row'), 50, 50, 110)).toBe(false)
})
