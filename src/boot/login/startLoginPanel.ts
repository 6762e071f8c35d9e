import { PanelId } from '#config/panels/panelId.table'
import { platform } from '#core/platform'
import { text } from '#core/text/yuyanbaoManager'
import { stage } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ServerItemInfo } from '#net/serverItemInfo'
import type { TUICheckBox } from '#ui/kit/tuiCheckBox'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUIInputLabel } from '#ui/kit/tuiInputLabel'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'

type View = typeof import('./loginIIPanel.view').default

const LOADING = 'resources/ui/loadingView'
/** Milliseconds without a tap before the countdown shows, and until it enters by itself. */
const QUIET = 3000
const AUTO_ENTER = 33000
const ENTER_PAUSE = 2000
const ASK_ACCOUNT = '请输入账号'

/** The first screen that answers: the chosen server, the agreement, and the way into the game. */
export class StartLoginPanel extends BasePanel<View> {
  private readonly _kv = 'loginCheckBoxFlag'
  // The chosen server as the panel last saw it.
  private _ip: string | undefined
  private _port: number | undefined
  private _serverId = 0
  private _severName = ''
  private _severAreaName = ''
  private _areaId = 0
  private _userName = ''
  /** When the screen was last tapped. */
  private _time = 0
  private background: TUIImage | null = null
  private linkArea: TUINode | null = null
  private checkBox!: TUICheckBox
  private accountInput!: TUIInputLabel
  private serverLabel!: TUILabel
  private timeLabel!: TUILabel
  private timeBg!: TUINode

  override initUI(): void {
    managerHub.hideLoading()
    managerHub.preLoadLH()
    this.createBackground()
    this.initUp()
    this.initDown()
    const extra = managerHub.uiManager.getAdaptChangeH() * 0.5
    this.getChildByName('down').doMove(1, extra - 1)
    this.getChildByName('up').doMove(0, -extra)
    this.updateView()
    this.changeLayer(configHub.gameConfig.isNoSdkOrTestSdk())
  }

  private createBackground(): void {
    this.background = managerHub.tCreator.createImage()
    this.addNode(this.background, 0)
    this.background.loadImage(
      `${LOADING}/loadingBg.jpg`,
      () => this.background?.component?.setEdges({ centerX: 0, centerY: 0 }),
      this,
    )
  }

  private initUp(): void {
    const logo = this.getChildByName('up/jiazaiyeLOGO', 'Image')
    logo.setAnchor(0.5, 0.5)
    logo.setSourceSize(true)
    logo.setSkin(`${LOADING}/logo.png`)
    this.getChildByName('up/versionLabel', 'Label').hide()
    this.getChildByName('up/shilingtishi', 'Button').addTouchCallBack(this.onAgeTipsHandler, this)
    const clean = this.getChildByName('up/cleanBtn', 'Button')
    clean.setVisible(platform.device.isMiniGame)
    clean.addTouchCallBack(this.onCleanBtnClick, this)
    const kefu = this.getChildByName('up/kefuBtn', 'Button')
    kefu.addTouchCallBack(this.onKefuBtnClick, this)
    if (!platform.device.isMiniGame) kefu.setPosition(clean.getPosition().x, clean.getPosition().y)
  }

  private initDown(): void {
    const enter = this.getChildByName('down/chooseSever/enterBtn', 'Button')
    enter.setTouchCD(ENTER_PAUSE)
    enter.addTouchCallBack(this.onEnterGameHandler, this)
    this.serverLabel = this.getChildByName('down/chooseSever/serverLabel', 'Label')
    this.serverLabel.setString('')
    for (const way of ['changeBtn', 'severBg'] as const)
      this.getChildByName(`down/chooseSever/${way}`, 'Button').addTouchCallBack(this.onChangeHandler, this)

    this.accountInput = this.getChildByName('down/loginLayer/accountInput', 'Input')
    this.accountInput.setPrompt(ASK_ACCOUNT)
    this.getChildByName('down/loginLayer/loginBtn', 'Button').addTouchCallBack(this.onLoginHandler, this)

    this.checkBox = this.getChildByName('down/checkBg', 'CheckBox')
    this.checkBox.setSelectIcon(this.getChildByName('down/checkGou', 'Image'))
    this.checkBox.addTouchCallBack(this.checkBoxClick, this)
    this.checkBox.setSelected(managerHub.sdkApi.readKV(this._kv) === 'true')
    const links = this.getChildByName('down/linkLabel', 'Label')
    links.setStringById(10001532)
    links.setRickLinkTouch(this.linkClickHandler, this)

    const version = this.getChildByName('down/version', 'Label')
    version.setWordWrap(true)
    version.setAlign('center', 'top')
    this.linkArea = managerHub.tCreator.createNode()
    this.linkArea.setSize(610, 180)
    this.linkArea.setPosition(50, 258)
    this.linkArea.addTouchCallBack(this.areaClickLink, this)
    this.getChildByName('down').addNode(this.linkArea)

    this.timeLabel = this.getChildByName('down/timeLabel', 'Label')
    this.timeBg = this.getChildByName('down/bg1')
    this.hideCountdown()
  }

  override initEvent(): void {
    const { eventType } = configHub
    dataHub.startInfo.on(eventType.Login_Select_Server, this, this.updateServer)
    managerHub.gameDispatcher.on(eventType.Version_Data_Update, this, this.updateView)
    // The account's reply may have come while this panel's files still loaded.
    if (dataHub.startInfo.getCurServerInfo()) this.updateServer()
  }

  override removeEvent(): void {
    const { eventType } = configHub
    dataHub.startInfo.off(eventType.Login_Select_Server, this, this.updateServer)
    dataHub.startInfo.off(eventType.Server_List_Data_Complete, this, this.onServerListUpdate)
    managerHub.gameDispatcher.off(eventType.Version_Data_Update, this, this.updateView)
  }

  updateView(): void {
    this.getChildByName('up/kefuBtn', 'Button').setVisible(dataHub.kefuIsOpen)
    this.getChildByName('down/version', 'Label').setString(dataHub.versionTextStr)
  }

  /** Test builds first ask who plays; then, as in live builds, the countdown runs. */
  changeLayer(isTest: boolean): void {
    this.getChildByName('down/loginLayer').setVisible(isTest)
    this.getChildByName('down/chooseSever').setVisible(!isTest)
    if (isTest) {
      this.setDefaultLogin()
      return
    }
    this._time = platform.frame.now
    stage.root.on('press', this.onScreenClick, this)
    managerHub.tickManager.addTick(this.autoLogin, this)
  }

  setDefaultLogin(): void {
    const stored = (key: string) => managerHub.sdkApi.readKV(key) ?? ''
    this._userName = stored('userName') || 'tolve'
    this.accountInput.setString(this._userName)
    this._ip = stored('ipStr')
    this._port = Number.parseInt(stored('portStr'), 10) || 0
    this._serverId = Number.parseInt(stored('serverId'), 10) || 0
    this._severName = stored('severName')
    this._areaId = Number.parseInt(stored('areaId'), 10) || 0
  }

  onLoginHandler(): void {
    const userName = this.accountInput.getCurrentText().trim()
    if (!userName) {
      managerHub.tipsManager.showFloatTip(ASK_ACCOUNT)
      return
    }
    this.changeLayer(false)
    this._userName = userName
    dataHub.startInfo.userName = this._userName
    this.loadServerList()
  }

  private loadServerList(): void {
    dataHub.startInfo.serverListComplete = false
    managerHub.moduleControllers.startController.loadServerList(() => managerHub.tipsManager.showFloatDesc(10000167))
  }

  updateServer(): void {
    const server = dataHub.startInfo.getCurServerInfo()
    if (!server) {
      console.log('登录失败，请求列表失败')
      return
    }
    this._ip = server.ip
    this._port = server.port
    this._serverId = server.id
    this._severName = server.name
    this._areaId = server.area.id
    this._severAreaName = server.area.name
    this.serverLabel.setString(`${this._severAreaName}-${this._severName}`)
  }

  onEnterGameHandler(): void {
    const refused = this.refusal(dataHub.startInfo.getCurServerInfo())
    if (refused) {
      refused()
      return
    }
    const { startInfo } = dataHub
    startInfo.ip = this._ip!
    startInfo.port = this._port!
    startInfo.serverId = this._serverId
    startInfo.areaId = this._areaId
    startInfo.serverName = this._severName
    startInfo.serverAreaName = this._severAreaName
    const { startController } = managerHub.moduleControllers
    if (configHub.gameConfig.isNoSdkOrTestSdk()) {
      this.storeServer()
      startController.connectSocket()
    } else startController.checkSendLogin()
    managerHub.sdkApi.writeKV(this._kv, 'true')
  }

  /** Why the player may not enter, as what tells him so; nothing when he may. */
  private refusal(server: ServerItemInfo | null): (() => void) | null {
    const { tipsManager, yuyanbaoManager } = managerHub
    const float = (textId: number) => () => tipsManager.showFloatDesc(textId)
    if (!this.checkBox.getSelected()) return float(10001533)
    if (!server)
      return () => {
        float(10000381)()
        // The list did not come: once it does, a server is chosen.
        if (!dataHub.startInfo.serverListComplete) this.loadServerList()
      }
    if (!server.isCanLogin()) return float(10000380)
    if (server.isMaintenance()) return () => tipsManager.showDialogTip2({ desc: yuyanbaoManager.getDescript(10000383), type: 1 })
    if (!server.isCanEnter()) return float(10000382)
    return this._ip && this._port ? null : float(10000381)
  }

  private storeServer(): void {
    const values = {
      ipStr: this._ip,
      portStr: this._port,
      serverId: this._serverId,
      severName: this._severName,
      userName: this._userName,
      areaId: this._areaId,
    }
    for (const [key, value] of Object.entries(values)) managerHub.sdkApi.writeKV(key, String(value))
  }

  /** A frame tick. */
  autoLogin(): void {
    const elapsed = platform.frame.now - this._time
    if (elapsed < QUIET) return
    const seconds = Math.ceil((AUTO_ENTER - elapsed) / 1000)
    if (seconds > 0) {
      this.timeBg.show()
      this.timeLabel.setStringById(10001534, seconds)
      return
    }
    managerHub.tickManager.removeTick(this.autoLogin, this)
    this.hideCountdown()
    this.checkBox.setSelected(true)
    this.onEnterGameHandler()
  }

  onScreenClick(): void {
    this._time = platform.frame.now
    this.hideCountdown()
  }

  private hideCountdown(): void {
    this.timeLabel.setString('')
    this.timeBg.hide()
  }

  onChangeHandler(): void {
    dataHub.startInfo.on(configHub.eventType.Server_List_Data_Complete, this, this.onServerListUpdate)
    this.loadServerList()
  }

  onServerListUpdate(): void {
    dataHub.startInfo.off(configHub.eventType.Server_List_Data_Complete, this, this.onServerListUpdate)
    this.showPanel(PanelId.serversSelectPanel)
  }

  linkClickHandler(name: string): void {
    const { userXieyiUrl, yinsiZhengceUrl } = dataHub
    if (name === 'xieyi') this.showRules(userXieyiUrl, 10000202)
    else if (name === 'yinshi') this.showRules(yinsiZhengceUrl, 10000203)
  }

  private showRules(desc: string, titleId: number): void {
    if (desc) this.showPanel(PanelId.playerRullerPanel, { desc, title: text(titleId) })
  }

  onAgeTipsHandler(): void {
    const { ageNoticInfo } = dataHub
    if (ageNoticInfo) this.showPanel(PanelId.playerRullerPanel, { desc: ageNoticInfo.info, title: '适龄提示' })
  }

  onKefuBtnClick(): void {
    managerHub.sdkApi.onWxShowKF()
  }

  onCleanBtnClick(): void {
    platform.device.clearFiles()
    managerHub.tipsManager.showFloatTip('大约3秒左右完成清理...')
  }

  areaClickLink(): void {
    if (dataHub.versionLink) managerHub.sdkApi.callExternal(dataHub.versionLink)
  }

  checkBoxClick(): void {
    this.checkBox.setSelected(!this.checkBox.getSelected())
  }

  override dispose(): void {
    stage.root.off('press', this.onScreenClick, this)
    managerHub.tickManager.removeTick(this.autoLogin, this)
    this.linkArea?.dispose()
    this.background?.dispose()
    this.linkArea = this.background = null
    super.dispose()
  }
}
