import { EventType } from '#config/eventType.table'
import { configHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { CopyMainInletItem } from './copyMainInletItem'
import type { CopyTypeTemplateInfo } from './copyTypeTemplateList'
import { modeEntry } from './modeEntries'

type View = typeof import('./copyMainPanel.view').default

/** The main view with one card for each mode. */
export class CopyMainPanel extends BasePanel<View> {
  private rows: CopyTypeTemplateInfo[] = []
  /** The entry to which the list was scrolled for the guide; reset when its view exists. */
  private guideIndex = -1
  /** The list's scroll position when the player left this view. */
  private place = 0

  override initEvent(): void {
    this.listen(managerHub.gameDispatcher, EventType.PlayerInfo_Update_RoleDay, this.crossDayUpdate)
  }

  override show(): void {
    super.show()
    this.updateCopyListView()
  }

  /** Removes the entries, since hidden ones would keep their listeners and countdowns. */
  override hide(): void {
    super.hide()
    const list = this.ui.itemListView
    this.place = list.getScrollPos().y
    list.setRows([], CopyMainInletItem)
  }

  override forgetPlayer(): void {
    this.place = 0
    this.ui.itemListView.scrollToTop()
  }

  /** The table has all modes, but the list creates only the entries near its visible rows. */
  private updateCopyListView(): void {
    const table = configHub.copyTypeTemplateList
    this.rows = table.getTypeList(table.COPY_TYPE).toSorted((a, b) => a.sort - b.sort)
    const list = this.ui.itemListView
    const isBack = list.isEmpty
    list.setRows(this.rows, CopyMainInletItem)
    if (isBack) list.moveTo(0, this.place)
    for (const { id } of this.rows) modeEntry(id)?.ask?.()
  }

  private crossDayUpdate(): void {
    for (const { id } of this.rows) {
      const mode = modeEntry(id)
      const ask = mode?.askNewDay ?? mode?.ask
      ask?.()
    }
  }

  override getGuideNode(): TUINode | null {
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    const index = step ? this.rows.findIndex(({ id }) => modeEntry(id)?.guideStep === step) : -1
    if (index < 0) return null
    const list = this.ui.itemListView
    if (index !== this.guideIndex) list.setSelectIndex(index)
    const entry = list.getItemByIndex(index)
    this.guideIndex = entry?.component ? -1 : index
    return entry?.component ? entry : null
  }
}
