/*
 * Shows two property lists: one derived from the total star-pattern level, one from the patterns
 * owned. Both are computed anew on each `resetView` and drawn with the same kind of row.
 */
import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { GearText } from '../../gearText.table'
import { PropertyRow } from '../../widgets/propertyRows'
import { extraProperties, levelProperties, ownedProperties } from '../starPatternRules'

type View = typeof import('./starPatternPropTabView.view').default

class StarPatternPropItem extends PropertyRow {
  static override readonly prefab = 'resources/ui/starPatternPropTabView/starPatternPropTabView_propItem.lh'
}

/** The properties of the total level, and the summed properties of the activated patterns. */
export class StarPatternPropTabView extends BasePanel<View> {
  override initEvent(): void {
    this.setMouseThrough(true)
  }

  override resetView(): void {
    const { ui } = this
    const level = dataHub.starPatternInfo.getStarPatterSysLevel()
    // The spread makes a new array, so sorting leaves the source lists alone. Values are not
    // summed: an id found in both lists gets two neighbouring rows.
    const byLevel = [...levelProperties(level), ...extraProperties(level)].sort((a, b) => a.id - b.id)
    ui.title2.setStringById(GearText.bookLevelBonus, level)
    ui.title3.setStringById(GearText.activePatternTotals)
    ui.propLayer1.setRows(byLevel, StarPatternPropItem)
    ui.propLayer2.setRows(ownedProperties(), StarPatternPropItem)
  }
}
