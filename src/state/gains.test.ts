import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { screenClient } from '#testing/screenClient'

test.each([
  ['while their window loads', 900],
  ['in one moment', 0],
])('the awards of two tasks that come %s are both shown', async (_, loadMs) => {
  const client = await screenClient()
  await client.command('count', { what: 'upgrades', times: 5 })
  await client.open('missionDailyPanel')
  client.line.delayMs = 1000
  client.files.delayMs = loadMs
  await client.tap('itemList/~每日登录/btn')
  await client.tap('itemList/~日益精进/btn')
  await client.run(5000)
  const cells = client.cells('getItemPanel:itemList').map(cell => cell.join(' '))
  expect(cells.sort()).toEqual(['10 钻石', '10 钻石', '5000 铜币', '5000 铜币'])
})

test('a second box shows only its own content; after two taps in a row the window shows the content of both boxes', async () => {
  const client = await screenClient()
  const opened = async () => {
    await client.run(3000)
    return client.cells('getItemPanel:itemList').length
  }
  await client.tap('mainMenu:down/icon5')
  await client.tap('controls/oneBtn')
  expect(await opened()).toBe(1)
  await client.tap('getItemPanel:btnLayer/btn1')
  expect(await opened()).toBe(1)
  client.line.delayMs = 500
  await client.tap('getItemPanel:btnLayer/btn1')
  await client.tap('getItemPanel:btnLayer/btn1')
  expect(await opened()).toBe(2)
})

test('awards whose window loads while the player changes the tab are shown on the new tab', async () => {
  const client = await screenClient()
  await client.open('missionDailyPanel')
  client.files.delayMs = 1000
  await client.tap('itemList/~每日登录/btn')
  await client.tap('missionBasePanel:closeBtn')
  await client.tap('mainMenu:down/icon3')
  await client.shown('heroMainPanel')
  await client.shown('getItemPanel')
  await client.run()
  expect(client.cells('getItemPanel:itemList').map(cell => cell.join(' '))).toEqual(['5000 铜币', '10 钻石'])
})

test('awards whose window was cancelled by a change of tabs are shown together with the next ones', async () => {
  const client = await screenClient()
  client.files.delayMs = 1500
  const gain = (itemId: number) => dataHub.gains.show({ arr: [ItemInfo.of(itemId, 1)] })
  gain(ItemId.MONEY_ITEMID_GOLD)
  await client.tap('mainMenu:down/icon5')
  expect(client.isOpen('getItemPanel')).toBe(false)
  gain(ItemId.WISH_BOX_CARD)
  await client.shown('getItemPanel')
  gain(ItemId.EQUIP_STONE)
  await client.run(5000)
  expect(client.cells('getItemPanel:itemList').flat()).toEqual(['许愿卡', '钻石', '强化石'])
})
