import { expect, test } from 'vitest'
import { hitTest } from './hitTest'
import { Node2D } from './node'

const node = (name: string, x = 0, y = 0, width = 0, height = 0) => {
  const made = new Node2D()
  made.name = name
  made.setPosition(x, y)
  if (width || height) made.setSize(width, height)
  return made
}
const names = (parent: Node2D) => parent.children.map(child => child.name).join('')

test('adding puts on top, also a child that is there already; an index too large means on top', () => {
  const root = node('root')
  const [a, b, c] = ['a', 'b', 'c'].map(name => root.addChild(node(name)))
  root.addChild(a)
  expect(names(root)).toBe('bca')
  root.addChild(c, 0)
  expect(names(root)).toBe('cba')
  root.setChildIndex(c, 99)
  expect(names(root)).toBe('bac')
  root.addChild(node('d'), 99)
  expect(names(root)).toBe('bacd')
  expect(b.index).toBe(0)
  expect(() => a.addChild(root)).toThrow()
})

test('a path leads to the last node of that name, depth first, or to null', () => {
  const root = node('root')
  const first = root.addChild(node('a'))
  const second = root.addChild(node('a'))
  const leaf = first.addChild(node('b'))
  expect(root.find('a')).toBe(second)
  expect(root.find('a/b')).toBe(leaf)
  const later = second.addChild(node('b'))
  expect(root.find('a/b')).toBe(later)
  expect(root.find('a/x')).toBeNull()
})

test('destroying ends the whole subtree and frees the parent; what was taken out lives on', () => {
  const root = node('root')
  const box = root.addChild(node('box'))
  const leaf = box.addChild(node('leaf'))
  const kept = box.addChild(node('kept', 3, 4))
  kept.detach()
  box.destroy()
  expect([box.destroyed, leaf.destroyed, kept.destroyed, root.childCount]).toEqual([true, true, false, 0])
  expect(root.addChild(kept).x).toBe(3)
})

test('the anchor is placed by x and y, and scale and rotation turn about it', () => {
  const root = node('root')
  const box = root.addChild(node('box', 100, 50, 40, 20))
  expect(box.toStage(0, 0)).toEqual({ x: 100, y: 50 })
  box.setAnchor(0.5, 0.5)
  expect(box.toStage(0, 0)).toEqual({ x: 80, y: 40 })
  box.setScale(-2, 2)
  expect(box.toStage(0, 0)).toEqual({ x: 140, y: 30 })
  box.setScale(1, 1)
  box.rotation = 90
  const corner = box.toStage(0, 0)
  expect([corner.x, corner.y].map(Math.round)).toEqual([110, 30])
  const back = box.fromStage(corner.x, corner.y)
  expect([back.x, back.y].map(Math.round)).toEqual([0, 0])
})

test('a place is told in the space of another layer, whatever lies between', () => {
  const root = node('root')
  const left = root.addChild(node('left', 10, 0))
  left.scale = 2
  const right = root.addChild(node('right', 100, 100))
  const mark = left.addChild(node('mark', 5, 7))
  expect(mark.placeIn(right)).toEqual({ x: -80, y: -86 })
  expect(mark.absoluteScaleX).toBe(2)
})

test('edges hold while the parent changes its size', () => {
  const root = node('root', 0, 0, 720, 1280)
  const full = root.addChild(node('full'))
  full.setEdges({ left: 0, right: 0, top: 10, bottom: 20 })
  const corner = node('corner', 0, 0, 100, 50)
  corner.setEdges({ right: 8, bottom: 6 })
  root.addChild(corner)
  const middle = root.addChild(node('middle', 0, 0, 100, 50))
  middle.setAnchor(0.5, 0.5)
  middle.setEdges({ centerX: 0, centerY: -5 })
  root.setSize(720, 1600)
  expect([full.y, full.width, full.height]).toEqual([10, 720, 1570])
  expect([corner.x, corner.y]).toEqual([612, 1544])
  expect([middle.x, middle.y]).toEqual([360, 795])
  corner.setSize(200, 60)
  expect([corner.x, corner.y]).toEqual([512, 1534])
})

test('what drifts moves with its parent from wherever it was put', () => {
  const root = node('root', 0, 0, 720, 1280)
  const middle = root.addChild(node('middle', 0, 600))
  middle.driftY = 0.5
  const foot = root.addChild(node('foot', 0, 1200))
  foot.driftY = 1
  foot.y -= 30
  root.setSize(720, 1600)
  expect([middle.y, foot.y]).toEqual([760, 1490])
  foot.setSize(10, 900)
  expect(foot.y).toBe(1490)
})

test('a touch finds the topmost node that wants it', () => {
  const root = node('root', 0, 0, 720, 1280)
  const below = root.addChild(node('below', 0, 0, 200, 200))
  below.touchEnabled = true
  const above = root.addChild(node('above', 50, 50, 100, 100))
  const at = (x: number, y: number) => hitTest(root, x, y)?.name
  expect(at(60, 60)).toBe('below')
  above.on('click', () => {})
  expect(at(60, 60)).toBe('above')
  // Invisible to the eye, not to the finger.
  above.alpha = 0
  expect(at(60, 60)).toBe('above')
  above.touchThrough = true
  const outside = above.addChild(node('outside', 120, 0, 10, 10))
  outside.touchEnabled = true
  expect([at(60, 60), at(175, 55)]).toEqual(['below', 'outside'])
  below.zOrder = 999
  expect(at(175, 55)).toBe('below')
  below.zOrder = 0
  above.clipped = true
  expect(at(175, 55)).toBe('below')
  above.clipped = false
  above.touchEnabled = false
  expect(at(175, 55)).toBe('below')
  // A drawn shape takes touches where the node itself has no size.
  const shape = root.addChild(node('shape'))
  shape.touchEnabled = true
  shape.drawPie(300, 300, 50, 0, 90, '#000000', 0)
  expect([at(320, 320), at(280, 280)]).toEqual(['shape', undefined])
})

test('listeners may remove themselves and others while they are called', () => {
  const root = node('root')
  const heard: string[] = []
  const second = () => heard.push('second')
  root.on('resize', () => {
    heard.push('first')
    root.off('resize', second)
  })
  root.on('resize', second)
  root.on('resize', () => heard.push('third'))
  root.width = 5
  expect(heard).toEqual(['first', 'third'])
})
