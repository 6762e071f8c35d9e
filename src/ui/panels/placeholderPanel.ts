import { PanelId } from '#config/panels/panelId.table'
import { panelRows } from '#config/panels/panelRecords.table'
import { configHub, managerHub } from '#hubs'
import { rowsIn } from '../kit/listRow'
import { BasePanel } from './basePanel'

type View = typeof import('./placeholderPanel.view').default

const nameOf = (panelId: number) => panelRows.find(([id]) => id === panelId)?.[1] ?? ''

class PlaceholderTab extends rowsIn<View>('placeholderPanel').tab<number> {
  override initUI(): void {
    this.ui.label.setString(nameOf(this.data))
    this.addTouchCallBack(() => managerHub.uiManager.showPanel(this.data))
  }
}

/** Stands for a panel that has no class yet: its name, a way to close it, and a host's tabs. */
export class PlaceholderPanel extends BasePanel<View> {
  override __isTabPanel = true

  override initUI(): void {
    const { panelId } = this.panelInfo
    this.ui['frame/nameLabel'].setString(`${nameOf(panelId)}  ${panelId}`)
    this.initFrame('frame/bg', 'frame/closeBtn')
    if (panelId === PanelId.mainMenu) this.createBtnViewList(configHub.panelInfoList.mainPanelIdList)
    // It lies over the battle all the time.
    if (panelId === PanelId.fightPanel) this.ui.frame.hide()
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    this.ui.frame.hide()
    this.ui.tabs.setRows(panelIds, PlaceholderTab)
  }

  override updateLayer(): void {
    this.ui.tabs.setZTop()
  }

  /** It has no sheet of its own to give back. */
  protected override releaseSheet(): void {}
}
