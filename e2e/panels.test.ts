import { logIn } from './game'
import { expect, test } from './page'

// Frames of a small picture come faster.
test.use({ viewport: { width: 90, height: 160 } })

/** For panels that never open without. */
const params: Record<string, unknown> = {
  dialogTipPanel: { desc: '？' },
}

test('every panel opens and closes', async ({ page }) => {
  test.setTimeout(300_000)
  const faults: string[] = []
  page.on('console', message => {
    const text = message.text()
    if (message.type() === 'warning' || text.includes('捕获到异常')) faults.push(text)
  })
  await logIn(page)
  const missing = await page.evaluate(async params => {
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
      uiManager.showPanel(id, params[name])
      // Frames go on coming while a busy machine still reads the files.
      for (const end = performance.now() + 30_000; !isOpen(id) && performance.now() < end; ) await frame()
      await frame()
      if (!isOpen(id)) missing.push(name)
      uiManager.closePanel(id)
    }
    return missing
  }, params)
  expect({ missing, faults }).toEqual({ missing: [], faults: [] })
})

declare const textures: Set<WebGLTexture>

const often = [
  ...['bagPanel', 'buyPanel', 'emailPanel', 'missionDailyPanel', 'clubMemberPanel'],
  ...['playerInfoPanel', 'heroUpgradePanel', 'skillTips', 'goldShopPanel', 'dialogTipPanel'],
]

test('panels opened and closed again and again leave nothing behind', async ({ page }) => {
  await page.addInitScript(() => {
    const made = new Set<WebGLTexture>()
    const { createTexture, deleteTexture } = WebGL2RenderingContext.prototype
    Object.assign(WebGL2RenderingContext.prototype, {
      createTexture(this: WebGL2RenderingContext) {
        const texture = createTexture.call(this)
        made.add(texture)
        return texture
      },
      deleteTexture(this: WebGL2RenderingContext, texture: WebGLTexture) {
        made.delete(texture)
        deleteTexture.call(this, texture)
      },
    })
    Object.assign(globalThis, { textures: made })
  })
  await logIn(page)
  const round = (times: number) =>
    page.evaluate(
      async ([names, times, params]) => {
        const { configHub, dataHub, managerHub } = game
        const { uiManager, gameDispatcher } = managerHub
        const ids = names.map(name => configHub.panelInfoList[name as keyof typeof configHub.panelInfoList] as number)
        const frames = async (count: number) => {
          for (let i = 0; i < count; i++) await new Promise(resolve => requestAnimationFrame(resolve))
        }
        for (let i = 0; i < times; i++) {
          for (const [i, id] of ids.entries()) {
            uiManager.showPanel(id, params[names[i]])
            for (let waited = 0; !uiManager.hasShowPanel(id) && waited < 300; waited++) await frames(1)
          }
          uiManager.closeAllPanel()
          await frames(5)
        }
        const nodes = (node: { children: readonly unknown[] }): number =>
          node.children.reduce<number>((sum, child) => sum + nodes(child as typeof node), 1)
        type Listeners = { listeners?: Map<string, readonly unknown[]> }
        const listeners = [gameDispatcher, ...Object.values(dataHub)]
          .flatMap(one => [...((one as Listeners | null)?.listeners?.values() ?? [])])
          .reduce((sum, list) => sum + list.length, 0)
        return { nodes: nodes(dataHub.scene2d!), listeners, textures: textures.size }
      },
      [often, times, params] as const,
    )
  const before = await round(2)
  expect(await round(10)).toEqual(before)
})
