import { beforeEach, describe, expect, test } from 'vitest'
import { EventType } from '#config/eventType.table'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { rows, testHubs } from '#testing/testHubs'
import { BagInfoMessage } from '../bag/messages'
import { RingRefineMessage, RingRefineResultMessage, RingRefineTimesMessage } from './messages'
import { RingPropertyTemplateInfo } from './ringPropertyTemplateList'
import { RingTemplateInfo } from './ringTemplateList'

const [ANN, BOB] = [101, 102]
const [PLAIN, GOOD] = [71, 72]

const tables = {
  roleTemplateList: rows(RoleTemplateInfo, { id: ANN }, { id: BOB }),
  itemtemplateList: rows(
    ItemTemplateInfo,
    { id: PLAIN, bag_type: 7, category_id: 11, quality: 1 },
    { id: GOOD, bag_type: 7, category_id: 11, quality: 2 },
  ),
  ringTemplateList: rows(RingTemplateInfo, { item_id: PLAIN, update_item_id: GOOD }, { item_id: GOOD }),
  ringPropertyTemplateList: rows(RingPropertyTemplateInfo, { id: 1, quality: 1 }, { id: 2, quality: 3 }, { id: 3, quality: 3 }),
}

let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  hubs = testHubs(tables)
  for (const id of [ANN, BOB]) dataHub.heroInfoList.heroList.set(id, new HeroItemInfo(id))
})

const rings = (tempId: number, ...ids: number[]) =>
  hubs.receive(BagInfoMessage, {
    bagType: 7,
    entries: ids.map(id => ({ exists: true, id, item: { tempId, details: { ringPropertyList: [5, 6] } } })),
  })
const wears = (heroId: number, ...places: [number, number]) => dataHub.heroInfoList.getHeroItemInfo(heroId)!.praseRingData(places)
const wearer = (ring: number) => dataHub.ringInfo.getRingItemEquipedHero(ring)?.templateId

describe('wearers', () => {
  test.each<[string, () => void, (number | undefined)[]]>([
    ['a ring goes from place 2 to place 1', () => wears(ANN, 12, 0), [undefined, ANN]],
    ['both places swap', () => wears(ANN, 12, 11), [ANN, ANN]],
    [
      'another hero takes a ring and reports first',
      () => {
        wears(BOB, 11, 0)
        wears(ANN, 0, 12)
      },
      [BOB, ANN],
    ],
    [
      'another hero takes a ring and reports last',
      () => {
        wears(ANN, 0, 12)
        wears(BOB, 11, 0)
      },
      [BOB, ANN],
    ],
  ])('stay right when %s', (_, change, expected) => {
    rings(PLAIN, 11, 12)
    wears(ANN, 11, 12)
    change()
    expect([11, 12].map(wearer)).toEqual(expected)
  })
})

describe('dots and the best ring', () => {
  beforeEach(() => dataHub.heroInfoList.getBattleHeroMapByType(1).set(9, ANN))
  const dot = () => {
    dataHub.ringInfo.checkRingRedDot()
    return dataHub.ringInfo.getRingRedDotByHeroId(ANN)
  }

  test('any free ring lights the dot of an empty place, only a better one that of a worn ring', () => {
    expect(dot()).toBe(false)
    rings(PLAIN, 11, 12, 13)
    expect(dot()).toBe(true)
    wears(ANN, 11, 12)
    expect(dot()).toBe(false)
    rings(GOOD, 21, 22)
    expect(dot()).toBe(true)
    expect(dataHub.ringInfo.getBestRing()?.id).toBe(21)
  })

  test('a worn ring fuses with four free ones of its kind', () => {
    rings(PLAIN, 11, 12, 13, 14, 15)
    wears(ANN, 11, 12)
    expect(dot()).toBe(false)
    rings(PLAIN, 16)
    expect(dot()).toBe(true)
    rings(GOOD, 21, 22, 23, 24, 25)
    expect(dataHub.ringInfo.canRingFuse(dataHub.itemInfoList.getItemInfo(21)!)).toBe(false)
  })
})

test('refining: slots count from 1 on the wire, an answer ends the choice', () => {
  const { ringInfo } = dataHub
  const heard: string[] = []
  for (const name of [EventType.Ring_Refine_Result, EventType.Ring_Refine_Success, EventType.Ring_Update_Times])
    ringInfo.on(name, heard, () => heard.push(name))
  rings(PLAIN, 11)
  hubs.receive(RingRefineResultMessage, { results: [{ ringId: 11, slot: 2, propertyId: 9 }] })
  expect(ringInfo.getRefineResultList(11)).toEqual([0, 9, 0, 0, 0])
  hubs.receive(RingRefineMessage, { ringId: 11, slot: 2, propertyId: 9 })
  expect(ringInfo.getRefineResult(11, 1)).toBe(0)
  expect(dataHub.itemInfoList.getItemInfo(11)?.ringPropertyList).toEqual([5, 9])
  hubs.receive(RingRefineTimesMessage, { times: [{ quality: 3, done: 4, custom: 5 }] })
  expect([ringInfo.getRefineTimes(3), ringInfo.getRefineCustomTimes(3), ringInfo.getRefineTimes(1)]).toEqual([4, 5, 0])
  expect(heard).toEqual([EventType.Ring_Refine_Result, EventType.Ring_Refine_Success, EventType.Ring_Update_Times])
  managerHub.ringMessageSender.sendRefine(11, true, 1)
  expect([...hubs.sent.at(-1)!.payload]).toEqual([11, 0, 0, 0, 0, 0, 0, 0, 2, 2])
})

test('the request to take a ring off leaves out the hero', () => {
  managerHub.ringMessageSender.sendRingEquip(11, 0)
  managerHub.ringMessageSender.sendRingEquip(11, 2, ANN)
  expect(hubs.sent.map(({ payload }) => payload.length)).toEqual([9, 13])
})

test('a quality above the highest one in the table has the properties of the highest', () => {
  expect([1, 2, 3, 9].map(quality => configHub.ringPropertyTemplateList.getQualityList(quality))).toEqual([
    [1],
    [],
    [2, 3],
    [2, 3],
  ])
})
