/*
 * Keeps a row of text tabs in step with the host's current panel. createBtnViewList rebuilds the
 * row from the panel ids, a tap goes through openTab to showPanel, and setCurPanelId marks the tab
 * that belongs to the current id.
 */
import { addHostTab } from '#features/heroes/widgets/hostTabs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { TabBtn } from '#ui/tabs/tabBtn'
import type { Layout } from '#view'

const TAB_WIDTH = 168

/** A host with one text tab for each of its panels. Its view has "panelBg", "closeBtn" and the bar "btnList". */
export abstract class TextTabHost<V extends Layout> extends BasePanel<V> {
  /** Text ids or words by panel id. */
  protected abstract readonly labels: Readonly<Record<number, number | string>>
  protected readonly isRightAligned: boolean = false
  private tabs: TabBtn[] = []

  override initUI(): void {
    ;(this as BasePanel as TextTabHost<Layout>).initFrame('panelBg', 'closeBtn')
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    const bar: TUINode = this.findChild('btnList')!
    // Right-aligned tabs end at the bar's right edge: three tabs in a bar 600 wide start at 600 -
    // 3 * 168 = 96.
    const left = this.isRightAligned ? bar.getSize().x - panelIds.length * TAB_WIDTH : 0
    for (const tab of this.tabs) tab.dispose()
    this.tabs = panelIds.map((id, index) => {
      // curPanelId is read at the tap, so tapping the current tab does nothing.
      const tab = addHostTab(bar, id, this.labels[id], () => id !== this.curPanelId && this.openTab(id))
      tab.setPosition(left + index * TAB_WIDTH, 0)
      return tab
    })
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    for (const tab of this.tabs) tab.setSelected(tab.getData() === panelId)
  }

  protected openTab(panelId: number): void {
    this.showPanel(panelId)
  }
}
