import { expect, test } from 'vitest'
import { PayType } from '#config/items/itemId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { enterFriends } from '#testing/screen/menuIcons'
import { screenClient } from '#testing/screenClient'
import * as M from './messages'

const gold = () => dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold)
const dots = () => [RedDot.friendAward, RedDot.friendRequest].map(id => managerHub.redDotManager.getPopCountById(id))

test('friends are added and accepted, gifts are exchanged, and both dots go out', async () => {
  const client = await screenClient()
  const { script } = client.game
  await enterFriends(client)
  expect([client.text('wode/countLabel'), dots()]).toEqual([expect.stringMatching(/^5\//), [1, 1]])
  await client.tap('btnList/=推荐')
  await client.tap('itemList2/#0/addBtn')
  await client.tap('btnList/=申请')
  await client.tap('allBtn2')
  expect(client.text('noLayer')).toBe('还没有收到好友申请')
  await client.tap('allBtn1')
  expect(script.received(M.AnswerAllRequest)).toEqual([{ answer: 1 }])

  await client.tap('btnList/=好友')
  const before = gold()
  await client.tap('friendTabView:btn')
  await client.backTo('friendTabView')
  expect(gold()).toBeGreaterThan(before)
  expect([client.text('wode/countLabel'), dots()]).toEqual([expect.stringMatching(/^8\//), [0, 0]])
  await client.tap('friendTabView:btn')
  await client.tap('itemList/~已领取/friendLayer/lingqutubiao')
  expect([script.received(M.AllGiftsRequest).length, script.received(M.ClaimGiftRequest).length]).toEqual([1, 0])

  await client.tap('friendBasePanel:closeBtn')
  expect([M.FriendsClosedRequest, M.RecommendedClosedRequest].map(one => script.received(one).length)).toEqual([1, 1])
  await enterFriends(client)
  expect(script.received(M.FriendsRequest)).toHaveLength(2)
})

test('refreshes are free, then cost what the button says; a lost one leaves the tab working', async () => {
  const client = await screenClient()
  await enterFriends(client)
  await client.tap('btnList/=推荐')
  await client.loseConnection(() => client.tap('addBtn'))
  await client.backTo('friendTuijianView')
  expect(client.cells('itemList2')).toHaveLength(10)
  const before = gold()
  for (let i = 0; i < 5; i++) await client.tap('addBtn')
  expect([gold(), client.text('addBtn'), client.isShown('timeLabel')]).toEqual([before, '刷新10 ', true])
  await client.tap('addBtn')
  expect(gold()).toBe(before - 10)
})

test('whom one account has asked is unknown to the next', async () => {
  await screenClient()
  const { friendInfo, selfPlayerInfo } = dataHub
  friendInfo.addFriend(77)
  friendInfo.clear()
  expect(friendInfo.isFriend(77)).toBe(2)
  selfPlayerInfo.userId!++
  expect(friendInfo.isFriend(77)).toBe(0)
})
