import { expect, test } from 'vitest'
import { DAY_MS } from '#core/time/durations'
import { PassMessage, PassRewardRequest } from '#features/activities/pass/messages'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { letters, noon, TestClient, testWorld } from '../../testing'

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

test.each([
  ['a bought pass that is taken off is kept, and what is left of it comes by mail once', true, 1],
  ['what was claimed in a pass stays claimed while it is taken off', false, 0],
])('%s', async (_, bought, mails) => {
  const { game } = await testWorld()
  const player = game.role('reader', 1)
  const type = A.ProgressAward_JueDou
  game.command(player, 'gate', { gate: 60 })
  game.command(player, 'pass', { type, exp: 200, bought })
  new TestClient(game).logIn('reader').ask(PassRewardRequest, { actType: type })
  game.command(player, 'pass', { type, exp: 100 })
  for (const ended of [true, true, false]) {
    game.command(player, 'activity', { type, ended })
    game.command(player, 'pass', { type, exp: 100 })
  }
  const pass = new TestClient(game)
    .logIn('reader')
    .heard(PassMessage)
    .findLast(({ actType }) => actType === type)
  expect(pass).toMatchObject({ exp: 600, isBuy: mails, rewardLevel: 2 + mails, exRewardLevel: 3 * mails })
  expect(letters(player, '宝典奖励补发')).toHaveLength(mails)
})
