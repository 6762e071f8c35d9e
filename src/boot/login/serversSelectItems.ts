import { text } from '#core/text/yuyanbaoManager'
import { managerHub } from '#hubs'
import type { ServerAreaInfo } from '#net/serverAreaInfo'
import type { ServerItemInfo } from '#net/serverItemInfo'
import { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import type { Layout, RowOf } from '#view'

type View = typeof import('./serversSelectView.view').default

/** Number of the lamp by the server's state: 1 open, 4 closed, 3 anything else. */
const LAMPS: Record<number, number> = { 1: 1, 3: 1, 4: 1, 5: 4, 6: 4 }

/** A row that tells its owner when it is tapped. */
abstract class ServersSelectItem<Data, V extends Layout> extends TUINode<V> {
  declare protected data: Data | undefined
  declare private callback: ((item: never) => void) | undefined
  declare private target: object | undefined

  setData(data: Data): void {
    this.data = data
    if (this.component) this.updateView()
  }

  getData(): Data {
    return this.data!
  }

  setItemClickCB(callback: (item: never) => void, target: object): void {
    this.callback = callback
    this.target = target
  }

  protected report(): void {
    this.callback?.call(this.target, this as never)
  }

  abstract updateView(): void
}

export class ServersSelectAreaItem extends ServersSelectItem<ServerAreaInfo, RowOf<View, 'areaItem'>> {
  declare private selected: boolean | undefined

  constructor() {
    super()
    this.setHierarchy('resources/ui/serversSelectView/serversSelectView_areaItem.lh')
  }

  override initUI(): void {
    this.getChildByName('tuijianjiaobiao').hide()
    this.getChildByName('btnImg2', 'Button').addTouchCallBack(this.report, this)
    this.updateView()
  }

  override updateView(): void {
    this.getChildByName('areaLabel', 'Label').setString(this.data?.name ?? '')
    this.setSelect(this.selected ?? false)
  }

  setSelect(flag: boolean): void {
    this.selected = flag
    if (!this.component) return
    this.getChildByName('btnImg1').setVisible(flag)
    this.getChildByName('btnImg2').setVisible(!flag)
  }
}

export class ServersSelectServerItem extends ServersSelectItem<ServerItemInfo, RowOf<View, 'serverItem'>> {
  declare private head: HeadItem | null | undefined

  constructor() {
    super()
    this.setHierarchy('resources/ui/serversSelectView/serversSelectView_serverItem.lh')
  }

  override initUI(): void {
    for (const unused of ['tipsIcon1', 'tipsIcon2', 'noRoleLabel'] as const) this.getChildByName(unused).hide()
    for (const label of ['serverName', 'nickLabel', 'fighLabel'] as const) this.getChildByName(label, 'Label').setAlign('left')
    const background = this.getChildByName('itemBg', 'Button')
    background.setClickScale(false)
    background.addTouchCallBack(this.report, this)
    this.updateView()
  }

  override updateView(): void {
    const server = this.data
    if (!server) return
    this.getChildByName('serverName', 'Label').setString(server.name)
    const lamp = LAMPS[server.state] ?? 3
    this.getChildByName('stateIcon', 'Image').setSkin(`resources/ui/serversSelectView/serversSelectView/stateIcon${lamp}.png`)
    const power = () => text(10000187, managerHub.commonUtil.getKMNumberStr(server.fight))
    this.getChildByName('nickLabel', 'Label').setString(server.isHadPlayer ? server.nick : '')
    this.getChildByName('fighLabel', 'Label').setString(server.isHadPlayer ? power() : '')
    this.updateHead(server)
  }

  private updateHead({ isHadPlayer, headId, headType }: ServerItemInfo): void {
    if (!isHadPlayer) {
      this.head?.dispose()
      this.head = null
      return
    }
    this.head ??= new HeadItem(this.getChildByName('headPos'))
    this.head.setHead(headId)
    this.head.setHeadKuang(headType)
  }

  override dispose(): void {
    this.head?.dispose()
    super.dispose()
  }
}
