import type { RowPath } from '#view'
import { SprTabBtn } from './sprTabBtn'

export class BaseTabPanelTabBtn extends SprTabBtn<RowPath<typeof import('./baseTabPanel.view').default, 'tabBtn'>, number> {
  override initUI(): void {
    this.take('pic', 'selectedPic')
  }
}
