import type { Message } from '#core/binary/layout'
import { seeded } from '#core/math/random'
import { dataHub } from '#hubs'
import { setGuidePassed } from '../../server/features/profile/player'
import { directSockets } from '../../server/game/directSockets'
import type { GameServer } from '../../server/game/gameServer'
import type { Player } from '../../server/game/player'
import { publishTables } from '../../server/tables'
import { doCommand } from '../../server/web/commands'
import { createWorld, type Saved } from '../../server/world'
import { SERVER_ID } from './accounts'
import { directHttp } from './directHttp'
import { savedWorld } from './savedWorld'
import { type GameOptions, type Host, SteppedGame } from './steppedGame'

export interface ClientHost extends Host {
  /** The table file of the pack. */
  tables: Uint8Array
}

export interface ClientOptions extends GameOptions {
  /** The server's state, by default with only the showcase account. */
  saved?: Saved
}

const AFTER_LOG_IN_MS = 3000

/** A stepped client with its own stand-in server in the same process. */
export class SteppedClient extends SteppedGame {
  /** The game server. */
  declare readonly game: GameServer
  /** Returns a copy of the server's whole state. */
  declare readonly saveWorld: () => Saved
  declare protected readonly host: ClientHost
  declare protected readonly options: ClientOptions

  constructor(host: ClientHost, options: ClientOptions = {}) {
    super(host, options)
  }

  protected override openServer(time: number, seed: number) {
    publishTables(this.host.tables)
    const { serverLog } = this.complaints
    const world = createWorld({
      now: () => this.services?.wallClock() ?? time,
      random: seeded(seed),
      log: serverLog,
      saved: this.options.saved ?? savedWorld(time, seed, serverLog),
    })
    const saveWorld = () => JSON.parse(JSON.stringify(world.save()))
    Object.assign(this, { game: world.game, saveWorld })
    return { http: directHttp(world), sockets: directSockets(world.game, this.line) }
  }

  protected override tickServer(): void {
    this.game.tick()
  }

  protected override passGuide(userName: string): void {
    setGuidePassed(this.game.role(userName, SERVER_ID), true)
  }

  /** The server's record of the logged-in player. */
  get player(): Player {
    const player = this.ownRole()
    if (!player) throw new Error('nobody is logged in')
    return player
  }

  /**
   * Breaks the connection, after which the client logs in again by itself. Requests made in `meanwhile` never reach the server:
   * `loseConnection(() => client.tap('buyBtn'))` leaves that tap without an answer.
   */
  async loseConnection(meanwhile?: () => Promise<void>): Promise<void> {
    const { link } = this.player
    this.line.isDead = true
    await meanwhile?.()
    this.line.isDead = false
    await this.command('drop')
    await this.until(() => this.player.link && this.player.link !== link, 'the new log-in', 30_000)
    await this.run(AFTER_LOG_IN_MS)
  }

  private ownRole(): Player | undefined {
    const { userName, serverId } = dataHub.startInfo
    return this.game.find(userName, serverId)
  }

  protected askServer(name: string, args: object): unknown {
    return doCommand(this.game, this.ownRole(), name, { ...args })
  }

  protected sendAsServer<T>(message: Message<T>, value: T): void {
    this.player.send(message, value)
  }
}
