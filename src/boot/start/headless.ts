import { usePlatform } from '#core/platform'
import { setFields } from '#core/record'
import { createNodeServices, type NodeOptions, type NodeServices } from '#engine/node/index'
import { ResourceLoader } from '#engine/resourceLoader'
import type { Http, Sockets } from '#engine/services'
import { dataHub, managerHub } from '#hubs'
import { addFeatures } from '../hubs/addFeatures'
import { type ScreenCall, silentScreen } from '../screen/silentScreen'
import { GameSDK } from '../sdk/gameSdk'
import { SDKManager } from '../sdk/sdkManager'
import { Driver } from './driver'
import { GameConfig } from './gameConfig'
import { GameStart } from './gameStart'

export interface HeadlessOptions extends NodeOptions {
  /** What lies under an address, as bytes or text; null for nothing. */
  files: (address: string) => Uint8Array | string | null
  /** Takes the place of the network. */
  sockets?: Sockets
  /** The web servers; without them every request fails. */
  http?: Http
  /** Gets the calls that would have shown something. */
  onScreen?: ScreenCall
}

/** Frames that a step of the client may take before it counts as stuck. */
const PATIENCE = 20_000

const nobody: Http = { get: (_url, _type, done) => queueMicrotask(() => done(null)), post() {} }

/** The whole client but its screen: it logs in and plays by messages. The test steps its frames. */
export class HeadlessClient {
  readonly services: NodeServices

  constructor({ files, sockets, http = nobody, onScreen, ...options }: HeadlessOptions) {
    const services = createNodeServices(options)
    const open = async (address: string) => {
      const file = files(address)
      return file === null ? new Response(null, { status: 404 }) : new Response(file as BodyInit)
    }
    const loader = new ResourceLoader(open, {}, error => console.error(error))
    this.services = { ...services, loader, http, sockets: sockets ?? services.sockets }
    usePlatform(this.services)
    SDKManager.isTest = true
    const driver = new Driver(silentScreen(onScreen))
    driver.gameSdk = new GameSDK()
    driver.gameConfig = new GameConfig()
    driver.gameConfig.sdkId = driver.gameSdk.getSdkId()
    new GameStart(driver)
    addFeatures()
  }

  /** Runs frames until `done` is true. */
  async until(done: () => boolean, elapsed?: number): Promise<void> {
    for (let frames = 0; !done(); frames++) {
      if (frames > PATIENCE) throw new Error(`stuck: ${done}`)
      this.services.step(1, elapsed)
      // Files and connections answer between frames.
      await new Promise(resolve => setImmediate(resolve))
    }
  }

  /** Runs frames for a while. */
  async run(milliseconds: number): Promise<void> {
    const end = this.services.frame.now + milliseconds
    await this.until(() => this.services.frame.now >= end)
  }

  async logIn(userName = 'tolve', serverId = 1, ip = '127.0.0.1', port = 0): Promise<void> {
    const { startController } = managerHub.moduleControllers
    await this.until(() => startController.isReady)
    setFields(dataHub.startInfo, { userName, serverId, ip, port })
    startController.connectSocket()
    await this.until(() => !dataHub.isLogin && dataHub.loginBinFinish)
  }
}
