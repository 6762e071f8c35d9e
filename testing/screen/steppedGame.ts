import { Hand } from '#boot/dev/hand'
import type { Account } from '#boot/dev/sample'
import { plainScreen } from '#boot/screen/plainScreen'
import { Driver } from '#boot/start/driver'
import { seeded } from '#core/math/random'
import { usePlatform } from '#core/platform'
import { stage, startSettings } from '#engine'
import { world as world3d } from '#engine/3d/world'
import { createSteppedServices, type SteppedServices } from '#engine/node/stepped'
import type { ResourceLoader } from '#engine/resourceLoader'
import type { Http, KeyValueStore, Sockets } from '#engine/services'
import { dataHub, managerHub } from '#hubs'
import { clearStage, clearWorld } from '../clearStage'
import { noon } from '../noon'
import { ACCOUNTS, SERVER_ID } from './accounts'
import { Complaints } from './complaints'
import { SteppedLine } from './steppedLine'

/** The parts that differ between Node and a browser page. */
export interface Host {
  loader: ResourceLoader
  /** Resolves in a later turn of the event loop. */
  pause(): Promise<void>
  /** Resolves when the modules that are being imported have loaded. */
  loadCode(): Promise<void>
}

export interface GameOptions {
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
  /** The device's storage, by default an empty one. */
  storage?: KeyValueStore
}

const SERVER_TICK_MS = 1000
const QUICK_TURNS = 10
/** The files of a window itself, not those of its rows. */
const WINDOW = /^resources\/ui\/(\w+)\/\1\.\w+$/

/**
 * The whole client with its screens, with stepped time and seeded random numbers; subclasses bring the server. Time stops while
 * files load, so results do not depend on the machine's speed. Only one can exist at a time, since they share hubs and stage.
 */
export abstract class SteppedGame extends Hand {
  readonly services: SteppedServices
  /** An action fails with the first fault, unless it is taken from here before or `isStrict` is false. */
  readonly complaints = new Complaints()
  readonly line = new SteppedLine(() => this.services.frame.realNow)
  /** Brings the files of windows. */
  readonly files = new SteppedLine(() => this.services.frame.realNow)
  isStrict = true
  /** Milliseconds of a frame; by default 60 frames a second. Longer frames let a test play for an hour. */
  frameMs: number | undefined
  private readonly nodes3d = new Set(world3d.root.children)
  private serverTime = 0

  constructor(
    protected readonly host: Host,
    protected readonly options: GameOptions,
  ) {
    super()
    const { time = noon, seed = 1, storage } = options
    const { width = startSettings.designWidth, height = startSettings.designHeight } = options
    const { http, sockets } = this.openServer(time, seed)
    const bring = host.loader.bring.bind(host.loader)
    host.loader.bring = async (url, ...how) => {
      if (this.files.delayMs > 0 && WINDOW.test(url)) await new Promise<void>(resolve => this.files.deliver(resolve))
      return bring(url, ...how)
    }
    const services = createSteppedServices({ time, storage, random: seeded(seed + 1) }, () => ({
      loader: host.loader,
      http,
      sockets,
    }))
    this.services = services
    usePlatform(services)
    clearStage()
    stage.scaleMode = width > startSettings.designWidth ? 'fixedHeight' : 'fixedWidth'
    stage.fit(width, height)
    services.frame.add(() => stage.step(services.frame.delta))
  }

  /** Called by the constructor: subclasses `declare` the fields that it sets. */
  protected abstract openServer(time: number, seed: number): { http: Http; sockets: Sockets }
  /** Once a second. */
  protected abstract tickServer(): void
  /** Creates the account's role if there is none, and marks its newbie guide as passed. */
  protected abstract passGuide(userName: string): unknown
  /** Lets requests and answers pass. */
  protected exchange(): Promise<void> {
    return this.host.pause()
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
      managerHub['driver']['offerFreshPage'] = () => fail(new Error('the code of the features did not load'))
      managerHub.prepareFeatures(done)
    })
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
    if (!this.options.guide) await this.passGuide(userName)
    const { startInfo } = dataHub
    const { startController } = managerHub.moduleControllers
    startInfo.userName = userName
    startController.loadServerList()
    await this.until(() => startInfo.serverListComplete, 'the server list')
    const server = startInfo.serverList.flatMap(area => area.list).find(({ id }) => id === SERVER_ID)!
    const { ip, port, title: serverName } = server
    Object.assign(startInfo, { ip, port, serverId: SERVER_ID, serverName, areaId: server.area.id })
    startInfo.setCurServerInfo(server)
    dataHub.loginBinFinish = false
    startController.connectSocket()
    await this.until(() => dataHub.loginBinFinish && managerHub.uiManager.getCurMainView(), 'the main screen')
    await this.run()
  }

  async close(): Promise<void> {
    await this.loadCode()
    await this.finishLoads()
    clearStage()
    clearWorld(this.nodes3d)
    this.complaints.close()
  }

  protected async nextFrame(): Promise<void> {
    await this.finishLoads()
    this.services.step(1, this.frameMs)
    this.line.step()
    this.files.step()
    if (this.services.frame.realNow >= this.serverTime + SERVER_TICK_MS) {
      this.serverTime += SERVER_TICK_MS
      this.tickServer()
    }
    await this.exchange()
    await this.finishLoads()
    if (this.isStrict && this.complaints.any) throw new Error(this.complaints.take().join('\n'))
  }

  private async finishLoads(): Promise<void> {
    // Also waits for code: otherwise a panel would open earlier if a previous test has already imported it.
    const loadsCode = () => managerHub?.uiManager?.['classes']?.loading > 0
    // Cached files arrive within a few turns.
    for (let turns = 0; this.host.loader.loading > this.files.count || loadsCode(); turns++)
      await (turns < QUICK_TURNS ? this.host.pause() : new Promise(resolve => setTimeout(resolve, 1)))
  }

  protected override loadCode(): Promise<void> {
    return this.host.loadCode()
  }
}
