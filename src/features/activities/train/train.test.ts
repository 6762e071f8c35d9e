import { expect, test } from 'vitest'
import { dataHub } from '#hubs'
import { tapIcon } from '#testing/screen/menuIcons'
import { claimAt, moneyOf, newShopper, passMidnight } from '#testing/screen/shopping'
import { ActivityTypeId } from '../week/activityTypeId.table'

const TRAIN_ICON = 211

test('a new player claims a task, buys the packs of the day and opens a box', async () => {
  const { client, paid } = await newShopper()
  await client.command('pass', { type: ActivityTypeId.Type_GrowthTrain, exp: 110 })
  await tapIcon(client, TRAIN_ICON)
  await client.tap('day3')
  expect([client.texts().includes('创号3天开启'), client.isShown('day1/selected')]).toEqual([true, true])

  // A box that is not reached only shows what it holds.
  let gold = moneyOf()
  await claimAt(client, 'box1')
  expect(moneyOf()).toBe(gold)
  await client.loseConnection(() => client.tap('listView/#0/btn'))
  await client.backTo('growthTrainPanel')
  await claimAt(client, 'listView/#0/btn')
  expect([client.text('expLabel'), client.text('listView/#3/btn'), client.isShown('day1/dot')]).toEqual([
    '120/600',
    '已领取',
    false,
  ])
  gold = moneyOf()
  await claimAt(client, 'box1')
  expect([moneyOf() - gold, client.isShown('box1/open')]).toEqual([30, true])

  await client.tap('tabList/#3')
  await claimAt(client, 'listView/#0/btn')
  gold = moneyOf()
  await client.tap('listView/~钻石补给/btn')
  expect([gold - moneyOf(), paid]).toEqual([100, []])
  await claimAt(client, 'listView/#0/btn')
  for (const pack of ['豪华补给', '至尊补给', '传说补给']) {
    await client.tap(`listView/~${pack}/btn`)
    await claimAt(client, 'listView/#0/btn')
  }
  expect([paid, client.isShown('tabList/#3/gou'), client.isShown('tabList/#3/dot')]).toEqual([[6, 68, 128], true, false])
})

test('a new day is chosen at midnight and stays over a reconnect; after the seventh the page closes', async () => {
  const { client } = await newShopper()
  await tapIcon(client, TRAIN_ICON)
  await passMidnight(client)
  await client.until(() => client.isShown('growthTrainPanel:day2/selected'))
  await client.backTo('growthTrainPanel')
  await client.tap('tabList/#3')
  await client.loseConnection(() => client.tap('listView/#0/btn'))
  await client.backTo('growthTrainPanel')
  expect(client.text('listView/#0/titleLabel')).toBe('第2站·免费补给')
  for (let day = 3; day <= 8; day++) {
    await passMidnight(client)
    await client.until(() => dataHub.selfPlayerInfo.createRoleDay === day)
    expect(client.isOpen('growthTrainPanel')).toBe(day <= 7)
  }
})
