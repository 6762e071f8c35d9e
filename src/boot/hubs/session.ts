import { attempt } from '#core/errorHook'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { Camera3D } from '#engine/3d/camera3d'
import type { Node3D } from '#engine/3d/node3d'
import type { LoginNotice } from '#net/apiManager'
import { StartInfo } from '#net/startInfo'
import { Hub } from './hubBase'

/** An info that forgets its player. The log-in's own record is emptied by the log-in view. */
const forgets = (value: unknown): value is { clear(): void } =>
  value instanceof EventDispatcherBase && 'clear' in value && !(value instanceof StartInfo)

/** The fields of `DataHub` that belong to no feature, and the reset of all its infos. */
export class Session extends Hub {
  readonly templateSuffix = this.driver.templateSuffix
  readonly scene2d = this.driver.screen.scene2d
  /** The 3D world and its camera: there as soon as the code of the scenes is. */
  scene3d!: Node3D
  mainCamera!: Camera3D
  /** True from a reset to the first `Gate_Pass` after it. */
  isLogin = true
  /** True until the game scene was entered once. */
  isFirstInit = true
  /** Kick type of the server, 0 = none. */
  loginOutType = 0
  /** Whether the game replaces a lost connection by itself. It tells the player when that has worked. */
  isAutoConnect = false
  /** True from a new connection that keeps the state and the open screens to the end of its log-in. */
  isResuming = false
  loginBinFinish = false
  /** Speed of the battle types 0 plain, 1 gate scene, 2 replay scene. */
  battleSpeed = [1, 1, 1]
  loadingPercent = 0
  versionTextStr = ''
  hadOpenLoginNotice = false
  needOpenLoginNotice = false
  /** Heights of the notch areas at the top and the bottom of the screen. */
  liuhaiHeigh = 0
  liuhaiDiHeigh = 0
  isMainMenuInit = false
  isNeedOpenPanelWhenLogin = false
  /** When the power-saving screen is due. */
  operateTime = 0
  isStopGetItemPlay = false
  // Switches of the test menu: hide effects, coin drops, floating numbers, and models up to an object id.
  pinbitexiao = false
  pinbijinbi = false
  pinbishuzi = false
  pinbiObjId = 0
  serverOpenTime = 0
  serverVersion = 0
  serverOpenDay = 0
  versionLink = ''
  ageNoticInfo: { info?: string } | null = null
  kefuIsOpen = false
  userXieyiUrl = ''
  yinsiZhengceUrl = ''
  weihuTipsString = ''
  /** The notice of the log-in. It is kept for the whole run once it has come. */
  loginNotice: LoginNotice | null = null
  /** Offline progress that waits for the end of the shader compile: gate, seconds, awards. */
  gateOutlineData: [gateId: number, seconds: number, awards: unknown[]] | null = null
  /** A won chapter was reported and not yet answered. */
  isSendBattleResult = false
  sendDetailVideoId: number | null = null

  updateBattleSpeed(type: number, speed = 1): void {
    const old = this.battleSpeed[type]
    if (speed === old) return
    this.battleSpeed[type] = Math.max(speed, 1)
    if (type === 1 && speed > old) (this as { selfPlayerInfo?: { resetBattle(): void } }).selfPlayerInfo?.resetBattle()
  }

  /** Empties the mirror of the player's state. */
  clear(): void {
    this.isLogin = true
    this.hadOpenLoginNotice = this.needOpenLoginNotice = false
    this.sendDetailVideoId = null
    this.battleSpeed = [1, 1, 1]
    for (const info of Object.values(this)) if (forgets(info)) attempt(() => info.clear())
  }
}
