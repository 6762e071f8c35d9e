/*
 * Checks the sailing mode from the outside: the tests feed server messages into test hubs and then
 * look at the stored data, the red dots and the calls made to the panels. Every test starts with
 * new hubs built on two small tables, so no state passes from one to the next through them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'
import * as M from './messages'
import { SailCopyTemplateInfo } from './sailCopyTemplateList'

/**
 * Both copies have four routes, so positions 0 to 3 exist. Their boxes open at 10, 20 and 30
 * stars.
 */
const tables = {
  conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.Sail_Params, value: '3|2|4|0|0|0|0|0|5|50' }),
  sailCopyTemplateList: rows(
    SailCopyTemplateInfo,
    ...[1, 2].map(id => ({ id, path: '0,0;0,0;0,0;0,0', star_award_list: '10,7|20,7,8|30,9' })),
  ),
}

let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  hubs = testHubs(tables)
})

/**
 * Numbers the copies by their order, starting at 1.
 */
const total = (...copies: [stars: number, claimed: number, isPassed?: boolean][]) =>
  hubs.receive(M.SailTotalMessage, {
    passTimes: 1,
    copies: copies.map(([stars, claimedStars, isPassed = false], i) => ({ copyId: i + 1, stars, claimedStars, isPassed })),
  })
const dot = (id: number) => managerHub.redDotManager.getPopCountById(id)
const enter = (copyId: number, position = 0) => hubs.receive(M.SailEnterMessage, { copyId, position, stars: 0, claimedStars: 0 })

test.each([
  ['a box that the stars have opened', [[20, 10]], 1],
  ['the first box of all', [[10, 0]], 1],
  ['stars on the way to the next box', [[12, 10]], 0],
  ['boxes that were claimed', [[30, 30]], 0],
  [
    'a copy whose row has come round again',
    [
      [30, 30],
      [30, 30],
      [0, 0],
      [10, 0],
    ],
    1,
  ],
] as const)('the dot of the star boxes with %s', (_what, copies, count) => {
  // The cases are read-only because of `as const`, so they are copied into tuples that `total`
  // accepts.
  total(...copies.map(([stars, claimed]): [number, number] => [stars, claimed]))
  expect(dot(RedDot.sailAwardRed)).toBe(count)
})

test('the first message after a log-in decides the dot of the passes that are left', () => {
  const main = (passTimes: number, chapterId = 0, gateId = 0) =>
    hubs.receive(M.SailMainMessage, { chapterId, gateId, insideId: 1, passTimes })
  main(4)
  // A chapter and gate of 0 are stored as 1.
  expect([dot(RedDot.sailCountRed), dataHub.sailInfo.mainChapterId, dataHub.sailInfo.mainGateId]).toEqual([1, 1, 1])
  // One more pass leaves the dot as it was; the same message after a clear decides it anew and
  // gives 0.
  main(5)
  expect(dot(RedDot.sailCountRed)).toBe(1)
  dataHub.clear()
  main(5)
  expect(dot(RedDot.sailCountRed)).toBe(0)
  // After the last pirate of the last copy there is nobody left to fight.
  const dots = [9, 10].map(gateId => {
    // Makes the following message count as the first one again.
    dataHub.clear()
    main(4, 4, gateId)
    return dot(RedDot.sailCountRed)
  })
  expect(dots).toEqual([1, 0])
})

test('entering a copy opens its map, and pirates of another copy are ignored', () => {
  // Pirates of a copy that was not entered are reported as an error, which would clutter the
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { sailInfo } = dataHub
  enter(2, 3)
  expect(hubs.toldOf('showPanel')).toEqual([[P.sailCopyMainPanel, [2, 3]]])
  // Copy 2 lies beyond the main chapter, so entering it at position 3 moves the main progress
  // there too.
  expect([sailInfo.mainChapterId, sailInfo.mainGateId, sailInfo.currentInsideId]).toEqual([2, 3, 2])
  // Places that the tables lack are ignored.
  for (const [copyId, position] of [[9999], [-1], [2, 99], [2, -1]]) enter(copyId, position)
  expect([hubs.toldOf('showPanel').length, sailInfo.currentId]).toEqual([1, 2])
  // Copy 2 is the current one, so this list must leave no trace.
  hubs.receive(M.SailPiratesMessage, { copyId: 1, pirates: [{ pirateIndex: 1, met: [1] }] })
  expect(sailInfo.currentShipList).toBeNull()
  hubs.receive(M.SailPiratesMessage, { copyId: 2, pirates: [{ pirateIndex: 1, met: [1, 11] }] })
  expect(sailInfo.currentShipList!.get(1)!.met).toEqual([1, 11])
})

test('a fight changes stars and boxes, and shows its result when there is no replay', () => {
  const { sailInfo } = dataHub
  total([9, 0])
  enter(1)
  // Forgets the panel that entering has opened, so that the comparisons below see the calls of the
  // fights alone.
  hubs.told.length = 0
  const updated: unknown[] = []
  sailInfo.on(EventType.Sail_Total_Info_Update, updated, copyId => updated.push(copyId))
  const fight = { copyId: 1, isFirstWin: true, met: [1, 11], stars: 11 }
  hubs.receive(M.SailFightMessage, { ...fight, pirateIndex: 4, showNow: false })
  // Without `showNow` no panel is touched. 11 stars reach the box at 10 while nothing is claimed,
  // hence the dot, and pirate 4 does not finish the copy.
  expect([hubs.told, dot(RedDot.sailAwardRed), sailInfo.totalInfoList.get(1)!.isPassed]).toEqual([[], 1, false])
  hubs.receive(M.SailFightMessage, { ...fight, pirateIndex: 10, showNow: true })
  // Pirate 10 with met conditions finishes the copy.
  expect(sailInfo.totalInfoList.get(1)).toEqual({ copyId: 1, stars: 11, claimedStars: 0, isPassed: true })
  expect(hubs.told).toEqual([
    ['closePanel', P.sailCopyFightInfoPanel],
    ['showPanel', P.sailCopyWinPanel, [{ copyId: 1, isFirstWin: true, met: [1, 11], pirateIndex: 10 }]],
  ])
  hubs.receive(M.SailAwardMessage, { copyId: 1, claimedStars: 10 })
  // The three updates come from the two fights and the claim.
  expect([dot(RedDot.sailAwardRed), sailInfo.checkOtherNoAllPassWithoutId(1), updated]).toEqual([0, false, [1, 1, 1]])
})

test('a row that the tables lack takes no copy away', () => {
  // With row 1 alone, the entries after it fall back on the copy before them, and the list keeps
  // its four places.
  testHubs({ ...tables, sailCopyTemplateList: rows(SailCopyTemplateInfo, { id: 1 }) })
  expect(configHub.sailCopyTemplateList.getList().map(({ id }) => id)).toEqual([1, 1, 1, 1])
})

test('teams of the pass log leave out the places that are empty', () => {
  const player = { userId: 7, nick: '云影', serverId: 1, level: 30, sex: 1, fight: 9000, headId: 3, headBgId: 4 }
  const hero = (templateId: number) => ({ templateId, star: 2, stage: 3, level: 40 })
  // Place 3 is empty: an id of 0 comes without star, stage and level.
  const heroes = Array.from({ length: 10 }, (_, place) => (place === 3 ? { templateId: 0 } : hero(101 + place)))
  hubs.receive(M.SailPassLogMessage, { copyId: 1, pirateIndex: 2, entries: [{ ...player, heroes }] })
  const [entry] = dataHub.sailInfo.passLogList!
  // The gap stays open and later heroes keep their places: place 4 holds 101 + 4 = 105.
  expect([entry.rank, entry.nick, entry.heroList[3], entry.heroList[4]]).toEqual([1, '云影', undefined, hero(105)])
})
