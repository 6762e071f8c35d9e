/*
 * Checks the gem rules against a small table set: fusing, the record of wearers and the red dots.
 * Each test starts with fresh hubs, fills the bag through a received bag message and then gives
 * heroes gems by id, so the code under test runs on data that arrives as messages do.
 */
import { beforeEach, expect, test } from 'vitest'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { dataHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { openSystems, rows, testHubs } from '#testing/testHubs'
import { BagInfoMessage } from '../bag/messages'
import { GemTemplateInfo } from './gemTemplateList'

const [ANN, BOB] = [101, 102]
/** A line of three for place 2, and one gem of place 3. */
const [LOW, MIDDLE, HIGH, OTHER] = [81, 82, 83, 91]

/**
 * `last_item_id` chains LOW to MIDDLE to HIGH, while OTHER stands alone in its place.
 */
const tables = {
  roleTemplateList: rows(RoleTemplateInfo, { id: ANN }, { id: BOB }),
  itemtemplateList: rows(ItemTemplateInfo, ...[LOW, MIDDLE, HIGH, OTHER].map(id => ({ id, bag_type: 8, category_id: 31 }))),
  gemTemplateList: rows(
    GemTemplateInfo,
    { item_id: LOW, place: 2, level: 1 },
    { item_id: MIDDLE, last_item_id: LOW, place: 2, level: 2 },
    { item_id: HIGH, last_item_id: MIDDLE, place: 2, level: 3 },
    { item_id: OTHER, place: 3, level: 1 },
  ),
}

let hubs: ReturnType<typeof testHubs>

// Both heroes exist, but only ANN is put into the line-up, which the red dot test relies on.
beforeEach(() => {
  hubs = testHubs(tables)
  openSystems()
  for (const id of [ANN, BOB]) dataHub.heroInfoList.heroList.set(id, new HeroItemInfo(id))
  dataHub.heroInfoList.getBattleHeroMapByType(1).set(8, ANN)
})

/** Gems as [item, template, count]. */
const gems = (...list: [number, number, number?][]) =>
  hubs.receive(BagInfoMessage, {
    bagType: 8,
    entries: list.map(([id, tempId, count = 1]) => ({ exists: true, id, item: { tempId, details: { count } } })),
  })
/**
 * Takes item ids, not template ids, and works for ids that the bag does not hold.
 */
const wears = (heroId: number, ...ids: number[]) => dataHub.heroInfoList.getHeroItemInfo(heroId)!.praseGemData(ids)

// Gem 1 is a worn MIDDLE and needs a second MIDDLE. Two LOW make up for it, one LOW does not, and
// gem 9 is out of reach because BOB wears it.
test.each<[string, [number, number, number?][], boolean]>([
  ['one of its kind', [[2, MIDDLE]], true],
  ['one of the kind below', [[2, LOW]], false],
  ['two of the kind below', [[2, LOW, 2]], true],
  ['one of its kind that another hero wears', [[9, MIDDLE]], false],
  ['nothing', [], false],
])('whether a worn gem can be upgraded with %s', (_, others, expected) => {
  gems([1, MIDDLE], ...others)
  wears(ANN, 1)
  wears(BOB, 9)
  expect(dataHub.gemInfoList.canGemUpgrade(dataHub.itemInfoList.getItemInfo(1)!, true)).toBe(expected)
  // The message has to appear exactly when the upgrade is refused.
  expect(hubs.told.some(([name, id]) => name === 'showFloatDesc' && id === 10000883)).toBe(!expected)
})

test('a hero may come before the bag with the gems that he wears', () => {
  wears(ANN, 1, 2)
  gems([1, LOW], [2, OTHER])
  const hero = dataHub.heroInfoList.getHeroItemInfo(ANN)!
  expect([2, 3].map(place => hero.getGem(place)?.id)).toEqual([1, 2])
  expect([1, 2].map(id => dataHub.gemInfoList.getHeroByItemId(id))).toEqual([hero, hero])
})

// Three spare copies do not help, because HIGH has no next gem in its line.
test('a gem at the highest level tells the player that it cannot be upgraded', () => {
  gems([1, HIGH, 4])
  expect(dataHub.gemInfoList.canGemUpgrade(dataHub.itemInfoList.getItemInfo(1)!, true)).toBe(false)
  expect(hubs.told.at(-1)).toEqual(['showFloatDesc', 10000837])
})

test('dots for empty places and better gems, of line-up heroes alone', () => {
  const { gemInfoList } = dataHub
  const look = () => {
    gemInfoList.checkRedDot()
    return [gemInfoList.getHeroRedDot(ANN), gemInfoList.getHeroRedDot(BOB), gemInfoList.getRedDotByItemId(1)]
  }
  // The only spare gem is a single LOW: it is no better than the worn MIDDLE and too little to
  // fuse.
  gems([1, MIDDLE], [2, LOW])
  wears(ANN, 1)
  expect(look()).toEqual([false, false, false])
  // These join the gems already in the bag. Both are level 3, and the first one found stays the
  // best, hence id 3 below.
  gems([3, HIGH], [4, HIGH])
  expect(look()).toEqual([true, false, true])
  expect(gemInfoList.getBestGemByPlace(2)?.id).toBe(3)
  wears(ANN, 3)
  wears(BOB, 4)
  expect(look()).toEqual([false, false, false])
  // Place 3 is empty for both heroes, yet only ANN gets a dot, as BOB is not in the line-up.
  gems([5, OTHER])
  expect(look()).toEqual([true, false, false])
  // No new check runs here: closing the system hides the dot at once.
  openSystems(() => false)
  expect(gemInfoList.getGemTotalRedDot()).toBe(false)
})
