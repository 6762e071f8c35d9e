import type { Message } from '#core/binary/layout'
import { FloatTipsMessage } from '#net/messages'
import type { GameServer } from './gameServer'
import type { Link } from './link'

/** The first id of a server's players. Clients take ids below a billion for robots. */
export const firstIdOf = (serverId: number): number => 1_000_000_000 + serverId * 100_000

/** One role. An account has one role on each server that it has entered. */
export class Player {
  /** Null while the player is offline; then nothing is sent. */
  link: Link | null = null
  /** The browser in which the role was last played since the server's start. */
  browser: string | undefined
  /** Seconds of absence that ended with the last log-in. */
  away = 0
  /** Set if the player could not pay a price in the present request. */
  wasShort = false
  /** Set while the features end a day of the player. */
  endsDay = false
  /** The last day (see `Clock.day`) whose change was handled for this player. */
  day: number
  /** What a save that is on its way has still to write of `parts`. */
  unsaved: Record<string, object> | undefined

  constructor(
    readonly server: GameServer,
    readonly id: number,
    readonly account: string,
    readonly serverId: number,
    /** The features' states by name; accessed through `playerState`. */
    readonly parts: Record<string, object> = {},
    day?: number,
    /** Time of the last request in seconds. During a log-in it is still that of the previous connection. */
    public heard = 0,
  ) {
    this.day = day ?? server.clock.day
  }

  /** Whether the role starts with the progress of an experienced player: the account for test builds. */
  get veteran(): boolean {
    return this.account === 'tolve' && this.serverId === 1
  }

  send<T>(message: Message<T>, value: T): void {
    this.link?.send(message, value)
  }

  /** Shows a short message on the player's screen. */
  float(text: string): void {
    this.send(FloatTipsMessage, { kind: 1, text })
  }

  /** Closes the connection without a message, like a bad network. */
  drop(): void {
    this.link?.close()
  }
}
