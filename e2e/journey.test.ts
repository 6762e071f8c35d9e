import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { expect, test } from './page'
import { shown, takeAwards, tap, tapUntil, until } from './touch'

const NAME = 'idler'
const [WOODEN_BOX, GOLD] = [1500001, 1201001]
/** Idle rewards are open, and no new hero will present himself over the screen. */
const IDLE_GATE = 8
const TOWER_GATE = 28

const isOpen = (panelId: number) => {
  const { uiManager } = game.managerHub
  return uiManager.hasShowPanel(panelId) || uiManager.getCurMainView()?.getPanelId() === panelId
}
const isUnfolded = async () => !!(await loadNodePaths()).findNode('iconGroup2/icon204')?.isShownIn(game.dataHub.scene2d!)
const gold = () => game.dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(1)
const hasRaisedHero = () => {
  const { heroInfoList } = game.dataHub
  return heroInfoList.getBattleHeroIds().some(id => heroInfoList.getHeroItemInfo(id)!.getLevel() > 1)
}

test('a new player wins a gate, claims the idle reward, raises a hero, draws, buys, pays and watches a replay', async ({
  page,
  servers,
}) => {
  // Minutes of play: only what hangs.
  test.setTimeout(1_800_000)
  const command = (name: string, args: object) => servers.command(name, NAME, args)
  async function reach(gate: number): Promise<void> {
    await command('gate', { gate })
    await until(page, `gate ${gate}`, gate => game.dataHub.selfPlayerInfo.currentGateId >= gate, gate)
  }

  await page.goto('/')
  await tap(page, 'startLoginPanel:down/loginLayer/accountInput')
  await page.keyboard.press('Control+A')
  await page.keyboard.type(NAME)
  await page.keyboard.press('Enter')
  await tap(page, 'startLoginPanel:down/loginLayer/loginBtn')
  await until(page, 'the server list', () => game.dataHub.startInfo.getCurServerInfo())
  await tap(page, 'startLoginPanel:down/checkBg')
  await tap(page, 'startLoginPanel:down/chooseSever/enterBtn')
  await until(page, 'the guide', () => game.managerHub.newlyGuideManager.getGuideTemp())
  await command('guide', { passed: true })
  await tapUntil(page, 'layer3/newlyGuideView/skip', () => !game.managerHub.newlyGuideManager.getGuideTemp())

  // The team of the new player wins its first gate by itself. Only the gates and hours up to a reward are passed over.
  expect(await page.evaluate(() => game.dataHub.startInfo.userName)).toBe(NAME)
  await until(page, 'the first gate to be won', () => game.dataHub.selfPlayerInfo.currentGateId > 0)
  await reach(IDLE_GATE)
  await command('idle', { hours: 3 })
  const idleTime = () => page.evaluate(() => game.dataHub.onHookInfo.getServerHookTime())
  await expect.poll(idleTime).toBeGreaterThan(3600)
  await tapUntil(page, 'fightPanel:down/dialogBtn', isOpen, PanelId.onHookPanel)
  await tapUntil(page, 'onHookPanel:btn2', isOpen, PanelId.getItemPanel)
  await takeAwards(page)
  await expect.poll(idleTime).toBeLessThan(3600)

  await tapUntil(page, 'mainMenu:down/icon3', isOpen, PanelId.heroMainPanel)
  await tapUntil(page, 'myInfoLayer/upBtn', () => game.dataHub.selfPlayerInfo.userLevel > 1)
  await tapUntil(page, 'heroList/#0/infoLayer/upBtn', hasRaisedHero)

  await reach(TOWER_GATE)
  for (const item of [WOODEN_BOX, GOLD, ItemId.ADVANCE_PRISON_TICKET]) await command('give', { item, count: 2000 })
  await tapUntil(page, 'mainMenu:down/icon5', isOpen, PanelId.blindBoxPanel)
  const hasOpenedBox = (id: number) => game.dataHub.itemInfoList.getItemCount(id) < 2000
  await tapUntil(page, 'blindBoxPanel:controls/oneBtn', hasOpenedBox, WOODEN_BOX)
  // The hero from the box may present himself over it.
  await shown(page, 'getItemPanel')

  await tapUntil(page, 'mainMenu:down/icon1', isOpen, PanelId.fightPanel)
  await tapUntil(page, 'iconGroup0/icon101', isOpen, PanelId.normalShopPanel)
  const before = await page.evaluate(gold)
  await tapUntil(page, 'normalShopPanel:itemList/#0/bg', isOpen, PanelId.buyPanel)
  await tapUntil(page, 'buyBtn', isOpen, PanelId.getItemPanel)
  await takeAwards(page)
  expect(await page.evaluate(gold)).toBeLessThan(before)
  await tap(page, 'shopBaseanel:topLayer/closeBtn')

  // A price in money: no shell hosts this page, so the stand-in of its shop completes the order.
  await tapUntil(page, 'iconGroup2/ZDJMTBYDshensuo', isUnfolded)
  await tapUntil(page, 'iconGroup2/icon204', isOpen, PanelId.firstRechargePanel)
  await tapUntil(page, 'firstRechargePanel:btn', () => game.dataHub.chaozhiGiftInfo.firstRechargeBuyState !== 0)
  await tapUntil(page, 'firstRechargePanel:btn', isOpen, PanelId.getItemPanel)

  await command('nextFight', { win: true })
  await tapUntil(page, 'mainMenu:down/icon6', isOpen, PanelId.copyMainPanel)
  await tapUntil(page, 'copyMainPanel:itemListView/~地下迷宫', isOpen, PanelId.advancePrisonMainPanel)
  await tapUntil(page, 'advancePrisonMainPanel:bottomLayer/tiaozhan/battleBtn', isOpen, PanelId.advancePrisonInfoPanel)
  await tapUntil(page, 'advancePrisonInfoPanel:battleBtn', () => game.dataHub.videoList.isPlayingVideo)
  await until(page, 'the replay to run', () => {
    const replay = game.managerHub.moduleControllers.battleSceneController
    return game.dataHub.videoList.isPlayingVideo && replay && replay.sceneInfo.battleTimeSec > 1000
  })
  // On a busy machine it may be over before the tap, which would then hit the result.
  const won = shown(page, 'advancePrisonWinPanel')
  await tap(page, 'videoFightPanel:btnLayer/tiaoguo', () => !game.dataHub.videoList.isPlayingVideo)
  await won
})
