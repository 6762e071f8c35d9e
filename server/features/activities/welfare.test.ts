import { expect, test } from 'vitest'
import { DAY_MS } from '#core/time/durations'
import { AttendanceAwardMessage, AttendanceAwardRequest, AttendanceMessage } from '#features/activities/welfare/messages'
import { TestClient, testWorld } from '../../testing'

test('a round of attendance lasts until all its days are signed', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('newcomer')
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
})
