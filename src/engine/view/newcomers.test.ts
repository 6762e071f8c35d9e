import { afterEach, expect, test, vi } from 'vitest'
import { windowOf } from '../2d/hitTest'
import { Node2D } from '../2d/node'
import { Newcomers } from './newcomers'

afterEach(() => vi.restoreAllMocks())

test('a tap means only what was on the screen when the finger came down', () => {
  let now = 0
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  const newcomers = new Newcomers()
  const [early, late, sheet] = [new Node2D(), new Node2D(), new Node2D()]
  const button = late.addChild(new Node2D())
  windowOf.set(sheet, late)
  newcomers.add(early)
  newcomers.add(late)
  const unseen = (time: number) => [early, button, sheet].map(node => newcomers.isUnseen(node, time))
  expect(unseen(0)).toEqual([true, true, true])
  now = 100
  newcomers.draw(window => window === late)
  expect([unseen(90), unseen(110)]).toEqual([
    [true, true, true],
    [false, true, true],
  ])
  now = 200
  newcomers.draw(() => false)
  // The device was busy with the picture, and hears only now of a finger that came before it.
  expect([unseen(190), unseen(210)]).toEqual([
    [false, true, true],
    [false, false, false],
  ])
  // Nor does a finger that came before a window was gone mean what that has covered.
  newcomers.uncover()
  expect(unseen(220)).toEqual([true, true, true])
  now = 300
  newcomers.draw(() => false)
  expect([unseen(290), unseen(310)]).toEqual([
    [true, true, true],
    [false, false, false],
  ])
})
