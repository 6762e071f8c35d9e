import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { dataHub } from '#hubs'
import { floated } from '#testing/screen/floats'
import { findInBag } from '#testing/screen/gearEntries'
import { type ScreenClient, screenClient } from '#testing/screenClient'

const STONE = ItemId.TITLE_ITEM_ID
const [CHAMPION, CHAMPION_ITEM] = [4, 1_320_004]

async function enter(client: ScreenClient, button: 'titleBtn' | 'touxianBtn'): Promise<void> {
  await client.tap('mainMenu:down/icon2')
  await client.tap(`leaderEquipTabView:downLayer/roleLayer/${button}`)
  await client.shown(button === 'titleBtn' ? 'titlePanel' : 'chenghaoPanel')
}

async function rowsOf(client: ScreenClient, list: string, count: number): Promise<string[][]> {
  await client.until(
    () => client.cells(list).length === count && client.cells(list).every(row => row.length > 0),
    `${count} rows`,
  )
  return client.cells(list)
}

test('a step of the ladder shows old and new values and lights the track, also after a lost connection', async () => {
  const client = await screenClient()
  await enter(client, 'titleBtn')
  await client.tap('titlePanel:btn')
  await client.shown('titleUpPanel')
  await client.loseConnection(() => client.tap('titleUpPanel:btn'))
  await client.backTo('titleUpPanel')
  await client.until(() => dataHub.titleInfo.hasRed(), 'the dot')
  client.line.delayMs = 1000
  await client.tap('titleUpPanel:btn')
  // Before the answer, a second tap pays nothing.
  await client.tap('titleUpPanel:btn')
  await client.shown('titleUpResultPanel')
  expect((await rowsOf(client, 'titleUpResultPanel:list', 3))[0]).toEqual(['攻击', '240', '320'])
  await client.tapOutside()
  expect([client.text('titleUpPanel:numLbl'), dataHub.itemInfoList.getItemCount(STONE)]).toEqual(['34', 92])

  await client.tap('titleUpPanel:closeBtn')
  await client.tap('titlePanel:tipBtn')
  await client.shown('titleDescPanel')
  const marks = (attack: number) => ['selectImg', 'suo'].map(name => client.isShown(`layer/~攻击+${attack} /${name}`))
  expect([marks(320), marks(400)]).toEqual([
    [true, false],
    [false, true],
  ])
})

test('a missing floor leads to the tower, missing stones to their ways, and the top says so', async () => {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate: 200 })
  await client.closeAll()
  await enter(client, 'titleBtn')
  expect([client.isShown('layer1/noImgLbl'), client.cells('layer1/list')[0]]).toEqual([true, ['攻击', '0']])
  await client.tap('titlePanel:btn')
  await client.shown('useItemGetPathPanel')
  expect(client.panels.slice(0, 2)).toEqual(['useItemGetPathPanel', 'titleUpPanel'])

  await client.command('give', { item: STONE, count: 10 })
  await client.backTo('titlePanel')
  await client.tap('titlePanel:btn')
  await floated(client, '通过地下迷宫第1层后才能晋升')
  await client.shown('advancePrisonMainPanel')

  await client.command('title', { level: 40 })
  await client.open('titlePanel')
  expect(client.isShown('titlePanel:numLbl')).toBe(false)
  await client.tap('titlePanel:btn')
  await floated(client, '头衔已晋升至最高等级')
})

test('a timed honorific is activated, worn, extended by a second item, and runs out', async () => {
  const client = await screenClient()
  await enter(client, 'touxianBtn')
  expect([client.text('nameLbl'), client.text('timeLbl'), client.text('btn')]).toEqual(['初出茅庐', '永久', '取消佩戴'])
  await client.tap('listView/~决斗场赛季第一名')
  expect([client.text('timeLbl'), client.text('moneyLbl')]).toEqual(['72小时', '1/1'])
  await client.loseConnection(() => client.tap('btn'))
  await client.backTo('chenghaoPanel')
  await client.tap('btn')
  await client.shown('chenghaoResultPanel')
  expect((await rowsOf(client, 'chenghaoResultPanel:listView', 4))[3]).toEqual(['攻击加成', '0%', '1.8%'])
  await client.tapOutside()
  await client.tap('btn')
  expect([dataHub.chenghaoInfo.wearChenghaoId, client.text('btn'), client.text('timeLbl')]).toEqual([
    CHAMPION,
    '取消佩戴',
    '2天23时',
  ])

  // A rate in the middle of the totals must not shift the old values of those behind it.
  await client.command('honour', { id: 5, seconds: 600 })
  await client.open('chenghaoResultPanel', [CHAMPION, 0])
  expect((await rowsOf(client, 'chenghaoResultPanel:listView', 5)).slice(3)).toEqual([
    ['攻击加成', '0%', '1.8%'],
    ['生命加成', '1.6%', '1.6%'],
  ])

  await client.command('give', { item: CHAMPION_ITEM })
  await client.closeAll()
  await client.tap('mainMenu:down/icon1')
  await findInBag(client, CHAMPION_ITEM)
  await client.tap('infoLayer/useBtn')
  await client.tap('=使用')
  await client.shown('chenghaoResultPanel')
  expect((await rowsOf(client, 'chenghaoResultPanel:listView', 6))[5]).toEqual(['2天23时', '5天23时'])

  await client.command('honour', { id: CHAMPION, seconds: 3 })
  await client.closeAll()
  await enter(client, 'touxianBtn')
  const power = dataHub.selfPlayerInfo.fight
  await client.until(() => client.text('btn') === '激活', 'the end of the honorific')
  await client.until(() => dataHub.selfPlayerInfo.fight < power, 'the power without it')
  expect(dataHub.chenghaoInfo.wearChenghaoId).toBe(0)
  expect(client.isShown('listView/#0/heidi')).toBe(true)
  await client.tap('btn')
  await floated(client, '竞技之王称号不足')
})
