import { HeadlessClient, type HeadlessOptions } from '#boot/start/headless'
import type { Sockets } from '#engine/services'
import { directSockets } from '#server/game/directSockets'
import { noon, sampleFile, testWorld } from '#server/testing'

/** An empty text pack, so that the client returns the id of each text. */
const NO_TEXTS = new Uint8Array(4)

interface TestClientOptions extends Partial<HeadlessOptions> {
  /** Wraps the connection between client and server. */
  wire?: (sockets: Sockets) => Sockets
  /** The server's chance. */
  random?: () => number
}

/** The client without a screen, with its own stand-in server. Both use the same stepped time. */
export async function testClient({ wire = sockets => sockets, random, time = noon, ...options }: TestClientOptions = {}) {
  let client: HeadlessClient | undefined
  const world = await testWorld({ now: () => time + (client?.services.frame.now ?? 0), ...(random && { random }) })
  const tables = await sampleFile()
  const files = (address: string) => (address.includes('tl501') ? tables : address.endsWith('C.txt') ? NO_TEXTS : '{}')
  client = new HeadlessClient({ files, sockets: wire(directSockets(world.game)), time, ...options })
  return { ...world, client }
}

/** A client with a logged-in player, by default the showcase account. */
export async function playingClient(options?: TestClientOptions, userName = 'tolve') {
  const world = await testClient(options)
  const { client, game } = world
  await client.logIn(userName)
  return {
    ...world,
    player: game.find(userName)!,
    /** Calls `act`, then lets requests and answers pass. */
    async after(act: () => void): Promise<void> {
      act()
      await client.run(300)
    },
  }
}
