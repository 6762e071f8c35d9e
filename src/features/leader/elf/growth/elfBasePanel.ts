import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { SprTabBtn } from '#ui/tabs/sprTabBtn'
import { LeaderText } from '../../leaderText.table'
import { allProperties, recordOf, sortedElves } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'
import { ElfBaseItem } from './elfBaseItem'

type View = typeof import('./elfBasePanel.view').default

const CARD_WIDTH = 150
const TAB_WIDTH = 145
const RULES: Readonly<Record<number, number>> = {
  [PanelId.elfLevelTabView]: LeaderText.elfLevelRules,
  [PanelId.elfUpdateStarTabView]: LeaderText.elfStarRules,
  [PanelId.elfSoulStoneTabView]: LeaderText.soulStoneRules,
}

/** The host of the level, star and soul-stone tabs. It shows the selected elf, which may be inactive. */
export class ElfBasePanel extends BasePanel<View> {
  /** The elves in the strip, as of the opening of the panel. */
  private elves: ElfTemplateInfo[] = []
  private selected: ElfTemplateInfo | null = null
  private tabs: SprTabBtn[] = []
  private readonly figure = new FigureSlot({ rowScale: true, offset: [0, 80] })

  private get strip(): TUIList<ElfBaseItem> {
    return this.ui['topLayer/listView']
  }

  private get selectedIndex(): number {
    return this.selected ? this.elves.indexOf(this.selected) : -1
  }

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'bottomLayer/closeBtn')
    ui['centerLayer/left'].addTouchCallBack(() => this.turnPage(-1))
    ui['centerLayer/right'].addTouchCallBack(() => this.turnPage(1))
    ui['centerLayer/propBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.gemPropertyPanel, [allProperties(this.elves), '精灵加成属性']),
    )
    ui['topLayer/tipBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(RULES[this.curPanelId ?? PanelId.elfLevelTabView]) }),
    )
  }

  override initEvent(): void {
    this.listen(dataHub.elfInfo, EventType.ElfBasePanel_Select, this.showSelection)
    this.listen(dataHub.elfInfo, EventType.Elf_Data_Update, this.onElfData)
  }

  override resetView(): void {
    this.elves = sortedElves()
    this.strip.setRows(this.elves, ElfBaseItem, {
      setup: (card, elf) => {
        card.setSelect(elf === this.selected)
        card.setCurPanelId(this.curPanelId)
        card.addTouchCallBack(() => this.onJinglingItemClick(elf))
      },
    })
    this.showSelection()
  }

  // ---- tabs

  override createBtnViewList(panelIds: readonly number[]): void {
    const open = panelIds.filter(panelId => isSystemOpen(panelId))
    super.createBtnViewList(open)
    this.tabs = open.map((panelId, i) => {
      const tab = new SprTabBtn()
      this.ui['bottomLayer/btnList'].addNode(tab)
      tab.setHierarchy('resources/ui/elfBasePanel/elfBasePanel_tabBtn.lh')
      tab.setPosition(i * TAB_WIDTH, 0)
      tab.setSpr(...managerHub.pathManager.getTabIconPath(panelId))
      tab.setData(panelId)
      tab.setSelected(false)
      tab.addTouchCallBack(() => this.showPanel(panelId))
      return tab
    })
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    for (const tab of this.tabs) tab.setSelected(tab.getData() === panelId)
    this.ui.topLayer.setZTop()
    this.elfInfoUpdateView()
    this.updateElfTabListRed()
  }

  private updateElfTabListRed(): void {
    for (const card of this.strip.getItems()) card.setCurPanelId(this.curPanelId)
  }

  // ---- the selected elf

  private onJinglingItemClick(elf: ElfTemplateInfo | undefined): void {
    if (elf && elf !== this.selected) dataHub.elfInfo.setSelectElfItemInfo(recordOf(elf))
  }

  private turnPage(step: number): void {
    this.onJinglingItemClick(this.elves[this.selectedIndex + step])
  }

  /** A new log-in replaces the records and clears the selection, so both are restored. */
  private onElfData(): void {
    const record = this.selected && recordOf(this.selected)
    if (record && record !== dataHub.elfInfo.getSelectElfItemInfo()) dataHub.elfInfo.setSelectElfItemInfo(record)
    this.elfInfoUpdateView()
  }

  private showSelection(): void {
    const elf = configHub.elfTemplateList.getTemp(dataHub.elfInfo.getSelectElfItemInfo().id)
    const { ui } = this
    if (elf && elf !== this.selected) {
      this.selected = elf
      ui['centerLayer/nickLabel'].setString(elf.name)
      ui['centerLayer/nickLabel'].setQuaityColor(elf.quality, true, true)
      this.figure.show(ui['centerLayer/modelPos'], elf.figureId)
      for (const card of this.strip.getItems()) card.setSelect(card.data === elf)
      this.revealCard()
    }
    this.elfInfoUpdateView()
    this.updateArrowView()
  }

  /** Scrolls the strip only as far as needed to show the selected card. */
  private revealCard(): void {
    const { strip } = this
    const left = Math.max(this.selectedIndex, 0) * CARD_WIDTH
    strip.jumpToPos(Math.max(Math.min(strip.getScrollPos().x, left), left + CARD_WIDTH - strip.getViewportWidth()), 0)
  }

  private elfInfoUpdateView(): void {
    if (!this.selected) return
    const { ui, curPanelId } = this
    const record = recordOf(this.selected)
    const starText = record.getActive() ? record.getStarStr() : '1星'
    ui['centerLayer/levelLabel'].setString(curPanelId === PanelId.elfUpdateStarTabView ? starText : `${record.level || 1}级`)
    for (const name of ['nickLabel', 'levelLabel', 'ZJJMjsd', 'nickBg'] as const)
      ui[`centerLayer/${name}`].setVisible(curPanelId !== PanelId.elfSoulStoneTabView)
  }

  private updateArrowView(): void {
    this.ui['centerLayer/left'].setVisible(this.selectedIndex > 0)
    this.ui['centerLayer/right'].setVisible(this.selectedIndex < this.elves.length - 1)
  }

  override getGuideNode(): TUINode | null {
    return managerHub.newlyGuideManager.getGuideTemp()?.id === GuideStep.Elf_Upgrade_Tab ? (this.tabs[0] ?? null) : null
  }
}
