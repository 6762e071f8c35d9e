import { beforeEach, describe, expect, test } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { EventType } from '#config/eventType.table'
import { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { TipKind } from '#features/gear/bag/messages'
import { dataHub, managerHub } from '#hubs'
import { openSystems, rows, testHubs } from '#testing/testHubs'
import { CommonCopyTemplateInfo } from './commonCopy/commonCopyTemplateList'
import { CommonCopyFightMessage, CommonCopyInfoMessage } from './commonCopy/messages'
import { LeaderCopyTemplateInfo } from './leaderCopy/leaderCopyTemplateList'
import {
  LeaderCopyFightMessage,
  LeaderCopyGetInfoMessage,
  LeaderCopyLeftLifeMessage,
  LeaderCopyUseItemMessage,
} from './leaderCopy/messages'
import { FirstPassAwardMessage, FirstPassMessage } from './secretRealm/messages'
import { AdvancePrisonBattleMessage, AdvancePrisonJumpMessage } from './tower/messages'

const TICKET = 7
const tables = {
  itemtemplateList: rows(ItemTemplateInfo, { id: TICKET }),
  conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.AdvanceTicketType, value: '0|0|50|400|20' }),
  systemOpenTemplateList: rows(SystemOpenTemplateInfo, { id: 1, open_gate: 10 }, { id: 2, open_gate: 90 }),
  commonCopyTemplateList: rows(
    CommonCopyTemplateInfo,
    { group: 1, index: 1, sysOpenId: 1, dailyTimes: 3, ticketId: TICKET },
    { group: 2, index: 1, sysOpenId: 2, dailyTimes: 3, ticketId: TICKET },
  ),
  leaderCopyTemplateList: rows(LeaderCopyTemplateInfo, { id: 1 }, { id: 30 }),
}

let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  hubs = testHubs(tables)
})

const opened = (panelId: number) => hubs.told.filter(([name, id]) => name === 'showPanel' && id === panelId).map(call => call[2])

describe('the tower', () => {
  const fight = (result: number, towerId: number, passBaseType: number, ticketCount: number) =>
    hubs.receive(AdvancePrisonBattleMessage, {
      result,
      towerId,
      passBaseType,
      ticketCount,
      addTicketTime: 0,
      ...(result === 1 ? { awards: [{ itemId: TICKET, count: 2 }], showNow: true } : {}),
    })

  test.each([
    ['a box that waits', 10, 1, 0, true],
    ['a claimed box and ten tickets', 10, 2, 10, true],
    ['nine tickets', 11, 0, 9, false],
    ['the top with tickets', 400, 2, 15, false],
  ])('whether its dot is lit: %s', (_, floor, box, tickets, red) => {
    fight(0, floor, box, tickets)
    expect(dataHub.advancePrisonInfo.hasRed()).toBe(red)
  })

  test('a lost fight keeps the awards of the last won one, which may be shown without a replay', () => {
    fight(1, 5, 0, 3)
    fight(0, 5, 0, 2)
    expect(dataHub.advancePrisonInfo).toMatchObject({ ticketCount: 2, awardList: [{ id: 1, tempId: TICKET, count: 2 }] })
    expect(opened(PanelId.advancePrisonWinPanel)).toHaveLength(1)
  })

  test('a jump is shown when it leads upwards', () => {
    const jump = (towerId: number) =>
      hubs.receive(AdvancePrisonJumpMessage, {
        towerId,
        passBaseType: 0,
        ticketCount: 1,
        addTicketTime: 0,
        towerIdBefore: 35,
        jumpNum: 3,
        jumpAddTicketCount: 0,
        awards: [],
      })
    for (const floor of [38, 38, 37]) jump(floor)
    expect(dataHub.advancePrisonInfo.towerId).toBe(38)
    expect(opened(PanelId.getItemPanel)).toMatchObject([{ type: 4 }])
  })
})

test('common copies count the tries of open groups, and a ticket buys one more', () => {
  const { commonCopyInfo, itemInfoList, selfPlayerInfo } = dataHub
  selfPlayerInfo.currentGateId = 20
  const used = (useTimes: number) => hubs.receive(CommonCopyInfoMessage, { groups: [{ group: 1, passIndex: 4, useTimes }] })
  expect(commonCopyInfo.getAllLeftTimes()).toBe(3)
  used(5)
  expect([commonCopyInfo.getAllLeftTimes(), commonCopyInfo.checkCanFightCopy(1)]).toEqual([0, false])
  itemInfoList.updateItemCountByItemTempId(TICKET, 1)
  expect(commonCopyInfo.checkCanFightCopy(1)).toBe(true)
  managerHub.copyMessageSender.sendCommonCopyFight(1)
  expect(commonCopyInfo).toMatchObject({ lastFightGroup: 1, lastFightPassIndex: 5 })
  // Heroes among the awards are shown elsewhere.
  hubs.receive(CommonCopyFightMessage, {
    hasAwards: 1,
    group: 1,
    passIndex: 5,
    useTimes: 6,
    awards: [
      { kind: TipKind.hero, templateId: 101, count: undefined, id: undefined, item: undefined },
      { kind: TipKind.converted, templateId: TICKET, count: 4, id: undefined, item: undefined },
    ],
  })
  expect(commonCopyInfo.awardList).toMatchObject([{ tempId: TICKET, count: 4, isZhuanHuan: true }])
})

test('the end of a run through the leader copy clears its items, but neither the values of the same message nor the last awards', () => {
  const { leaderCopyInfo } = dataHub
  hubs.receive(LeaderCopyUseItemMessage, { items: [{ itemId: 1317005, leftCount: 1, useCount: 2 }] })
  hubs.receive(LeaderCopyFightMessage, {
    awards: [{ kind: TipKind.counted, templateId: TICKET, count: 4, id: undefined, item: undefined }],
  })
  expect(leaderCopyInfo.getItemUseCount(1317005)).toBe(2)
  hubs.receive(LeaderCopyLeftLifeMessage, { leftLiveCount: -1, dieHeroCount: 3 })
  expect(leaderCopyInfo).toMatchObject({ leftLiveCount: -1, dieHeroCount: 3, awardList: [{ tempId: TICKET, count: 4 }] })
  expect(leaderCopyInfo.getItemUseCount(1317005)).toBe(0)
  // Another player finds nothing.
  leaderCopyInfo.clear()
  expect(leaderCopyInfo.awardList).toEqual([])
})

describe('red dots', () => {
  test('the leader copy calls until a hero has died or the last gate is passed, and each mystery shop once', () => {
    const run = (gateId: number, refreshShopId: number) =>
      hubs.receive(LeaderCopyGetInfoMessage, { gateId, refreshShopId, selectHeroId: 0 })
    openSystems(() => false)
    run(1, 7)
    expect([hubs.dots(RedDot.leaderCopyFight), hubs.dots(RedDot.leaderShop1)]).toEqual([[], []])
    openSystems()
    run(1, 8)
    run(2, 0)
    expect([RedDot.leaderShop1, RedDot.leaderShop2, RedDot.leaderShop3].map(hubs.dots)).toEqual([[], [1], []])
    hubs.receive(LeaderCopyLeftLifeMessage, { leftLiveCount: 4, dieHeroCount: 1 })
    hubs.receive(LeaderCopyLeftLifeMessage, { leftLiveCount: 5, dieHeroCount: 0 })
    run(30, 0)
    expect(hubs.dots(RedDot.leaderCopyFight)).toEqual([1, 0, 1, 0])
  })

  test('the secret realm calls for an unclaimed first pass once the player has looked at it', () => {
    const player = { time: 1, useId: 1, serverId: 1, name: '', icon: 0, level: 1, sex: 0, headKuang: 0 }
    const pass = () => hubs.receive(FirstPassMessage, { passes: [{ floorId: 5, ...player }] })
    pass()
    expect(hubs.dots(RedDot.shiKongMiJingTodayAward)).toEqual([])
    dataHub.shiKongMiJingInfo.firstOpenPanel = true
    pass()
    hubs.receive(FirstPassAwardMessage, { floorId: 5 })
    expect(hubs.dots(RedDot.shiKongMiJingTodayAward)).toEqual([1, 0])
  })

  test('the common copy counts its tries, also when the gate that opens it comes after them', () => {
    openSystems(() => false)
    hubs.receive(CommonCopyInfoMessage, { groups: [{ group: 1, passIndex: 4, useTimes: 1 }] })
    openSystems()
    dataHub.selfPlayerInfo.currentGateId = 20
    dataHub.selfPlayerInfo.event(EventType.Gate_Update)
    hubs.askDots()
    expect(hubs.dots(RedDot.commonCopy)).toEqual([2])
  })
})
