import type { Holds, Layout } from '#view'
import type { PathsOfType } from '../kit/components'
import type { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'
import { addHostTab } from './hostTabs'
import type { TabBtn } from './tabBtn'

export type Bar = Layout<'btnList:box'>

/** A host with one text tab for each of its panels, on the bar "btnList". */
export abstract class TextTabHost<V extends Layout & Holds<Bar>> extends BasePanel<V> {
  /** Its nodes, for `initFrame`. */
  protected abstract readonly frame: readonly [background: PathsOfType<V, ''>, closeButton: PathsOfType<V, 'Button'>]
  /** Text ids or words by panel id. */
  protected abstract readonly labels: Readonly<Record<number, number | string>>
  protected readonly isRightAligned: boolean = false
  /** The prefab of the tabs, where they are not the common ones. */
  protected readonly tabPrefab?: string
  protected readonly tabWidth: number = 168
  private tabs: TabBtn[] = []

  protected get bar() {
    return (this as TUINode as TUINode<Bar>).ui.btnList
  }

  override initUI(): void {
    this.initFrame(...this.frame)
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds)
    for (const tab of this.tabs) tab.dispose()
    this.tabs = panelIds.map((id, index) => {
      const tab = addHostTab(this.bar, id, this.labels[id], () => id !== this.curPanelId && this.openTab(id), {
        prefab: this.tabPrefab,
      })
      tab.setPosition(...this.tabPosition(index, panelIds.length))
      return tab
    })
  }

  protected tabPosition(index: number, count: number): [x: number, y: number] {
    const left = this.isRightAligned ? this.bar.getSize().x - count * this.tabWidth : 0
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
