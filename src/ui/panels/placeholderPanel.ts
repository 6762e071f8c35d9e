import { PanelId } from '#config/panels/panelId.table'
import { panelRows } from '#config/panels/panelRecords.table'
import { configHub } from '#hubs'
import type { RowOf } from '#view'
import type { TUIList } from '../kit/tuiList'
import { TUINode } from '../kit/tuiNode'
import { BasePanel } from './basePanel'

type View = typeof import('./placeholderPanel.view').default

const nameOf = (panelId: number) => panelRows.find(([id]) => id === panelId)?.[1] ?? ''

class PlaceholderTab extends TUINode<RowOf<View, 'tab'>> {
  constructor(private readonly panelId: number) {
    super()
    this.setHierarchy('resources/ui/placeholderPanel/placeholderPanel_tab.lh')
  }

  override initUI(): void {
    this.getChildByName('label', 'Label').setString(nameOf(this.panelId))
  }
}

/** Stands for a panel that has no class yet: its name, a way to close it, and a host's tabs. */
export class PlaceholderPanel extends BasePanel<View> {
  override __isTabPanel = true
  private tabs: TUIList | null = null

  override initUI(): void {
    const { panelId } = this.panelInfo
    this.getChildByName('frame/nameLabel', 'Label').setString(`${nameOf(panelId)}  ${panelId}`)
    this.initFrame('frame/bg', 'frame/closeBtn')
    this.tabs = this.getChildByName('tabs', 'List')
    if (panelId === PanelId.mainMenu) this.createBtnViewList(configHub.panelInfoList.mainPanelIdList)
    // It lies over the battle all the time.
    if (panelId === PanelId.fightPanel) this.getChildByName('frame').hide()
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    this.getChildByName('frame').hide()
    const { tabs } = this
    tabs!.setCallBacks(
      index => {
        const tab = new PlaceholderTab(panelIds[index])
        tab.addTouchCallBack(() => this.showPanel(panelIds[index]))
        return tab
      },
      index => index,
      () => panelIds.length,
      this,
    )
    tabs!.setFormat(164, 60, 'horizontal', panelIds.length)
    tabs!.refreshNow()
  }

  override updateLayer(): void {
    this.tabs?.setZTop()
  }

  /** It has no sheet of its own to give back. */
  protected override releaseSheet(): void {}
}
