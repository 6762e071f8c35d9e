import type { PropertyItem } from '#config/properties/propertyItem'
import { ListRow } from '#ui/kit/listRow'
import type { TUIList } from '#ui/kit/tuiList'
import type { RowOf } from '#view'
import type { PropertyChange } from './propertyChanges'

// A subclass of these rows names its `prefab`.

type ChangeRow = RowOf<typeof import('../gem/gemUpgradePanel.view').default, 'propertyItem'>
type ValueRow = RowOf<typeof import('../gem/gemPropertyPanel.view').default, 'propItem'>

/** "Now → next", drawn in a view's `propertyChangeRow`. Every second row has a background. */
export class PropertyChangeRow extends ListRow<ChangeRow, PropertyChange> {
  override resetView(): void {
    const { ui, data } = this
    ui.bg.setVisible(this.index % 2 === 1)
    ui.name.setString(data.name)
    ui.value1.setString(data.now)
    ui.value2.setString(data.next ?? '')
    ui.arrow.setVisible(data.next !== undefined)
  }
}

/** Name and value, drawn in a view's `propertyRow`. */
export class PropertyRow extends ListRow<ValueRow, PropertyItem> {
  override resetView(): void {
    this.ui.propName.setString(this.data.getName())
    this.ui.value.setString(this.data.getValueStr())
  }
}

/** Centres the rows of a filled list in the space that the view gives it, from `top` on. */
export function centreRows(list: TUIList, top: number): void {
  list.setPosition(null, top + Math.max(list.getViewportHeight() - list.getContentHeight(), 0) / 2)
}
