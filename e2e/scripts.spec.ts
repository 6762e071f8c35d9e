import { weighScripts } from '../tools/page'
import { expect, test } from './page'
import { shown } from './touch'

test('little script comes before the log-in view, and none of the 3D world', async ({ page }) => {
  const weigh = weighScripts(page)
  await page.goto('/')
  await shown(page, 'startLoginPanel')
  const { bytes, text } = await weigh()
  expect(bytes).toBeGreaterThan(100_000)
  expect(bytes).toBeLessThan(350 * 1024)
  expect(text).not.toContain('THREE.WebGLRenderer')
})
