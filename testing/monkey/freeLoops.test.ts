import { expect, test } from 'vitest'
import { GemEquipRequest } from '#features/gear/equip/messages'
import { counted } from '#server/features/profile/taskCounts'
import { screenClient } from '../screenClient'
import { endlessGains, idleDeeds } from './freeLoops'

test('no pair of a deed and its undoing yields anything without end, and one that does is found', async () => {
  const client = await screenClient()
  await client.command('weekday', { day: 1 })
  expect(idleDeeds(client)).toEqual([])
  const before = JSON.stringify(client.saveWorld())
  expect(endlessGains(client)).toEqual([])
  expect(JSON.stringify(client.saveWorld())).toBe(before)

  const { features } = await import('#server/features/index')
  const wearing = Object.values(features)
    .flatMap(({ requests = [] }) => requests)
    .find(({ id }) => id === GemEquipRequest.id)!
  const { handle } = wearing
  wearing.handle = (player, payload) => {
    handle(player, payload)
    counted(player, 'wishes')
  }
  const found = endlessGains(client, ['a gem'])
  wearing.handle = handle
  expect(found.join()).toContain('a gem yields 许愿冲榜 without end')
})
