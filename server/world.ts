import { randomBytes } from 'node:crypto'
import { Clock } from './game/clock'
import { GameServer, type SavedPlayer } from './game/gameServer'
import { Realm } from './realm'

export interface Saved {
  started: number
  secret: string
  players: SavedPlayer[]
}

export interface WorldOptions {
  /** Milliseconds since 1970. */
  now?: () => number
  /** In [0, 1). */
  random?: () => number
  log?: (line: string) => void
  /** What an earlier run has left. */
  saved?: Saved
}

/** The game server and what it shares with the web servers, without any network. */
export function createWorld({ now = Date.now, random = Math.random, log = () => {}, saved }: WorldOptions = {}) {
  const clock = new Clock(now)
  const started = saved?.started ?? clock.now
  const secret = saved?.secret ?? randomBytes(32).toString('hex')
  const realm = new Realm(clock, started, secret)
  const game = new GameServer({ realm, random, log: line => log(printable(line)), players: saved?.players })
  return { realm, game, save: (): Saved => ({ started, secret, players: game.save() }) }
}

/** Lines quote what clients sent, and a terminal obeys control characters. Line breaks of a stack stay, indented. */
const printable = (line: string) => line.replace(/[^\P{Cc}\n]/gu, '').replaceAll('\n', '\n  ')

export type World = ReturnType<typeof createWorld>
