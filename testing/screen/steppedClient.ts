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

/** What differs between Node and a page. */
export interface Host {
  loader: ResourceLoader
  /** The table file of the pack. */
  tables: Uint8Array
  /** Resolves in a later turn of the event loop. */
  pause(): Promise<void>
  /** Resolves once the modules that are being imported have come. */
  loadCode(): Promise<void>
}

export interface ClientOptions {
  /** The showcase unless told otherwise. */
  account?: Account
  /** Of the stage, in design pixels; wider than the design is a tablet. */
  width?: number
  height?: number
  /** Where the clocks begin; noon of a Sunday unless told otherwise. */
  time?: number
  seed?: number
  /** Leaves the panels open that greet the player after the log-in. */
  greetings?: boolean
  /** A new account meets the newbie guide. Otherwise it has passed all groups and gets no hint to tap. */
  guide?: boolean
  /** What the server holds; a world with only the showcase unless told otherwise. */
  saved?: Saved
}

export const ACCOUNTS = { showcase: 'tolve', new: 'newcomer' }
const SERVER_ID = 1
const SERVER_TICK_MS = 1000
const AFTER_LOG_IN_MS = 3000
const QUICK_TURNS = 10

/**
 * The whole client with its screens and a stand-in server of its own, on stepped time and seeded chance. Time stands still
 * while files load, so a busy machine changes nothing. One exists at a time: they share the hubs and the stage.
 */
export class SteppedClient extends Hand {
  readonly services: SteppedServices
  /** The game server. */
  readonly game: GameServer
  /** A copy of all that the server holds. */
  readonly saveWorld: () => Saved
  /** An action fails on the first of them, unless it is taken before or `isStrict` is off. */
  readonly complaints = new Complaints()
  readonly line = new SteppedLine(() => this.services.frame.realNow)
  isStrict = true
  /** Milliseconds of a frame, 60 a second unless set. Longer ones let a test play for an hour. */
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

  /** The server's record of who is logged in. */
  get player(): Player {
    const player = this.ownRole()
    if (!player) throw new Error('nobody is logged in')
    return player
  }

  /** From the start to the log-in view, and on to the main screen unless the account is 'none'. */
  async start(): Promise<this> {
    const { account = 'showcase', greetings, guide } = this.options
    const before = managerHub
    new Driver({ ...plainScreen(), showRate() {} }).onStart()
    await this.until(() => managerHub !== before, 'the hubs')
    this.complaints.hookErrors()
    await this.shown('startLoginPanel')
    // Their code and shaders come in real time, which must not count as game time.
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

  /** Leaves for the log-in view, as the platform's "switch account" does, and enters with another name. */
  async switchAccount(userName: string): Promise<void> {
    managerHub.sdkApi.switchAccountCallback()
    await this.shown('startLoginPanel')
    await this.logIn(userName)
  }

  /** For the account 'none', from the log-in view. */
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
   * The connection breaks, and the client logs in again by itself. What `meanwhile` sends never reaches the server:
   * `loseConnection(() => client.tap('buyBtn'))` leaves that tap waiting for an answer that does not come.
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
    // Requests and answers pass here.
    await this.host.pause()
    await this.finishLoads()
    if (this.isStrict && this.complaints.any) throw new Error(this.complaints.take().join('\n'))
  }

  private async finishLoads(): Promise<void> {
    // Code counts too: else a panel would open sooner where an earlier test has imported it.
    const loadsCode = () => managerHub?.uiManager?.['loader']?.['classes'].loading > 0
    // Files that were read before come within a few turns.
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

/** A world that holds the showcase, which is expensive to create: every client gets a copy. */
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
