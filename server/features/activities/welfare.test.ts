import { expect, test } from 'vitest'
import { DAY_MS } from '#core/time/durations'
import { AttendanceAwardMessage, AttendanceAwardRequest, AttendanceMessage } from '#features/activities/welfare/messages'
import { EmailsMessage } from '#features/social/mail/messages'
import { configHub } from '#hubs'
import { TestClient, testWorld } from '../../testing'
import { countRecharge } from '../shops/payments'

test('a round of attendance lasts until all its days are signed, and what is left of it comes by mail', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('newcomer')
  countRecharge(game.find('newcomer')!, 600)
  game.tick()
  const sign = () => client.ask(AttendanceAwardRequest, {})
  const nextDay = () => {
    game.setTime(game.clock.now + DAY_MS)
    const { dayCount, claimedDay } = client.heard(AttendanceMessage).at(-1)!
    return [dayCount, claimedDay]
  }
  for (let day = 2; day <= 28; day++) {
    sign()
    nextDay()
  }
  expect(nextDay()).toEqual([28, 27])
  sign()
  expect(client.heard(AttendanceAwardMessage).at(-1)!.claimedDay).toBe(28)
  expect(nextDay()).toEqual([1, 0])
  const mails = client.heard(EmailsMessage).flatMap(({ mails }) => mails)
  const [{ items }] = mails.filter(({ title }) => title === '签到奖励补发')
  const rows = (type: number) => configHub.dailyAttendanceTemplateList.getItemInfoByDayType(1, type)
  const total = (list: readonly { count: number }[]) => list.reduce((sum, { count }) => sum + count, 0)
  expect(total(items)).toBe(total([rows(1)[0], ...rows(3)].flatMap(({ awardList }) => awardList)))
})
