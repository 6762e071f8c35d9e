import { expect, test, vi } from 'vitest'
import { ItemId, PayType } from '#config/items/itemId.table'
import { dataHub, managerHub } from '#hubs'
import { moneyOf, takeAwards } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'
import { ExchangeRequest } from './messages'

test('the ways to copper lead to the exchange: free uses, then all paid ones at once', async () => {
  const client = await screenClient()
  const floats = vi.spyOn(managerHub.tipsManager, 'showFloatDesc')
  managerHub.tipsManager.showItemGetPathTips(ItemId.MONEY_ITEMID_COOPER)
  await client.shown('buyGetPanel')
  expect([client.text('titleLabel'), client.isShown('buyBtn')]).toEqual(['获取', false])
  dataHub.timeLimitGiftInfo.isCanSendLimitGift = true
  await client.tap('getLayer/list/~铜币兑换/goBtn')
  await client.shown('getGoldPanel')
  expect([client.isOpen('buyGetPanel'), dataHub.timeLimitGiftInfo.isCanSendLimitGift]).toEqual([false, false])

  const [gold, copper] = [moneyOf(), moneyOf(PayType.Copper)]
  await client.tap('oneBtn')
  expect(client.isOpen('getItemPanel')).toBe(false)
  await takeAwards(client)
  expect(moneyOf(PayType.Copper)).toBeGreaterThanOrEqual(copper + dataHub.getGoldInfo.getMinGoldCOunt())

  await client.tap('skipBtn')
  await client.tap('tenBtn')
  expect(client.isOpen('getItemPanel')).toBe(true)
  await takeAwards(client)
  expect([moneyOf(), client.text('limitLabel'), client.text('oneBtn/price')]).toEqual([gold - 8, '1/10', '免费'])
  await client.tap('tenBtn')
  expect(floats).toHaveBeenLastCalledWith(10000456)
})

test('a player who has no rank reads what the grey button for several exchanges would do', async () => {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate: 20 })
  await client.open('getGoldPanel')
  expect([client.texts('tenBtn'), client.node('tenBtn/btn').gray]).toEqual([['兑换10次', '10'], true])
})

test('the next exchange waits for the answer to the last, also at midnight, and closing during the show frees the buttons', async () => {
  const client = await screenClient()
  await client.open('getGoldPanel')
  const exchanges = () => client.game.script.received(ExchangeRequest).length
  client.line.delayMs = 1000
  await client.tap('oneBtn')
  managerHub.uiManager.renewPanels()
  await client.tap('oneBtn')
  await client.run(2500)
  expect(exchanges()).toBe(1)
  await client.closeAll()
  client.line.delayMs = 0
  await client.open('getGoldPanel')
  await client.tap('oneBtn')
  await client.closeAll()
  await client.open('getGoldPanel')
  await client.tap('oneBtn')
  expect(exchanges()).toBe(3)
})
