import { payOrder } from './features/shops/payments'
import { keptScores } from './features/social/ranks'
import { Clock } from './game/clock'
import { GameServer, type SavedPlayer, type SharedStates } from './game/gameServer'
import { type OpeningDays, Realm } from './realm'
import type { SaveFile } from './saveFile'

export interface Saved {
  started: number
  secret: string
  players: SavedPlayer[]
  servers?: SharedStates
  openedOn?: OpeningDays
  /** Only in older files: what was paid since the players were saved, or shortly before. */
  orders?: { account: string; serverId: number; bill: string; amount: number }[]
}

export interface WorldOptions {
  /** Milliseconds since 1970. */
  now?: () => number
  /** At least 0 and below 1. */
  random?: () => number
  log?: (line: string) => void
  saveFile?: SaveFile
  /** What `save` of another world has returned. Tests and tools use it in place of a file. */
  saved?: Partial<Saved>
}

/** The game server and the data that it shares with the web servers, without a network. */
export function createWorld({ now = Date.now, random = Math.random, log = () => {}, saveFile, saved }: WorldOptions = {}) {
  const { started, secret, openedOn, players, servers, orders } = saved ?? saveFile?.read() ?? {}
  const clock = new Clock(now)
  const realm = new Realm(clock, started, secret, openedOn)
  const game = new GameServer({ realm, random, log: line => log(printable(line)), saveFile, players, servers })
  saveFile?.use(realm, 0, 'realm')
  for (const { account, serverId, bill, amount } of orders ?? []) {
    try {
      payOrder(game.role(account, serverId), bill, amount)
    } catch (error) {
      game.log(`the order ${bill} of ${account} failed: ${error}`)
    }
  }
  // Later, this would hold up the first player who opens a ranking.
  if (orders) for (const player of game.players) keptScores(player)
  return { realm, game, save: (): Saved => ({ ...realm.toJSON(), players: game.save(), servers: game.servers }) }
}

/** Log lines quote clients, who could fill the disk with a long one. */
const LONGEST_LINE = 4000
/** Removes control characters, which a terminal obeys. Line breaks are kept and indented. */
const printable = (line: string) =>
  line
    .slice(0, LONGEST_LINE)
    .replace(/[^\P{Cc}\n]/gu, '')
    .replaceAll('\n', '\n  ')

export type World = ReturnType<typeof createWorld>
