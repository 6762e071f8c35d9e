import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { reportError } from '#core/errorHook'
import { bootLog } from '#core/log'
import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { offerNewRelease } from './release'

/** Milliseconds after its start in which a page runs what the server has. */
const FRESH = 600_000

interface Kick {
  readonly text: () => string
  readonly buttonText: number
  readonly leave: (connection: ServerConnection) => void
}

const RESTART: Kick = { text: () => text(SharedText.offline), buttonText: SharedText.enterAgain, leave: () => reboot() }

/** What the player is told and may do, by the reason why the server sent him away. */
const KICKS: Record<number, Kick> = {
  1: {
    text: () => text(SharedText.loggedInElsewhere),
    buttonText: SharedText.enterAgain,
    leave() {
      bootLog('被顶号，重连')
      managerHub.reConnect()
    },
  },
  3: {
    text: () => text(SharedText.serverUnavailable),
    buttonText: SharedText.confirm,
    leave: connection => connection.chooseServer(),
  },
  4: { text: () => text(SharedText.accountRemoved), buttonText: SharedText.confirm, leave: () => managerHub.sdkApi.onExitGame() },
  7: { ...RESTART, text: () => dataHub.weihuTipsString || text(SharedText.serverMaintenance) },
}

function reboot(): void {
  bootLog('被踢下线，重启游戏')
  managerHub.sdkApi.onRebootGame()
}

/** Connects to the chosen server, and answers when the connection ends. */
export abstract class ServerConnection {
  abstract loadServerList(failed?: () => void): void

  connectSocket(): void {
    managerHub.prepareFeatures(() => this.connect())
  }

  private connect(): void {
    managerHub.sdkApi.onPointTest(17)
    const { socketManager } = managerHub
    socketManager.setCallBacks(this.connectSuccess, this.connectClose, this.connectFail, this)
    try {
      socketManager.connect(dataHub.startInfo.ip, dataHub.startInfo.port)
    } catch (error) {
      // The address is not valid.
      reportError(error)
      this.connectFail()
    }
  }

  disConnect(): void {
    if (!managerHub.socketManager.isConnect) return
    bootLog('client disConnect')
    managerHub.socketManager.close()
  }

  /** The role's server no longer exists: a player without a role chooses another, else the game starts anew. */
  chooseServer(): void {
    if (dataHub.selfPlayerInfo.createRoleTime) {
      managerHub.sdkApi.onRebootGame()
      return
    }
    dataHub.startInfo.on(EventType.Server_List_Data_Complete, this, this.showServers)
    dataHub.settingInfo.isInstallOpen = true
    dataHub.startInfo.serverListComplete = false
    // The player cannot go on without this list.
    this.loadServerList(() => this.tell(text(SharedText.offline), SharedText.reconnect, () => this.chooseServer()))
  }

  private showServers(): void {
    dataHub.startInfo.off(EventType.Server_List_Data_Complete, this, this.showServers)
    managerHub.uiManager.showPanel(PanelId.serversSelectPanel, { noClose: true })
  }

  private connectSuccess(): void {
    managerHub.sdkApi.onPointTest(18)
    bootLog('socket connect success')
    if (dataHub.isAutoConnect) managerHub.tipsManager.showFloatDesc(SharedText.reconnected)
    dataHub.isAutoConnect = false
    dataHub.isResuming = !dataHub.isLogin
    managerHub.commonMessageSender.sendAccountLogin()
    if (!dataHub.isFirstInit || platform.frame.realNow > FRESH) offerNewRelease()
  }

  private connectFail(): void {
    bootLog('socket connect fail')
    dataHub.isAutoConnect = false
    this.tell(text(SharedText.offline), SharedText.reconnect, () => {
      managerHub.uiManager.clearSomeInLoad()
      this.connectSocket()
    })
  }

  private connectClose(): void {
    bootLog('socket connect close')
    if (dataHub.isAutoConnect) {
      this.connectSocket()
      return
    }
    if (dataHub.loginOutType <= 0) return
    managerHub.hideLoading()
    const kick = KICKS[dataHub.loginOutType] ?? RESTART
    this.tell(kick.text(), kick.buttonText, () => {
      dataHub.loginOutType = 0
      kick.leave(this)
    })
  }

  /** A dialog above everything, with one button. */
  protected tell(desc: string, buttonText: number, onBtn1Click: () => void): void {
    managerHub.newlyGuideManager.interrupt()
    managerHub.tipsManager.showDialogTip2({
      desc,
      btn1Text: text(buttonText),
      onBtn1Click,
      cbTarget: this,
      type: 1,
      hideCloseBtn: true,
      isZTop: true,
    })
  }
}
