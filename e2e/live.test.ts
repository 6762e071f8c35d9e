import type { Page } from '@playwright/test'
import type { StandInShell } from '#engine/browser/standInShell'
import { gold } from './game'
import { expect, test } from './page'
import { shown, tap, tapUntil } from './touch'

declare global {
  var standInShell: StandInShell
}

/** What the client has asked its shell under a number. */
const asked = (page: Page, code: number) =>
  page.evaluate(code => standInShell.calls.filter(call => call.code === code).map(call => call.text), code)
const send = (page: Page, code: number, data: unknown = '') =>
  page.evaluate(([code, data]) => standInShell.send(code as number, data), [code, data])

async function enter(page: Page): Promise<void> {
  await page.waitForFunction(() => globalThis.game?.dataHub?.startInfo.getCurServerInfo())
  const isInside = () => game.dataHub.loginBinFinish && !game.managerHub.uiManager.hasShowPanel(10000)
  // After a change of the account the server list of the old one is still there: the first tap may come too early.
  await tapUntil(page, 'startLoginPanel:down/chooseSever/enterBtn', isInside)
}

test('a live build logs in, pays, has its texts checked and changes the account through its shell', async ({ page, servers }) => {
  await page.goto('/?shell=android&account=mia&notch=30')
  await shown(page, 'startLoginPanel')
  await tap(page, 'startLoginPanel:down/checkBg')
  await enter(page)
  expect(await page.evaluate(() => [game.dataHub.startInfo.userName, game.configHub.gameConfig.agentId])).toEqual([
    'live_mia',
    100,
  ])
  expect(await page.evaluate(() => Math.round(game.dataHub.liuhaiHeigh))).toBe(53)

  const before = await page.evaluate(gold)
  const product = await page.evaluate(() => {
    const { rechargeTemplateList, gameConfig } = game.configHub
    const [offer] = rechargeTemplateList.getList(gameConfig.agentId)
    game.managerHub.rechargeManager.showPay(offer)
    return { id: offer.id, yuanbao: offer.yuanbao }
  })
  await expect.poll(() => page.evaluate(gold)).toBeGreaterThanOrEqual(before + product.yuanbao)
  expect(JSON.parse((await asked(page, 2002))[0]).billNO).toMatch(new RegExp(`^\\d+_100_\\d+_${product.id}_0_mia$`))

  await page.evaluate(() => game.managerHub.filterManager.sendSelfNick(1, '违禁名字'))
  await page.evaluate(() => game.managerHub.filterManager.sendSelfNick(1, '小米娅'))
  await expect.poll(async () => (await asked(page, 11003)).map(text => JSON.parse(text).content)).toEqual(['违禁名字', '小米娅'])

  // The device remembers that the player has agreed.
  await send(page, 2004)
  await shown(page, 'startLoginPanel')
  await enter(page)

  // The server is to restart: the one button restarts the game.
  const loaded = page.waitForEvent('load')
  await servers.command('kick', 'live_mia', { reason: 2 })
  await shown(page, 'dialogTipPanel')
  await tap(page, 'dialogTipPanel:rightBtn')
  await loaded
})
