import { beforeEach, describe, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { ItemId } from '#config/items/itemId.table'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PropertyTemplateInfo } from '#config/properties/propertyTemplateList'
import { ArtifactTemplateInfo } from '#features/gear/artifact/artifactTemplateList'
import { BagInfoMessage } from '#features/gear/bag/messages'
import { EquipPlaceTemplateInfo } from '#features/gear/equip/equipPlaceTemplateList'
import { EquipSuitTemplateInfo } from '#features/gear/equip/equipSuitTemplateList'
import { configHub, dataHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'
import { UpgradeCode } from './equipInfoList'
import { HeroItemInfo } from './heroItemInfo'

const HERO = 101
const OTHER = 102
const [SWORD, CROWN] = [21, 22]

const tables = {
  roleTemplateList: rows(RoleTemplateInfo, { id: HERO }, { id: OTHER }),
  itemtemplateList: rows(
    ItemTemplateInfo,
    { id: ItemId.EQUIP_STONE, bag_type: 1 },
    { id: SWORD, bag_type: 6, category_id: 21, quality: 3 },
    { id: CROWN, bag_type: 6, category_id: 21, quality: 5 },
  ),
  propertyTemplateList: rows(PropertyTemplateInfo, { id: 2, score: 5000 }),
  // Quality 1 up to level 19, 2 up to 59, then 3.
  stageTemplateList: rows(
    StageTemplateInfo,
    { type: 3, stage: 0, maxLevel: 20, equipQuality: 1, needStageStone: 500 },
    { type: 3, stage: 1, maxLevel: 60, equipQuality: 2, needStageStone: 900 },
    { type: 3, stage: 2, maxLevel: 101, equipQuality: 3 },
  ),
  conditionTemplateList: rows(
    ConditionTemplateInfo,
    { id: ConditionType.MaxLevel_Lead_Hero_Equip, value: '100' },
    { id: ConditionType.TempParams_EquipUp_NeedGold, value: '10,1000,0' },
    { id: ConditionType.TempParams_EquipUp_Fight, value: '3,10,1' },
  ),
  equipPlaceTemplateList: rows(
    EquipPlaceTemplateInfo,
    ...[1, 2, 3].map(quality => ({ place: 1, quality, prop_type: 2, name: '剑' })),
  ),
  equipSuitTemplateList: rows(
    EquipSuitTemplateInfo,
    { quality: 1, numMap: [{ num: 2, propStr: '2,5' }] },
    { quality: 2, numMap: [{ num: 6, propStr: '2,5' }] },
  ),
  artifactTemplateList: rows(
    ArtifactTemplateInfo,
    { item_id: SWORD, level: 3, need_num: 5 },
    { item_id: SWORD, level: 1 },
    { item_id: SWORD, level: 2, need_num: 2, limit_role_id: HERO, skill_list: '7,8' },
    { item_id: CROWN, level: 1, showBook: 1 },
  ),
}

let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  hubs = testHubs(tables)
  for (const id of [HERO, OTHER]) dataHub.heroInfoList.heroList.set(id, new HeroItemInfo(id))
  dataHub.heroInfoList.getBattleHeroMapByType(1).set(1, HERO)
})

const wear = (...levels: number[]) => {
  dataHub.heroInfoList.getHeroItemInfo(HERO)!.equipLevels = new Map(levels.map((level, i) => [i + 1, level]))
}
const stones = (count: number) => dataHub.itemInfoList.updateItemCountByItemTempId(ItemId.EQUIP_STONE, count)

describe('equipment levels', () => {
  test('their quality, cost and value follow from the define table and the stages', () => {
    const { equipTemplateList } = configHub
    expect([1, 19, 20, 59, 60, 100].map(level => equipTemplateList.getEquipQuality(1, level))).toEqual([1, 1, 2, 2, 3, 3])
    // Level 20 ends a stage and costs its stones; value: the fight of levels 1 and 2, 4 each, at half a point per unit.
    expect(equipTemplateList.getUpgradeCost(1, 18, 21)).toEqual(new Map([[ItemId.EQUIP_STONE, 10 + 500 + 10]]))
    expect(equipTemplateList.getLevelInfo(1, 2)).toMatchObject({ name: '剑', propList: [[2, 16]] })
    expect(equipTemplateList.getUpgradeCost(1, 5, 6)).toBe(equipTemplateList.getUpgradeCost(1, 5, 6))
    expect(equipTemplateList.getLevelInfo(1, 100)).not.toBeNull()
    expect(equipTemplateList.getUpgradeCost(1, 100, 101)).toBeNull()
    const place = equipTemplateList.getTemp(1)
    expect([0, 1, 2, 3].map(quality => place.getNextQualityLevel(quality))).toEqual([1, 20, 60, undefined])
  })

  test('a suit has at least four pieces', () => {
    expect([1, 2].map(quality => configHub.equipSuitTemplateList.getTemp(quality)?.maxCount)).toEqual([4, 6])
  })
})

test.each([
  ['stones for three levels', [5, 5, 4, 4], 100, 30, [6, 5, 5, 5], UpgradeCode.possible],
  ['the leader as low as all places', [7, 7, 7, 7], 7, 999, [7, 7, 7, 7], UpgradeCode.playerLevel],
  ['no stones', [5, 5, 5, 5], 100, 9, [5, 5, 5, 5], UpgradeCode.material],
  ['all at the top', [100, 100, 100, 100], 200, 999, [100, 100, 100, 100], UpgradeCode.noLevel],
])('one-key upgrade with %s', (_, levels, leader, count, planned, code) => {
  wear(...levels)
  stones(count)
  dataHub.selfPlayerInfo.userLevel = leader
  const plan = dataHub.equipInfoList.getOneKeyUpgradeList(HERO)!
  expect(plan.arr.map(({ level }) => level)).toEqual(planned)
  expect(plan.code).toBe(code)
  const used = planned.reduce((sum, level, i) => sum + level - levels[i], 0) * 10
  expect([...plan.costMap]).toEqual(used ? [[ItemId.EQUIP_STONE, used]] : [])
})

test.each([
  ['up to the level before the next quality', 5, 100, 9999, 14, true],
  ['the step to the next quality alone', 19, 100, 9999, 1, true],
  ['up to the leader', 25, 30, 9999, 5, true],
  ['one level though the leader is no higher', 30, 30, 9999, 1, true],
  ['ten levels when fifty are too dear', 25, 100, 100, 10, true],
  ['one level when nothing can be paid', 25, 100, 9, 1, false],
  ['up to the top', 97, 200, 9999, 3, true],
  ['nothing at the top', 100, 200, 9999, 0, false],
])('next step: %s', (_, level, leader, count, upgradeLevel, isCanCost) => {
  wear(level)
  stones(count)
  dataHub.selfPlayerInfo.userLevel = leader
  expect(dataHub.equipInfoList.getNextUpgradeInfo(HERO, 1)).toMatchObject({ upgradeLevel, isCanCost })
})

test('the equipment dot looks at place 4 alone', () => {
  const dot = (...levels: number[]) => {
    wear(...levels)
    dataHub.equipInfoList.checkEquipRed()
    return dataHub.equipInfoList.getEquipRedDotByHeroId(HERO)
  }
  stones(100)
  dataHub.selfPlayerInfo.userLevel = 10
  expect([dot(10, 10, 10, 9), dot(1, 1, 1, 10)]).toEqual([true, false])
})

describe('artifacts', () => {
  const artifacts = (...list: [id: number, tempId: number, level: number, wearer: number, count?: number][]) =>
    hubs.receive(BagInfoMessage, {
      bagType: 6,
      entries: list.map(([id, tempId, level, equippedHeroId, count = 1]) => ({
        exists: true,
        id,
        item: { tempId, details: { level, equippedHeroId, count } },
      })),
    })

  test('the highest level is that of the highest row, wherever it stands', () => {
    expect([SWORD, CROWN, 99].map(id => configHub.artifactTemplateList.getMaxLevel(id))).toEqual([3, 1, 0])
  })

  test('rise by spare copies, of which an unworn one is itself one', () => {
    const { equipInfoList } = dataHub
    artifacts([1, SWORD, 1, 0, 2])
    expect([equipInfoList.canArtifactUpgrade(SWORD, 1), equipInfoList.canArtifactUpgrade(SWORD, 1, true)]).toEqual([true, false])
    artifacts([1, SWORD, 1, 0, 3])
    expect(equipInfoList.canArtifactUpgrade(SWORD, 1, true)).toBe(true)
    expect(equipInfoList.canArtifactUpgrade(SWORD, 3, false, true)).toBe(false)
    expect(hubs.told.at(-1)).toEqual(['showFloatDesc', 10000424])
  })

  test('a better free one, of equals the latest, gives the dot to every line-up hero', () => {
    const { equipInfoList } = dataHub
    artifacts([1, SWORD, 3, HERO], [2, CROWN, 1, 0], [3, CROWN, 1, 0], [4, SWORD, 1, 0])
    equipInfoList.checkArtifactRedDot()
    expect(equipInfoList.getBetterArtifectByHeroId()?.id).toBe(3)
    expect([HERO, OTHER].map(id => equipInfoList.getArtifactRedDotByHeroId(id))).toEqual([true, false])
    expect(equipInfoList.getOtherHeroArtifactRedDot(OTHER)).toBe(true)
    artifacts([2, CROWN, 1, OTHER], [3, CROWN, 1, OTHER])
    equipInfoList.checkArtifactRedDot()
    expect(equipInfoList.getArtifactRedDot()).toBe(false)
  })

  test('of equal copies the worn one carries the bag dot', () => {
    artifacts([1, SWORD, 2, 0], [2, SWORD, 2, HERO], [3, SWORD, 1, 0, 3])
    dataHub.equipInfoList.checkArtifactBagItemRedDot()
    expect([1, 2, 3].map(id => dataHub.equipInfoList.getArtifactBagItemRedDot(id))).toEqual([false, true, false])
  })

  test('give their exclusive hero its skills', () => {
    artifacts([1, SWORD, 2, HERO])
    const skills = () => dataHub.equipInfoList.getArtifactZhuanShuSkillByHeroId(HERO)
    expect(skills()).toEqual([7, 8])
    artifacts([1, SWORD, 1, HERO])
    expect(skills()).toEqual([])
  })
})
