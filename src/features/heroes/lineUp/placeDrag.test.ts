import { expect, test } from 'vitest'
import { Node2D, stage } from '#engine'
import type { UIModel } from '#scene/models/uiModel'
import { PlaceDrag } from './placeDrag'

test('a dragged figure stays below its finger, whatever another does, also in a panel that is moved and scaled', () => {
  const panel = Object.assign(new Node2D(), { x: 30, y: 200, scaleX: 0.5, scaleY: 0.5, width: 720, height: 400 })
  const offsets = [
    { x: 100, y: 150 },
    { x: 300, y: 150 },
  ]
  const places = offsets.map(({ x, y }, i) => ({
    area: panel.addChild(Object.assign(new Node2D(), { x: x - 50, y: 100, width: 100, height: 100 })),
    home: { x, y },
    getModel: () =>
      ({
        getScale: () => ({ x: 1, y: 1, z: 1 }),
        setScale() {},
        setOffset: (x: number, y: number) => Object.assign(offsets[i], { x, y }),
      }) as unknown as UIModel,
    showGuang() {},
  }))
  new PlaceDrag(places, 1.2, () => false)
  const at = (x: number, y: number) => {
    const point = panel.toStage(x, y)
    return [point.x, point.y] as const
  }
  const { pointers } = stage
  stage.root.addChild(panel)
  // A palm that has slipped beside the places drags nothing.
  pointers.down(3, ...at(600, 20))
  pointers.move(3, ...at(600, 90))
  pointers.down(1, ...at(90, 140))
  pointers.down(2, ...at(290, 140))
  pointers.move(1, ...at(150, 120))
  expect(offsets[0]).toEqual({ x: 160, y: 130 })
  pointers.move(1, ...at(310, 160))
  expect(offsets).toEqual([
    { x: 320, y: 170 },
    { x: 100, y: 150 },
  ])
  pointers.up(1, ...at(310, 160))
  expect(offsets).toEqual(places.map(({ home }) => home))
  panel.destroy()
})
