import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUIList } from '../kit/tuiList'
import { BasePanel } from '../panels/basePanel'
import { BaseTabPanelTabBtn } from './baseTabPanelTabBtn'

type View = typeof import('./baseTabPanel.view').default

const TAB = { width: 147, height: 116 }

/** Hosts whose offers change often: their tabs are made anew at each opening. */
const REBUILT: readonly number[] = [P.goldShopBasePanel, P.welfareBasePanel, P.wonderfulBasePanel]

/** The host of eighteen groups: a bar of picture tabs below the panel that is in front. */
export class BaseTabPanel extends BasePanel<View> {
  private _tabList!: TUIList<BaseTabPanelTabBtn, number>
  /** The group for which the bar was made; null makes it again. */
  private _groupIdList: readonly number[] | null = null
  private _btnList: BaseTabPanelTabBtn[] = []
  private _curSelectBtn: BaseTabPanelTabBtn | null = null

  override initUI(): void {
    this._tabList = this.ui['tabBar/tabBtn']
    this._tabList.setCallBacks(this.getItemFunc, this.getIdFunc, this.getLenFunc, this)
    this._tabList.setArrow(null, null, this.ui['tabBar/moreLeft'], this.ui['tabBar/moreRight'])
    this.initFrame('tabBar/xialan', 'tabBar/closeBtn')
  }

  getItemFunc(index: number): BaseTabPanelTabBtn {
    return this._btnList[index]
  }

  getIdFunc(index: number): number {
    return index
  }

  getLenFunc(): number {
    return this._btnList.length
  }

  isOpen(panelId: number): boolean {
    return managerHub.hasTab[panelId]?.() ?? true
  }

  override resetView(): void {
    this.createBtnViewList(configHub.panelInfoList.getGroupList(this.getPanelId()) ?? [])
  }

  override onDormancy(): void {
    super.onDormancy()
    if (!REBUILT.includes(this.getPanelId())) return
    this.disposeBtns()
    this._groupIdList = this.curPanelId = null
  }

  /** Makes the tabs anew if others are open now. Some depend on what the player has paid, reached, or on the day. */
  override createBtnViewList(groupIds: readonly number[]): void {
    const openIds = groupIds.filter(id => managerHub.systemOpenTester.isCanShow(id) && this.isOpen(id))
    if (this._groupIdList && String(openIds) === String(this.panelIdList)) return
    this.disposeBtns()
    this._groupIdList = groupIds
    this.panelIdList = openIds
    this._btnList = openIds.map((id, index) => this.createBtn(id, index))
    this._tabList.setPadding()
    this._tabList.setGap()
    this._tabList.setFormat(TAB.width, TAB.height, 'horizontal', this._btnList.length)
    this._tabList.refreshNow()
    if (this.curPanelId !== null) this.setCurPanelId(this.curPanelId)
  }

  private createBtn(panelId: number, index: number): BaseTabPanelTabBtn {
    const button = this.own(new BaseTabPanelTabBtn())
    button.setHierarchy('resources/ui/baseTabPanel/baseTabPanel_tabBtn.lh')
    button.addTouchCallBack(this.onTabBtnClick, this)
    button.setSpr(...managerHub.pathManager.getTabIconPath(panelId))
    button.setData(panelId)
    button.setSelected(false)
    button.index = index
    return button
  }

  /** Disposes all buttons, also those that the list has not taken yet. */
  private disposeBtns(): void {
    this._tabList.removeAllItems()
    for (const button of this._btnList) button.dispose()
    this._btnList = []
    this._curSelectBtn = null
  }

  override setCurPanelId(panelId: number): void {
    super.setCurPanelId(panelId)
    // The tab bar also holds the way back, so it stays above panels that have no tab.
    this.ui.tabBar.setZTop()
    const index = this.panelIdList?.indexOf(panelId) ?? -1
    const button = this._btnList[index]
    if (!button) return
    this._curSelectBtn?.setSelected(false)
    this._curSelectBtn = button
    button.setSelected(true)
    this._tabList.jumpToPos(index * TAB.width, 0)
  }

  onTabBtnClick(button: BaseTabPanelTabBtn): void {
    const panelId = button.getData()
    if (managerHub.systemOpenTester.isCanShow(panelId, true)) this.showPanel(panelId)
  }

  updateVisibleBtn(): void {
    this.resetView()
  }

  override initEvent(): void {
    super.initEvent()
    this.listen(dataHub.selfPlayerInfo, [E.selfPlayerInfo_AllRecharge_Info, E.Gate_Update], this.updateVisibleBtn)
  }
}
