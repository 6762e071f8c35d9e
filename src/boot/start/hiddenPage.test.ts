import { expect, test, vi } from 'vitest'
import { HOUR_SEC, SECOND_MS } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'

const HOUR_MS = HOUR_SEC * SECOND_MS

test('a player who comes back in the morning sees the right time, though the message of midnight has waited for hours', async () => {
  const client = await screenClient({ time: new Date(2026, 0, 4, 23, 59, 50).getTime() })
  await client.open('normalShopPanel')
  const { frame } = client.services
  // No frame runs while the page is hidden, but the connection stays.
  frame.realNow += 60_000
  client.game.tick()
  await Promise.resolve()
  frame.step(33, 8 * HOUR_MS)
  await client.run(1000)
  expect(Math.abs(now() - client.game.clock.seconds)).toBeLessThan(2)
  expect(client.text('layer2/timeLabel')).toMatch(/^15:5[89]:/)
  expect(dataHub.loginBinFinish).toBe(true)
})

test('a player who has gone on at his phone is asked before this page takes the account back, and offered a new release', async () => {
  const client = await screenClient()
  const { player } = client
  const connected = vi.spyOn(client.services.sockets, 'connect')
  const link = player.link!
  link.kick(1)
  // The server gives the client some seconds to close the connection. No frame runs meanwhile.
  link.close()
  await new Promise(setImmediate)
  client.services.frame.step(33, 2 * 60_000)
  await client.run(20_000)
  expect([client.panels[0], connected.mock.calls.length]).toEqual(['dialogTipPanel', 0])
  expect(client.texts()).toContain('账号已在别处登录，请确认是否为本人操作')
  const { http, loader } = client.services
  const { get } = http
  http.get = (url, type, done) => (url.includes('stamps') ? done({}) : get(url, type, done))
  vi.spyOn(loader, 'hasStamps').mockReturnValue(false)
  await client.tap('rightBtn')
  await client.until(() => player.link, 'the new log-in')
  await client.run(3000)
  expect(client.texts()).toContain('游戏已更新，请重新进入')
})

test.each([
  ['ahead by two days', 48 * HOUR_MS],
  ['back by an hour', -HOUR_MS],
])('who sets the clock of the device %s while nobody looks has the right time again, without a word', async (_, slept) => {
  const client = await screenClient()
  await client.open('normalShopPanel')
  const { game } = client
  const { link } = client.player
  const time = game.clock.now
  client.services.frame.step(33, 30_000, slept)
  game.clock.set(time + 30_033)
  for (let seconds = 0; seconds < 5; seconds++) {
    await client.run(1000)
    expect(client.texts()).not.toContain('已重新连接')
  }
  expect(Math.abs(now() - game.clock.seconds)).toBeLessThan(2)
  expect([client.player.link === link, client.panels[0]]).toEqual([false, 'normalShopPanel'])
})

test('a device that wakes has some seconds to find its network before the player is asked for anything', async () => {
  const client = await screenClient()
  const { link } = client.player
  const refused = vi.spyOn(client.services.sockets, 'connect').mockImplementation((_, listener) => {
    queueMicrotask(() => listener.error())
    return { send() {}, close() {}, detach() {} }
  })
  client.services.frame.step(33, 1000, 2 * HOUR_MS)
  await client.run(7000)
  expect(client.panels[0]).toBe('fightPanel')
  expect(refused.mock.calls.length).toBeGreaterThan(3)
  refused.mockRestore()
  await client.until(() => client.player.link !== link, 'the new log-in', 3000)
  await client.run(3000)
  expect([client.panels[0], client.texts().includes('已重新连接')]).toEqual(['fightPanel', false])
})

test('open panels are drawn anew for who comes back after a while, but not after a glance elsewhere', async () => {
  const client = await screenClient()
  await client.open('normalShopPanel')
  const drawn = vi.spyOn(managerHub.uiManager.getCurrentPanel()!, 'resetView')
  const timesAfter = async (away: number) => {
    drawn.mockClear()
    client.services.frame.step(33, away)
    await client.run(1000)
    return drawn.mock.calls.length
  }
  expect([await timesAfter(30_000), await timesAfter(HOUR_MS)]).toEqual([0, 1])
  // The new day's state comes after the first frame, so they follow once more.
  const midnight = new Date(client.game.clock.now).setHours(24, 0, 0, 0)
  expect(await timesAfter(midnight - client.game.clock.now + 30_000)).toBe(2)
})
