import { VideoMessageSender } from '../battle/replay/videoMessageSender'
import { TemplateParser } from '../config/templateParser'
import { AudioManager } from '../core/audioManager'
import { CommonUtil } from '../core/commonUtil'
import { EventDispatcherBase } from '../core/eventDispatcherBase'
import { FilterManager } from '../core/filterManager'
import { LoaderManager } from '../core/loaderManager'
import { PoolManager } from '../core/poolManager'
import { ShaderCompileManager } from '../core/shaderCompileManager'
import { TickManager } from '../core/tickManager'
import { YuyanbaoManager } from '../core/yuyanbaoManager'
import { CopyMessageSender } from '../features/dungeons/copyMessageSender'
import { ResearchMessageSender } from '../features/expeditions/research/researchMessageSender'
import { BagMessageSender } from '../features/gear/bag/bagMessageSender'
import { EquipMessageSender } from '../features/gear/equip/equipMessageSender'
import { RingMessageSender } from '../features/gear/ring/ringMessageSender'
import { StarPatternMessageSender } from '../features/gear/starPattern/starPatternMessageSender'
import { TalentMessageSender } from '../features/growth/talent/talentMessageSender'
import { OnHookMessageSender } from '../features/home/onHook/onHookMessageSender'
import { ArenaMessageSender } from '../features/ladders/arena/arenaMessageSender'
import { ElfMessageSender } from '../features/leader/elf/elfMessageSender'
import { MountMessageSender } from '../features/leader/wardrobe/mountMessageSender'
import { HeadMessageSender } from '../features/profile/head/headMessageSender'
import { ApiManager } from '../net/apiManager'
import { CommonMessageSender } from '../net/commonMessageSender'
import { PathManager } from '../net/pathManager'
import { SocketManager } from '../net/socketManager'
import { HubOperations } from './hubOperations'
import { ModuleControllers } from './moduleControllers'
import { SdkApi } from './sdkApi'

/** One line per message sender. `init` builds them: each registers its handlers with the socket of the published hub. */
class MessageSenders {
  // core
  readonly commonMessageSender = new CommonMessageSender()
  // battle and scenes
  readonly videoMessageSender = new VideoMessageSender()
  // home
  readonly onHookMessageSender = new OnHookMessageSender()
  // heroes
  // gear
  readonly bagMessageSender = new BagMessageSender()
  readonly equipMessageSender = new EquipMessageSender()
  readonly ringMessageSender = new RingMessageSender()
  readonly starPatternMessageSender = new StarPatternMessageSender()
  // profile
  readonly headMessageSender = new HeadMessageSender()
  // social
  // shops
  // dungeons
  readonly copyMessageSender = new CopyMessageSender()
  // ladders
  readonly arenaMessageSender = new ArenaMessageSender()
  // expeditions
  readonly researchMessageSender = new ResearchMessageSender()
  // growth
  readonly talentMessageSender = new TalentMessageSender()
  // leader
  readonly mountMessageSender = new MountMessageSender()
  readonly elfMessageSender = new ElfMessageSender()
  // activities
}

/**
 * The service hub: one line per manager, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: `init` adds every sender to the hub
export class ManagerHub extends HubOperations {
  // core
  readonly tickManager = new TickManager()
  readonly pathManager = new PathManager()
  readonly gameDispatcher = new EventDispatcherBase()
  readonly loaderManager = new LoaderManager()
  readonly moduleControllers = new ModuleControllers(this.driver.screen.scenes)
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
  readonly shaderCompileManager = new ShaderCompileManager()
  readonly audioManager = new AudioManager()
  readonly newlyGuideManager = this.driver.screen.newlyGuideManager
  readonly filterManager = new FilterManager()
  readonly redDotManager = this.driver.screen.redDotManager
  // battle and scenes
  // heroes
  // gear
  // profile
  // social
  // shops
  // dungeons
  // ladders
  // expeditions
  // growth
  // leader
  // activities

  init(): void {
    this.loaderManager.init()
    this.poolManager.init()
    this.sdkApi.initSDK()
    this.sdkApi.getScreenSafeArea()
    Object.assign(this, new MessageSenders())
    this.hookErrors()
  }
}

export interface ManagerHub extends MessageSenders {}
