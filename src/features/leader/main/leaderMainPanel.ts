import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { isSystemOpen } from '#config/guide/openRules'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { TabBtn } from '#ui/tabs/tabBtn'
import type { RowOf } from '#view'
import { LeaderText } from '../leaderText.table'

type View = typeof import('./leaderMainPanel.view').default

const TABS = [
  { place: 'ding/tab0', textId: LeaderText.leader },
  { place: 'ding/tab1', textId: LeaderText.mount },
  { place: 'ding/tab2', textId: LeaderText.wing },
] as const
const TAB_PREFAB = 'resources/ui/leaderMainPanel/leaderMainPanel_tabBtnItem.lh'
const TAB_COLORS = ['#fffef4', '#fbe6bd']
/** Milliseconds for which the background stays black while the first tab loads. */
const DARK_TIME = 600

class LeaderTabBtn extends TabBtn<RowOf<View, 'tabBtnItem'>> {
  override updateState(): void {
    super.updateState()
    this.updateGray()
  }

  /** The tab is grey while its system is closed. Its text keeps its colour, since the usual grey would be unreadable. */
  updateGray(): void {
    if (this.component) this.ui.bg1.setGray(!isSystemOpen(this.getData()))
  }
}

/** The host of the leader, mount and wing tabs. It is shown like a main view. */
export class LeaderMainPanel extends BasePanel<View> {
  private buttons: LeaderTabBtn[] = []

  override initUI(): void {
    this.ui.panelBg.setColor('#000000')
    this.startTimer(DARK_TIME, this.lighten)
  }

  private lighten(): void {
    this.ui.panelBg.setColor('#ffffff')
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    this.buttons = panelIds.map((panelId, i) => {
      const button = new LeaderTabBtn()
      this.ui[TABS[i].place].addNode(button)
      button.setData(panelId)
      button.setStringById(TABS[i].textId)
      button.setItemColorArray(TAB_COLORS)
      button.setSelected(false)
      button.setHierarchy(TAB_PREFAB)
      button.addTouchCallBack(() => this.showPanel(panelId))
      return button
    })
  }

  override resetView(): void {
    for (const button of this.buttons) button.updateGray()
  }

  override initEvent(): void {
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.resetView)
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    for (const button of this.buttons) button.setSelected(button.getData() === panelId)
  }

  /** Keeps the tab bar above the tabs, which are children of this panel. */
  override setZButtom(): void {
    super.setZButtom()
    this.ui.ding.setZTop()
  }

  override getGuideNode(): TUINode | null {
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    if (step === GuideStep.Mount_Tab) return this.buttons[1] ?? null
    return step === GuideStep.Win_Tab ? (this.buttons[2] ?? null) : null
  }

  override onDormancy(): void {
    this.lighten()
    super.onDormancy()
  }
}
