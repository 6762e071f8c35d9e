import { beforeEach, expect, test, vi } from 'vitest'
import { VideoInfo } from '#battle/replay/videoInfo'
import { PanelId as P } from '#config/panels/panelId.table'
import type { BossFightResult } from '#features/expeditions/boss/bossInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { playingClient } from '#testing/testClient'
import { mapOfReplay, openReplayResult } from './replayModes'

await playingClient()

const replay = (type: number, fields: Partial<VideoInfo> = {}) =>
  Object.assign(new VideoInfo(1), { type, isVideo: false }, fields)
const showPanel = vi.fn()
const closePanel = vi.fn()
Object.assign(managerHub.uiManager, { showPanel, closePanel })

function opened(record: VideoInfo): unknown[][] {
  showPanel.mockClear()
  openReplayResult(record)
  return showPanel.mock.calls
}
const openedIds = (type: number, fields?: Partial<VideoInfo>) => opened(replay(type, fields)).map(([id]) => id)
const awards = (count: number) => Array.from({ length: count }, () => new ItemInfo())

beforeEach(() => {
  dataHub.advancePrisonInfo.towerId = 200
  dataHub.arenaInfo.fightResultsInfo = {} as never
  dataHub.bossInfo.bossResult = { isNewLog: false } as BossFightResult
  dataHub.shiKongMiJingInfo.awardList = null
})

const FAIL = 21013

// biome-ignore format: a table
test.each([
  [1, 81, FAIL], [2, 162, 162], [3, 146, FAIL], [4, 87, FAIL], [5, 213, FAIL], [6, 213, FAIL], [7, 213, FAIL], [8, 225, FAIL],
  [9, 281, FAIL], [10, 334, FAIL], [11, 319, 319], [12, 162, 162], [13, 414, FAIL], [14, 422, FAIL], [15, 435, 434], [99, 162, 162],
])('type %i opens %i when won and %i when lost', (type, won, lost) => {
  expect([openedIds(type, { isWin: true }), openedIds(type)]).toEqual([[won], [lost]])
})

test('a replay from a log or without a result opens no screen; one of an unknown type opens only the fail screen', () => {
  dataHub.arenaInfo.fightResultsInfo = dataHub.bossInfo.bossResult = null
  for (const isWin of [true, false])
    for (const type of [2, 5, 6, 8]) expect(openedIds(type, { isWin, isVideo: true })).toEqual([])
  expect([openedIds(0, { isWin: true }), openedIds(0)]).toEqual([[], [FAIL]])
})

test('the data of a mode chooses among its screens', () => {
  dataHub.advancePrisonInfo.towerId = 199
  const offer = vi.spyOn(dataHub.chaozhiGiftInfo, 'isFirstRechargeOffered')
  offer.mockReturnValueOnce(true).mockReturnValueOnce(false)
  expect([openedIds(1), openedIds(1)]).toEqual([
    [FAIL, 1008],
    [FAIL, 1270],
  ])

  const realm = replay(3, { isWin: true })
  for (const [count, panelId] of [
    [2, 146],
    [3, 144],
  ]) {
    const list = awards(count)
    dataHub.shiKongMiJingInfo.awardList = list
    expect(opened(realm)).toEqual([[panelId, [list, realm, null]]])
  }

  const boss = replay(5, { isWin: true })
  const result = dataHub.bossInfo.bossResult!
  expect(opened(boss)).toEqual([[213, [null, boss, result]]])
  result.isNewLog = true
  expect([opened(boss), result.video]).toEqual([[[218, result]], boss])

  closePanel.mockClear()
  opened(replay(10))
  expect(closePanel.mock.calls).toEqual([[P.sailCopyFightInfoPanel]])
})

test('the map follows the type, the row fought for, or the progress in the mode', () => {
  const { advancePrisonTemplateList: floors, leaderCopyTemplateList: gates } = configHub
  const mapOf = (type: number, gateId = 0) => mapOfReplay(replay(type, { gateId }))
  expect([2, 12, 13, 10].map(type => mapOf(type))).toEqual([1009, 1009, 1009, 1016])
  expect([8, 9, 11, 99, 0, 4, 5, 14].map(type => mapOf(type))).toEqual(Array(8).fill(undefined))
  expect([mapOf(4, 201), mapOf(5, 103), mapOf(6, 201), mapOf(7, 303)]).toEqual([
    configHub.materialCopyTemplateList.getInfo(201)!.mapId,
    ...[103, 201, 303].map(id => configHub.bossTemplateList.getItem(id)!.mapId),
  ])

  for (const [towerId, row] of [
    [10, 11],
    [9, 10],
    [514, 315],
  ]) {
    dataHub.advancePrisonInfo.towerId = towerId
    expect(mapOf(1, 1)).toBe(floors.getInfo(row)!.mapId)
  }
  dataHub.leaderCopyInfo.gateId = gates.Max_Gate_Id
  dataHub.commonCopyInfo.lastFightGroup = 2
  expect([mapOf(15), mapOf(14), mapOf(3)]).toEqual([
    gates.getInfo(gates.Max_Gate_Id)!.mapId,
    configHub.commonCopyTemplateList.getInfoByGateAndIndex(2, 1)!.mapId,
    configHub.shiKongMingJingTemplateList.getInfo(dataHub.shiKongMiJingInfo.getNextTrueId()!)!.mapId,
  ])
})
