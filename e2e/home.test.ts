import { PanelId } from '#config/panels/panelId.table'
import { expect, test } from './page'
import { shown, tap } from './touch'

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
  await page.waitForFunction(() => game.managerHub.uiManager.getCurMainView())
  await page.screenshot({ path: '/tmp/rhome-live.png' })

  // The team of the new player wins its first gate by itself. Only the gates and hours up to a reward are passed over.
  expect(await page.evaluate(() => game.dataHub.selfPlayerInfo.currentGateId)).toBeLessThan(2)
  await page.waitForFunction(() => game.dataHub.selfPlayerInfo.currentGateId > 0)
  const gate = await page.evaluate(
    id => game.configHub.systemOpenTemplateList.getTmpByPanelId(id)?.open_gate ?? 1,
    PanelId.onHookPanel,
  )
  await servers.command('gate', 'idler', { gate })
  await servers.command('idle', 'idler', { hours: 3 })
  const idleTime = () => page.evaluate(() => game.dataHub.onHookInfo.getServerHookTime())
  await expect.poll(idleTime).toBeGreaterThan(3600)

  await tap(page, 'fightPanel:down/dialogBtn')
  await tap(page, 'onHookPanel:btn2')
  await shown(page, 'getItemPanel')
  await expect.poll(idleTime).toBeLessThan(60)
})
