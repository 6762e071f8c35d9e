import type { PropertyItem } from '#config/properties/propertyItem'
import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { drawProperty } from '../patternDrawing'
import { extraProperties, levelProperties, ownedProperties } from '../starPatternRules'

type View = typeof import('./starPatternPropTabView.view').default

class StarPatternPropItem extends rowsIn<View>('starPatternPropTabView').propItem<PropertyItem> {
  override resetView(): void {
    drawProperty(this.ui, this.data, '')
  }
}

/** What the total level gives, and what the activated patterns add up to. */
export class StarPatternPropTabView extends BasePanel<View> {
  override initEvent(): void {
    this.setMouseThrough(true)
  }

  override resetView(): void {
    const { ui } = this
    const level = dataHub.starPatternInfo.getStarPatterSysLevel()
    const byLevel = [...levelProperties(level), ...extraProperties(level)].sort((a, b) => a.id - b.id)
    ui.title2.setStringById(10001046, level)
    ui.title3.setStringById(10001101)
    ui.propLayer1.setRows(byLevel, StarPatternPropItem)
    ui.propLayer2.setRows(ownedProperties(), StarPatternPropItem)
  }
}
