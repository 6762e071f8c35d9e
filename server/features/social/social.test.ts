import { expect, test } from 'vitest'
import { ItemId as I } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import type { OtherPlayerInfo } from '#features/profile/playerInfo/otherPlayerInfo'
import { EmailBatch } from '#features/social/mail/messages'
import { dataHub, managerHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import { playingClient } from '#testing/testClient'
import { countOf } from '../gear/bag'
import { lineUpsOf } from '../heroes/roster'
import { sendMail } from './mail'

/** Arguments of each call that opens a panel. */
const panels: unknown[][] = []

const { after, client, lines, player } = await playingClient({
  onScreen: (_part, operation, args) => void (operation === 'showPanel' && panels.push(args)),
})

test('a player stands among the neighbours, and the races run', async () => {
  const { rankInfo } = dataHub
  await after(() => managerHub.rankMessageSender.sendUpdateRankInfo(2))
  const power = rankInfo.getRankTypeList(2).map(line => line.value!)
  expect(power).toEqual([...power].sort((a, b) => b - a))
  expect(rankInfo.getSelfRankInfo(2)).toMatchObject({ userId: player.id, value: dataHub.selfPlayerInfo.fight })
  const [best] = rankInfo.getRankTypeList(2)
  const likes = best.likes
  await after(() => managerHub.rankMessageSender.sendRankLike(2, best.userId!))
  expect([best.likes, rankInfo.checkCanLike(2, best.userId!)]).toEqual([likes + 1, false])
  expect(rankInfo.getLeftTime(30)).toBeGreaterThan(0)
})

test('a full mailbox keeps what was not claimed', async () => {
  const stones = () => countOf(player, I.TITLE_ITEM_ID)
  const before = stones()
  const letter = { title: '维护补偿', content: '', attachments: [{ itemId: I.TITLE_ITEM_ID, count: 1 }] }
  await after(() => Array.from({ length: 120 }, () => sendMail(player, letter)))
  await after(() => managerHub.emailMessageSender.batchEamil(EmailBatch.take))
  expect(stones() - before).toBe(120)
  await after(() => sendMail(player, letter))
  expect(dataHub.emailInfo.getAllEamilInfo()).toHaveLength(100)
})

test('a player who founds a club leads it', async () => {
  const { clubInfo, rankInfo } = dataHub
  const { clubMessageSender: sender } = managerHub
  await after(() => sender.sendExit())
  await after(() => sender.sendClubList())
  expect(clubInfo.getSearchList()!.length).toBeGreaterThan(3)
  const gold = countOf(player, I.MONEY_ITEMID_GOLD)
  const found = (name: string) => after(() => sender.sendCreate(1, 2, clubInfo.RequestType_GM, 0, name, '一起来'))
  for (const name of [' ', `${clubInfo.getSearchList()![0].name} `]) await found(name)
  expect([clubInfo.hasClub(), countOf(player, I.MONEY_ITEMID_GOLD)]).toEqual([false, gold])
  await found('小小公会')
  expect([clubInfo.getClubName(), clubInfo.isDutyPresident(), countOf(player, I.MONEY_ITEMID_GOLD) < gold]).toEqual([
    '小小公会',
    true,
    true,
  ])
  expect(clubInfo.hasApplyRed()).toBe(true)
  await after(() => sender.sendDetail())
  await after(() => sender.sendQuickApplyDeal(true))
  expect([clubInfo.getMemberList().length, clubInfo.hasApplyRed()]).toEqual([4, false])
  const other = clubInfo.getMemberList().find(member => member.userId !== player.id)!
  await after(() => sender.sendMemTypeUpdate(other.userId, clubInfo.Duty_President))
  expect([other.duty, clubInfo.getMemberList().find(member => member.userId === player.id)?.duty]).toEqual([1, 4])
  await after(() => managerHub.rankMessageSender.sendUpdateRankInfo(3))
  expect(rankInfo.getSelfRankInfo(3)).toMatchObject({ nick: '小小公会', clubCount: 4 })
  await after(() => sender.sendExit())
  expect([clubInfo.hasClub(), clubInfo.hasJoinCd()]).toEqual([false, true])
})

test('gifts go between friends', async () => {
  const { friendInfo } = dataHub
  const { friendMessageSender: sender } = managerHub
  const friends = () => friendInfo.getFriendList(P.friendTabView)
  const requests = friendInfo.getFriendList(P.friendRequestTabView).length
  const before = friends().length
  expect([before > 0, requests > 0, friendInfo.getFriendCanGift()]).toEqual([true, true, true])
  await after(() => sender.sendBatchAnswer(1))
  expect([friends().length, friendInfo.getRequestRed()]).toEqual([before + requests, false])
  const gold = countOf(player, I.MONEY_ITEMID_GOLD)
  const gifts = friends().filter(friend => friend.myGiftState === 1).length
  await after(() => sender.sendBatchGift())
  expect(countOf(player, I.MONEY_ITEMID_GOLD)).toBe(gold + gifts * 20)
  expect(friendInfo.getFriendCanGift()).toBe(false)
  await after(() => sender.sendTuijianList())
  const [stranger] = friendInfo.getFriendList(P.friendTuijianView)
  await after(() => friendInfo.addFriend(stranger.userId))
  expect(friendInfo.isFriend(stranger.userId)).toBe(1)
})

test('others can be looked at, with the heroes they have', async () => {
  const look = async (id: number) => {
    await after(() => managerHub.commonMessageSender.sendLookPlayerInfo(id, 0))
    const [panelId, [kind, other]] = panels.at(-1) as [number, [number, OtherPlayerInfo]]
    expect([panelId, kind]).toEqual([P.playerInfoPanel, 1])
    return other
  }
  const [{ userId, nick }] = dataHub.friendInfo.getFriendList(P.friendTabView)
  const neighbour = await look(userId)
  expect(neighbour).toMatchObject({ userId, nick, type: 1 })
  expect(neighbour.heroList.every(hero => hero.combat > 0)).toBe(true)
  const other = player.server.role('other', 1)
  const heroIds = lineUpsOf(other).types[UpBattleType.MainLine].places.filter(id => id > 0)
  expect(heroIds).not.toEqual([])
  expect((await look(other.id)).heroList.map(hero => hero.templateId)).toEqual(heroIds)
})

test('what a player says comes back to the channel', async () => {
  const { chatInfo } = dataHub
  expect(chatInfo.getMessagelist(1)!.length).toBeGreaterThan(3)
  await after(() => managerHub.filterManager.sendChat(1, 1, '大家好', () => {}))
  await client.run(2500)
  const last = chatInfo.getMessagelist(1)!.at(-1)!
  expect([last.messageContent, last.isSelf(), chatInfo.getUnReadNum(1)]).toEqual(['大家好', true, 1])
  await after(() => managerHub.chatMessageSender.chatPanelOpen(1, 1, 0))
  expect(chatInfo.getUnReadRed(1)).toBe(false)
  expect(lines).toEqual([])
})
