import { beforeEach, expect, test } from 'vitest'
import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { testHubs } from '#testing/testHubs'
import { OnHookAwardStateMessage, OnHookFriendHelpMessage, OnHookInfoMessage } from './messages'

let hubs: ReturnType<typeof testHubs>
beforeEach(() => {
  hubs = testHubs()
})

test('the event for a bought step is fired before the new times are stored', () => {
  const { onHookInfo } = dataHub
  const heard: [string, number][] = []
  for (const name of [EventType.OnHook_Time_Up, EventType.OnHook_Info])
    onHookInfo.on(name, {}, () => heard.push([name, onHookInfo.getMaxHookTime()]))
  hubs.receive(OnHookInfoMessage, { hookTime: 10, buyId: 1, maxTime: 500 })
  hubs.receive(OnHookInfoMessage, { hookTime: 20, buyId: 1, maxTime: 500 })
  expect(heard).toEqual([
    [EventType.OnHook_Time_Up, 0],
    [EventType.OnHook_Info, 500],
    [EventType.OnHook_Info, 500],
  ])
})

test('the dot of the idle rewards follows the last message, be it about the time or the award state', () => {
  hubs.receive(OnHookInfoMessage, { hookTime: 28800, buyId: 0, maxTime: 28800 })
  hubs.receive(OnHookAwardStateMessage, { state: 3 })
  hubs.receive(OnHookAwardStateMessage, { state: 4 })
  expect(hubs.dots(RedDot.hook)).toEqual([1, 0, 1])
})

test('friends take the empty places, in the order that the server gives', () => {
  const friend = (nick: string, order: number) => ({ userId: 1, serverId: 1, headId: 1, sex: 2, headKuang: 1, nick, order })
  const nicks = () => dataHub.onHookInfo.getFriendHelpList().map(place => (place.isNone() ? '' : place.nick))
  hubs.receive(OnHookFriendHelpMessage, { friends: [friend('丙', 3), friend('甲', 1), friend('乙', 2)] })
  expect(nicks()).toEqual(['甲', '乙', '丙', '', '', ''])
  hubs.receive(OnHookFriendHelpMessage, { friends: [4, 5, 6, 7].map(order => friend(`${order}`, order)) })
  expect(nicks()).toEqual(['甲', '乙', '丙', '4', '5', '6'])
  dataHub.onHookInfo.resetFriendHelpList()
  expect(dataHub.onHookInfo.getFriendHelpCount()).toBe(0)
})
