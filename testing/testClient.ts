import { HeadlessClient, type HeadlessOptions } from '#boot/start/headless'
import type { Sockets } from '#engine/services'
import { directSockets } from '../server/game/directSockets'
import { noon, sampleFile, testWorld } from '../server/testing'

/** An empty text pack: texts come back as their ids. */
const NO_TEXTS = new Uint8Array(4)

export interface TestClientOptions extends Partial<HeadlessOptions> {
  /** Puts something between the client and the server. */
  wire?: (sockets: Sockets) => Sockets
}

/** The client without its screen beside a stand-in server of its own, both on the same stepped time. */
export async function testClient({ wire = sockets => sockets, ...options }: TestClientOptions = {}) {
  let client: HeadlessClient | undefined
  const world = await testWorld({ now: () => noon + (client?.services.frame.now ?? 0) })
  const tables = await sampleFile()
  const files = (address: string) => (address.includes('tl501') ? tables : address.endsWith('C.txt') ? NO_TEXTS : '{}')
  client = new HeadlessClient({ files, sockets: wire(directSockets(world.game)), time: noon, ...options })
  return { ...world, client }
}

/** A client whose player has logged in, by default the showcase. */
export async function playingClient(options?: TestClientOptions, userName = 'tolve') {
  const world = await testClient(options)
  const { client, game } = world
  await client.logIn(userName)
  return {
    ...world,
    player: game.find(userName)!,
    /** Does something, and lets requests and answers pass. */
    async after(act: () => void): Promise<void> {
      act()
      await client.run(300)
    },
  }
}
