import { PanelId } from '#config/panels/panelId.table'
import { logIn } from './game'
import { expect, test } from './page'
import { shown, tap } from './touch'

test('from the page load through a won gate to the idle reward', async ({ page, servers }) => {
  await logIn(page, 'idler')
  await page.waitForFunction(() => game.dataHub.selfPlayerInfo.currentGateId > 0)
  const gate = await page.evaluate(
    id => game.configHub.systemOpenTemplateList.getTmpByPanelId(id)?.open_gate ?? 1,
    PanelId.onHookPanel,
  )
  await servers.command('gate', 'idler', { gate })
  await servers.command('idle', 'idler', { hours: 3 })
  const idleTime = () => page.evaluate(() => game.dataHub.onHookInfo.getServerHookTime())
  await expect.poll(idleTime).toBeGreaterThan(3600)
  await page.evaluate(() => game.managerHub.uiManager.closeAllPanel())

  await tap(page, 'fightPanel:down/dialogBtn')
  await tap(page, 'onHookPanel:btn2')
  await shown(page, 'getItemPanel')
  await expect.poll(idleTime).toBeLessThan(60)
})
