import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import type { ServerAreaInfo } from '#net/serverAreaInfo'
import type { ServerItemInfo } from '#net/serverItemInfo'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import { ServersSelectAreaItem, ServersSelectServerItem } from './serversSelectItems'

type View = typeof import('./serversSelectView.view').default

interface Params {
  /** The player has no server any more: one must be chosen. */
  noClose?: boolean
}

/** All servers by area. Before the log-in it chooses one, in the game it moves the player there. */
export class ServersSelectPanel extends BasePanel<View, Params> {
  private _noClose = false
  private _areaList: ServerAreaInfo[] = []
  private _curAreaItem: ServersSelectAreaItem | null = null
  private _serverList: ServerItemInfo[] = []
  private areas!: TUIList<ServersSelectAreaItem, ServerAreaInfo>
  private servers!: TUIList<ServersSelectServerItem, number>

  override initUI(): void {
    this.getChildByName('closeBtn', 'Button').addTouchCallBack(this.onCloseBtnClick, this)
    this.areas = this.getChildByName('areaListView', 'List')
    this.areas.setCallBacks(
      index => this.createAreaItem(index),
      // The area of the own roles has the id of a real one.
      index => this._areaList[index],
      () => this._areaList.length,
      this,
    )
    this.servers = this.getChildByName('serverListView', 'List')
    this.servers.setCallBacks(
      index => this.createServerItem(index),
      index => this._serverList[index].id,
      () => this._serverList.length,
      this,
    )
    this.onServerListUpdate()
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this._noClose = params?.noClose === true
  }

  onServerListUpdate(): void {
    const { hadRoleArea, recommendArea, serverList } = dataHub.startInfo
    this._areaList = [hadRoleArea, recommendArea, ...serverList].filter(area => area !== null)
    this.areas.setFormat(187, 80, 'vertical')
    this.areas.refreshNow()
  }

  private createAreaItem(index: number): ServersSelectAreaItem {
    const item = new ServersSelectAreaItem()
    item.setData(this._areaList[index])
    item.setItemClickCB(this.areaClickHandler, this)
    if (!this._curAreaItem) this.areaClickHandler(item)
    return item
  }

  private createServerItem(index: number): ServersSelectServerItem {
    const item = new ServersSelectServerItem()
    item.setData(this._serverList[index])
    item.setItemClickCB(this.serverItemCb, this)
    return item
  }

  areaClickHandler(item: ServersSelectAreaItem): void {
    if (item === this._curAreaItem) return
    this._curAreaItem?.setSelect(false)
    this._curAreaItem = item
    item.setSelect(true)
    const { list, needSort } = item.getData()
    if (needSort) list.sort((a, b) => Number(b.isHadPlayer) - Number(a.isHadPlayer) || a.state - b.state)
    this._serverList = list
    this.servers.removeAllItems()
    this.servers.setFormat(430, 135, 'vertical')
    this.servers.refreshNow()
  }

  serverItemCb(item: ServersSelectServerItem): void {
    const server = item.getData()
    const { tipsManager, yuyanbaoManager } = managerHub
    if (!server.isCanLogin()) tipsManager.showFloatDesc(10000380)
    else if (!server.isCanEnter())
      tipsManager.showDialogTip2({ desc: dataHub.weihuTipsString || yuyanbaoManager.getDescript(10000166), type: 1 })
    else if (dataHub.settingInfo.isInstallOpen) this.askToMove(server)
    else {
      dataHub.startInfo.setCurServerInfo(server)
      this.closePanel()
    }
  }

  private askToMove(server: ServerItemInfo): void {
    const { tipsManager, yuyanbaoManager } = managerHub
    if (server.id === dataHub.startInfo.serverId) {
      tipsManager.showFloatDesc(10000603)
      return
    }
    tipsManager.showDialogTip2({
      desc: yuyanbaoManager.getDescript(10000600, `${server.area.name}-${server.name}`),
      onBtn1Click: () => this.moveTo(server),
      cbTarget: this,
    })
  }

  private moveTo(server: ServerItemInfo): void {
    const { startInfo } = dataHub
    startInfo.enter(server)
    // A chapter won on the old server is none of the new role's.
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
    if (this._noClose) managerHub.tipsManager.showFloatDesc(10000907)
    else this.closePanel()
  }
}
