import type { Message } from '#core/binary/layout'
import { seeded } from '#core/math/random'
import type { Http, Sockets } from '#engine/services'
import { dataHub } from '#hubs'
import { setGuidePassed } from '#server/features/profile/player'
import { directSockets } from '#server/game/directSockets'
import type { GameServer } from '#server/game/gameServer'
import type { Player } from '#server/game/player'
import { publishTables } from '#server/tables'
import { doCommand } from '#server/web/commands'
import { createWorld, type Saved, type World } from '#server/world'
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
  declare private world: World
  declare protected readonly host: ClientHost
  declare protected readonly options: ClientOptions

  constructor(host: ClientHost, options: ClientOptions = {}) {
    super(host, options)
  }

  protected override openServer(time: number, seed: number): { http: Http; sockets: Sockets } {
    publishTables(this.host.tables)
    this.startServer(this.options.saved ?? savedWorld(time, seed, this.complaints.serverLog), time, seed)
    return {
      http: { get: (...args) => directHttp(this.world).get(...args), post: (...args) => directHttp(this.world).post(...args) },
      sockets: { connect: (...args) => directSockets(this.game, this.line).connect(...args) },
    }
  }

  private startServer(saved: Saved, time = 0, seed = 1): void {
    const now = () => this.services?.wallClock() ?? time
    this.world = createWorld({ now, random: seeded(seed), log: this.complaints.serverLog, saved })
  }

  /** The game server. */
  get game(): GameServer {
    return this.world.game
  }

  /** Returns a copy of the server's whole state. */
  saveWorld(): Saved {
    return JSON.parse(JSON.stringify(this.world.save()))
  }

  /** Kills the server and starts the next one, by default with all that was saved. The client connects again by itself. */
  async killServer(saved = this.saveWorld()): Promise<void> {
    const time = this.game.clock.now
    for (const player of this.game.online) player.drop()
    this.startServer(saved)
    this.game.clock.set(time)
    await this.until(() => this.ownRole()?.link, 'the new log-in', 30_000)
    await this.run(AFTER_LOG_IN_MS)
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
  loseConnection(meanwhile?: () => Promise<void>): Promise<void> {
    return this.breakLine('isDead', meanwhile)
  }

  /** The same, but the requests reach the server, and only its answers are lost. */
  loseAnswers(act: () => Promise<void>): Promise<void> {
    return this.breakLine('isMute', act)
  }

  private async breakLine(fault: 'isDead' | 'isMute', meanwhile?: () => Promise<void>): Promise<void> {
    const { player } = this
    const { link } = player
    this.line[fault] = true
    await meanwhile?.()
    this.line[fault] = false
    player.drop()
    await this.run()
    // He may have gone to another server, where he has no role yet.
    const newLink = () => this.ownRole()?.link
    await this.until(() => newLink() && newLink() !== link, 'the new log-in', 30_000)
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
