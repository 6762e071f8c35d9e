/*
 * Checks the research state against two small groups of template rows, with levels arriving as
 * server messages.
 */
import { expect, test } from 'vitest'
import { PropertyId } from '#config/properties/propertyId.table'
import { dataHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'
import { ResearchInfoMessage } from './messages'
import { ResearchTemplateInfo } from './researchTemplateList'

const [FIRST, SECOND] = [1, 2]
const ORE = 50

/**
 * The first group has no level 3, so it must end at 2 although a row for 4 exists. Its level n
 * costs n ore. The second group requires level 2 of the first.
 */
const tables = {
  researchTemplateList: rows(
    ResearchTemplateInfo,
    ...[0, 1, 2, 4].map(level => ({
      id: FIRST,
      level,
      upgradeItems: `${ORE},${level}`,
      propId: PropertyId.miningOre,
      propValue: level * 100,
    })),
    ...[0, 1].map(level => ({ id: SECOND, level, preIds: `${FIRST},2`, propId: PropertyId.miningOre, propValue: level * 30 })),
  ),
}

test('research groups are raised in their order, up to the first missing level, and their bonuses add up', () => {
  const hubs = testHubs(tables)
  const { researchInfo, itemInfoList } = dataHub
  const learn = (id: number, level: number) => hubs.receive(ResearchInfoMessage, { groups: [{ id, level }] })
  const can = () => [FIRST, SECOND].map(id => researchInfo.canUpgradeGroupId(id))
  itemInfoList.updateItemCountByItemTempId(ORE, 1)
  // One ore pays for level 1. The first group requires nothing, so `canUnLock` is false for it.
  expect([can(), researchInfo.canUnLock(FIRST), researchInfo.canUnLock(SECOND)]).toEqual([[true, false], false, true])
  learn(FIRST, 1)
  // Level 2 costs two ore and one is held.
  expect([can(), researchInfo.hasRed()]).toEqual([[false, false], false])
  learn(FIRST, 2)
  expect([can(), researchInfo.isMaxGroupLevel(FIRST)]).toEqual([[false, true], true])
  learn(SECOND, 1)
  // Level 2 gives 200 and level 1 of the second group 30.
  expect(researchInfo.getBonusByPropId(PropertyId.miningOre)).toBe(230)
  expect(researchInfo.getBonusByPropId(PropertyId.miningGold)).toBe(0)
})
