import { beforeEach, expect, test, vi } from 'vitest'
import { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { ItemId } from '#config/items/itemId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { rows, testHubs } from '#testing/testHubs'

const AWAKENING = 4

const tables = {
  stageTemplateList: rows(
    StageTemplateInfo,
    { type: AWAKENING, stage: 0, maxLevel: 10_000 },
    { type: AWAKENING, stage: 1, maxLevel: 10_100, needStageStone: 20 },
  ),
}

const dot = (id: number) => managerHub.redDotManager.getPopCountById(id)

beforeEach(() => {
  testHubs(tables)
})

test('the leader may awaken further with five grown heroes, at the end of a stage, for the price of the next', () => {
  const { heroInfoList, itemInfoList, selfPlayerInfo } = dataHub
  const look = (heroes: number, level: number) => {
    for (let id = 1; id <= heroes; id++) heroInfoList.heroList.set(id, Object.assign(new HeroItemInfo(id), { level: 10_000 }))
    selfPlayerInfo.updateLevelStage(level, 0)
    return [dot(RedDot.awakening), selfPlayerInfo.showAwakenRed]
  }
  itemInfoList.updateItemCountByItemTempId(ItemId.STAGE_STONE_TEMPLATE_ID, 20)
  expect([look(4, 10_000), look(5, 10_000), look(5, 9999)]).toEqual([
    [0, false],
    [1, true],
    [0, false],
  ])
  // There is no stage behind the last one.
  selfPlayerInfo.awakenStageCount = 1
  expect(look(5, 10_100)).toEqual([0, false])
})

test('a change of copper checks the dots of all heroes again, other money does not', () => {
  const { heroInfoList, selfPlayerInfo } = dataHub
  const look = vi.spyOn(heroInfoList, 'checkHeroUpgradeRedDot')
  vi.spyOn(heroInfoList, 'getHeroUpgradeTotalRedDot').mockReturnValue(true)
  selfPlayerInfo.moneyInfo.updateGold(5)
  expect([look.mock.calls.length, dot(RedDot.hero)]).toEqual([0, 0])
  selfPlayerInfo.moneyInfo.updateCopper(5)
  expect([look.mock.calls.length, dot(RedDot.hero)]).toEqual([1, 1])
})
