import { afterEach, expect, test, vi } from 'vitest'
import { Change } from '../2d/changes'
import { Node2D } from '../2d/node'
import { Arrivals } from './arrivals'

afterEach(() => vi.restoreAllMocks())

test('a new window is prepared slice by slice, and shows itself when all of it is there', () => {
  let now = 0
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  const finishPainting = vi.fn(() => {
    now += 1
  })
  const arrivals = new Arrivals(finishPainting)
  const window = new Node2D()
  const texts = Array.from({ length: 7 }, () => window.addChild(new Node2D()))
  const elsewhere = new Node2D()
  arrivals.add(window, false)

  /** Paints what may be painted, and answers how much of the window that is so far. */
  const painted = new Set<Node2D>()
  const slice = () => {
    arrivals.advance(
      () => {
        for (const text of texts) if (!painted.has(text) && !arrivals.postpones(text, Change.content)) painted.add(text)
        expect(arrivals.postpones(elsewhere, Change.content)).toBe(false)
      },
      () => false,
    )
    return painted.size
  }
  const progress = []
  while (!arrivals.isEmpty) progress.push(slice())
  expect(progress.at(-1)).toBe(texts.length)
  expect(progress.length).toBeGreaterThan(2)
  expect(arrivals.has(window)).toBe(false)
})
