import { expect, test } from 'vitest'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { DAY_MS } from '#core/time/durations'
import { configHub, dataHub } from '#hubs'
import { testClient } from '#testing/testClient'
import { testWorld } from '../../testing'
import { hasOpened } from './openings'

const NEW_SERVER = 11

test('the farm war and the peerless pass are announced on the day that opens them, also to players who are online', async () => {
  const { client, game } = await testClient()
  await client.logIn('newcomer', NEW_SERVER)
  game.command(game.find('newcomer')!, 'gate', { gate: 300 })
  const icons = () => [dataHub.farmInfo.isShowIcon(), dataHub.progressAwardInfo.getPeerlessIsOpen()]
  const seen = new Set<string>()
  for (let day = 1; day <= 14; day++) {
    await client.run(100)
    const open = [PanelId.farmMainPanel, PanelId.peerlessBaoDianPanel].map(panelId => isSystemOpen(panelId))
    const shown = icons()
    shown.forEach((isShown, i) => {
      if (isShown) expect([day, i, open[i]]).toEqual([day, i, true])
      if (isShown) seen.add(`${i}`)
    })
    game.setTime(game.clock.now + DAY_MS)
  }
  expect(seen.size).toBe(2)
})

test('the showcase account finds every system open, also on a new server', async () => {
  const { game } = await testWorld()
  const player = game.role('tolve', NEW_SERVER)
  expect(configHub.systemOpenTemplateList.getAll().filter(system => !hasOpened(player, system))).toEqual([])
})
