import { beforeEach, expect, test, vi } from 'vitest'
import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { clientRedDotType, RedDot as R } from '#config/redDots/redDotId.table'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { testHubs } from '#testing/testHubs'
import type { RedDotManager } from './redDotManager'

let hubs: ReturnType<typeof testHubs>
let dots: RedDotManager

beforeEach(() => {
  hubs = testHubs()
  configHub.init()
  dots = managerHub.redDotManager
})

test('a count is told when it changes; a reset tells of every id', () => {
  const heard: number[] = []
  managerHub.gameDispatcher.on(EventType.Common_RedDot_Update, heard, (id = 0) => heard.push(id))
  for (const [id, count] of [
    [R.talent, 0],
    [R.equip, 1],
    [R.equip, 1],
    [R.hook, 2],
    [R.equip, 0],
  ])
    dots.changePopCount(id, count)
  expect(heard.splice(0)).toEqual([R.equip, R.hook, R.equip])
  dots.clearAll()
  expect(heard).toEqual([R.equip, R.hook])
  expect([dots.getPopCountById(R.hook), dots.getPopCountById(null)]).toEqual([0, 0])
})

test('a panel calls for attention with one of its ids at 1; greater counts are for show', () => {
  dots.changePopCount(R.blindBox, 2)
  expect(dots.getPopCountByPanelId(P.blindBoxPanel)).toBe(0)
  dots.changePopCount(R.blindBoxCount, 1)
  expect([P.blindBoxPanel, P.gateWinPanel, null].map(id => dots.getPopCountByPanelId(id))).toEqual([1, 0, 0])
  expect([dots.getRedDotsByPanelId(P.gateWinPanel), configHub.redDotId.getPopsByPanelId(P.gateWinPanel)]).toEqual([null, []])
  const panelOf = (id: number) => configHub.redDotId.getPanelInfoByRedId(id)?.panelId
  expect([R.talent, R.collection, R.hook].map(panelOf)).toEqual([P.talentMainPanel, P.heroMainPanel, undefined])
})

/** Dots whose count is 7 before the server's message, so that each change shows. */
const touched = [R.dailyAttendance, R.clubApply, R.shiKongMiJingTodayFight, R.shiKongMiJingTodayAward, R.starPatternChouJiangAd]

test.each<[what: string, pair: [type: number, value: number], counts: Record<number, number>]>([
  ['a count', [2, 12], { [R.blindBox]: 12 }],
  ['a flag that is off', [3, 0], {}],
  ['a flag that is on', [3, 1], { [R.dailyAttendance]: 1 }],
  ['bits', [5, 0b10], { [R.shiKongMiJingTodayFight]: 0, [R.shiKongMiJingTodayAward]: 1 }],
  ['the highest bits', [6, 0b11111101], { [R.catHouseGuaJi]: 1, [R.playCat]: 0, [R.catHouseInviteInfo]: 1 }],
  ['applications that are gone', [13, 2], {}],
  ['applications', [13, 3], { [R.clubApply]: 1 }],
  ['two draws', [29, 2], { [R.starPatternChouJiangAd]: 1, [R.starPattrenLucky]: 0 }],
  ['one count for two', [32, 3], { [R.sailCountRed]: 3, [R.sailAwardRed]: 3 }],
  ['a type that means nothing', [9, 1], {}],
  ['a type from the future', [200, 1], {}],
])('the server sends %s', (_what, pair, counts) => {
  for (const id of touched) dots.changePopCount(id, 7)
  dots.serverRedDotUpdate([pair])
  for (const id of touched) if (!(id in counts)) expect(dots.getPopCountById(id)).toBe(7)
  for (const [id, count] of Object.entries(counts)) expect(dots.getPopCountById(Number(id))).toBe(count)
})

test('flags of features go to their records; newcomers are looked at after every message', () => {
  const tell = (info: object, operation: string) => vi.spyOn(info as Record<string, () => void>, operation)
  const pass = tell(dataHub.progressAwardInfo, 'setRedDot')
  const pages = tell(dataHub.limitStoreInfo, 'updateRedState')
  const heard = vi.fn()
  dataHub.xinshouTehuiInfo.on(EventType.XinshouTehui_Red, heard, heard)
  dots.serverRedDotUpdate([
    [10, 1],
    [20, 0b101],
  ])
  dots.serverRedDotUpdate([])
  expect(pass.mock.calls).toEqual([[A.ProgressAward_ShouLing, true]])
  expect(pages.mock.calls).toEqual([
    [true, 2],
    [false, 3],
    [true, 4],
  ])
  expect(heard).toHaveBeenCalledTimes(2)
})

test('once the player has seen the secret realm, its own state lights the dot of its awards', () => {
  dataHub.shiKongMiJingInfo.firstOpenPanel = true
  dots.serverRedDotUpdate([[5, 3]])
  expect([R.shiKongMiJingTodayFight, R.shiKongMiJingTodayAward].map(id => dots.getPopCountById(id))).toEqual([1, 0])
})

test('a daily dot stays away for the day on which the player has looked', () => {
  const kind = clientRedDotType.valorBattleDay
  const heard = vi.fn()
  managerHub.gameDispatcher.on(EventType.Client_FiveHour_RedDot_Update, heard, heard)
  const day = (value: number) => {
    dataHub.serverOpenDay = value
    managerHub.gameDispatcher.event(EventType.PlayerInfo_Update_RoleDay, { createDay: 1, oldOpenDay: 1 })
    return dots.getDayRedDot(kind)
  }
  dataHub.selfPlayerInfo.userId = 7
  expect(day(12)).toBe(true)
  dots.saveDayRedDot(kind)
  dots.saveDayRedDot(kind)
  expect([hubs.services.storage.get('7_DayRedDotList'), heard.mock.calls.length]).toEqual(['12|1', 2])
  expect([day(12), day(13), day(12)]).toEqual([false, true, false])
})

test('every rule is asked again after a gate and at each full minute, but never while a panel opens', () => {
  let seconds = 600
  vi.spyOn(dataHub.systemDateInfo, 'getSystemTimeSec').mockImplementation(() => seconds)
  const [rule] = dots.testers
  const asked = vi.spyOn(rule, 'checkAll')
  /** How often the rule was asked in the next frames. */
  const asks = (isOpening = false) => {
    hubs.answers.isOpening = isOpening
    asked.mockClear()
    hubs.services.step(3)
    return asked.mock.calls.length
  }
  expect(asks()).toBe(0)
  dataHub.loginBinFinish = true
  expect([asks(), asks()]).toEqual([1, 0])
  dataHub.selfPlayerInfo.reGateEvent()
  expect([asks(true), asks(), asks()]).toEqual([0, 1, 0])
  // A lost gate that starts again opens nothing.
  dataHub.selfPlayerInfo.reGateEvent(true)
  expect(asks()).toBe(0)
  seconds += 60
  expect([asks(), asks()]).toEqual([1, 0])
})
