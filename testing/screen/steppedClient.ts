import { Hand } from '#boot/dev/hand'
import type { Account } from '#boot/dev/sample'
import { plainScreen } from '#boot/screen/plainScreen'
import { Driver } from '#boot/start/driver'
import type { Message } from '#core/binary/layout'
import { getOrMake } from '#core/maps'
import { seeded } from '#core/math/random'
import { usePlatform } from '#core/platform'
import { stage, startSettings } from '#engine'
import { gliding, running } from '#engine/2d/running'
import { world as world3d } from '#engine/3d/world'
import { createSteppedServices, type SteppedServices } from '#engine/node/stepped'
import type { ResourceLoader } from '#engine/resourceLoader'
import { dataHub, managerHub } from '#hubs'
import { setGuidePassed } from '../../server/features/profile/player'
import { directSockets } from '../../server/game/directSockets'
import type { GameServer } from '../../server/game/gameServer'
import type { Player } from '../../server/game/player'
import { publishTables } from '../../server/tables'
import { doCommand } from '../../server/web/commands'
import { createWorld, type Saved } from '../../server/world'
import { noon } from '../noon'
import { Complaints } from './complaints'
import { directHttp } from './directHttp'
import { SteppedLine } from './steppedLine'

/** The parts that differ between Node and a browser page. */
export interface Host {
  loader: ResourceLoader
  /** The table file of the pack. */
  tables: Uint8Array
  /** Resolves in a later turn of the event loop. */
  pause(): Promise<void>
  /** Resolves when the modules that are being imported have loaded. */
  loadCode(): Promise<void>
}

export interface ClientOptions {
  /** By default the showcase account. */
  account?: Account
  /** Width of the stage in design pixels; larger than 720 for a tablet. */
  width?: number
  height?: number
  /** Start time of the clocks, by default noon on a Sunday. */
  time?: number
  seed?: number
  /** Does not close the panels that open after the log-in. */
  greetings?: boolean
  /** Shows the newbie guide to a new account. By default, all its groups are passed and there are no hints. */
  guide?: boolean
  /** The server's state, by default with only the showcase account. */
  saved?: Saved
}

export const ACCOUNTS = { showcase: 'tolve', new: 'newcomer' }
const SERVER_ID = 1
const SERVER_TICK_MS = 1000
const AFTER_LOG_IN_MS = 3000
const QUICK_TURNS = 10

/**
 * The whole client with its screens and its own stand-in server, with stepped time and seeded random numbers. Time stops while
 * files load, so results do not depend on the machine's speed. Only one can exist at a time, since they share hubs and stage.
 */
export class SteppedClient extends Hand {
  readonly services: SteppedServices
  /** The game server. */
  readonly game: GameServer
  /** Returns a copy of the server's whole state. */
  readonly saveWorld: () => Saved
  /** An action fails with the first fault, unless it is taken from here before or `isStrict` is false. */
  readonly complaints = new Complaints()
  readonly line = new SteppedLine(() => this.services.frame.realNow)
  isStrict = true
  /** Milliseconds of a frame; by default 60 frames a second. Longer frames let a test play for an hour. */
  frameMs: number | undefined
  private readonly nodes3d = new Set(world3d.root.children)
  private serverTime = 0

  constructor(
    private readonly host: Host,
    private readonly options: ClientOptions = {},
  ) {
    super()
    const { time = noon, seed = 1 } = options
    const { width = startSettings.designWidth, height = startSettings.designHeight } = options
    publishTables(host.tables)
    const world = createWorld({
      now: () => this.services?.wallClock() ?? time,
      random: seeded(seed),
      log: this.complaints.serverLog,
      saved: options.saved ?? savedWorld(time, seed, this.complaints.serverLog),
    })
    this.game = world.game
    this.saveWorld = () => JSON.parse(JSON.stringify(world.save()))
    const services = createSteppedServices({ time, random: seeded(seed + 1) }, () => ({
      loader: host.loader,
      http: directHttp(world),
      sockets: directSockets(world.game, this.line),
    }))
    this.services = services
    usePlatform(services)
    clearStage()
    stage.scaleMode = width > startSettings.designWidth ? 'fixedHeight' : 'fixedWidth'
    stage.fit(width, height)
    services.frame.add(() => stage.step(services.frame.delta))
  }

  /** The server's record of the logged-in player. */
  get player(): Player {
    const player = this.ownRole()
    if (!player) throw new Error('nobody is logged in')
    return player
  }

  /** Starts the client and logs in. With the account 'none' it stops at the log-in view. */
  async start(): Promise<this> {
    const { account = 'showcase', greetings, guide } = this.options
    const before = managerHub
    new Driver({ ...plainScreen(), showRate() {} }).onStart()
    await this.until(() => managerHub !== before, 'the hubs')
    this.complaints.hookErrors()
    await this.shown('startLoginPanel')
    // Code and shaders load in real time, which must not count as game time.
    await new Promise<void>((done, fail) => {
      managerHub.showLoadFailure = () => fail(new Error('the code of the features did not load'))
      managerHub.prepareFeatures(done)
    })
    Reflect.deleteProperty(managerHub, 'showLoadFailure')
    if (!guide) managerHub.newlyGuideManager.checkShowFightGuide = () => {}
    if (account === 'none') return this
    await this.logIn(ACCOUNTS[account])
    if (greetings || guide) return this
    managerHub.uiManager.clearLoginOpenPanel()
    await this.closeAll()
    return this
  }

  /** Returns to the log-in view, like the platform's "switch account", and logs in with another name. */
  async switchAccount(userName: string): Promise<void> {
    managerHub.sdkApi.switchAccountCallback()
    await this.shown('startLoginPanel')
    await this.logIn(userName)
  }

  /** Logs in from the log-in view, for the account 'none'. */
  async logIn(userName: string): Promise<void> {
    if (!this.options.guide) setGuidePassed(this.game.role(userName, SERVER_ID), true)
    const { startInfo } = dataHub
    const { startController } = managerHub.moduleControllers
    startInfo.userName = userName
    startController.loadServerList()
    await this.until(() => startInfo.serverListComplete, 'the server list')
    const server = startInfo.serverList.flatMap(area => area.list).find(one => one.id === SERVER_ID)!
    const { ip, port, title: serverName } = server
    Object.assign(startInfo, { ip, port, serverId: SERVER_ID, serverName, areaId: server.area.id })
    startInfo.setCurServerInfo(server)
    startController.connectSocket()
    await this.until(() => dataHub.loginBinFinish && managerHub.uiManager.getCurMainView(), 'the main screen')
    await this.run()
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

  async close(): Promise<void> {
    await this.loadCode()
    await this.finishLoads()
    clearStage()
    for (const node of [...world3d.root.children]) if (!this.nodes3d.has(node)) node.destroy()
    this.complaints.close()
  }

  protected async nextFrame(): Promise<void> {
    await this.finishLoads()
    this.services.step(1, this.frameMs)
    this.line.step()
    if (this.services.frame.realNow >= this.serverTime + SERVER_TICK_MS) {
      this.serverTime += SERVER_TICK_MS
      this.game.tick()
    }
    // Lets requests and answers pass.
    await this.host.pause()
    await this.finishLoads()
    if (this.isStrict && this.complaints.any) throw new Error(this.complaints.take().join('\n'))
  }

  private async finishLoads(): Promise<void> {
    // Also waits for code: otherwise a panel would open earlier if a previous test has already imported it.
    const loadsCode = () => managerHub?.uiManager?.['loader']?.['classes'].loading > 0
    // Cached files arrive within a few turns.
    for (let turns = 0; this.host.loader.loading > 0 || loadsCode(); turns++)
      await (turns < QUICK_TURNS ? this.host.pause() : new Promise(resolve => setTimeout(resolve, 1)))
  }

  protected override loadCode(): Promise<void> {
    return this.host.loadCode()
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

const savedWorlds = new Map<string, string>()

/** The state of a world with the showcase account. It takes long to create, so it is created once and copied for every client. */
function savedWorld(time: number, seed: number, log: (line: string) => void): Saved {
  const json = getOrMake(savedWorlds, `${time} ${seed}`, () => {
    const world = createWorld({ now: () => time, random: seeded(seed), log, saved: { started: time, secret: '', players: [] } })
    world.game.role(ACCOUNTS.showcase, SERVER_ID)
    return JSON.stringify(world.save())
  })
  return JSON.parse(json)
}

function clearStage(): void {
  stage.pointers.cancelAll()
  for (const child of [...stage.root.children]) child.destroy()
  stage.root.offAll()
  stage.fit(startSettings.designWidth, startSettings.designHeight)
  running.clear()
  gliding.clear()
}
