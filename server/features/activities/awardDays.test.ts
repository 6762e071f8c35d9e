import { expect, test } from 'vitest'
import { DAY_MS } from '#core/time/durations'
import { dataHub } from '#hubs'
import { playingClient } from '#testing/testClient'
import { awardDaysOf } from './activitySchedule'

test.each(['tolve', 'newcomer'])('pages and server choose the awards of %s by the same days', async userName => {
  const { client, game, player } = await playingClient({}, userName)
  const { activityInfo } = dataHub
  const days: unknown[] = []
  for (const skipped of [0, 1, 4, 9]) {
    game.setTime(game.clock.now + skipped * DAY_MS)
    await client.run(1500)
    for (const type of activityInfo.activityInfoList.keys()) {
      if (activityInfo.getLeftTime(type) <= 0) continue
      days.push(activityInfo.getAwardDays(type))
      expect([type, days.at(-1)]).toEqual([type, awardDaysOf(player, type)])
    }
  }
  expect(new Set(days.map(day => JSON.stringify(day))).size).toBeGreaterThan(4)
})
