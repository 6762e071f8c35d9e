import { logIn } from './game'
import { expect, test } from './page'

// Frames of a small picture come faster.
test.use({ viewport: { width: 90, height: 160 } })

test('every panel opens and closes', async ({ page }) => {
  test.setTimeout(300_000)
  const warnings: string[] = []
  page.on('console', message => {
    if (message.type() === 'warning') warnings.push(message.text())
  })
  await logIn(page)
  const missing = await page.evaluate(async () => {
    const { configHub, managerHub } = game
    const { uiManager, systemOpenTester } = managerHub
    const { panelInfoList } = configHub
    // What is still closed to the player opens here too.
    if (systemOpenTester) systemOpenTester.isCanShow = () => true
    const frame = () => new Promise(resolve => requestAnimationFrame(resolve))
    const isOpen = (id: number) =>
      uiManager.hasShowPanel(id) || !!uiManager.getHost(id) || uiManager.getCurMainView()?.getPanelId() === id
    const missing: string[] = []
    for (const [name, id] of Object.entries(panelInfoList)) {
      if (typeof id !== 'number' || id === 0 || !panelInfoList.getPanelInfo(id)) continue
      uiManager.showPanel(id)
      for (let frames = 0; !isOpen(id) && frames < 300; frames++) await frame()
      await frame()
      if (!isOpen(id)) missing.push(name)
      uiManager.closePanel(id)
    }
    return missing
  })
  expect({ missing, warnings }).toEqual({ missing: [], warnings: [] })
})
