import { expect, test, vi } from 'vitest'
import type { PanelName } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { HOUR_MS } from '#core/time/durations'
import type { ScrollPanel } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'

test('open panels follow a new day once, however often the server sends its first minutes', async () => {
  const client = await screenClient()
  await client.open('bagPanel')
  const renew = vi.spyOn(managerHub.uiManager.getPanel(PanelId.bagPanel)!, 'renew')
  const midnight = new Date(client.game.clock.now).setHours(24, 0, 0, 0)
  for (const [time, renewals] of [
    [midnight, 1],
    [midnight + 120_000, 1],
    [new Date(midnight).setHours(24, 1), 2],
  ]) {
    await client.command('time', { to: time })
    expect(renew).toHaveBeenCalledTimes(renewals)
  }
})

test('lists stay where the player has scrolled them after a hidden hour, a midnight and a new log-in', async () => {
  const client = await screenClient()
  const { frame } = client.services
  const changes = [
    async () => frame.step(33, HOUR_MS),
    () => client.command('time', { to: new Date(client.game.clock.now).setHours(24, 0, 0, 0) }),
    () => client.loseConnection(),
  ]
  // A list that is filled twice, one that is emptied first, one of tabs, and one that scrolls to the player's own place.
  const lists: [PanelName, string][] = [
    ['bossDayAwardPanel', 'content'],
    ['cumulativeRechargeGiftPanel', 'listView'],
    ['equipMainPanel', 'heroList'],
    ['functionPreviewPanel', 'itemList'],
  ]
  await client.open('bossMainPanel')
  for (const [panel, path] of lists) {
    await client.open(panel)
    await client.run(1500)
    const list = client.node(`${panel}:${path}`) as ScrollPanel
    list.scrollTo(0, 30)
    const place = list.scrollY
    for (const change of changes) {
      await change()
      await client.run(1500)
      expect([panel, list.scrollY]).toEqual([panel, place])
    }
  }
})

test('after a new log-in the chosen hero, level and gem are still chosen', async () => {
  const client = await screenClient()
  await client.open('equipMainPanel')
  await client.tap('heroList/#2')
  const levels = client.texts('slots')
  await client.loseConnection()
  expect(client.texts('slots')).toEqual(levels)

  await client.open('vipPrivilegePanel')
  await client.tap('vipPrivilegePanel:tabList/#1')
  const chosen = client.text('vipTitle')
  await client.tap('vipPrivilegePanel:tabList/#2')
  const title = client.text('vipTitle')
  expect(title).not.toBe(chosen)
  await client.loseConnection()
  expect(client.text('vipTitle')).toBe(title)

  await client.open('gemEquipPanel', { heroId: dataHub.heroInfoList.getBattleHeroIds()[0], place: 1 })
  await client.tap('list/#2/cell')
  const isChosen = () => client.isShown('list/#2/cell/item_itemGrid/selectImg122')
  expect(isChosen()).toBe(true)
  await client.loseConnection()
  expect(isChosen()).toBe(true)
})
