import { expect, test } from 'vitest'
import { DAY_MS } from '#core/time/durations'
import { ArenaSelfRankMessage } from '#features/ladders/arena/messages'
import { FarmOccupyRequest } from '#features/ladders/farm/messages'
import { IslandOpenRequest } from '#features/ladders/islandWar/messages'
import { EmailDeletedMessage, EmailsMessage } from '#features/social/mail/messages'
import { configHub } from '#hubs'
import { TestClient, testWorld } from '../../testing'
import { doCommand } from '../../web/commands'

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
  expect(daily.items.map(({ tempId, count }) => [tempId, count])).toEqual(awardList.map(({ tempId, count }) => [tempId, count]))

  const week = [4, 5, 6, 7, 1, 2].map(titlesUntil)
  const daysOf = (title: string) => week.flatMap((titles, i) => (titles.includes(title) ? i : []))
  expect(['庄园争夺个人排名奖励', '庄园争夺公会排名奖励', '决斗场赛季排名奖励', '浮岛争霸赛季奖励'].map(daysOf)).toEqual([
    [0],
    [0],
    [4],
    [4],
  ])
  expect([...week, titlesUntil(3)].flat().filter(title => title === '宝石冲榜奖励')).toHaveLength(1)
  expect(idler.heard(EmailsMessage)).toEqual([])

  game.setTime(game.clock.now + 30 * DAY_MS)
  expect(client.heard(EmailDeletedMessage).flatMap(({ ids }) => ids)).toContain(daily.id)
  expect(lines).toEqual([])
})
