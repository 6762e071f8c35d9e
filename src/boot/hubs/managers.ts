import { EventType } from '#config/eventType.table'
import { TemplateParser } from '#config/templates/templateParser'
import { AudioManager } from '#core/audio/audioManager'
import { CommonUtil } from '#core/commonUtil'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { LoaderManager } from '#core/loading/loaderManager'
import { ShaderCompileManager } from '#core/loading/shaderCompileManager'
import { platform } from '#core/platform'
import { PoolManager } from '#core/poolManager'
import { FilterManager } from '#core/text/filterManager'
import { YuyanbaoManager } from '#core/text/yuyanbaoManager'
import { TickManager } from '#core/time/tickManager'
import { RechargeManager } from '#features/payments/recharge/rechargeManager'
import { dataHub } from '#hubs'
import { ApiManager } from '#net/apiManager'
import { PathManager } from '#net/pathManager'
import { SocketManager } from '#net/socketManager'
import { SystemOpenTester } from '#state/systemOpenTester'
import { TriggerManager } from '#ui/trigger/triggerManager'
import { SdkApi } from '../sdk/sdkApi'
import { HubOperations } from './managerOperations'
import { ModuleControllers } from './moduleControllers'

/**
 * The service hub: one line per manager, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
export class Managers extends HubOperations {
  // core
  readonly tickManager = new TickManager()
  readonly pathManager = new PathManager()
  readonly gameDispatcher = new EventDispatcherBase()
  readonly loaderManager = new LoaderManager()
  readonly moduleControllers = new ModuleControllers(this.driver.screen)
  readonly templateParser = new TemplateParser()
  readonly commonUtil = new CommonUtil()
  readonly uiManager = this.driver.screen.uiManager
  readonly tCreator = this.driver.screen.tCreator
  readonly socketManager = new SocketManager()
  readonly sdkApi = new SdkApi(this.driver.gameSdk)
  readonly apiManager = new ApiManager()
  readonly yuyanbaoManager = new YuyanbaoManager()
  readonly poolManager = new PoolManager()
  readonly tipsManager = this.driver.screen.tipsManager
  readonly fonclipManager = this.driver.screen.fonclipManager
  readonly triggerManager = new TriggerManager()
  readonly shaderCompileManager = new ShaderCompileManager()
  readonly systemOpenTester = new SystemOpenTester()
  readonly audioManager = new AudioManager()
  readonly newlyGuideManager = this.driver.screen.newlyGuideManager
  readonly filterManager = new FilterManager()
  readonly effectManager = this.driver.screen.effectManager
  readonly rechargeManager = new RechargeManager()

  init(): void {
    this.loaderManager.init()
    this.poolManager.init()
    this.sdkApi.initSDK()
    const { uiManager } = this
    this.sdkApi.getScreenSafeArea()
    // The inner screen of a foldable phone has other notches than the outer one.
    uiManager.onStageResize(this.sdkApi.getScreenSafeArea, this.sdkApi)
    this.hookErrors()
    // Redraws the panels at the end of the frame, when all messages that came with the event are read.
    const drawLast = (draw: () => void) => {
      uiManager.beginRenewal()
      this.tickManager.callLast(uiManager, draw)
    }
    this.gameDispatcher.on(EventType.Login_Bin_Finish, uiManager, () => drawLast(uiManager.renewPanels))
    this.gameDispatcher.on(EventType.Across_Date_Update, uiManager, () => uiManager.isOfToday || drawLast(uiManager.renewPanels))
    platform.frame.returned = isSure => {
      if (dataHub.isLogin) return
      drawLast(uiManager.redrawPanels)
      // Replaces a connection that may have ended, so that nobody has to wait until the heartbeats show it.
      if (!isSure || !this.socketManager.isConnect) this.moduleControllers.startController.wake()
    }
  }
}
