import { expect, test } from 'vitest'
import { EventType as E } from '#config/eventType.table'
import { expectBytes } from '#testing/wireBytes'
import { CatHourseInfo } from './catHourseInfo'
import * as M from './messages'

const face = { userId: 2, nick: 'a', headId: 3, sex: 1, headFrame: 4 }
const FACE = '0200000000000000 0100 61 03000000 01 04000000'
const holder = { userId: 2, nick: 'a', headId: 3, sex: 1, headBg: 4, fight: 5 }
const HOLDER = `${FACE} 0500000000000000`
const heroes = [{ place: 6, templateId: 101, star: 7, stage: 8, level: 9 }]
const HEROES = '01 06 65000000 0700 0800 09000000'
const food = (foodId: number) => ({ foodId, quality: 3, ...holder, state: 1, robTime: 6, leftTime: 7 })

test('the messages of the cat house have the expected bytes', () => {
  expectBytes(M.MembersMessage, { members: [{ ...face, value: 5, copper: 6 }] }, `01 ${FACE} 0500000000000000 0600000000000000`)
  expectBytes(
    M.EarningsMessage,
    { ownEarnings: 1, fromMembers: 2, getTime: 3, idleSeconds: 4 },
    '0100000000000000 0200000000000000 03000000 04000000',
  )
  expectBytes(
    M.InviteListMessage,
    { players: [{ userId: 2, nick: 'a', headId: 3, headFrame: 4, value: 5 }] },
    '01 0200000000000000 0100 61 03000000 04000000 05000000',
  )
  expectBytes(
    M.HelpListMessage,
    { players: [{ catHouseId: 9, ...face, value: 5, memberNum: 3 }] },
    `01 0900000000000000 ${FACE} 05000000 03`,
  )
  expectBytes(M.InvitationsMessage, { players: [{ catHouseId: 9, ...face, value: 5 }] }, `01 0900000000000000 ${FACE} 05000000`)
  expectBytes(
    M.HouseLogMessage,
    { lines: [{ time: 1, type: 3, nick: 'a', value: 5 }] },
    '01 01000000 03 0100 61 0500000000000000',
  )
})

test('the messages of the cat-food raid have the expected bytes', () => {
  expectBytes(
    M.SlotsMessage,
    { slots: [{ quality: 2, isReceiveCount: 1, foodId: 9, endTime: 3, useHeroIds: [101] }] },
    '01 02 01 0900000000000000 03000000 01 65000000',
  )
  expectBytes(M.FoodsMessage, { mode: 2, foods: [food(9)] }, `02 01 0900000000000000 03 ${HOLDER} 01 06000000 07000000`)
  expectBytes(M.FoodsMessage, { mode: 3, goneIds: [9] }, '03 01 0900000000000000')
  expectBytes(
    M.TargetMessage,
    { foodId: 9, result: 1, team: { fight: 5, heroes } },
    `0900000000000000 01 0500000000000000 ${HEROES}`,
  )
  expectBytes(M.TargetMessage, { foodId: 9, result: 2 }, '0900000000000000 02')
  expectBytes(
    M.RaidRequest,
    { foodId: 9, quality: 3, userId: 2, places: [101, 0, 0, 0, 0, 0, 0, 0, 0, 102] },
    `0900000000000000 03 0200000000000000 65000000 ${'00000000'.repeat(8)} 66000000`,
  )
  expectBytes(
    M.RaidLogMessage,
    { raids: [{ attackerWon: 1, videoId: 9, time: 3, attacker: { ...holder, heroes }, defender: { ...holder, heroes: [] } }] },
    `01 01 0900000000000000 03000000 ${HOLDER} ${HEROES} ${HOLDER} 00`,
  )
})

function listening(...events: string[]) {
  const info = new CatHourseInfo()
  const fired: unknown[][] = []
  for (const event of events) info.on(event, {}, (...args: unknown[]) => fired.push([event, ...args]))
  return { info, fired }
}

test('the leader is known once both the house and its members have come, and goes with the house', () => {
  const { info, fired } = listening(E.CatHourse_Update, E.CatHourse_Friends_Update)
  info.onCatHourseInfoReturn({ id: 7, leaderId: 2, memberNum: 3 })
  expect(info.getHaveCatHourse()).toBe(false)
  info.onCatHourseFriendReturn({ members: [1, 2].map(userId => ({ ...face, userId, value: 0, copper: 0 })) })
  info.onCatHourseInfoReturn({ id: 7, leaderId: 99, memberNum: 2 })
  expect([info.getHourseLeader()?.userId, info.friendsList.map(member => member.isLearder())]).toEqual([2, [false, true]])
  fired.length = 0
  info.onCatHourseInfoReturn({ id: 0, leaderId: 0, memberNum: 0 })
  expect([info.getHaveCatHourse(), info.friendsList, fired]).toEqual([
    false,
    [],
    [[E.CatHourse_Friends_Update], [E.CatHourse_Update]],
  ])
})

test.each([
  [{ mode: 1, foods: [] }, [], [E.RobCatFood_List_Update]],
  [{ mode: 2, foods: [food(2), food(1)] }, [1, 2], [E.RobCatFood_ListInfo_Update, [2, 1]]],
  [{ mode: 2, foods: [food(2), food(3)] }, [1, 2, 3], [E.RobCatFood_List_Update]],
  [{ mode: 3, goneIds: [1, 8] }, [2], [E.RobCatFood_List_Update]],
  [{ mode: 4 }, [1, 2], [E.RobCatFood_ListInfo_Update, []]],
])('change %# of the list of foods', (change, ids, event) => {
  const { info, fired } = listening(E.RobCatFood_List_Update, E.RobCatFood_ListInfo_Update)
  info.robCatFoodListUpdate({ mode: 1, foods: [food(1), food(2)] })
  info.robCatFoodListUpdate(change)
  expect([[...info.robFoodList.keys()], fired.slice(1)]).toEqual([ids, [event]])
})
