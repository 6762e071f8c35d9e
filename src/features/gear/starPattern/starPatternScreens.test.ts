import { expect, test, vi } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { enterHeroTab, enterStarPatterns } from '#testing/screen/gearEntries'
import { screenClient } from '#testing/screenClient'
import { oneKeyWearPairs, patternOf } from './starPatternRules'

const tickets = () => dataHub.itemInfoList.getItemCount(ItemId.STARPATTERN_CHOUJIANG_ID)
const heroOf = (id: number) => dataHub.heroInfoList.getHeroItemInfo(id)!
const slotsOf = (id: number) => [1, 2, 3, 4, 5, 6].map(place => heroOf(id).getPatternTypeByPlace(place))

test('draws fill the lucky gauge, and a draw with its show is sent once, also after closing', async () => {
  const client = await screenClient()
  const floats = vi.spyOn(managerHub.tipsManager, 'showFloatDesc')
  const full = dataHub.starPatternInfo.getOneLuckyAllValue()
  const before = tickets()
  await client.command('starPatternLuck', { value: full - 15 })
  await enterStarPatterns(client, 'draw')
  await client.tap('luckyBtn')
  expect(floats).toHaveBeenLastCalledWith(10001026, 15)
  await client.tap('tenBtn')
  await client.shown('getItemPanel')
  await client.closeAll()
  await enterStarPatterns(client, 'draw')
  expect([tickets(), client.text('luckyBtn/label')]).toEqual([before - 10, `${full + 5}/${full}`])
  await client.tap('luckyBtn')
  await client.shown('getItemPanel')
  await client.closeAll()
  expect(dataHub.starPatternInfo.getLuckyValue()).toBe(5)

  await enterStarPatterns(client, 'draw')
  await client.tap('skipBtn')
  await client.tap('oneBtn')
  await client.tap('tenBtn')
  expect(tickets()).toBe(before - 10)
  await client.closeAll()
  await client.run(1500)
  expect(tickets()).toBe(before - 11)
})

test('activating a pattern raises the total level everywhere', async () => {
  const client = await screenClient()
  const level = dataHub.starPatternInfo.getStarPatterSysLevel() + 2
  await enterStarPatterns(client)
  // It opens on the lowest quality that has something to raise.
  expect(client.cells('itemList').flat()).toEqual(['白羊座', '巨蟹座', '双鱼座'])
  await client.tap('itemList/~白羊座/cellPos')
  await client.tap('upBtn')
  await client.shown('starPatternUpgradeSuccessPanel')
  expect(client.texts('starPatternUpgradeSuccessPanel:props/#0')).toEqual(['攻击', '0', '80'])
  // The tip of an activity's progress would take the tap.
  await client.until(() => !client.isOpen('targetFloatTip'))
  await client.tapOutside()
  await client.tap('starPatternUpgradePanel:closeBtn')
  expect(client.text('starPatternTabView:levelLabel')).toBe(`Lv.${level}`)
  await client.tap('detailBtn')
  await client.shown('starPatternPropTabView')
  expect(client.text('title2')).toContain(`Lv.${level}`)
  await client.tap('starPatternPropBasePanel:tabList/#1')
  await client.shown('starPatternExPropTabView')
  expect(client.text('totalLayer/level')).toBe(`Lv.${level}`)
})

test('a hero wears the best of each group, and takes a pattern at its limit from another', async () => {
  const client = await screenClient()
  await client.command('starPattern', { type: 8, star: 1 })
  await client.closeAll()
  // Types 7 and 8 are of one group; 7 and 27 have their one wearer.
  const best = oneKeyWearPairs(heroOf(141)).map(([, type]) => type)
  expect(best).toEqual([8, 5, 25, 3, 22])
  await enterHeroTab(client, 141, '星纹')
  await client.tap('upView/wearBtn')
  expect(slotsOf(141)).toEqual([...best, 0])

  await client.tap('starItem6')
  await client.shown('starPatternEquipReplacePanel')
  await client.tap(`itemList/~${patternOf(7).getItemInfo().getItemName()}/bg`)
  await client.tap('heroList/#0/takeBtn')
  expect(slotsOf(141)).toEqual([0, 5, 25, 3, 22, 7])
  expect(slotsOf(122)).not.toContain(7)
  await client.tap('starPatternEquipReplacePanel:closeBtn')

  await client.tap('starItem2')
  await client.shown('starPatternTipsPanel')
  await client.tapOutside()
  await client.tap('upView/downBtn')
  expect(slotsOf(141)).toEqual([0, 0, 0, 0, 0, 0])
})

test('the one-key star-up needs its privilege and opens no popup; "go to hero" leads to the first hero', async () => {
  const client = await screenClient()
  const { starPatternInfo: info, wonderActivityInfo } = dataHub
  const privilege = vi.spyOn(wonderActivityInfo, 'getSupremePrivilegeIdx').mockReturnValue({ state: 0, index: 2 })
  const types = configHub.starPatternTemplateList.getTypeList().filter(type => info.isCanUpgrade(type))
  const levels = () => types.map(type => info.getStarPatterLevel(type))
  const before = levels()
  await enterStarPatterns(client)
  await client.tap('oneKeyBtn')
  await client.tap('=取消')
  expect(levels()).toEqual(before)

  privilege.mockReturnValue({ state: 1, index: 2 })
  await client.tap('oneKeyBtn')
  expect(types).not.toEqual([])
  expect([levels(), client.isOpen('starPatternUpgradeSuccessPanel')]).toEqual([before.map(level => level + 1), false])
  await client.tap('heroBtn')
  await client.shown('starPatternEquipMainPanel')
  expect(client.text('starPatternEquipMainPanel:upView')).toContain(text(10000176, heroOf(116).getStarCount()))
})

test('the server tells why a pattern cannot be worn, and its wearer keeps it', async () => {
  const client = await screenClient()
  const slots = slotsOf(122)
  const [OUTSIDE, type] = [7, slots[0]]
  managerHub.starPatternMessageSender.sendStarPatternEquipWear(141, [[OUTSIDE, type]], 122, [1])
  await client.until(() => client.texts().includes('该星纹现在无法佩戴'))
  await client.loseConnection()
  expect(slotsOf(122)).toEqual(slots)
})

test('a draw whose show is cut by a lost connection does not block the next one', async () => {
  const client = await screenClient()
  await enterStarPatterns(client, 'draw')
  await client.tap('skipBtn')
  await client.loseConnection(() => client.tap('tenBtn'))
  await client.closeAll()
  const before = tickets()
  await enterStarPatterns(client, 'draw')
  await client.tap('oneBtn')
  await client.shown('getItemPanel')
  expect(tickets()).toBe(before - 1)
})
