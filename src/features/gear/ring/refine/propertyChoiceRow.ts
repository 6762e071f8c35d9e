import { ListRow } from '#ui/kit/listRow'
import type { RowOf } from '#view'
import { drawRingProperty } from '../ringDrawing'

type Row = RowOf<typeof import('./ringRefinePanel.view').default, 'propertyItem'>

/** A random property that can be selected. A subclass names its `prefab`. */
export class PropertyChoiceRow extends ListRow<Row, number> {
  private isSelected = false

  override resetView(): void {
    drawRingProperty(this, this.data)
    this.setSelected(this.isSelected)
  }

  setSelected(flag: boolean): void {
    this.isSelected = flag
    if (!this.component) return
    this.ui.tick.setVisible(flag)
    this.ui.frame.setVisible(flag)
  }
}
