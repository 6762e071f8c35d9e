import { beforeEach, describe, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { ItemRedDotType, RedDot } from '#config/redDots/redDotId.table'
import { BagInfoMessage, BagItemDateMessage, BagTipsMessage } from '#features/gear/bag/messages'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { WardrobeEquipTemplateInfo } from '#features/leader/wardrobe/wardrobeEquipTemplateList'
import { dataHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'
import { ItemInfo } from './itemInfo'
import type { ItemDetails } from './itemLayout'

const COPPER = 1201002
const [WOOD, GEM, GEM2, WING_PIECE, ARTIFACT, RING, PACK, NEW_BOX, CARD, MERGED, OPEN_BOX] = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]

const tables = {
  itemtemplateList: rows(
    ItemTemplateInfo,
    { id: COPPER, bag_type: 1 },
    { id: WOOD, bag_type: 1, name: '木材' },
    { id: GEM, bag_type: 8, category_id: 31 },
    { id: GEM2, bag_type: 8, category_id: 31 },
    { id: WING_PIECE, bag_type: 12, category_id: 61 },
    { id: ARTIFACT, bag_type: 6, category_id: 21 },
    { id: RING, bag_type: 7, category_id: 11 },
    { id: PACK, bag_type: 5, category_id: 501 },
    { id: NEW_BOX, bag_type: 5, category_id: 504, scriptArr: '20' },
    { id: OPEN_BOX, bag_type: 5, category_id: 504, scriptArr: '19' },
    { id: CARD, bag_type: 1, category_id: 505 },
    { id: MERGED, bag_type: 1, category_id: 309, single_use_amount: 5 },
  ),
  wardrobeEquipTemplateList: rows(WardrobeEquipTemplateInfo, { itemId: WING_PIECE, type: ShapeType.wing, place: 2 }),
  conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.GiftItem_Num_RedDot, value: '501,3' }),
}

let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  hubs = testHubs(tables)
})

const entry = (id: number, tempId: number, details: ItemDetails = { count: 1 }) => ({
  exists: true,
  id,
  item: { tempId, details },
})
const gone = (id: number) => ({ exists: false, id })
const bag = (bagType: number, ...entries: (ReturnType<typeof entry> | ReturnType<typeof gone>)[]) =>
  hubs.receive(BagInfoMessage, { bagType, entries })

/** What the bag tells, as [event, ids or bag types]. */
function listen() {
  const heard: unknown[] = []
  const ids = (items: readonly { id: number }[]) => items.map(({ id }) => id)
  dataHub.itemInfoList.on(EventType.ItemList_Remove, heard, items => heard.push(['remove', ids(items)]))
  dataHub.itemInfoList.on(EventType.ItemList_Add, heard, items => heard.push(['add', ids(items)]))
  dataHub.itemInfoList.on(EventType.ItemList_Update, heard, bags => heard.push(['update', bags]))
  return heard
}

describe('bag', () => {
  test('tells once in the next frame what all messages of a frame have changed', () => {
    const heard = listen()
    bag(1, entry(11, WOOD, { count: 5 }), entry(12, WOOD, { count: 2 }))
    bag(8, entry(13, GEM))
    expect(dataHub.itemInfoList.getItemCount(WOOD)).toBe(7)
    expect(heard).toEqual([])
    hubs.services.step()
    expect(heard.splice(0)).toEqual([
      ['add', [11, 12, 13]],
      ['update', [1, 8]],
    ])

    bag(1, gone(11), entry(14, WOOD), entry(15, WOOD), gone(15), gone(99))
    hubs.services.step()
    expect(heard.splice(0)).toEqual([
      ['remove', [11, 15]],
      ['add', [14]],
      ['update', [1]],
    ])
    expect(dataHub.itemInfoList.getItemCount(WOOD)).toBe(3)
    hubs.services.step(3)
    expect(heard).toEqual([])
  })

  test('money in the bag is money at once', () => {
    const paid: number[] = []
    dataHub.selfPlayerInfo.moneyInfo.on(EventType.Player_Money_Update, paid, type => paid.push(type))
    bag(1, entry(11, COPPER, { count: 500 }))
    bag(1, entry(11, COPPER, { count: 400 }))
    expect(dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Copper)).toBe(400)
    expect(paid).toEqual([PayType.Copper, PayType.Copper])
  })

  test('a stored item takes over what is sent again, also another template', () => {
    bag(8, entry(11, GEM, { count: 3 }))
    const gem = dataHub.itemInfoList.getItemInfo(11)
    bag(8, entry(11, GEM2, { count: 2 }))
    expect(dataHub.itemInfoList.getItemInfo(11)).toBe(gem)
    expect(gem).toMatchObject({ tempId: GEM2, count: 2, bagType: 8 })
    expect([GEM, GEM2].map(id => dataHub.itemInfoList.getItemCount(id))).toEqual([0, 2])
  })

  test('a wardrobe piece stays the same record, its count stays right, and only one from the bag is worn', () => {
    const worn = () => dataHub.mountInfo.getItemInfo(ShapeType.wing).getEquipItemInfo(2)
    bag(12, entry(11, WING_PIECE, { count: 1, place: 0, level: 1 }))
    new ItemInfo().parserBytes({ tempId: WING_PIECE, details: { count: 1, place: 2 } })
    expect(worn()).toBeUndefined()
    const piece = dataHub.itemInfoList.getItemInfo(11)
    bag(12, entry(11, WING_PIECE, { count: 4, place: 2, level: 3 }))
    expect(dataHub.itemInfoList.getItemInfo(11)).toBe(piece)
    expect(piece).toMatchObject({ count: 4, place: 2, level: 3 })
    expect(worn()).toBe(piece)
    expect(dataHub.itemInfoList.getItemCount(WING_PIECE)).toBe(4)
    bag(12, gone(11))
    expect(dataHub.itemInfoList.getItemCount(WING_PIECE)).toBe(0)
  })

  test('the layout of an item follows its template, and an unknown one costs only itself', () => {
    // A ring in a message of materials; then an item without a template, read as the message's bag type.
    const ring = { count: undefined, ringPropertyList: [7, 8] }
    bag(1, entry(11, RING, ring), entry(12, 999, { count: 4 }), entry(13, WOOD, { count: 6 }))
    expect(dataHub.itemInfoList.getItemInfo(11)).toMatchObject({ count: 1, ringPropertyList: [7, 8] })
    expect(dataHub.itemInfoList.getItemInfo(12)).toBeNull()
    expect(dataHub.itemInfoList.getItemCount(WOOD)).toBe(6)
  })

  test('red dots are looked at one by one, a pause after the last change', () => {
    const { itemInfoList } = dataHub
    const looked: number[] = []
    itemInfoList.updateRedDot = kind => looked.push(kind)
    expect(itemInfoList.addRedDotCheck(ItemRedDotType.Artifact)).toBe(true)
    expect(itemInfoList.addRedDotCheck(ItemRedDotType.Artifact)).toBe(false)
    hubs.services.step(2, 40)
    itemInfoList.addRedDotCheck(ItemRedDotType.Ring)
    hubs.services.step(2, 50)
    expect(looked).toEqual([])
    hubs.services.step(1, 1)
    expect(looked).toEqual([ItemRedDotType.Artifact])
    hubs.services.step(2, 60)
    expect(looked).toEqual([ItemRedDotType.Artifact, ItemRedDotType.Ring])
  })

  test.each<[string, number, number, number, () => unknown, unknown]>([
    ['packs below their number', 5, PACK, 2, () => dataHub.itemInfoList.getPackRedDot(), false],
    ['enough packs', 5, PACK, 3, () => dataHub.itemInfoList.getPackRedDot(), true],
    ['a box whose gate is far', 5, NEW_BOX, 1, () => dataHub.itemInfoList.getPackRedDot(), false],
    ['a box whose gate is reached', 5, OPEN_BOX, 1, () => dataHub.itemInfoList.getPackRedDot(), true],
    ['19 recharge cards', 1, CARD, 19, () => hubs.dots(RedDot.rechargeCardRed), []],
    ['20 recharge cards', 1, CARD, 20, () => hubs.dots(RedDot.rechargeCardRed), [1]],
    ['pieces to merge', 1, MERGED, 5, () => hubs.dots(RedDot.bagMergeMaters), [1]],
  ])('dot of %s', (_, bagType, tempId, count, read, expected) => {
    dataHub.selfPlayerInfo.currentGateId = 19
    bag(bagType, entry(1, tempId, { count }))
    hubs.services.step(2, 101)
    expect(read()).toEqual(expected)
  })

  test('obtained things are shown in their order and stay out of the bag', () => {
    hubs.receive(BagTipsMessage, {
      source: 74,
      entries: [
        { kind: 902, templateId: WOOD, count: 3, id: undefined, item: undefined },
        { kind: 903, templateId: COPPER, count: 5_000_000_000, id: undefined, item: undefined },
        {
          kind: 6,
          templateId: undefined,
          count: undefined,
          id: 9,
          item: { tempId: ARTIFACT, details: { level: 4, equippedHeroId: 0, count: 1 } },
        },
      ],
    })
    const opened = hubs.told.find(([operation]) => operation === 'showPanel')
    const shown = opened![2] as { mergeList: unknown[]; getType: number }
    expect(shown.getType).toBe(74)
    expect(shown.mergeList).toMatchObject([
      { tempId: WOOD, count: 3, isZhuanHuan: true },
      { tempId: COPPER, count: 5_000_000_000, isZhuanHuan: false },
      { id: 9, tempId: ARTIFACT, level: 4 },
    ])
    expect(dataHub.itemInfoList.getItemCount(WOOD)).toBe(0)

    const before = hubs.told.length
    hubs.answers.getIsInGuide = true
    hubs.receive(BagTipsMessage, { source: 1, entries: [] })
    expect(hubs.told.slice(before).map(([name]) => name)).toEqual(['getIsInGuide'])
  })

  test('expiry times reach the items that are there', () => {
    bag(1, entry(11, WOOD))
    hubs.receive(BagItemDateMessage, {
      bagType: 1,
      dates: [
        { id: 99, time: 5 },
        { id: 11, time: 7 },
      ],
    })
    expect(dataHub.itemInfoList.getItemInfo(11)?.getLimitTime()).toBe(7)
  })
})
