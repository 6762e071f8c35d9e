import { expect, test, vi } from 'vitest'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'

test('open panels follow a new day once, however often the server sends its first minutes', async () => {
  const client = await screenClient()
  await client.open('bagPanel')
  const renew = vi.spyOn(managerHub.uiManager.getPanel(PanelId.bagPanel)!, 'renew')
  const midnight = new Date(client.game.clock.now).setHours(24, 0, 0, 0)
  for (const [time, renewals] of [
    [midnight, 1],
    [midnight + 120_000, 1],
    [new Date(midnight).setHours(24, 1), 2],
  ]) {
    await client.command('time', { to: time })
    expect(renew).toHaveBeenCalledTimes(renewals)
  }
})
