import { onTestFinished, vi } from 'vitest'
import { nodeClient } from './screen/nodeClient'
import type { ClientOptions, SteppedClient } from './screen/steppedClient'

export type ScreenClient = SteppedClient

let current: ReturnType<typeof nodeClient> | undefined

/**
 * The real client with its panels and scenes but no canvas, logged in to a server of its own. It ends with the test, and any
 * error, warning or missing file fails the action that caused it. See `Hand` for what it can do.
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

/** The page is loaded again: a new client, which knows nothing, meets the server as the old one has left it. */
export async function reloaded(client: ScreenClient, options?: ClientOptions): Promise<ScreenClient> {
  const left = { saved: client.saveWorld(), time: client.services.wallClock() }
  await endCurrent()
  return screenClient({ ...options, ...left })
}

async function endCurrent(): Promise<void> {
  const ending = current
  current = undefined
  await ending?.end()
}
