import { expect, test, vi } from 'vitest'
import { middleOf } from '#boot/dev/nodePaths'
import { ItemId } from '#config/items/itemId.table'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { takeAwards } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'
import { EggInfoMessage, EggProgressMessage } from '../messages'

const { SILVEREGG_TEMPLATE_ID: SILVER, GLODEGG_TEMPLATE_ID: GOLD } = ItemId
const owned = (itemId: number) => dataHub.itemInfoList.getItemCount(itemId)

test('the free egg breaks on the screen, ten gold eggs fill the ring, and the odds show both eggs', async () => {
  const client = await screenClient()
  const find = vi.spyOn(managerHub.eggHouseMessageSender, 'sendFind')
  const floats = vi.spyOn(managerHub.tipsManager, 'showFloatDesc')
  await client.tap('iconGroup0/icon104')
  await client.shown('eggHousePanel')
  const silver = owned(SILVER)
  await client.tap('controls/silverBtn')
  await client.run(2400)
  expect([client.isShown('dim'), find.mock.calls]).toEqual([true, []])
  await takeAwards(client)
  expect([client.isShown('dim'), find.mock.calls, owned(SILVER)]).toEqual([false, [[7, 1]], silver])
  expect(client.text('controls/timeLabel')).toMatch(/后免费/)
  await client.tap('nests/ringBtn')
  expect(floats).toHaveBeenLastCalledWith(10000326, 29)

  await client.command('give', { item: GOLD, count: 60 })
  await client.backTo('eggHousePanel')
  await client.tap('skipBtn')
  await client.tap('controls/goldBtn')
  await client.shown('eggHouseUseEggPanel')
  expect([client.text('layer1/inputLabel'), client.text('buyBtn')]).toEqual(['50', '使用'])
  await client.type('layer1/inputLabel', '10')
  await client.tap('buyBtn')
  expect(find).toHaveBeenLastCalledWith(8, 10)
  await client.until(() => client.isShown('getItemPanel:btnLayer'))
  const firstY = () => middleOf(client.node('getItemPanel:itemList/#0')).y
  const scrolledOut = firstY()
  const betweenTwo = { x: 260, y: 690 }
  await client.drag(betweenTwo, { dy: 250 })
  expect(firstY()).toBeGreaterThan(scrolledOut + 200)
  await client.tap('getItemPanel:itemList/#0/cell')
  expect(client.panels[0]).not.toBe('getItemPanel')
  await client.tapOutside()
  await client.tap(betweenTwo)
  expect(client.panels[0]).toBe('eggHousePanel')
  expect(client.text('nests/ringBtn/label')).toBe('171/150')
  await client.tap('nests/ringBtn')
  await takeAwards(client)
  expect(client.text('nests/ringBtn/label')).toBe('21/200')

  await client.tap('tipBtn')
  await client.shown('eggHouseGailvTab1')
  expect(client.text('eggHouseGailvBasePanel:titleLabel')).toBe('高级彩蛋')
  await client.tap('=普通')
  await client.shown('eggHouseGailvTab2')
  expect(client.text('oddsList')).toMatch(/史诗神器\s+2%.*铜币:40%/s)
  const lastRowY = () => middleOf(client.node('=其他奖励')).y
  const before = lastRowY()
  await client.drag('oddsList', { dy: -200 })
  await client.run(1000)
  expect(lastRowY()).toBeLessThan(before - 30)
})

test('the shown odds of each egg add up to 100%', async () => {
  await screenClient()
  const defines = configHub.conditionTemplateList
  for (const [groups, lists] of [
    [defines.getGoldEggItemGaiLv(), defines.getGoldEggDesGaiLv()],
    [defines.getSilverEggItemGaiLv(), defines.getSilverEggDesGaiLv()],
  ]) {
    const rates = [...groups.map(([rate]) => rate), ...lists.flatMap(pairs => pairs.filter((_, i) => i % 2))]
    expect(rates.reduce((sum, rate) => sum + rate)).toBe(10_000)
  }
})

test('when the free timer runs out a tap is free; closing during the break sends nothing and leaves no dim', async () => {
  const client = await screenClient()
  const find = vi.spyOn(managerHub.eggHouseMessageSender, 'sendFind')
  await client.open('eggHousePanel')
  await client.push(EggInfoMessage, { freeCount: 0, freeTime: now() + 2 })
  await client.until(() => dataHub.eggHouseInfo.freeTime === 0)
  await client.tap('controls/silverBtn')
  expect([client.panels[0], client.isShown('dim')]).toEqual(['eggHousePanel', true])
  await client.closeAll()
  await client.open('eggHousePanel')
  await client.run(4000)
  expect([client.isShown('dim'), find.mock.calls]).toEqual([false, []])

  await client.push(EggProgressMessage, { exp: 5, level: 99 })
  await client.tap('nests/ringBtn')
  expect(client.text('nests/ringBtn/label')).toBe('已领完')
})

test('a count chosen before a lost connection still breaks the eggs of its kind', async () => {
  const client = await screenClient()
  await client.open('eggHousePanel')
  await client.tap('controls/goldBtn')
  await client.loseConnection(() => client.run())
  await client.backTo('eggHouseUseEggPanel')
  await client.tap('buyBtn')
  await client.shown('getItemPanel')
  expect([owned(GOLD), dataHub.eggHouseInfo.curFindType]).toEqual([0, 8])
})

test('gold eggs that are counted while a free silver egg breaks are opened, and so is this one', async () => {
  const client = await screenClient()
  await client.open('eggHousePanel')
  const silver = owned(SILVER)
  client.files.delayMs = 1000
  for (const kind of ['gold', 'silver']) await client.tap(`controls/${kind}Btn`)
  await client.shown('eggHouseUseEggPanel')
  await client.tap('eggHouseUseEggPanel:buyBtn')
  await client.until(() => owned(GOLD) === 0)
  expect([owned(SILVER), dataHub.eggHouseInfo.freeTime > now()]).toEqual([silver, true])
})

test('the break ends with its find at two frames a second', async () => {
  const client = await screenClient()
  const find = vi.spyOn(managerHub.eggHouseMessageSender, 'sendFind')
  await client.open('eggHousePanel')
  await client.tap('controls/silverBtn')
  for (let frame = 0; frame < 12; frame++) {
    client.services.step(1, 500)
    await client.run(0)
  }
  expect([find.mock.calls, client.isShown('eggHousePanel:dim')]).toEqual([[[7, 1]], false])
})
