/*
 * Frames the books with a common title, a hint and a row of tabs. resetView fetches the panel ids
 * of the group and createBtnViewList builds a tab for each, while setCurPanelId keeps selection,
 * title and hint in step with the open panel. The TABS table supplies text and count by panel id.
 * Hero and handbook events redraw the counts; the gate event only redoes the tab layout.
 */
import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { TAB_COLORS } from '#ui/tabs/hostTabs'
import { TabBtn } from '#ui/tabs/tabBtn'
import type { RowOf } from '#view'
import { HeroesText } from '../heroesText.table'
import { ARTIFACT_BOOK } from './bookRules'

type View = typeof import('./heroHandBookBasePanel.view').default

const TAB_PREFAB = 'resources/ui/heroHandBookBasePanel/heroHandBookBasePanel_tabItem.lh'
/**
 * Tabs run from right to left: three visible ones stand at x 331, 165 and -1.
 */
const TAB = { firstX: 331, step: 166 }

/**
 * A panel id that reaches createBtnViewList or setCurPanelId needs an entry here, because its
 * textId is read without a check.
 */
const TABS: Readonly<Record<number, { textId: number; count: () => [have: number, total: number] }>> = {
  [P.heroHandBookPanel]: {
    textId: HeroesText.heroes,
    count: () => [dataHub.heroInfoList.getHeroCount(), configHub.roleTemplateList.getBagList().length],
  },
  [P.artifactHandBoxPanel]: {
    textId: SharedText.artifact,
    count() {
      const ids = configHub.artifactTemplateList.getIdList()
      // An artifact without an entry, or without a highest quality, counts as 0 and so as not
      // reached.
      const isReached = (id: number) => (dataHub.handBookInfo.getBookListStateByHeroId(ARTIFACT_BOOK, id)?.highQua ?? 0) > 0
      return [ids.filter(isReached).length, ids.length]
    },
  },
  [P.fetterSystemTabView]: {
    textId: HeroesText.bonds,
    count: () => [dataHub.fetterSystemInfo.getCollectHeroCount(), configHub.fetterSystemTemplateList.getTotalHeroCount()],
  },
}

/** A tab with a count below its text. */
class HeroHandBookTabItem extends TabBtn<RowOf<View, 'tabItem'>> {
  private count = ''

  setNumString(count: string): void {
    this.count = count
    // Until the component exists the count only waits in the field; updateSelect writes it to the
    // label whenever it runs later.
    if (this.component) this.updateSelect()
  }

  override updateSelect(): void {
    super.updateSelect()
    this.ui.label2.setString(this.count)
    this.ui.label2.setColor(this.isSelected ? '#af7a5f' : '#d6b08b')
  }
}

/** The frame around the books of heroes, artifacts and bonds. Their content lies between y 140 and 1150. */
export class HeroHandBookBasePanel extends BasePanel<View> {
  private _btnList: HeroHandBookTabItem[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'center/bottom/closeBtn')
    ui.center.doAdaptPosition(false, true)
    ui['center/paper'].doAdaptSize()
    ui['center/bottom'].doAdaptPosition()
  }

  override initEvent(): void {
    // Only the artifact score is requested here; HeroHandBookPanel asks for the score of the hero
    // book itself.
    managerHub.handBookMessageSender.sendGetAwardInfo(ARTIFACT_BOOK)
    this.listen(dataHub.heroInfoList, E.HeroList_Update, this.updateView)
    this.listen(dataHub.handBookInfo, E.HandBookInfo_Update, this.updateView)
    this.listen(dataHub.selfPlayerInfo, E.Gate_Update, this.updateLayout)
  }

  override resetView(): void {
    this.createBtnViewList(configHub.panelInfoList.getGroupList(P.heroHandBookBasePanel) ?? [])
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    // The old tabs go first, so that a second call does not leave two sets of buttons in the list.
    for (const tab of this._btnList) tab.dispose()
    this._btnList = panelIds.map(id => {
      const tab = new HeroHandBookTabItem()
      tab.setItemColorArray(TAB_COLORS)
      tab.setStringById(TABS[id].textId)
      // A rebuilt tab takes its selection from curPanelId, since setCurPanelId marks just the tabs
      // that exist when it runs.
      tab.setSelected(id === this.curPanelId)
      this.ui['center/bottom/btnList'].addNode(tab)
      tab.setHierarchy(TAB_PREFAB)
      tab.setData(id)
      tab.addTouchCallBack(() => this.showPanel(id))
      return tab
    })
    // Both calls look tabs up by the id stored with setData, so they have to follow the loop that
    // builds them.
    this.updateView()
    this.updateLayout()
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    for (const tab of this._btnList) tab.setSelected(tab.getData() === panelId)
    this.ui['center/titleLabel'].setStringById(TABS[panelId].textId)
    this.ui['center/scoreHint'].setVisible(panelId !== P.fetterSystemTabView)
    this.ui['center/bondHint'].setVisible(panelId === P.fetterSystemTabView)
  }

  private updateView(): void {
    for (const tab of this._btnList) tab.setNumString(TABS[tab.getData()].count().join('/'))
  }

  private updateLayout(): void {
    let shown = 0
    for (const tab of this._btnList) {
      const isOpen = tab.getData() !== P.fetterSystemTabView || isSystemOpen(P.fetterSystemTabView)
      tab.setVisible(isOpen)
      // The counter moves on for visible tabs only, so a closed bonds tab leaves no hole: if it is
      // second of three, the first stands at 331 and the third at 165.
      if (isOpen) tab.setPosition(TAB.firstX - TAB.step * shown++, 0)
    }
  }
}
