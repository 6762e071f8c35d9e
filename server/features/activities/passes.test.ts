import { expect, test } from 'vitest'
import { DAY_MS } from '#core/time/durations'
import { PassMessage, PassRewardRequest } from '#features/activities/pass/messages'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { EmailsMessage } from '#features/social/mail/messages'
import { noon, TestClient, testWorld } from '../../testing'

const [DUEL, AWAKENING] = [A.ProgressAward_JueDou, A.ProgressAward_Awakening]
const ALL_LEVELS = 15_000

test.each([
  ['goes on until its run is over', DUEL, [0, 29], 0, { isBuy: 1, mails: 0 }],
  ['then starts again, and the awards that are left come by mail', DUEL, [0, 30], 0, { isBuy: 0, mails: 1 }],
  ['goes on if the clock goes back to the day before its run', DUEL, [30, 29], 0, { isBuy: 1, mails: 0 }],
  ['goes on in the next run if it lasts until all is claimed', AWAKENING, [0, 60], 0, { isBuy: 1, mails: 0 }],
  ['starts again after that', AWAKENING, [0, 60], ALL_LEVELS, { isBuy: 0, mails: 0 }],
])('a bought pass %s', async (_, type, [boughtOn, day], claimedExp, after) => {
  const { game } = await testWorld()
  const player = game.role('buyer', 1)
  game.setTime(noon + boughtOn * DAY_MS)
  game.command(player, 'gate', { gate: 300 })
  game.command(player, 'pass', { type, exp: claimedExp || 100, bought: true })
  if (claimedExp) new TestClient(game).logIn('buyer').ask(PassRewardRequest, { actType: type })
  game.setTime(noon + day * DAY_MS)
  const client = new TestClient(game).logIn('buyer')
  const { isBuy } = client.heard(PassMessage).findLast(({ actType }) => actType === type)!
  const mails = client.heard(EmailsMessage).flatMap(({ mails }) => mails.filter(({ title }) => title === '宝典奖励补发'))
  expect({ isBuy, mails: mails.length }).toEqual(after)
})

test('a pass keeps what it earned before its activity began', async () => {
  const { game } = await testWorld()
  const player = game.role('newcomer', 1)
  game.command(player, 'pass', { type: AWAKENING, exp: 100 })
  game.command(player, 'gate', { gate: 300 })
  const told = new TestClient(game).logIn('newcomer').heard(PassMessage)
  expect(told.findLast(({ actType }) => actType === AWAKENING)!.exp).toBeGreaterThan(100)
})
