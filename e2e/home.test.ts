import { expect, test } from './page'
import { shown, tap } from './touch'

/** Idle rewards are open, and no new hero will present himself over the screen. */
const GATE = 8

test('from the page load through a won gate to the idle reward', async ({ page, servers }) => {
  await page.goto('/')
  await tap(page, 'startLoginPanel:down/loginLayer/accountInput')
  await page.keyboard.press('Control+A')
  await page.keyboard.type('idler')
  await page.keyboard.press('Enter')
  await tap(page, 'startLoginPanel:down/loginLayer/loginBtn')
  await page.waitForFunction(() => game.dataHub.startInfo.getCurServerInfo())
  await tap(page, 'startLoginPanel:down/checkBg')
  await tap(page, 'startLoginPanel:down/chooseSever/enterBtn')
  await page.waitForFunction(() => game.managerHub.newlyGuideManager.getGuideTemp())
  await servers.command('guide', 'idler', { passed: true })
  await tap(page, 'layer3/newlyGuideView/skip')

  // The team of the new player wins its first gate by itself. Only the gates and hours up to a reward are passed over.
  expect(await page.evaluate(() => game.dataHub.startInfo.userName)).toBe('idler')
  await page.waitForFunction(() => game.dataHub.selfPlayerInfo.currentGateId > 0)
  await servers.command('gate', 'idler', { gate: GATE })
  await servers.command('idle', 'idler', { hours: 3 })
  const idleTime = () => page.evaluate(() => game.dataHub.onHookInfo.getServerHookTime())
  await expect.poll(idleTime).toBeGreaterThan(3600)

  await tap(page, 'fightPanel:down/dialogBtn')
  await tap(page, 'onHookPanel:btn2')
  await shown(page, 'getItemPanel')
  await expect.poll(idleTime).toBeLessThan(60)
})
