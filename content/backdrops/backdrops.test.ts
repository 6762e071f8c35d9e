import { basename } from 'node:path'
import { pathToFileURL } from 'node:url'
import { describe, expect, it } from 'vitest'
import { filesIn } from '../pack/files'
import { pixelsOf } from '../paint/canvas'
import type { Backdrop, Plane } from './plane'

/** Mean difference between the two ends of a plane, in steps of 255. Neighbours differ by about 1, a cut gives 2 to 20. */
function seam({ sheet }: Plane): number {
  const { w, h, data } = pixelsOf(sheet)
  let sum = 0
  for (let row = 0; row < h; row++) {
    const [first, last] = [row * w * 4, (row * w + w - 1) * 4]
    for (let k = 0; k < 3; k++) sum += Math.abs(data[first + k] * data[first + 3] - data[last + k] * data[last + 3]) / 255
  }
  return sum / h / 3
}

describe('backdrops go on without a seam', () => {
  for (const file of filesIn('content/backdrops/scenes', '.ts'))
    it(basename(file, '.ts'), async () => {
      const paint: () => Backdrop = (await import(pathToFileURL(file).href)).default
      for (const plane of paint()) expect(seam(plane)).toBeLessThan(1.8)
    })
})
