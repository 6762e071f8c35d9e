/*
 * Tells the inherited tab button which images of its row serve as picture and mark.
 */
import type { RowOf } from '#view'
import { SprTabBtn } from './sprTabBtn'

type View = typeof import('./baseTabPanel.view').default

export class BaseTabPanelTabBtn extends SprTabBtn<RowOf<View, 'tabBtn'>, number> {
  override initUI(): void {
    this.take('pic', 'selectedPic')
  }
}
