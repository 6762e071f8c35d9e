/*
 * Checks that a prefab with two motions gives each part a visibility key in both animations, true
 * only in the motion that owns it.
 */
import { expect, test } from 'vitest'
import { scene } from './motion'

test('a motion shows its own parts and no others, also when its name ends in digits', () => {
  const motion = { length: 100, parts: [{ picture: 'glow', size: 10 }] }
  const { anims } = scene({ show: motion, show_01: motion })
  const shown = (name: string) => anims![name].tracks.filter(({ p }) => p === 'visible').map(({ keys }) => keys[0][1])
  expect([shown('show'), shown('show_01')]).toEqual([
    [true, false],
    [false, true],
  ])
})
