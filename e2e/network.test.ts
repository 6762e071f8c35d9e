import type { Page, Route } from '@playwright/test'
import { PanelId } from '#config/panels/panelId.table'
import { enter } from './game'
import { expect, test } from './page'
import { shown } from './touch'

type Fault = (route: Route) => Promise<void>

const unreachable: Fault = route => route.abort()
const errorPage: Fault = route => route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>Portal</title>' })
const cutInHalf: Fault = async route => {
  const body = await (await route.fetch()).body()
  await route.fulfill({ body: body.subarray(0, body.length >> 1) })
}

/** Files that the start requests, in its order, each with a fault. */
const faults: [files: string, Fault][] = [
  ['**/check_ver.php*', unreachable],
  ['**/assets/gameStart-*.js*', unreachable],
  ['**/assets/gameStart-*.js*', errorPage],
  ['**/assets/gameStart-*.js*', cutInHalf],
  ['**/languageC.*txt', errorPage],
  ['**/tl501.*txt', cutInHalf],
  ['**/loginIIPanel/**', unreachable],
]

/** Taps where the dialog's button stands, in the lower half of the screen's middle. */
async function tapRetry(page: Page): Promise<void> {
  const { x, y, width, height } = (await page.locator('canvas').first().boundingBox())!
  await page.mouse.click(x + width / 2, y + height / 2 + (78 * width) / 720)
}

for (const [files, fault] of faults)
  test(`a start that does not get ${files} goes on or offers another try: ${fault.name}`, async ({ page, complaints }) => {
    let hits = 0
    await page.route(files, route => {
      hits++
      return fault(route)
    })
    await page.goto('/')
    await expect.poll(() => hits).toBeGreaterThan(0)
    await page.unrouteAll({ behavior: 'wait' })
    await expect(async () => {
      await tapRetry(page)
      const isOpen = (id: number) => globalThis.game?.managerHub?.uiManager.hasShowPanel(id)
      expect(await page.evaluate(isOpen, PanelId.startLoginPanel)).toBe(true)
    }).toPass()
    complaints.length = 0
  })

test('what does not come while the log-in view waits comes once the line is back, and a player who waits for it goes on', async ({
  page,
  complaints,
}) => {
  let hits = 0
  const files = /\/(windows-.*\.js|more\..*TTF)$/
  await page.route(files, route => {
    hits++
    return unreachable(route)
  })
  await page.goto('/')
  await shown(page, 'startLoginPanel')
  const entered = enter(page, 'tolve')
  await page.waitForFunction(() => game.dataHub.scene2d!.childByName('loadingView')!.visible)
  await expect.poll(() => hits).toBeGreaterThan(4)
  await page.unroute(files)
  await entered
  complaints.length = 0
})
