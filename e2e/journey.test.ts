import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { isOpen, Player } from './firstSteps'
import { expect, test } from './page'
import { shown, takeAwards, tapUntil } from './touch'

const NAME = 'idler'
const [WOODEN_BOX, GOLD] = [1500001, 1201001]
/** Idle rewards are open, and no new hero will present himself over the screen. */
const IDLE_GATE = 8
const TOWER_GATE = 28

const hasRaisedHero = () => {
  const { heroInfoList } = game.dataHub
  return heroInfoList.getBattleHeroIds().some(id => heroInfoList.getHeroItemInfo(id)!.getLevel() > 1)
}

test('a new player wins a gate, claims the idle reward, raises a hero, draws, buys, pays and watches a replay', async ({
  page,
  servers,
}) => {
  // The test plays for minutes. The time limit is only for what hangs.
  test.setTimeout(1_800_000)
  await page.goto('/')
  const player = new Player(page, servers, NAME)
  await player.logIn()
  await player.begin()

  // Only the gates and hours up to a reward are passed over.
  await player.reach(IDLE_GATE)
  await player.command('idle', { hours: 3 })
  const idleTime = () => page.evaluate(() => game.dataHub.onHookInfo.getServerHookTime())
  await expect.poll(idleTime).toBeGreaterThan(3600)
  await tapUntil(page, 'fightPanel:down/dialogBtn', isOpen, PanelId.onHookPanel)
  await tapUntil(page, 'onHookPanel:btn2', isOpen, PanelId.getItemPanel)
  await takeAwards(page)
  await expect.poll(idleTime).toBeLessThan(3600)

  await tapUntil(page, 'mainMenu:down/icon3', isOpen, PanelId.heroMainPanel)
  await tapUntil(page, 'myInfoLayer/upBtn', () => game.dataHub.selfPlayerInfo.userLevel > 1)
  await tapUntil(page, 'heroList/#0/infoLayer/upBtn', hasRaisedHero)

  await player.reach(TOWER_GATE)
  for (const item of [WOODEN_BOX, GOLD, ItemId.ADVANCE_PRISON_TICKET]) await player.command('give', { item, count: 2000 })
  await tapUntil(page, 'mainMenu:down/icon5', isOpen, PanelId.blindBoxPanel)
  const hasOpenedBox = (id: number) => game.dataHub.itemInfoList.getItemCount(id) < 2000
  await tapUntil(page, 'blindBoxPanel:controls/oneBtn', hasOpenedBox, WOODEN_BOX)
  // The screen of the new hero from the box may lie over the awards.
  await shown(page, 'getItemPanel')

  await tapUntil(page, 'mainMenu:down/icon1', isOpen, PanelId.fightPanel)
  await player.buy()
  await player.pay()
  await player.watchReplay()
})
