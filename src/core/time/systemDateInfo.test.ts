import { beforeEach, describe, expect, test } from 'vitest'
import { EventType } from '#config/eventType.table'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import { managerHub, publishHubs } from '#hubs'
import { EventDispatcherBase } from '../eventDispatcherBase'
import { usePlatform } from '../platform'
import { SystemDateInfo } from './systemDateInfo'
import { TickManager } from './tickManager'

let services: NodeServices
let clock: SystemDateInfo
let newDays: number

const at = (hours: number, minutes = 0, seconds = 0, day = 9) => new Date(2026, 2, day, hours, minutes, seconds).getTime() / 1000

beforeEach(() => {
  services = createNodeServices()
  usePlatform(services)
  publishHubs({ dataHub: { battleSpeed: [1, 1, 1] } as never })
  const gameDispatcher = new EventDispatcherBase()
  publishHubs({
    managerHub: {
      tickManager: new TickManager(),
      gameDispatcher,
      yuyanbaoManager: { getDescript: (id: number, ...args: unknown[]) => [id, ...args].join(' ') },
    } as never,
  })
  newDays = 0
  gameDispatcher.on(EventType.Across_Date_Update, {}, () => newDays++)
  clock = new SystemDateInfo()
})

describe('server clock', () => {
  test('runs on from the last word of the server', () => {
    services.step(10, 100)
    clock.setSystemTime(at(12))
    services.step(3, 500)
    expect(clock.getSystemTime()).toBe(at(12) * 1000 + 1500)
    expect(clock.getSystemTimeSec()).toBe(at(12) + 1)
  })

  test('is right for the first messages after an hour without frames', () => {
    clock.setSystemTime(at(12))
    const seen: number[] = []
    const read = () => seen.push(clock.getSystemTimeSec())
    managerHub.tickManager.addTick(read, {})
    services.frame.step(33, 3_600_000)
    expect(seen).toEqual([at(13)])
  })

  test('a new day is told by a sync in its first five minutes', () => {
    for (const moment of [at(23, 59), at(0, 5)]) clock.setSystemTime(moment)
    expect(newDays).toBe(0)
    clock.setSystemTime(at(0, 3))
    expect(newDays).toBe(1)
  })

  test('borders of days and hours', () => {
    clock.setSystemTime(at(23, 59, 30))
    expect(clock.getRefreshZeroSec()).toBe(30)
    expect(clock.getCurrentDateEndTime()).toBe(at(23, 59, 59))
    clock.setSystemTime(at(0))
    expect(clock.getRefreshZeroSec()).toBe(86400)
    expect(clock.getTimeStampTodayHour(at(23), 22)).toBe(at(22, 0, 0, 10))
    expect(clock.getTimeStampTodayHour(at(21), 22)).toBe(at(22))
    expect(clock.getTimeStampTodayHour(at(21), 24)).toBe(at(0, 0, 0, 10))
    expect(clock.getHourTimeByStamp(at(21) * 1000, 24)).toBe(at(0, 0, 0, 10))
    expect(clock.getHourTimeByStamp(at(21) * 1000, 5)).toBe(at(5))
    expect(clock.isSameDay(at(0), at(23, 59, 59))).toBe(true)
    expect(clock.isSameDay(at(0), at(0, 0, 0, 10))).toBe(false)
  })

  test('days between two times, in the server zone', () => {
    clock.setTimezone(12 - new Date(at(0) * 1000).getTimezoneOffset() / 60)
    expect(clock.getBetweenTimeDay(at(23, 59), at(0, 1, 0, 10))).toBe(1)
    expect(clock.getBetweenTimeDay(at(0, 1), at(23, 59))).toBe(0)
    expect(clock.getBetweenTimeDay(at(0, 1, 0, 10), at(23, 59))).toBe(-1)
  })

  test.each([
    ['secondsToDateString2', [3661], '01:01:01'],
    ['secondsToDateString2', [360000], '100:00:00'],
    ['secondsToDateString3', [3700], '01:40'],
    ['secondsToDateString4', [86400], '10000367 24 0'],
    ['secondsToDateString4', [90000], '10000366 1 1'],
    ['secondsToDateString4', [3600], '10000368 60 00'],
    ['secondsToDateString4', [59, false], '10000373 59'],
    ['secondsToDateString5', [125], '2:05'],
    ['secondsToDateString7', [400000], '10000370 99'],
    ['secondsToDateString7', [61], '10000371 1'],
    ['secondsToDateString7', [60], '10000373 60'],
    ['secondsToDateString8', [3661], '01:01:01'],
    ['secondsToDateString9', [86400], '24:00:00'],
    ['secondsToDateString10', [90060], '10001126 1 1 1'],
    ['secondsToDateString16', [60], '10000372'],
    ['secondsToDateString16', [3600], '10000371 60'],
    ['secondsToDateString1', [at(8, 5) * 1000], '2026/3/9 08:05:00'],
  ] as const)('%s(%j) is %s', (format, args, text) => {
    expect((clock[format] as (...args: unknown[]) => string)(...args)).toBe(text)
  })
})
