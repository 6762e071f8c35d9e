import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { dataHub } from '#hubs'
import { grantPayments, moneyOf, takeAwards } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'

test('diamonds raise the VIP level, whose gift is bought once; vouchers and the payment item pay as well', async () => {
  const client = await screenClient({ account: 'new' })
  const paid = grantPayments(client)
  await client.command('gate', { gate: 35 })
  await client.closeAll()
  await client.tap('mainMenu:top/gold/item_moneyItem/addBtn')
  // A gift that waits leads to the VIP tab first.
  await client.tap('vipPrivilegePanel:expLayer/addBtn')
  expect(client.text('vipLayer/barLabel')).toBe('0/6')
  let gold = moneyOf()
  await client.tap('itemList/#1')
  await takeAwards(client)
  expect(moneyOf()).toBe(gold + 240)
  expect([0, 1].map(i => client.isShown(`itemList/#${i}/badge`))).toEqual([true, false])
  expect(client.text('vipLayer')).toBe('1 再充值18元即可升至VIP2 12/30')

  await client.tap('goldShopBasePanel:tabBar/tabBtn/#0')
  await client.tap('tabList/~1级贵族')
  expect(dataHub.vipInfo.hasLvBuyRed(1)).toBe(false)
  gold = moneyOf()
  await client.tap('buyBtn')
  await takeAwards(client)
  expect(client.text('buyBtn')).toBe('已领取')
  await client.tap('buyBtn')
  expect(moneyOf()).toBe(gold - 140)
  await client.tap('tabList/~2级贵族')
  expect([client.isShown('buyBtn'), client.text('activeLabel')]).toEqual([false, '累计获得300vip经验激活'])

  await client.tap('goldShopBasePanel:tabBar/tabBtn/#2')
  await client.tap('itemList/#0')
  await takeAwards(client)
  await client.open('exclusivePrivilegePanel')
  await client.drag('cardList', { dy: -380 })
  await client.tap('cardList/#2/btn')
  await client.tap('=确定')
  await takeAwards(client)
  expect(dataHub.itemInfoList.getItemCount(ItemId.DAIBIQUAN_ID)).toBe(0)
  expect(dataHub.wonderActivityInfo.hasPrivilege(3)).toBe(true)

  await client.command('internal')
  await client.closeAll()
  await client.open('goldShopPanel')
  await client.tap('itemList/#2')
  expect(dataHub.itemInfoList.getItemCount(ItemId.RMB_TEMPID)).toBe(970)
  expect(paid).toEqual([12, 6])
})

test('levels above 20 are listed from level 20 on; the top level has a full bar', async () => {
  const client = await screenClient()
  await client.open('vipPrivilegePanel')
  const lastTab = () => client.cells('tabList').at(-1)?.[0]
  for (let i = 0; i < 6; i++) await client.drag('tabList', { dy: -400 })
  expect(lastTab()).toBe('20级贵族')
  await client.command('vip', { level: 22 })
  for (let i = 0; i < 7; i++) await client.drag('tabList', { dy: -400 })
  expect([lastTab(), client.text('expLayer')]).toEqual(['22级贵族', '22 已满级'])
  await client.open('goldShopPanel')
  expect(client.text('vipLayer/barLabel')).toBe('190000/Max')
})
