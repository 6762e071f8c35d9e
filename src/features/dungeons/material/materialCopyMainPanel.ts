/*
 * Runs the main screen of the material copy: three tabs, the difficulties of the selected one and
 * the ticket count. Opening it draws what `dataHub.materialCopyInfo` holds; server answers change
 * that store, and its events bring the changes to the screen. The selected type and difficulty
 * live here and are handed down to the tabs and rows. Choosing a type rebuilds the list, while
 * choosing a difficulty just moves the highlight.
 */
import { EventType as E } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { DungeonsText } from '../dungeonsText.table'
import { floatText, isGuideAt, showTickets } from '../shared/copyParts'
import { COPY_TYPES, MaterialCopyFloorItem, MaterialCopyTypeItem, openTimeLeft } from './materialCopyItems'
import { currentDifficulty, difficultiesOf } from './materialRules'

type View = typeof import('./materialCopyMainPanel.view').default

/**
 * Copy types start at 1, so 0 stands for no selection, as when no copy is open.
 */
const NO_TYPE = 0
/** From difficulty `SCROLLS_FROM` on the list scrolls, but keeps `ROWS_ABOVE` rows above the selected one in view. */
const [SCROLLS_FROM, ROWS_ABOVE] = [4, 2]

const isOpen = (group: number) => dataHub.materialCopyInfo.getEndTimeByGroupId(group) > 0
const firstOpenType = () => COPY_TYPES.find(isOpen) ?? NO_TYPE

/** The three material copies as tabs, above the difficulties of the selected one. */
export class MaterialCopyMainPanel extends BasePanel<View> {
  private tabs!: MaterialCopyTypeItem[]
  private selectedType: number = NO_TYPE
  private selectedGateIdx = 0

  override initUI(): void {
    const { ui } = this
    const { copyTypeTemplateList: modes } = configHub
    ui['topLayer/titleLabel'].setString(modes.getInfo(modes.MATERIAL_ID)?.name ?? '')
    ui['topLayer/tipsBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(DungeonsText.materialCopyRules) }),
    )
    ui['bottomLayer/backBtn'].addTouchCallBack(this.closePanel, this)
    this.tabs = COPY_TYPES.map(type => {
      // The type is the tab's data, by which `selectType` later finds the tab to highlight.
      const tab = new MaterialCopyTypeItem(type)
      ui[`topLayer/type${type}`].addNode(tab)
      tab.addTouchCallBack(() => this.onTabClick(type))
      return tab
    })
  }

  override initEvent(): void {
    const copy = dataHub.materialCopyInfo
    this.listen(copy, E.Material_Copy_Info, this.onInfo)
    this.listen(copy, E.Material_Copy_Count, this.updateTickets)
    // The result of a fight is stored without an event, so the list is rebuilt when this one
    // reports that the win screen has closed.
    this.listen(copy, E.Material_Copy_Battle, this.rebuildList)
  }

  override resetView(): void {
    this.redrawTabs()
    this.selectType(firstOpenType())
    this.updateTickets()
  }

  override renew(): void {
    // The answer arrives as `Material_Copy_Info`, and `onInfo` then redraws the tabs and rows. The
    // selected tab is kept if it is still open.
    this.askServer()
    this.updateTickets()
  }

  override askServer(): void {
    managerHub.copyMessageSender.sendMaterialCopyInfo()
  }

  private onInfo(): void {
    this.redrawTabs()
    // The selected copy may have closed in the meantime, at midnight for example; the first open
    // one takes its place.
    if (openTimeLeft(this.selectedType) <= 0) this.selectType(firstOpenType())
    else {
      // Rows get their own data again so that they show the new progress, without a rebuild that
      // would set the scroll position anew.
      for (const row of this.rows) row.setData(row.data)
      this.selectRow(currentDifficulty(this.selectedType))
    }
  }

  private get rows(): MaterialCopyFloorItem[] {
    return this.ui.floorList.getItems() as MaterialCopyFloorItem[]
  }

  private redrawTabs(): void {
    for (const tab of this.tabs) tab.setData(tab.data)
  }

  private updateTickets(): void {
    const most = configHub.conditionTemplateList.getMaterialCopyMaxTicket()
    showTickets(this.ui['topLayer/countLabel'], dataHub.materialCopyInfo.ticketCount, most)
  }

  /**
   * Doesn't check whether the type is open; that is up to the callers.
   */
  private selectType(type: number): void {
    this.selectedType = type
    for (const tab of this.tabs) tab.setSelect(tab.data === type)
    this.rebuildList()
  }

  private rebuildList(): void {
    const gateIdx = currentDifficulty(this.selectedType)
    this.selectedGateIdx = gateIdx
    // `gateIdx` counts from 1 and `scrollTo` from 0. Difficulty 5 gives 5 - 1 - 2 = 2, so the list
    // starts at difficulty 3 with two rows above the selected one; difficulties 1 to 3 start at
    // the top.
    this.ui.floorList.setRows(difficultiesOf(this.selectedType), MaterialCopyFloorItem, {
      scrollTo: gateIdx >= SCROLLS_FROM ? gateIdx - 1 - ROWS_ABOVE : 0,
      setup: row => {
        row.onSelect = selected => this.selectRow(selected)
        // Compares with the field, not with the local `gateIdx`, so a row set up after a later
        // choice still gets the right highlight.
        row.setSelect(row.data.gateIdx === this.selectedGateIdx)
      },
    })
  }

  private selectRow(gateIdx: number): void {
    this.selectedGateIdx = gateIdx
    for (const row of this.rows) row.setSelect(row.data.gateIdx === gateIdx)
  }

  private onTabClick(type: number): void {
    // A tap on the current tab leaves the list, its highlight and its scroll position as they are.
    if (type === this.selectedType) return
    if (isOpen(type)) this.selectType(type)
    else floatText(DungeonsText.closedToday)
  }

  override getGuideNode(): TUINode | null {
    // The guide points at the button of the first difficulty, and at nothing if that row doesn't
    // exist yet or another step is due.
    return isGuideAt(GuideStep.ShiluoMijing_Btn) ? (this.ui.floorList.getItemByIndex(0)?.getGuideNode() ?? null) : null
  }
}
