import { seeded } from '#core/math/random'
import type { Http, Socket } from '#engine/services'
import { setGuidePassed } from '#server/features/profile/player'
import { directSockets } from '#server/game/directSockets'
import { publishTables } from '#server/tables'
import { doCommand } from '#server/web/commands'
import { createWorld, type World } from '#server/world'
import { directHttp } from '#testing/screen/directHttp'
import { savedWorld } from '#testing/screen/savedWorld'

// The stand-in server in a worker, so that the memory of the page is that of the client alone. The page calls the
// functions below through tourClient.ts.

/** What the worker sends: bytes or the end of a connection, a line of the log, or the end of a call. */
export type FromServer =
  { link: number; data: Uint8Array | null } | { log: string } | { call: number; result?: unknown; error?: string }

export interface Call {
  call: number
  /** The page's time, in milliseconds since 1970. */
  now: number
  name: keyof ServerCalls
  args: unknown[]
}

const tell = (message: FromServer) => postMessage(message)
const log = (line: string) => tell({ log: line })

let now = 0
let world: World
let http: Http
const sockets = new Map<number, Socket>()
/** The state of each account when it was first noted. */
const noted = new Map<string, string>()

const calls = {
  start(tables: Uint8Array, seed: number): void {
    publishTables(tables)
    world = createWorld({ now: () => now, random: seeded(seed), log, saved: savedWorld(now, seed, log) })
    http = directHttp(world)
  },
  connect(link: number): void {
    const end = () => tell({ link, data: null })
    const message = (data: Uint8Array) => tell({ link, data })
    sockets.set(link, directSockets(world.game).connect('', { open() {}, message, close: end, error: end }))
  },
  send: (link: number, data: Uint8Array) => sockets.get(link)?.send(data),
  close: (link: number) => sockets.get(link)?.close(),
  get: (url: string, type: 'json' | 'text') => new Promise(resolve => http.get(url, type, resolve)),
  tick: () => world.game.tick(),
  passGuide: (account: string, server: number) => setGuidePassed(world.game.role(account, server), true),
  command: (account: string, server: number, name: string, args: object) =>
    doCommand(world.game, world.game.find(account, server), name, { ...args }),
  note(account: string, server: number): void {
    if (!noted.has(account)) noted.set(account, JSON.stringify(world.game.role(account, server).parts))
  },
  /** Brings back the noted state of an account, and the page's time. */
  restore(account: string, server: number): void {
    const { parts } = world.game.role(account, server)
    for (const part of Object.keys(parts)) delete parts[part]
    Object.assign(parts, JSON.parse(noted.get(account)!))
    world.game.setTime(now)
  },
}

export type ServerCalls = typeof calls

const { port1, port2 } = new MessageChannel()
/** Waits until the messages that a call has sent have arrived, so that its end comes last. */
const pause = () =>
  new Promise(resolve => {
    port1.addEventListener('message', resolve, { once: true })
    port2.postMessage(null)
  })
port1.start()

addEventListener('message', async ({ data }: MessageEvent<Call>) => {
  now = data.now
  const { call, name, args } = data
  try {
    const result = await (calls[name] as (...args: unknown[]) => unknown)(...args)
    await pause()
    // Answers of commands are JSON, as on the web.
    tell({ call, result: result === undefined ? undefined : JSON.parse(JSON.stringify(result)) })
  } catch (error) {
    tell({ call, error: error instanceof Error ? error.message : String(error) })
  }
})
