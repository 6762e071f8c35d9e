import { beforeEach, expect, test } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { EventType } from '#config/eventType.table'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { openSystems, rows, testHubs } from '#testing/testHubs'
import { StarPatternInfoMessage } from './messages'
import { StarPatternTemplateInfo } from './starPatternTemplateList'

const PIECE = 500
const rowsOf = (type: number, quality: number, stars: number, group: number) =>
  Array.from({ length: stars }, (_, i) => ({
    id: type * 10 + i,
    type,
    star: i + 1,
    quality,
    need_piece: `${PIECE + type},${i + 1}`,
    dress_total: 1,
    group,
  }))

const tables = {
  roleTemplateList: rows(RoleTemplateInfo, { id: 101 }, { id: 102 }),
  starPatternTemplateList: rows(StarPatternTemplateInfo, ...rowsOf(3, 4, 3, 1), ...rowsOf(1, 5, 2, 1), ...rowsOf(2, 4, 2, 2)),
  conditionTemplateList: rows(
    ConditionTemplateInfo,
    { id: ConditionType.StarPattern_LevelFactor, value: '4,10,2|5,100,2' },
    { id: ConditionType.StarPattern_OpenCaoCount, value: '3|4|5|6|7|8' },
  ),
}

let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  hubs = testHubs(tables)
  openSystems()
})

const report = (...levels: [type: number, star: number][]) =>
  hubs.receive(StarPatternInfoMessage, { levels: levels.map(([type, star]) => ({ type, star })) })
const pieces = (type: number, count: number) => dataHub.itemInfoList.updateItemCountByItemTempId(PIECE + type, count)
const shown = () => hubs.told.filter(([name]) => name === 'showPanel').map(([, panel, params]) => [panel, params])

test('a risen star opens the popup, unless its type is new or all were raised at once', () => {
  report([3, 1])
  dataHub.starPatternInfo.getStarPatternItemInfo(1)
  report([3, 2], [1, 1], [2, 0])
  expect(shown()).toEqual([
    [PanelId.starPatternUpgradeSuccessPanel, [3]],
    [PanelId.starPatternUpgradeSuccessPanel, [1]],
  ])
  expect(dataHub.starPatternInfo.getStarPatterSysLevel()).toBe(2 * 10 + 100)
  dataHub.starPatternInfo._isOneKeyUpStar = true
  report([3, 3], [1, 2])
  report([2, 1])
  expect(shown()).toHaveLength(3)
})

test('can rise with the pieces, up to the highest star of its quality', () => {
  const { starPatternInfo } = dataHub
  report([3, 1])
  pieces(3, 1)
  expect(starPatternInfo.isCanUpgrade(3)).toBe(false)
  pieces(3, 3)
  expect(starPatternInfo.isCanUpgrade(3)).toBe(true)
  report([3, 2])
  expect([starPatternInfo.isCanUpgrade(3), starPatternInfo.getStarPatterRedDot()]).toEqual([false, false])
  // The button for all types also counts stars above the highest one that lights a dot.
  Object.assign(dataHub, { wonderActivityInfo: { getSupremePrivilegeIdx: () => ({ state: 1, index: 1 }) } })
  expect(starPatternInfo.isCanOneKeyUpStar()).toBe(true)
})

test('the event for ten tickets is fired once', () => {
  const heard: boolean[] = []
  const { starPatternInfo, itemInfoList } = dataHub
  starPatternInfo.on(EventType.StarPattern_ChouJiang10, heard, () => heard.push(starPatternInfo.getChouJiang10()))
  for (const count of [9, 10, 11, 3]) {
    itemInfoList.updateItemCountByItemTempId(ItemId.STARPATTERN_CHOUJIANG_ID, count)
    starPatternInfo.checkRedDotChouJiang()
  }
  expect(heard).toEqual([true, false])
})

test('a hero wants a pattern that is free and of a group it does not wear', () => {
  const [ann, bob] = [101, 102].map(id => {
    const hero = new HeroItemInfo(id)
    dataHub.heroInfoList.heroList.set(id, hero)
    hero.setStarCount(4)
    return hero
  })
  report([3, 1], [1, 1])
  const dot = () => dataHub.heroInfoList.isShowStarPatternDot(101)
  expect(dot()).toBe(true)
  // Slot 1 holds a pattern of the group that both active types belong to.
  ann.starPlatinaData([{ place: 1, type: 3 }])
  expect(dot()).toBe(false)
  report([2, 1])
  expect(dot()).toBe(true)
  bob.starPlatinaData([{ place: 1, type: 2 }])
  expect(dot()).toBe(false)
  bob.starPlatinaData([])
  ann.setStarCount(3)
  expect(dot()).toBe(false)
})
