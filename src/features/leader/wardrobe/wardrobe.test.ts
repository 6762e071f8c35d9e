/*
 * Tests `MountInfo` from the outside: server messages and item counts go in through the test hubs,
 * then stages, suit quality, red dots and the sent request are read back. One small set of config
 * tables serves all tests, and the expected numbers follow from it. The red dots are not
 * recomputed by the messages here, so each dot test calls the matching update method after
 * changing the state.
 */
import { beforeEach, expect, test } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { RedDot } from '#config/redDots/redDotId.table'
import { BagInfoMessage } from '#features/gear/bag/messages'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { dataHub, managerHub } from '#hubs'
import { openSystems, rows, testHubs } from '#testing/testHubs'
import { MountEquipUpMessage, MountEquipUpRequest, MountUpStarMessage } from './messages'
import { WardrobeDyTemplateInfo } from './wardrobeDyTemplateList'
import { WardrobeEquipTemplateInfo } from './wardrobeEquipTemplateList'
import { WardrobeStarTemplateInfo } from './wardrobeStarTemplateList'

const { mount: MOUNT, wing: WING } = ShapeType
/** Saddle by quality, and the other three pieces. */
const SADDLES = [0, 101, 102, 103]
const OTHERS = [201, 301, 401]
/**
 * The first three are star items, from the lowest grade to the highest.
 */
const [GRASS, HERB, FLOWER, PILL] = [31, 32, 33, 40]

/**
 * Star rows run from 0 to 20, so 20 is the mount's top star. The row of the star to reach sets the
 * price: 4 grass, herb or flower for a remainder of 0, 1 or 2 by three. Five grass make one herb,
 * two herbs one flower.
 */
const tables = {
  itemtemplateList: rows(
    ItemTemplateInfo,
    ...[1, 2, 3].map(quality => ({ id: SADDLES[quality], bag_type: 10, category_id: 51, quality })),
    ...OTHERS.map(id => ({ id, bag_type: 10, category_id: 52, quality: 3 })),
    ...[GRASS, HERB, FLOWER, PILL].map(id => ({ id, bag_type: 1 })),
  ),
  wardrobeEquipTemplateList: rows(
    WardrobeEquipTemplateInfo,
    ...[1, 2, 3].map(quality => ({ itemId: SADDLES[quality], type: MOUNT, place: 1, quality })),
    ...OTHERS.map((itemId, i) => ({ itemId, type: MOUNT, place: i + 2 })),
  ),
  wardrobeStarTemplateList: rows(
    WardrobeStarTemplateInfo,
    ...Array.from({ length: 21 }, (_, star) => ({
      type: MOUNT,
      star,
      needList: `${[GRASS, HERB, FLOWER][Math.min(star % 3, 2)]},4`,
    })),
    { type: WING, star: 15 },
  ),
  wardrobeDyTemplateList: rows(WardrobeDyTemplateInfo, { type: MOUNT, dyType: 1, itemId: PILL, useMax: 10 }),
  conditionTemplateList: rows(
    ConditionTemplateInfo,
    { id: ConditionType.Mount_UpExp_Data, value: `${MOUNT},100,50,3` },
    { id: ConditionType.Mount_Compose_Data, value: `${GRASS},${HERB},5|${HERB},${FLOWER},2` },
  ),
}

let hubs: ReturnType<typeof testHubs>
const mounts = () => dataHub.mountInfo

beforeEach(() => {
  hubs = testHubs(tables)
  // The update methods for dots return early while the panel's system is closed, so the dot tests
  // need this.
  openSystems()
})

/**
 * Place 0 means the piece lies unworn in the bag. A later call adds to the earlier pieces, which
 * the suit test relies on.
 */
const pieces = (...list: [id: number, tempId: number, place: number, level?: number][]) =>
  hubs.receive(BagInfoMessage, {
    bagType: 10,
    entries: list.map(([id, tempId, place, level = 0]) => ({
      exists: true,
      id,
      item: { tempId, details: { count: 1, place, level } },
    })),
  })
/**
 * The message replaces the whole record, so leaving out `useFixCount` sets the used pills back to
 * 0.
 */
const star = (type: number, value: number, useFixCount = 0) =>
  hubs.receive(MountUpStarMessage, { list: [{ type, star: value, useFixCount, useProportionCount: 0 }] })
const dot = (id: number) => managerHub.redDotManager.getPopCountById(id)

// Ten stars give floor(10 / 10) + 1 = 2. Twenty is the top and a full stage, so nothing is added.
// Fifteen is the wing's top but no multiple of ten, so it still gets the extra 1.
test.each([
  [MOUNT, 0, 1],
  [MOUNT, 9, 1],
  [MOUNT, 10, 2],
  [MOUNT, 20, 2],
  [WING, 15, 2],
])('type %i with %i stars is in stage %i', (type, value, stage) => {
  star(type, value)
  expect(mounts().getStageByType(type)).toBe(stage)
})

test('a place keeps all the experience that went into it', () => {
  hubs.receive(MountEquipUpMessage, { list: [{ type: MOUNT, place: 2, level: 3, exp: 40 }] })
  expect(mounts().getItemInfo(MOUNT).getPlaceInfo(2)).toEqual({ level: 3, exp: 100 + 150 + 200 + 40, isMax: true })
})

// Three of four places give quality 0. The fourth piece completes the suit, and the saddle's 2 is
// below the 3 of the others.
test('the suit is as good as its lowest piece, once it is whole', () => {
  pieces([1, SADDLES[2], 1], [2, OTHERS[0], 2], [3, OTHERS[1], 3])
  expect(mounts().getCurMinQuality(MOUNT)).toEqual({ curQuality: 0, curCount: 3, totalCount: 4 })
  pieces([4, OTHERS[2], 4])
  expect(mounts().getCurMinQuality(MOUNT)).toEqual({ curQuality: 2, curCount: 4, totalCount: 4 })
})

// The worn saddle has quality 2 and level 2. To be worn, a piece needs a higher quality, or the
// same quality and a higher level; to be fed, a quality of at most 2. An equal piece of level 5
// therefore lights both dots.
test.each<[string, [number, number][], [wear: boolean, feed: boolean]]>([
  ['a worse piece', [[1, 0]], [false, true]],
  ['an equal one', [[2, 0]], [false, true]],
  ['an equal one of a higher level', [[2, 5]], [true, true]],
  ['a better one', [[3, 0]], [true, false]],
  ['nothing', [], [false, false]],
])('the dots of a worn piece when the bag holds %s', (_, others, expected) => {
  pieces(
    [1, SADDLES[2], 1, 2],
    ...others.map(([quality, level], i): [number, number, number, number] => [i + 2, SADDLES[quality], 0, level]),
  )
  mounts().updateEquipRed(MOUNT)
  expect([dot(RedDot.mountEquipWearRed), dot(RedDot.mountEquipStrengRed)]).toEqual(expected.map(Number))
  // At the highest level a place takes nothing any more.
  hubs.receive(MountEquipUpMessage, { list: [{ type: MOUNT, place: 1, level: 3, exp: 0 }] })
  // The stored flags change only when this runs. The wear flag stays as it was, because it
  // compares pieces and ignores the level of the place.
  mounts().updateEquipRed(MOUNT)
  expect(mounts().getEquipRedDataByTypePlace(MOUNT, 1)).toEqual({ wearRed: expected[0], strengRed: false })
})

// With star 1 the next row asks for 4 flowers: 5 grass make 1 herb, 1 + 3 herbs make 2 flowers,
// and 2 + 2 is enough. With 9 grass and 2 herbs, 3 herbs make only 1 flower, which gives 3. Higher
// grades never stand in for lower ones, so 9 herbs don't help when grass is short.
test.each<[string, number, Record<number, number>, boolean]>([
  ['the lowest material', 2, { [GRASS]: 4 }, true],
  ['too little of it', 2, { [GRASS]: 3, [HERB]: 9 }, false],
  ['the middle one, made of the lowest', 0, { [HERB]: 3, [GRASS]: 5 }, true],
  ['the highest one, made of both', 1, { [FLOWER]: 2, [HERB]: 3, [GRASS]: 5 }, true],
  ['not enough of both', 1, { [FLOWER]: 2, [HERB]: 2, [GRASS]: 9 }, false],
  ['anything at the top', 20, { [GRASS]: 99, [HERB]: 99, [FLOWER]: 99 }, false],
])('the next star is paid with %s', (_, value, held, expected) => {
  star(MOUNT, value)
  for (const [id, count] of Object.entries(held)) dataHub.itemInfoList.updateItemCountByItemTempId(Number(id), count)
  mounts().updateStageRed(MOUNT)
  expect(dot(RedDot.mountStageRed)).toBe(Number(expected))
})

test('pills have their dot until they are used up', () => {
  dataHub.itemInfoList.updateItemCountByItemTempId(PILL, 1)
  // The pill stays in the bag both times; only reaching the limit of 10 used pills puts the dot
  // out.
  const red = [9, 10].map(used => {
    star(MOUNT, 0, used)
    mounts().updateDanRed(MOUNT)
    return dot(RedDot.mountDanRed)
  })
  expect(red).toEqual([1, 0])
})

test('a material whose chosen count is 0 again is still sent, and the answer clears the selection', () => {
  mounts().setSelectUpItemCountMap(7, 2)
  mounts().setSelectUpItemCountMap(8, 1)
  mounts().setSelectUpItemCountMap(7, 0)
  managerHub.mountMessageSender.sendEquipUp(MOUNT, 1, mounts().selectUpItemCountMap)
  const { id, payload } = hubs.sent.at(-1)!
  // Type, place and the list length take one byte each; an entry takes 8 for the id and 4 for the
  // count. Two entries prove that piece 7 is sent with count 0.
  expect([id, payload.length]).toEqual([MountEquipUpRequest.id, 3 + 2 * 12])
  // Even an empty list clears the selection, since clearing doesn't depend on the entries.
  hubs.receive(MountEquipUpMessage, { list: [] })
  expect(mounts().selectUpItemCountMap.size).toBe(0)
})
