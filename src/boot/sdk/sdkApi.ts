import { PayType } from '#config/items/itemId.table'
import { platform } from '#core/platform'
import { SILENT_SERVER } from '#engine/waits'
import { configHub, dataHub, managerHub } from '#hubs'
import type { GameSDK } from './gameSdk'
import { SdkCode } from './sdkCode.table'

/** Frames after the return to the foreground in which a memory warning restarts the game. */
const FOREGROUND_WATCH = 30
const SHARE_TITLE_IMAGE = ''

/** Ad units of the ad types 1 to 10: values of a deployment. */
const adUnits: Readonly<Record<number, string>> = {}

interface SafeArea {
  top: number | string
  bottom: number | string
  left: number | string
  right: number | string
  height: number | string
}

type Order = Record<string, string | number>

/** The platform's services by name, and the device's own storage. */
export class SdkApi {
  /** When the SDK has answered a log-in whose account reply is awaited; 0 lets the next one out at once. */
  sdkLoginTime = 0
  private _wxBackOnState = false
  private _wxBackOnTick = 0
  private readonly _isShowAD = false
  private _adType = 0
  private _adCallback: ((adType: number) => void) | null = null
  private _adCbTarget: object | null = null

  constructor(private readonly gameSdk: GameSDK) {}

  initSDK(): void {
    const { gameSdk } = this
    gameSdk.addCallBack(SdkCode.SDK_SHOWLOGIN, this.loginCallback, this)
    gameSdk.addCallBack(SdkCode.GETSCREEN_SAFEAREA, this.onGetScreenSafeArea, this)
    gameSdk.addCallBack(SdkCode.SDK_SHOWPAY, this.showPayCallback, this)
    gameSdk.addCallBack(SdkCode.SDK_SWITCH_ACCOUNT, this.switchAccountCallback, this)
    gameSdk.addCallBack(SdkCode.SDK_LOGINOUT, this.loginOutCallback, this)
    gameSdk.addCallBack(SdkCode.CHAT_REPROT, this.chatReprotCallBack, this)
    gameSdk.addCallBack(SdkCode.FOCUSIN, this.focusInCallBack, this)
    gameSdk.addCallBack(SdkCode.WX_MEMORY_WARNING, this.wxMemoryWarningOnCallBack, this)
    gameSdk.addCallBack(SdkCode.WX_VIDEO, this.playADComplete, this)
  }

  // Account

  showLogin(): void {
    // The account may still come without a second log-in. 0 means "never": else a game that has just started could not log in.
    const awaitsAccount = this.sdkLoginTime > 0 && platform.frame.realNow - this.sdkLoginTime <= SILENT_SERVER
    if (!awaitsAccount) this.gameSdk.callSdk(SdkCode.SDK_SHOWLOGIN)
  }

  loginCallback(text: string): void {
    this.sdkLoginTime = text ? platform.frame.realNow : 0
    managerHub.moduleControllers.startController.loginSDKComplete(text)
  }

  switchAccountCallback(): void {
    managerHub.reLogin()
  }

  loginOutCallback(): void {
    managerHub.reLogin()
  }

  getSdkSuffix = () => this.gameSdk.callSdk(SdkCode.SDK_GETSDKSUFFIX) ?? ''
  getImei = () => this.gameSdk.callSdk(SdkCode.GETIMEI) ?? ''
  getdeviceType = () => this.gameSdk.callSdk(SdkCode.deviceType) ?? ''
  /** The server list works without the package name, so the SDK is not asked for it. */
  getPackageName = () => ''

  /** Reports a role event: "enterGameServer", "levelChange", "createRole", "start_guide" or "finish_guide". */
  sendData(event: string): void {
    const { selfPlayerInfo, startInfo, clubInfo } = dataHub
    this.order(SdkCode.GUIDE_REPORT, {
      cmd: event,
      serverId: `${selfPlayerInfo.serverId}`,
      roleId: `${selfPlayerInfo.userId}`,
      account: startInfo.shortAccount,
      nick: selfPlayerInfo.nick,
      level: selfPlayerInfo.userLevel,
      vipLevel: `${selfPlayerInfo.getVipLv()}`,
      yb: selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold),
      serverName: startInfo.serverName,
      createRoleTime: Math.floor((selfPlayerInfo.createRoleTime ?? 0) * 1000),
      levelUpTime: 0,
      allChongZhi: selfPlayerInfo.realRecharge * 0.1,
      allXiaoFei: 0,
      clubName: clubInfo.getClubName(),
      clubId: clubInfo.getRequestId(),
      power: selfPlayerInfo.fight,
    })
  }

  onPointTest(point: number): void {
    this.gameSdk.callSdk(SdkCode.WX_POINT, point)
  }

  // Payment

  /** The purchase is confirmed by the game server alone. */
  showPay(amount: number, name: string, gold: number, billNo: string, productId: string, description: string): void {
    const { selfPlayerInfo, startInfo, clubInfo } = dataHub
    this.order(SdkCode.SDK_SHOWPAY, {
      serverId: `${selfPlayerInfo.serverId}`,
      roleId: `${selfPlayerInfo.userId}`,
      account: startInfo.shortAccount,
      nick: selfPlayerInfo.nick,
      level: selfPlayerInfo.userLevel,
      onlyProduceId: '',
      vipLevel: selfPlayerInfo.getVipLv(),
      payNum: amount,
      payName: name,
      payCount: gold,
      billNO: billNo,
      payUrl: managerHub.pathManager.getPayUrl(this.getSdkSuffix()),
      yb: selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold),
      clubName: clubInfo.getClubName(),
      serverName: startInfo.serverName,
      produceId: productId,
      descript: description,
      exchange: 10,
    })
  }

  showPayCallback(): void {
    console.log('充值成功!')
  }

  // Text check

  /** Types: 1 world chat, 3 club chat, 12 club name, 13 own nickname, 14 club notice. */
  chatReport(type: number, content: string, otherId = 0, otherName = '', otherUid = ''): void {
    if (configHub.gameConfig.isNoSdkOrTestSdk()) {
      managerHub.filterManager.chatReprotCallBack({ checkCode: 0, display: 0, content })
      return
    }
    const { selfPlayerInfo, clubInfo } = dataHub
    this.order(SdkCode.CHAT_REPROT, {
      dsid: selfPlayerInfo.serverId ?? 0,
      type_id: clubInfo.getGuidId(),
      type,
      actor_name: selfPlayerInfo.nick,
      actor_id: selfPlayerInfo.userId ?? 0,
      content,
      level: selfPlayerInfo.userLevel,
      gold: selfPlayerInfo.realRecharge * 0.1,
      ce: selfPlayerInfo.fight,
      to_actor_id: otherId,
      to_actor_name: otherName,
      to_uid: otherUid,
    })
  }

  chatReprotCallBack(text: string): void {
    managerHub.filterManager.chatReprotCallBack(JSON.parse(text))
  }

  // Rewarded ads

  getADisShow(): boolean {
    return this._isShowAD
  }

  /** A later request replaces one that has not been answered. */
  playAD(adType: number, callback: (adType: number) => void, target: object): void {
    this._adType = adType
    this._adCallback = callback
    this._adCbTarget = target
    if (configHub.gameConfig.isNoSdkOrTestSdk()) this.playADComplete(1)
    else this.gameSdk.callSdk(SdkCode.WX_VIDEO, adUnits[adType])
  }

  playADComplete(result: number | string): void {
    const { _adType, _adCallback, _adCbTarget } = this
    this._adCallback = this._adCbTarget = null
    this._adType = 0
    if (Number(result) === 1) _adCallback?.call(_adCbTarget, _adType)
  }

  // Sharing and links

  zfGetFriendAward(title: string, imageUrl: string): void {
    const { userId, serverId } = dataHub.selfPlayerInfo
    this.order(SdkCode.ZF_GETFRIEND, { title, imageUrl, query: `userId=${userId}&serverId=${serverId}` })
  }

  wxZf(title: string): void {
    this.order(SdkCode.WX_ZF, { title, imageUrl: SHARE_TITLE_IMAGE })
  }

  sdkWJX(path: string): void {
    this.order(SdkCode.SDK_WENJUNXIAN, { path })
  }

  callExternal(url: string): void {
    this.gameSdk.callSdk(SdkCode.SHOWBROWSER, url)
  }

  onWxShowKF(): void {
    this.gameSdk.callSdk(SdkCode.WX_KEFU)
  }

  copyToClipboard(text: string): void {
    if (configHub.gameConfig.isNoSdkOrTestSdk()) platform.device.copyText(text)
    else this.gameSdk.callSdk(SdkCode.SETCLIPBOARD, text)
    managerHub.log('复制到剪切板：', text)
  }

  // Device

  onRebootGame(): void {
    this.gameSdk.callSdk(SdkCode.REBOOT)
  }

  onExitGame(): void {
    this.gameSdk.callSdk(SdkCode.EXITGAME)
  }

  callSystemGc(): void {
    this.gameSdk.callSdk(SdkCode.SYSTEM_GC)
  }

  getScreenSafeArea(): void {
    this.gameSdk.callSdk(SdkCode.GETSCREEN_SAFEAREA)
  }

  /** Insets come in device units; only the top one is turned into design pixels. */
  onGetScreenSafeArea(area: SafeArea | null): void {
    if (!area) return
    managerHub.log('屏幕安全区域：', JSON.stringify(area))
    const windowHeight = managerHub.uiManager.getWindowHeight()
    // With an inset that is no number, no panel could be laid out.
    const inset = (side: keyof SafeArea) => Number(area[side]) || 0
    const top = (inset('top') * windowHeight) / (inset('height') || windowHeight)
    managerHub.uiManager.setLayerAdaptation(top, inset('bottom'), inset('left'), inset('right'))
  }

  focusInCallBack(): void {
    this.gameSdk.callSdk(SdkCode.SETKEEPSCREENON)
    this.callSystemGc()
    this._wxBackOnState = true
    this._wxBackOnTick = 0
    managerHub.tickManager.addTick(this.wxBackOnTick, this)
    managerHub.uiManager.clearSomeInLoad()
  }

  private wxBackOnTick(): void {
    if (++this._wxBackOnTick <= FOREGROUND_WATCH) return
    managerHub.tickManager.removeTick(this.wxBackOnTick, this)
    this._wxBackOnState = false
  }

  wxMemoryWarningOnCallBack(): void {
    managerHub.log('===微信内存不足警告 wxMemoryWarningOnCallBack===')
    if (this._wxBackOnState) this.onRebootGame()
  }

  // Native log

  appendLog(line: string): void {
    this.gameSdk.callSdk(SdkCode.FILE_APPEND_LOG, line)
  }

  /** The newest log file, or nothing. */
  getLogFile(): string | null {
    const files: Record<string, unknown>[] = JSON.parse(this.gameSdk.callSdk(SdkCode.FILE_LOG_LIST) || '[]')
    return Object.keys(files.at(-1) ?? {})[0] ?? null
  }

  uploadLog(): void {
    const path = this.getLogFile()
    if (path) this.order(SdkCode.FILE_UPLOAD, { url: managerHub.pathManager.getLogFileUrl(), path, header: '' })
  }

  // Storage of the device

  readKV(key: string): string | null {
    return platform.storage.get(key)
  }

  writeKV(key: string, value: string): void {
    platform.storage.set(key, value)
  }

  readKVByUseId(key: string | number): string | null {
    return this.readKV(`${dataHub.selfPlayerInfo.userId}_${key}`)
  }

  writeKVByUseId(key: string | number, value: string): void {
    this.writeKV(`${dataHub.selfPlayerInfo.userId}_${key}`, value)
  }

  private order(code: number, order: Order): void {
    this.gameSdk.callSdk(code, JSON.stringify(order))
  }
}
