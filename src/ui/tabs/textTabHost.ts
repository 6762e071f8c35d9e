import type { Layout } from '#view'
import type { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'
import { addHostTab } from './hostTabs'
import type { TabBtn } from './tabBtn'

/** A host with one text tab for each of its panels. Its view has "panelBg", "closeBtn" and the bar "btnList". */
export abstract class TextTabHost<V extends Layout> extends BasePanel<V> {
  /** Text ids or words by panel id. */
  protected abstract readonly labels: Readonly<Record<number, number | string>>
  protected readonly isRightAligned: boolean = false
  /** The prefab of the tabs, where they are not the common ones. */
  protected readonly tabPrefab?: string
  protected readonly tabWidth: number = 168
  private tabs: TabBtn[] = []

  override initUI(): void {
    ;(this as BasePanel as TextTabHost<Layout>).initFrame('panelBg', 'closeBtn')
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    const bar: TUINode = this.findChild('btnList')!
    for (const tab of this.tabs) tab.dispose()
    this.tabs = panelIds.map((id, index) => {
      const tab = addHostTab(bar, id, this.labels[id], () => id !== this.curPanelId && this.openTab(id), {
        prefab: this.tabPrefab,
      })
      tab.setPosition(...this.tabPosition(index, panelIds.length))
      return tab
    })
  }

  protected tabPosition(index: number, count: number): [x: number, y: number] {
    const left = this.isRightAligned ? this.findChild('btnList')!.getSize().x - count * this.tabWidth : 0
    return [left + index * this.tabWidth, 0]
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    for (const tab of this.tabs) tab.setSelected(tab.getData() === panelId)
  }

  protected openTab(panelId: number): void {
    this.showPanel(panelId)
  }
}
