import { beforeAll, expect, test, vi } from 'vitest'
import { ItemId as I } from '../../src/config/itemId.table'
import { dataHub, managerHub } from '../../src/hubs'
import { testClient } from '../../tools/testClient'
import type { Player } from '../game/player'
import { countOf } from './bag'
import { setFight } from './player'

let client: Awaited<ReturnType<typeof testClient>>['client']
let player: Player
let lines: string[]

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const world = await testClient()
  client = world.client
  lines = world.lines
  await client.logIn()
  player = world.game.find('tolve')!
})

async function after(act: () => void): Promise<void> {
  act()
  await client.run(300)
}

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

test('who founds a club leads it', async () => {
  const { clubInfo, rankInfo } = dataHub
  const { clubMessageSender: sender } = managerHub
  await after(() => sender.sendClubList())
  expect(clubInfo.getSearchList()!.length).toBeGreaterThan(3)
  const gold = countOf(player, I.MONEY_ITEMID_GOLD)
  await after(() => sender.sendCreate(1, 2, clubInfo.RequestType_GM, 0, '小小公会', '一起来'))
  expect([clubInfo.getClubName(), clubInfo.isDutyPresident(), countOf(player, I.MONEY_ITEMID_GOLD) < gold]).toEqual([
    '小小公会',
    true,
    true,
  ])
  expect(clubInfo.hasApplyRed()).toBe(true)
  await after(() => sender.sendDetail())
  await after(() => sender.sendQuickApplyDeal(true))
  expect([clubInfo.getMemberList().length, clubInfo.hasApplyRed()]).toEqual([4, false])
  const other = clubInfo.getMemberList().find(one => one.userId !== player.id)!
  await after(() => sender.sendMemTypeUpdate(other.userId, clubInfo.Duty_President))
  expect([other.duty, clubInfo.getMemberList().find(one => one.userId === player.id)?.duty]).toEqual([1, 4])
  await after(() => managerHub.rankMessageSender.sendUpdateRankInfo(3))
  expect(rankInfo.getSelfRankInfo(3)).toMatchObject({ nick: '小小公会', clubCount: 4 })
  await after(() => sender.sendExit())
  expect([clubInfo.hasClub(), clubInfo.hasJoinCd()]).toEqual([false, true])
})

test('the secret realm closes after ten lost fights', async () => {
  const { shiKongMiJingInfo: realm } = dataHub
  const { shiKongMiJingMessageSender: sender } = managerHub
  await after(() => sender.sendInfo())
  const floor = realm.getCurFloorId()
  setFight(player, 10_000_000)
  await after(() => sender.sendFight())
  expect([realm.getCurFloorId(), realm.awardList!.length > 0]).toEqual([floor + 1, true])
  setFight(player, 1)
  for (let i = 0; i < 10; i++) await after(() => sender.sendFight())
  expect([realm.getCurFloorId(), realm.failureTimes, realm.awardList]).toEqual([floor + 1, 10, []])
  expect(realm.getOpenFightTime()).toBeGreaterThan(dataHub.systemDateInfo.getSystemTimeSec())
  await after(() => sender.sendFirstPass())
  const [first] = [...realm.firstPassList.keys()]
  await after(() => sender.sendAward(first))
  expect(realm.getFirstPassIsAward(first)).toBe(true)
  expect(lines).toEqual([])
})
