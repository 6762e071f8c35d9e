import { expect, test } from './page'
import { reach, shown, tap, tapUntil } from './touch'

test('from the page load through the log-in into the game, which follows its server', async ({ page, servers, complaints }) => {
  const besideGame: string[] = []
  page.on('request', request => {
    if (request.url().includes('nightCamp')) besideGame.push(request.url())
  })
  await page.goto('/')
  await tap(page, 'startLoginPanel:down/loginLayer/loginBtn')
  await page.waitForFunction(() => game.dataHub.startInfo.getCurServerInfo())

  // Another server, and back to the one where the account has a role.
  await tap(page, 'startLoginPanel:down/chooseSever/changeBtn')
  await shown(page, 'serversSelectPanel')
  await tap(page, 'serversSelectPanel:serverListView/~初阳原野')

  await tap(page, 'startLoginPanel:down/checkBg')
  await tap(page, 'startLoginPanel:down/chooseSever/enterBtn')
  await page.waitForFunction(() => game.dataHub.loginBinFinish && !game.managerHub.uiManager.hasShowPanel(10000))
  const level = () => page.evaluate(() => game.dataHub.selfPlayerInfo.userLevel)
  expect(await level()).toBeGreaterThan(91)
  // Only a window that is broader than a phone loads what lies beside the game.
  expect(besideGame).toEqual([])
  await page.setViewportSize({ width: 1280, height: 720 })
  await expect.poll(() => besideGame.length).toBe(1)

  // Two fingers on a trackpad zoom the page only beside the game, but undo it also over the game.
  const devtools = await page.context().newCDPSession(page)
  const pinch = (x: number, scaleFactor: number) =>
    devtools.send('Input.synthesizePinchGesture', { x, y: 300, scaleFactor, gestureSourceType: 'mouse' })
  const scale = () => page.evaluate(() => Math.round(visualViewport!.scale))
  await pinch(500, 3)
  expect(await scale()).toBe(1)
  await pinch(100, 2)
  await expect.poll(scale).toBe(2)
  await pinch(500, 0.2)
  await expect.poll(scale).toBe(1)

  await servers.command('level', 'tolve', { level: 90 })
  await expect.poll(level).toBe(90)

  // The servers go down and come back: the client finds them again, with all that happened before.
  const faults = [...complaints]
  await servers.stop()
  await servers.start()
  await servers.command('level', 'tolve', { level: 91 })
  // The client tries once by itself. If the servers take longer to start, it asks the player.
  await tapUntil(page, 'dialogTipPanel:rightBtn', () => game.dataHub.selfPlayerInfo.userLevel === 91)
  expect(await page.evaluate(() => game.dataHub.isFirstInit)).toBe(false)
  // Requests that failed while the servers were down are no fault.
  complaints.splice(0, complaints.length, ...faults)
})

test('without a graphics context no tap counts, and after five seconds the page offers to load the game anew', async ({
  page,
}) => {
  await page.goto('/')
  await shown(page, 'startLoginPanel')
  const offer = page.getByText('点此重新加载')
  await expect(offer).toBeHidden()
  const button = (await reach(page, 'startLoginPanel:down/loginLayer/loginBtn'))!
  const context = await page.evaluateHandle(() => {
    const extension = document.querySelector('canvas')!.getContext('webgl2')!.getExtension('WEBGL_lose_context')!
    extension.loseContext()
    return extension
  })
  await page.mouse.click(button.x, button.y)
  await expect(offer).toBeVisible()
  expect(await page.evaluate(() => game.dataHub.startInfo.getCurServerInfo())).toBeFalsy()
  await context.evaluate(extension => extension.restoreContext())
  await expect(offer).toBeHidden()
  await tap(page, 'startLoginPanel:down/loginLayer/loginBtn')
  await page.waitForFunction(() => game.dataHub.startInfo.getCurServerInfo())
})
