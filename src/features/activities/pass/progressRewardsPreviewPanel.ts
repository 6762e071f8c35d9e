import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'

type View = typeof import('./progressRewardsPeviewPanel.view').default
type Params = PanelParams['progressRewardsPeviewPanel']

const LISTS = [1, 2] as const

/** Scrolls by one width of the list; `direction` is 1 or -1. */
function moveListView(list: TUIList, direction: number): void {
  const width = list.getViewportWidth()
  const end = list.getContentWidth() - width
  if (end > 0) list.jumpToPos(Math.min(Math.max(list.getScrollPos().x + direction * width, 0), end), 0)
}

/** What a pass has given so far, and all that it gives. */
export class ProgressRewardsPreviewPanel extends BasePanel<View, Params> {
  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    for (const i of LISTS) {
      ui[`leftBtn${i}`].addTouchCallBack(() => moveListView(ui[`list${i}`], -1))
      ui[`rightBtn${i}`].addTouchCallBack(() => moveListView(ui[`list${i}`], 1))
    }
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    for (const i of LISTS) this.ui[`list${i}`].setItems(this.params[`list${i}`], { align: 'center' })
    this.ui.emptyLabel.setVisible(this.params.list1.length === 0)
  }
}
