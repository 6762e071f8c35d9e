import { expect, test } from 'vitest'
import { now } from '#core/time/systemDateInfo'
import { activitiesOf } from '#features/activities/week/activityPages'
import { configHub, dataHub, managerHub } from '#hubs'
import { testClient } from '#testing/testClient'
import { buyer, moveTo } from './testing'

// A week in which the clocks change is like any other: what is sold, runs, lights a dot or ends does so on the same dates, at the same
// time of day. Each week is played there and in a zone without such changes.

const WEEKS: [zone: string, hours: number, wednesday: string][] = [
  ['Europe/Berlin', 23, '2027-03-24'],
  ['Europe/Berlin', 25, '2026-10-21'],
  ['Australia/Lord_Howe', 24.5, '2027-03-31'],
  // On a Friday at midnight, so that it begins at one o'clock.
  ['Africa/Cairo', 23, '2027-04-28'],
  // Before midnight.
  ['America/Santiago', 25, '2027-03-31'],
  // When times no longer fit into 31 bits.
  ['Europe/Berlin', 23, '2040-03-21'],
]
const TIMES = ['00:01:30', '12:00:30', '23:01:30']
/** A field that is left out, since its time counts from a moment, not from a date. */
const LENGTH = 'overdueTime'

function dateOf(seconds: number): string {
  const [before, moment] = [seconds - 1, seconds].map(time => new Date(time * 1000))
  return `${moment.toDateString()} ${before.getDate() === moment.getDate() ? moment.toTimeString().slice(0, 5) : ''}`
}

/** All full hours that the client knows, by the place where it keeps them. */
function fullHours(value: unknown, place = '', found: Record<string, string> = {}, seen = new Set<unknown>()) {
  if (typeof value === 'number' && value > 1.7e9 && value < 2.3e9 && value % 1800 === 0) found[place] = dateOf(value)
  if (typeof value !== 'object' || value === null || seen.has(value)) return found
  seen.add(value)
  for (const [key, child] of value instanceof Map ? value : Object.entries(value))
    if (key !== LENGTH) fullHours(child, `${place}/${key}`, found, seen)
  return found
}

async function play(zone: string, wednesday: string) {
  moveTo(zone)
  // In each zone the servers open on the same date, wherever this machine is.
  const { client, game, lines } = await testClient({ time: new Date('2026-05-03T12:00').getTime() })
  const at = (day: number, time: string) => {
    const date = new Date(`${wednesday}T${time}`)
    return date.setDate(date.getDate() + day)
  }
  game.setTime(at(0, TIMES[1]))
  await client.logIn('buyer')
  const player = buyer(game)
  const week = []
  for (let day = 0; day < 7; day++)
    for (const time of TIMES) {
      if (at(day, time) < game.clock.now) continue
      game.setTime(at(day, time))
      // The second war of the week begins on Thursday.
      if (day === 1) game.command(player, 'farm', { farm: configHub.farmTemplateList.getAllTemp()[0].id })
      await client.run(500)
      const { farmInfo, progressAwardInfo, systemDateInfo } = dataHub
      const dots = [...managerHub.redDotManager.popCounts].filter(([, count]) => count > 0).map(([id]) => id)
      week.push({
        time: `day ${day}, ${time}`,
        passes: activitiesOf('pass', 'window', 'track').flatMap(({ type }) => (progressAwardInfo.isBuyAward(type) ? type : [])),
        farm: farmInfo.selfOccupyId,
        dots: dots.sort((a, b) => a - b),
        nextDay: dateOf(now() + systemDateInfo.getRefreshZeroSec()),
        fullHours: fullHours({ ...dataHub }),
      })
    }
  return { week, lines }
}

test.each(WEEKS)('a week keeps its dates in %s, with a day of %d hours after %s', async (zone, hours, wednesday) => {
  const there = await play(zone, wednesday)
  const midnights = Array.from({ length: 7 }, (_, day) => new Date(`${wednesday}T12:00`).setHours(24 * day, 0))
  expect(midnights.map((midnight, day) => (midnights[day + 1] - midnight) / 3_600_000)).toContain(hours)
  expect(there.week.at(-1)!.passes.length).toBeGreaterThan(0)
  const elsewhere = await play('UTC', wednesday)
  expect(there.lines).toEqual([])
  for (const [i, moment] of there.week.entries()) expect(moment).toEqual(elsewhere.week[i])
})
