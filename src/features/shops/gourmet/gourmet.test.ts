import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { dataHub } from '#hubs'
import { takeAwards } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'

test('food is bought and eaten, its skills count down, and another food asks first', async () => {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate: 20 })
  await client.closeAll()
  await client.tap('fightPanel:top/rukouqipao')
  await client.shown('gourmetSupplyPanel')
  const timers = () => [0, 1].map(i => client.text(`gourmetSupplyPanel:itemList/#${i}/label2`).slice(0, 2))
  await client.tap('btn2')
  expect(client.text('buyPanel:nameLabel')).toBe('奶油蛋糕')
  await client.tap('buyBtn')
  await takeAwards(client)
  await client.tap('btn2')
  await client.until(() => timers()[0] === '05')
  expect(dataHub.gourmetSupplyInfo.getActiveSkillTmp()?.battleSpeed).toBe(2)
  expect(timers()).toEqual(['05', '05'])

  await client.command('give', { item: ItemId.GOURMET_CANDY, count: 1500 })
  await takeAwards(client)
  expect(client.cells('selectList')).toEqual([['x999'], ['x0']])
  await client.tap('selectList/#0')
  await client.tap('btn2')
  expect(dataHub.gourmetSupplyInfo.getCurId()).toBe(2)
  await client.tap('=确定')
  await client.until(() => timers()[0] === '01')
  expect(timers()).toEqual(['01', ''])
})
