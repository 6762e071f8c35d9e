import { onTestFinished, vi } from 'vitest'
import { nodeClient } from './screen/nodeClient'
import type { ClientOptions, SteppedClient } from './screen/steppedClient'

export type ScreenClient = SteppedClient

let current: ReturnType<typeof nodeClient> | undefined

/**
 * The real client with its panels and scenes but without a canvas, logged in to its own server. It ends with the test. Any
 * error, warning or missing file fails the action that caused it. See `Hand` for its functions.
 *
 *     const client = await screenClient()
 *     await client.command('give', { item: KEY, count: 2 })
 *     await client.tap('itemList/#0')
 *     expect(client.text('nameLabel')).toBe('龙纹钥匙')
 */
export async function screenClient(options?: ClientOptions): Promise<ScreenClient> {
  if (current) throw new Error('a test has one screen client')
  current = nodeClient(options, vi.dynamicImportSettled)
  onTestFinished(endCurrent)
  return current.client.start()
}

/** Like reloading the page: a new client on the same device connects to the server of the old one. */
export async function reloaded(client: ScreenClient, options?: ClientOptions): Promise<ScreenClient> {
  const { storage, wallClock } = client.services
  const kept = { saved: client.saveWorld(), time: wallClock(), storage }
  await endCurrent()
  return screenClient({ ...options, ...kept })
}

async function endCurrent(): Promise<void> {
  const ending = current
  current = undefined
  await ending?.end()
}
