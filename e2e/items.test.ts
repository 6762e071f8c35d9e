import type { Page } from '@playwright/test'
import { logIn } from './game'
import { expect, test } from './page'
import { awardsShown, takeAwards, tap } from './touch'

const [CHOICE_BOX, ARENA_TICKET] = [1503001, 1301001]

const countOf = (page: Page, item: number) => page.evaluate(id => game.dataHub.itemInfoList.getItemCount(id), item)

test('what the server gives is shown, looked at and used; awards are claimed, and ways lead to more', async ({
  page,
  servers,
}) => {
  await logIn(page)

  // An award comes, and a tap on it tells what it is.
  const boxes = await countOf(page, CHOICE_BOX)
  await servers.command('give', 'tolve', { item: CHOICE_BOX, count: 2 })
  await awardsShown(page)
  expect(await page.evaluate(() => game.managerHub.uiManager.getPanel(21)!.params.mergeList.length)).toBe(1)
  await tap(page, 'getItemPanel:itemList/#0')
  const front = () => page.evaluate(() => game.managerHub.uiManager.getCurrentPanel()?.panelInfo.panelClass)
  await expect.poll(front).toBe('ItemBatchPreviewTip')
  await page.evaluate(() => game.managerHub.uiManager.getCurrentPanel()!.closePanel())
  await takeAwards(page)
  expect(await countOf(page, CHOICE_BOX)).toBe(boxes + 2)

  // Of a box the player takes the third thing, twice.
  const third = await page.evaluate(id => {
    const { dataHub, configHub, managerHub } = game
    managerHub.tipsManager.showItemTip(dataHub.itemInfoList.getItemInfoByTempId(id)!, { isBag: true })
    return configHub.itemtemplateList.getAwardInfos(id)[2].getTempId()
  }, CHOICE_BOX)
  const before = await countOf(page, third)
  await tap(page, 'root/layer4/list/#2')
  await tap(page, 'root/layer3/btn3')
  await tap(page, 'root/layer5/btn2')
  await takeAwards(page)
  expect([await countOf(page, CHOICE_BOX), (await countOf(page, third)) > before]).toEqual([boxes, true])

  // The preview of systems has an award for those that are open.
  await page.evaluate(() => game.managerHub.uiManager.showPanel(312))
  const claimed = () => page.evaluate(() => game.dataHub.activityInfo.funcPreviewInfo.filter(bit => bit === 1).length)
  const claimedBefore = await claimed()
  await tap(page, 'functionPreviewPanel:itemList/#0/gridPos')
  await takeAwards(page)
  expect(await claimed()).toBe(claimedBefore + 1)
  await page.evaluate(() => game.managerHub.uiManager.closeAllPanel())

  // The tip that tells where to get more of an item.
  await page.evaluate(id => game.managerHub.tipsManager.showItemGetPathTips(id), ARENA_TICKET)
  await tap(page, 'useItemGetPathPanel:iconList/#0')
  const way = await page.evaluate(id => game.configHub.itemtemplateList.getPathDeployList(id)[0].action, ARENA_TICKET)
  await page.waitForFunction(id => game.managerHub.uiManager.hasShowPanel(id) || game.managerHub.uiManager.getBasePanel(id), way)
  expect(await page.evaluate(() => game.managerHub.uiManager.hasShowPanel(21008))).toBe(false)
})
