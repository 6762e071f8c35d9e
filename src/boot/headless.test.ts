/*
 * Takes a headless client through log-in against a test world in the same process, with files and
 * sockets handed in by the test.
 */
import { expect, test, vi } from 'vitest'
import { sampleTables, tableFile } from '../../content/tables/write'
import { directSockets } from '../../server/game/directSockets'
import { testWorld } from '../../server/testing'
import { dataHub } from '../hubs'
import { HeadlessClient } from './headless'

vi.spyOn(console, 'log').mockImplementation(() => {})

test('logs in', async () => {
  const { game } = await testWorld()
  const tables = tableFile(await sampleTables())
  const client = new HeadlessClient({
    // The order matters: an address with tl501 gets the tables, a language or descript file four
    // zero bytes, and the rest the text null.
    files: address => (address.includes('tl501') ? tables : /language|descript/.test(address) ? new Uint8Array(4) : 'null'),
    sockets: directSockets(game),
  })
  await client.logIn()
  expect(dataHub.selfPlayerInfo.userId).toBe(game.find('tolve')!.id)
})
