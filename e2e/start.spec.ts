import { expect, test } from './page'

test('a page load runs the start-up road to the log-in view', async ({ page }) => {
  const ready = page.waitForEvent('console', message => message.text().includes('load res time===='))
  await page.goto('/')
  await ready
  await expect(page.locator('canvas')).toBeVisible()
})
