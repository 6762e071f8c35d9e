import { randomBytes } from 'node:crypto'
import { payOrder } from './features/shops/payments'
import { Clock } from './game/clock'
import { GameServer, type SavedPlayer } from './game/gameServer'
import { migrated } from './olderSaves'
import { type OpeningDays, Realm } from './realm'
import type { PaidOrder } from './saveFile'

export interface Saved {
  started: number
  secret: string
  players: SavedPlayer[]
  openedOn?: OpeningDays
  /** Only at the end of a server that was not killed. */
  version?: number
  /** Orders that were paid since the players were saved, or shortly before. */
  orders?: PaidOrder[]
}

export interface WorldOptions {
  /** Milliseconds since 1970. */
  now?: () => number
  /** At least 0 and below 1. */
  random?: () => number
  log?: (line: string) => void
  /** The state saved by an earlier run, if it got that far. */
  saved?: Partial<Saved>
}

/** The game server and the data that it shares with the web servers, without a network. */
export function createWorld({ now = Date.now, random = Math.random, log = () => {}, saved: found }: WorldOptions = {}) {
  const saved = found && migrated(found)
  const clock = new Clock(now)
  const started = saved?.started ?? clock.now
  const secret = saved?.secret ?? randomBytes(32).toString('hex')
  // A killed server has lost what came after its last save. Clients that find another version forget all that they know.
  const version = saved?.version ?? clock.seconds
  const realm = new Realm(clock, started, secret, saved?.openedOn)
  const game = new GameServer({ realm, random, log: line => log(printable(line)), version, players: saved?.players })
  for (const { account, serverId, bill, amount } of saved?.orders ?? []) {
    try {
      payOrder(game.role(account, serverId), bill, amount)
    } catch (error) {
      game.log(`the order ${bill} of ${account} failed: ${error}`)
    }
  }
  const save = (isLast = false): Saved => ({
    started,
    secret,
    openedOn: realm.openedOn,
    players: game.save(),
    ...(isLast && { version }),
  })
  /**
   * The text of a save file, a player a piece. It tells of the moment of this call, although the game goes on between two pieces:
   * `playerState` copies what is used before its turn. It copies no more than that part: a ranking uses a little of everybody, and
   * would hold up all answers if it had to write the whole of 200 players.
   */
  function saveText(isLast = false): Iterable<string> {
    const { players, ...rest } = save(isLast)
    for (const [i, player] of game.players.entries()) player.unsaved = players[i].parts = { ...player.parts }
    return (function* () {
      yield `${JSON.stringify(rest).slice(0, -1)},"players":[`
      for (const [i, player] of players.entries()) {
        const line = JSON.stringify(player)
        game.players[i].unsaved = undefined
        yield `${i > 0 ? ',' : ''}\n${line}`
      }
      yield ']}'
    })()
  }
  return { realm, game, save, saveText }
}

/** Removes control characters, since log lines quote clients and a terminal obeys them. Line breaks are kept and indented. */
const printable = (line: string) => line.replace(/[^\P{Cc}\n]/gu, '').replaceAll('\n', '\n  ')

export type World = ReturnType<typeof createWorld>
