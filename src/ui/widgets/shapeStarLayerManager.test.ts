import { beforeEach, expect, test } from 'vitest'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { type Image2D, type Node2D, Prefab } from '#engine'
import { managerHub } from '#hubs'
import { rows } from '#testing/testHubs'
import { prefabNode, testScreen } from '#testing/testScreen'
import { ShapeStarLayerManager } from './shapeStarLayerManager'

const star = (i: number) => prefabNode(`starImg${i + 1}`, { k: 'img', x: i * 34, w: 36, h: 36 })
const layer = prefabNode('', { x: 50, w: 342, c: Array.from({ length: 10 }, (_, i) => star(i)) })

let screen: ReturnType<typeof testScreen>
let node: Node2D
let stars: ShapeStarLayerManager
beforeEach(() => {
  const effects = [500028, 500029].map(id => ({ id, path: `resources/res/spine/${id}.lh` }))
  screen = testScreen({ tables: { figureTemplateList: rows(FigureTemplateInfo, ...effects) } })
  node = screen.root.addChild(new Prefab('', layer).create())
  stars = new ShapeStarLayerManager(managerHub.tCreator.createNode(node))
  stars.setUpAnim(true)
})

/** The pictures of the row, those of neighbours with the same one counted: "3 xingxing03, 7 xingxingkong1". */
const row = () => {
  const names = node.children.map(child => /([^/]+)\.png/.exec((child as Image2D).skin)![1])
  return [...new Set(names)].map(name => `${names.filter(other => other === name).length} ${name}`).join(', ')
}

test.each<[stars: number, most: number, tier: number, change: boolean, row: string]>([
  [0, 50, 0, false, '10 xingxingkong1'],
  [23, 50, 0, false, '3 xingxing03, 7 xingxingkong1'],
  [30, 50, 0, false, '10 xingxingkong1'],
  [50, 50, 0, false, '10 xingxing05'],
  [40, 50, 0, true, '10 xingxingkong2'],
  [41, 50, 0, false, '1 xingxing05, 9 xingxingkong2'],
  [200, 300, 0, true, '10 xingxingkong5'],
  [232, 300, 0, false, '2 xingxing20, 8 xingxingkong5'],
  [23, 50, 4, false, '3 xingxing04, 7 xingxingkong1'],
])('%i of %i stars, tier %i, change %s: %s', (count, most, tier, change, expected) => {
  stars.setChage(change)
  stars.setInfo(count, most, false, tier)
  expect(row()).toBe(expected)
})

test('a star that was gained comes down with a flash; a full row then gives way to the next', () => {
  stars.setInfo(30, 50, true)
  const newest = node.childAt(9)!
  expect([row(), newest.visible, newest.scaleX]).toEqual(['10 xingxing03', false, 2.1])
  screen.services.step(1, 60)
  expect([newest.visible, newest.scaleX, newest.childCount]).toEqual([true, 1.5, 0])
  screen.services.step(1, 60)
  expect([row(), newest.scaleX, newest.childCount]).toEqual(['10 xingxingkong1', 1, 1])
})

test('a few stars without empty ones stand in the middle', () => {
  stars.setShowStarBg(false)
  stars.setAlign(true)
  stars.setInfo(3, 50, true)
  expect(node.children.map(({ visible }) => visible)).toEqual([true, true, false, ...Array(7).fill(false)])
  expect(node.x).toBe(50 + (342 - 3 * 36 + 2 * 2) / 2)
})
