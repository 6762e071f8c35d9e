import { expect, test } from 'vitest'
import { DAY_MS } from '#core/time/durations'
import { PassMessage, PassRewardRequest } from '#features/activities/pass/messages'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { noon, TestClient, testWorld } from '../../testing'

test.each([
  ['goes on if the clock goes back to the day before its run', A.ProgressAward_JueDou, [30, 30, 29], 1],
  ['goes on if everything is claimed on that day', A.ProgressAward_Awakening, [30, 29, 30], 1],
  ['that lasts until all is claimed then starts again with the next run', A.ProgressAward_Awakening, [0, 0, 60], 0],
])('a bought pass %s', async (_, actType, [boughtOn, claimedOn, day], isBuy) => {
  const { game } = await testWorld()
  const player = game.role('buyer', 1)
  game.setTime(noon + boughtOn * DAY_MS)
  game.command(player, 'gate', { gate: 300 })
  game.command(player, 'pass', { type: actType, exp: 15_000, bought: true })
  game.setTime(noon + claimedOn * DAY_MS)
  new TestClient(game).logIn('buyer').ask(PassRewardRequest, { actType })
  game.setTime(noon + day * DAY_MS)
  const passes = new TestClient(game).logIn('buyer').heard(PassMessage)
  expect(passes.findLast(pass => pass.actType === actType)!.isBuy).toBe(isBuy)
})
