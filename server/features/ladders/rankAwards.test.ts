import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { gemId } from '#content/tables/gear/gems'
import { DAY_MS, MINUTE_SEC } from '#core/time/durations'
import {
  ArenaBattleListMessage,
  ArenaBattleListRequest,
  ArenaBattleRequest,
  ArenaResultMessage,
  ArenaSelfRankMessage,
} from '#features/ladders/arena/messages'
import { MAX_IDLE_SEC } from '#features/ladders/farm/farmRules'
import { FarmOccupyRequest } from '#features/ladders/farm/messages'
import { IslandOpenRequest } from '#features/ladders/islandWar/messages'
import { EmailDeletedMessage, EmailsMessage } from '#features/social/mail/messages'
import { configHub } from '#hubs'
import { TestClient, testWorld } from '../../testing'
import { doCommand } from '../../web/commands'
import { daysOf } from '../profile/player'
import { counted } from '../profile/taskCounts'

test('days and seasons that end pay by mail, once, and only those who took part', async () => {
  const { game, lines } = await testWorld()
  const goTo = (day: number) => doCommand(game, undefined, 'weekday', { day, hour: 12 })
  goTo(2)
  const client = new TestClient(game).logIn()
  const idler = new TestClient(game).logIn('idler')
  const mailsUntil = (day: number) => {
    client.frames.length = 0
    goTo(day)
    return client.heard(EmailsMessage).flatMap(({ mails }) => mails)
  }
  const titlesUntil = (day: number) => mailsUntil(day).map(({ title }) => title)
  const [{ rank }] = client.heard(ArenaSelfRankMessage)
  client.ask(IslandOpenRequest, { mode: 0 })
  client.ask(FarmOccupyRequest, { farmId: 501 })

  const daily = mailsUntil(3).find(({ title }) => title === '决斗场每日排名奖励')!
  const { awardList } = configHub.arenaAwardTemplateList.getItemInfoByTypeRank(2, rank)!
  expect(daily.content).toContain(`第${rank}名`)
  expect(daily.sendTime).toBe(game.clock.midnight)
  expect(daily.items.map(({ tempId, count }) => [tempId, count])).toEqual(awardList.map(({ tempId, count }) => [tempId, count]))

  const afterWar = mailsUntil(4)
  const [coins] = afterWar.find(({ title }) => title === '庄园产出补发')!.items
  const { dropCoin } = configHub.farmTemplateList.getTempById(501)!
  expect(coins.tempId).toBe(ItemId.FARM_COIN_ID)
  expect(coins.count).toBeGreaterThanOrEqual((dropCoin * MAX_IDLE_SEC) / MINUTE_SEC)

  const week = [afterWar.map(({ title }) => title), ...[5, 6, 7, 1, 2].map(titlesUntil)]
  const daysOf = (title: string) => week.flatMap((titles, i) => (titles.includes(title) ? i : []))
  expect(['庄园争夺个人排名奖励', '庄园争夺公会排名奖励', '决斗场赛季排名奖励', '浮岛争霸赛季奖励'].map(daysOf)).toEqual([
    [0],
    [0],
    [4],
    [4],
  ])
  expect([...week, titlesUntil(3)].flat().filter(title => title === '宝石冲榜奖励')).toHaveLength(1)
  expect(idler.heard(EmailsMessage)).toEqual([])

  for (const days of [29, 1]) game.setTime(game.clock.now + days * DAY_MS)
  expect(client.heard(EmailDeletedMessage).flatMap(({ ids }) => ids)).toContain(daily.id)
  expect(lines).toEqual([])
})

test('a player who stays away gets the awards of each day until the season ends, and none by fighting in the arena after 23:00', async () => {
  const { game } = await testWorld()
  const goTo = (day: number, hour = 12) => doCommand(game, undefined, 'weekday', { day, hour })
  goTo(3, 23.1)
  const client = new TestClient(game).logIn()
  const [{ opponents }] = client.ask(ArenaBattleListRequest, { kind: 1 }).heard(ArenaBattleListMessage)
  const fight = { userId: opponents[0].userId, type: 1, skip: 1, param: 0 }
  expect(client.ask(ArenaBattleRequest, fight).heard(ArenaResultMessage)).toEqual([])
  client.link.close()
  goTo(2)
  const back = new TestClient(game).logIn()
  const titles = back.heard(EmailsMessage).flatMap(({ mails }) => mails.map(({ title }) => title))
  const count = (title: string) => titles.filter(sent => sent === title).length
  expect(['决斗场每日排名奖励', '决斗场赛季排名奖励', '英勇天梯每日结算奖励', '英勇天梯赛季奖励'].map(count)).toEqual([
    5, 1, 4, 1,
  ])
})

test('the last stage of the emperor draw is drawn at the end of the week for who has entered it, also if he is away', async () => {
  const { game } = await testWorld()
  const awards = (entries: number) => {
    const account = `entered ${entries} times`
    const player = game.role(account, 1)
    game.command(player, 'gate', { gate: 300 })
    game.command(player, 'emperor', { coins: 0 })
    Object.assign(player.parts.emperorDraw, { own: entries })
    game.setTime(game.clock.now + 14 * DAY_MS)
    const mails = new TestClient(game)
      .logIn(account)
      .heard(EmailsMessage)
      .flatMap(message => message.mails)
    return mails.filter(({ title }) => title === '天选之王奖励').length
  }
  expect([0, 200].map(awards)).toEqual([0, 1])
})

test('the first race of a server pays what its page has promised, though the lower awards hold from the next day on', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('racer', 12)
  const player = game.find('racer')!
  const { rankAwardTemplateList: awards } = configHub
  doCommand(game, player, 'give', { item: gemId(1, 9), count: 30 })
  expect(daysOf(player).openDay).toBe(1)
  const [promised] = awards.getList(awards.Gem_AwardType, 1)
  client.frames.length = 0
  game.setTime(game.clock.now + 7 * DAY_MS)
  const mail = client.heard(EmailsMessage).flatMap(({ mails }) => mails)
  const paid = mail.find(({ title }) => title === '宝石冲榜奖励')!
  expect(paid.content).toContain('第1名')
  expect(paid.items.map(({ count }) => count)).toEqual(promised.awardList.map(({ count }) => count))
})

test('wishes count in one round of their race only', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('wisher')
  counted(game.find('wisher')!, 'wishes', 500)
  const paidAfterWeek = () => {
    client.frames.length = 0
    game.setTime(game.clock.now + 7 * DAY_MS)
    return client.heard(EmailsMessage).flatMap(({ mails }) => mails.filter(({ title }) => title === '许愿冲榜奖励')).length
  }
  expect([paidAfterWeek(), paidAfterWeek()]).toEqual([1, 0])
})
