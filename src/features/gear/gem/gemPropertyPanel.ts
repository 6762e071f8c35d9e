/*
 * Shows a list of properties as summed totals in a popup, split into base and other ones.
 * `totalsOf` adds up entries with the same id, so callers may pass raw lists with repeats.
 */
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../gearText.table'
import { PropertyRow } from '../widgets/propertyRows'
import { totalsOf } from './gemRules'

type View = typeof import('./gemPropertyPanel.view').default
type Params = PanelParams['gemPropertyPanel']

/** Longer lists scroll, so that the popup fits on the screen. */
const MAX_LIST_HEIGHT = 720

class GemPropertyItem extends PropertyRow {
  static override readonly prefab = 'resources/ui/gemPropertyPanel/gemPropertyPanel_propItem.lh'
}

/** The totals of any list of properties. */
export class GemPropertyPanel extends BasePanel<View, Params> {
  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const { ui } = this
    // The base part is shown unless the caller passes false as third value.
    const [properties, title, showsBase = true] = params
    const { base, other } = totalsOf(properties)
    ui['head/title'].setString(title)
    ui.baseTitle.setVisible(showsBase)
    ui.baseList.setVisible(showsBase)
    // Gets three rows even for an empty list, as missing base properties count as 0.
    ui.baseList.setRows(base, GemPropertyItem)
    ui.noneLbl2.setStringById(GearText.noFurtherProperties)
    ui.noneLbl2.setVisible(other.length === 0)
    ui.otherList.setVisible(other.length > 0)
    ui.otherList.setRows(other, GemPropertyItem)
    // Measured after the rows are set: a content height of 300 stays 300, while 900 is cut to 720.
    ui.otherList.setSize(null, Math.min(ui.otherList.getContentHeight(), MAX_LIST_HEIGHT))
    ui.otherList.refreshNow()
  }
}
