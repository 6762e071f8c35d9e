/*
 * Plays the material copy through a screen client, from the main panel's taps to the requests that
 * the scripted server receives. `inCopy` sets the state and enters the mode; the tests then tap,
 * wait for texts and compare tickets, items and requests.
 */
import { expect, test } from 'vitest'
import { ItemId as I } from '#config/items/itemId.table'
import { DAY_MS } from '#core/time/durations'
import { dataHub } from '#hubs'
import { enterMode, watchReplay } from '#testing/screen/modes'
import { takeAwards } from '#testing/screen/shopping'
import { type ScreenClient, screenClient } from '#testing/screenClient'
import { MaterialCopySweepRequest } from './messages'

const COPY = 'materialCopyMainPanel'

/** The tests' first day is a Sunday, on which all three types are open. */
async function inCopy(state: object) {
  const client = await screenClient()
  // The state is set before the mode is entered, so the panel opens with it.
  await client.command('material', state)
  await enterMode(client, '失落秘境', COPY)
  return client
}

/**
 * List rows count from 0, while `gateIdx` and the request's `index` count from 1: row 1 is
 * difficulty 2.
 */
const go = (client: ScreenClient, row: number) => client.tap(`${COPY}:floorList/#${row}/card/goBtn`)
const floats = (client: ScreenClient, line: string) => client.until(() => client.texts().includes(line), line)

test('a difficulty is cleared, then swept, until the tickets are spent', async () => {
  const client = await inCopy({ passed: 0, tickets: 3 })
  // Both fights are won: difficulty 1 from the info panel, difficulty 2 through the win screen's
  // next button. They use two of the three tickets and leave one for the sweep.
  await client.command('nextFight', { win: true, times: 2 })
  await go(client, 1)
  await floats(client, '请先通关上一个难度')
  await go(client, 0)
  await client.tap('materialCopyInfoPanel:battleBtn')
  await watchReplay(client, 'materialCopyWinPanel')
  await client.tap('nextLayer/nextBtn')
  await watchReplay(client, 'materialCopyWinPanel')
  await client.tap('sureBtn')
  await client.run()
  expect(
    client
      .cells('floorList')
      .slice(0, 3)
      .map(row => row.at(-1)),
  ).toEqual(['扫荡', '扫荡', '挑战'])

  // Counted before the sweep, so that the comparison sees its gain alone.
  const stones = dataHub.itemInfoList.getItemCount(I.EQUIP_STONE)
  await go(client, 1)
  await takeAwards(client)
  expect([dataHub.itemInfoList.getItemCount(I.EQUIP_STONE) - stones, client.text('topLayer/countLabel')]).toEqual([440, '0/6'])
  await go(client, 1)
  await floats(client, '挑战券不足')
  // The tap without tickets was stopped on the client, so a single sweep was received.
  expect(client.game.script.received(MaterialCopySweepRequest)).toEqual([{ group: 1, index: 2 }])
})

test('a type that closes at midnight names its weekdays and gives way; a lost connection costs nothing', async () => {
  const client = await inCopy({ passed: 1 })
  await client.tap('topLayer/type2')
  // One day on it is Monday, when type 2 is closed. The panel has to fall back to type 1, which
  // the sweep of group 1 below confirms.
  client.game.setTime(client.game.clock.now + DAY_MS)
  await client.until(() => client.texts(`${COPY}:topLayer/type2`).includes('开放：周二四六日'))
  await client.backTo(COPY)
  await client.tap('topLayer/type2')
  await floats(client, '该秘境今日未开放')

  await client.loseConnection(() => go(client, 0))
  await client.backTo(COPY)
  await client.run()
  await go(client, 0)
  await takeAwards(client)
  expect(client.game.script.received(MaterialCopySweepRequest).at(-1)).toEqual({ group: 1, index: 1 })
  // With a maximum of 6, a count of 5 shows that the two taps together cost one ticket.
  expect(client.text('topLayer/countLabel')).toBe('5/6')
})
