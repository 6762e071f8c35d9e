import { expect, test, vi } from 'vitest'
import { Node2D } from '../2d/node'
import { Stage } from '../stage'
import { listenToPointers } from './pointerEvents'

test('a finger whose end the browser does not report holds nothing when the next one comes', () => {
  vi.stubGlobal('window', new EventTarget())
  const stage = new Stage()
  const canvas = Object.assign(new EventTarget(), {
    getBoundingClientRect: () => ({ left: 0, top: 0, width: stage.width }),
    setPointerCapture: () => {},
  })
  listenToPointers(stage, canvas as never)
  vi.unstubAllGlobals()
  const heard: string[] = []
  const [thing, button] = [0, 200].map(x => Object.assign(stage.root.addChild(new Node2D()), { x, width: 100, height: 100 }))
  thing.on('dragStart', () => heard.push('dragStart'))
  thing.on('dragEnd', () => heard.push('dragEnd'))
  button.on('click', () => heard.push('click'))
  const send = (type: string, pointerId: number, clientX: number) =>
    canvas.dispatchEvent(Object.assign(new Event(type), { pointerId, clientX, clientY: 50, isPrimary: true }))
  send('pointerdown', 1, 50)
  send('pointermove', 1, 90)
  for (const type of ['pointerdown', 'pointerup']) send(type, 2, 250)
  expect(heard).toEqual(['dragStart', 'dragEnd', 'click'])
})
