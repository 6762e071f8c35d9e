import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { now } from '#core/time/systemDateInfo'
import { activityPages, isKind, passAt, promotionOf } from '#features/activities/week/activityPages'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { saleKinds } from '#features/growth/outfit/sale/saleKinds.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUIList } from '../kit/tuiList'
import { BasePanel } from '../panels/basePanel'
import { BaseTabPanelTabBtn } from './baseTabPanelTabBtn'

type View = typeof import('./baseTabPanel.view').default

const TAB = { width: 147, height: 116 }

/** Hosts whose offers change often: their tabs are made anew at each opening. */
const rebuilt: readonly number[] = [P.goldShopBasePanel, P.welfareBasePanel, P.wonderfulBasePanel]

const hasEgg = (type: number) => () => dataHub.activityInfo.getEasterEggIsOpen(type)

/** Whether the page of an activity is a tab now. */
function hasPage(panelId: number): boolean {
  const { activityInfo, islandwarInfo, progressAwardInfo } = dataHub
  const pass = passAt(panelId)
  const row = pass ?? activityPages.get(panelId)
  if (row?.war === 'island') return islandwarInfo.getTianYuZhengBaPanelOpen(panelId)
  // For the farm's pass the open system is enough.
  if (row?.war === 'farm') return pass !== undefined || activityInfo.getZhuangyuanPanelOpen(panelId)
  if (pass) return progressAwardInfo.isOpen(pass.type)
  return !isKind(row, 'targets') || !row.onlyFirstRun || activityInfo.isFirstRun(promotionOf(row)!.type)
}

/** Whether what a tab offers is running. Tabs without a line always do, but for the pages of activities. */
const offers: Readonly<Record<number, (panelId: number) => boolean>> = {
  ...Object.fromEntries(saleKinds.map(({ page }) => [page, () => dataHub.activityInfo.getXuanZhangTeMaiPanelOpen(page)])),
  [P.boxEasterEggTabView]: hasEgg(A.Week_boxEasterEgg),
  [P.wishEasterEggTabView]: hasEgg(A.Week_WishEasterEgg),
  [P.xinshouTehuiPanel]: () => dataHub.xinshouTehuiInfo.getIsOpen(),
  [P.douDouCatTabView]: () => dataHub.wishBoxInfo.isDouMaoOpen(),
  [P.starPatternTaskPanel]() {
    const activity = dataHub.activityInfo.getActivityInfoByType(A.Type_StarPatternTaskActivity)
    return activity !== undefined && activity.endTime > now()
  },
  [P.daiBiPanel]: () => dataHub.shopInfo.isOpenDaiBi(),
  [P.accumulatedRechargePanel]: () => dataHub.activityInfo.isAccmulatedRechargeOpen(),
}

/** The host of eighteen groups: a bar of picture tabs below the panel that is in front. */
export class BaseTabPanel extends BasePanel<View> {
  private _tabList!: TUIList<BaseTabPanelTabBtn, number>
  /** The panels for which the bar was made; null makes the bar again. */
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
    return (offers[panelId] ?? hasPage)(panelId)
  }

  private openTabs(groupIds: readonly number[]): number[] {
    return groupIds.filter(id => managerHub.systemOpenTester.isCanShow(id) && this.isOpen(id))
  }

  override resetView(): void {
    this.createBtnViewList(configHub.panelInfoList.getGroupList(this.getPanelId()) ?? [])
  }

  override onDormancy(): void {
    super.onDormancy()
    if (!rebuilt.includes(this.getPanelId())) return
    this._groupIdList = null
    this.disposeBtns()
  }

  override createBtnViewList(groupIds: readonly number[]): void {
    if (this._groupIdList) return
    this.disposeBtns()
    this._groupIdList = groupIds
    this.panelIdList = this.openTabs(groupIds)
    this._btnList = this.panelIdList.map((id, index) => this.createBtn(id, index))
    this._tabList.setPadding()
    this._tabList.setGap()
    this._tabList.setFormat(TAB.width, TAB.height, 'horizontal', this._btnList.length)
    this._tabList.refreshNow()
    this.ui.tabBar.setZTop()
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

  override renew(): void {
    this.updateVisibleBtn()
  }

  /** Updates the tabs, some of which depend on what the player has paid, reached, or on the day. */
  updateVisibleBtn(): void {
    const groupIds = this._groupIdList
    if (!groupIds || String(this.openTabs(groupIds)) === String(this.panelIdList)) return
    this._groupIdList = null
    this.createBtnViewList(groupIds)
    if (this.curPanelId !== null) this.setCurPanelId(this.curPanelId)
  }

  override initEvent(): void {
    super.initEvent()
    this.listen(dataHub.selfPlayerInfo, [E.selfPlayerInfo_AllRecharge_Info, E.Gate_Update], this.updateVisibleBtn)
  }
}
