import type { Message } from '#core/binary/layout'
import { FloatTipsMessage } from '#net/messages'
import type { GameServer } from './gameServer'
import type { Link } from './link'

/** Where the ids of a server's players begin. Screens take ids below a billion for robots. */
export const firstIdOf = (serverId: number): number => 1_000_000_000 + serverId * 100_000

/** One role: an account has one on each server it has entered. */
export class Player {
  /** Null while the player is away; sending then does nothing. */
  link: Link | null = null
  /** When the last request came, in seconds; during a log-in still that of the connection before. */
  heard = 0
  /** A price could not be paid during the running request. */
  wasShort = false
  /** The day (see `Clock.day`) of the last day change that this player went through. */
  day: number

  constructor(
    readonly server: GameServer,
    readonly id: number,
    readonly account: string,
    readonly serverId: number,
    /** What features keep about the player, by name; read and written through `playerState`. */
    readonly parts: Record<string, object> = {},
    day?: number,
  ) {
    this.day = day ?? server.clock.day
  }

  /** Starts with a believable past instead of with nothing: the account that test builds begin with. */
  get veteran(): boolean {
    return this.account === 'tolve' && this.serverId === 1
  }

  send<T>(message: Message<T>, value: T): void {
    this.link?.send(message, value)
  }

  /** A float message. */
  float(text: string): void {
    this.send(FloatTipsMessage, { kind: 1, text })
  }

  /** Cuts the connection without a word, as a bad network does. */
  drop(): void {
    this.link?.close()
  }
}
