import { powerText } from '#core/text/sharedTexts'
import type { ServerAreaInfo } from '#net/serverAreaInfo'
import type { ServerItemInfo } from '#net/serverItemInfo'
import { rowsIn } from '#ui/kit/listRow'
import { HeadItem } from '#ui/widgets/headItem'

type View = typeof import('./serversSelectView.view').default

/** Number of the lamp by the server's state: 1 open, 4 closed, 3 anything else. */
const LAMPS: Record<number, number> = { 1: 1, 3: 1, 4: 1, 5: 4, 6: 4 }

const rows = rowsIn<View>('serversSelectView')

export class ServersSelectAreaItem extends rows.areaItem<ServerAreaInfo> {
  onTap = () => {}
  private selected = false

  override initUI(): void {
    this.ui.tuijianjiaobiao.hide()
    this.ui.btnImg2.addTouchCallBack(() => this.onTap())
  }

  override resetView(): void {
    this.ui.areaLabel.setString(this.data.name)
    this.setSelect(this.selected)
  }

  setSelect(flag: boolean): void {
    this.selected = flag
    if (!this.component) return
    this.ui.btnImg1.setVisible(flag)
    this.ui.btnImg2.setVisible(!flag)
  }
}

export class ServersSelectServerItem extends rows.serverItem<ServerItemInfo> {
  onTap = () => {}
  private head: HeadItem | null = null

  override initUI(): void {
    for (const unused of ['tipsIcon1', 'tipsIcon2', 'noRoleLabel'] as const) this.ui[unused].hide()
    for (const label of ['serverName', 'nickLabel', 'fighLabel'] as const) this.ui[label].setAlign('left')
    const background = this.ui.itemBg
    background.setClickScale(false)
    background.addTouchCallBack(() => this.onTap())
  }

  override resetView(): void {
    const server = this.data
    this.ui.serverName.setString(server.name)
    const lamp = LAMPS[server.state] ?? 3
    this.ui.stateIcon.setSkin(`resources/ui/serversSelectView/serversSelectView/stateIcon${lamp}.png`)
    const power = () => powerText(server.fight)
    this.ui.nickLabel.setClippedString(server.isHadPlayer ? server.nick : '')
    this.ui.fighLabel.setString(server.isHadPlayer ? power() : '')
    this.updateHead(server)
  }

  private updateHead({ isHadPlayer, headId, headType }: ServerItemInfo): void {
    if (!isHadPlayer) {
      this.head?.dispose()
      this.head = null
      return
    }
    this.head ??= new HeadItem(this.ui.headPos)
    this.head.setHead(headId)
    this.head.setHeadKuang(headType)
  }
}
