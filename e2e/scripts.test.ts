import { firstScripts } from '../tools/page'
import { expect, test } from './page'
import { shown } from './touch'

test('little script comes before the log-in view, and none of the 3D world', async ({ page }) => {
  await page.goto('/')
  await shown(page, 'startLoginPanel')
  const { bytes, text } = await firstScripts(page)
  expect(bytes).toBeGreaterThan(100_000)
  expect(bytes).toBeLessThan(350 * 1024)
  expect(text).not.toContain('THREE.WebGLRenderer')
})
