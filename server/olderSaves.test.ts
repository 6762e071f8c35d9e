import { expect, test } from 'vitest'
import { PanelId } from '#config/panels/panelId.table'
import { DAY_SEC } from '#core/time/durations'
import { hasReached } from './features/home/openings'
import { daysOf } from './features/profile/player'
import { testWorld } from './testing'
import type { Saved } from './world'

const SERVER = 11
const first = await testWorld()
first.game.command(first.game.role('player', SERVER), 'gate', { gate: 60 })
const present: Saved = first.save()
const later = { ...present.opened, [SERVER]: present.opened![SERVER] - 2 * DAY_SEC }

test.each<[string, Saved, day: number, hasMount: boolean]>([
  ['today', present, 1, false],
  [
    'when the server was said to be older, and mounts came earlier',
    { ...present, opened: later, systems: { [PanelId.mountEquipTabView]: [50, 0] } },
    3,
    true,
  ],
  ['before files said so', { ...present, opened: undefined, systems: undefined }, 4, true],
])('of a file saved %s, the server keeps its day and the player what was open', async (_, saved, day, hasMount) => {
  let text = JSON.stringify(saved)
  for (const start of ['first', 'second']) {
    const { game, save } = await testWorld({ saved: JSON.parse(text) })
    const player = game.find('player')!
    const open = [PanelId.mountEquipTabView, PanelId.wingEquipTabView].map(panelId => hasReached(player, panelId))
    expect([daysOf(player).openDay, ...open], `${start} start`).toEqual([day, hasMount, false])
    text = JSON.stringify(save())
  }
})
