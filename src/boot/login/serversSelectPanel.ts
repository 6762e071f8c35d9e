import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import type { ServerItemInfo } from '#net/serverItemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ServersSelectAreaItem, ServersSelectServerItem } from './serversSelectItems'

type View = typeof import('./serversSelectView.view').default
type Params = PanelParams['serversSelectPanel']

/** All servers by area. Before the log-in it chooses one, in the game it moves the player there. */
export class ServersSelectPanel extends BasePanel<View, Params> {
  private _noClose = false
  private _curAreaItem: ServersSelectAreaItem | null = null

  override initUI(): void {
    this.ui.closeBtn.addTouchCallBack(this.onCloseBtnClick, this)
    this.onServerListUpdate()
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this._noClose = params?.noClose === true
  }

  onServerListUpdate(): void {
    const { hadRoleArea, recommendArea, serverList } = dataHub.startInfo
    const areas = [hadRoleArea, recommendArea, ...serverList].filter(area => area !== null)
    this._curAreaItem = null
    this.ui.areaListView.setRows(areas, ServersSelectAreaItem, {
      setup: item => {
        item.onTap = () => this.areaClickHandler(item)
        if (!this._curAreaItem) this.areaClickHandler(item)
      },
    })
  }

  areaClickHandler(item: ServersSelectAreaItem): void {
    if (item === this._curAreaItem) return
    this._curAreaItem?.setSelect(false)
    this._curAreaItem = item
    item.setSelect(true)
    const { list, needSort } = item.data
    if (needSort) list.sort((a, b) => Number(b.isHadPlayer) - Number(a.isHadPlayer) || a.state - b.state)
    this.ui.serverListView.setRows(list, ServersSelectServerItem, {
      setup: row => {
        row.onTap = () => this.serverItemCb(row)
      },
    })
  }

  serverItemCb(item: ServersSelectServerItem): void {
    const server = item.data
    const { tipsManager, yuyanbaoManager } = managerHub
    if (!server.isCanLogin()) tipsManager.showFloatDesc(SharedText.serverClosed)
    else if (!server.isCanEnter())
      tipsManager.showDialogTip2({
        desc: dataHub.weihuTipsString || yuyanbaoManager.getDescript(SharedText.serverMaintenance),
        type: 1,
      })
    else if (dataHub.settingInfo.isInstallOpen) this.askToMove(server)
    else {
      dataHub.startInfo.setCurServerInfo(server)
      this.closePanel()
    }
  }

  private askToMove(server: ServerItemInfo): void {
    const { tipsManager, yuyanbaoManager } = managerHub
    if (server.id === dataHub.startInfo.serverId) {
      tipsManager.showFloatDesc(SharedText.alreadyOnServer)
      return
    }
    tipsManager.showDialogTip2({
      desc: yuyanbaoManager.getDescript(SharedText.switchServer, `${server.area.name}-${server.name}`),
      onBtn1Click: () => this.moveTo(server),
      cbTarget: this,
    })
  }

  private moveTo(server: ServerItemInfo): void {
    const { startInfo } = dataHub
    startInfo.enter(server)
    // A chapter won on the old server does not belong to the new role.
    dataHub.isSendBattleResult = false
    // Payments ask the current server whether it takes any.
    startInfo.setCurServerInfo(server)
    this.closePanel()
    managerHub.uiManager.closePanel(PanelId.playerInfoPanel)
    managerHub.commonMessageSender.sendOfflineSocketClose()
    managerHub.reConnect()
    managerHub.showLoadingView()
    managerHub.showLoading(0)
  }

  onCloseBtnClick(): void {
    if (this._noClose) managerHub.tipsManager.showFloatDesc(SharedText.chooseServerFirst)
    else this.closePanel()
  }
}
