/*
 * Lists tiers of the total star-pattern level, each with the extra properties it gives. The panel
 * builds the tier levels and hands them to the list as row data. Each row then compares its tier
 * with the total level, which is read afresh from the shared state whenever it is needed.
 */
import type { PropertyItem } from '#config/properties/propertyItem'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import { GearText } from '../../gearText.table'
import { drawProperty } from '../patternDrawing'
import { extraProperties } from '../starPatternRules'

type View = typeof import('./starPatternExPropTabView.view').default

/** Levels between two listed tiers. The extra properties themselves may grow in smaller steps. */
const TIER_LEVELS = 50
const LINE_STEP = 36
const rows = rowsIn<View>('starPatternExPropTabView')

const totalLevel = () => dataHub.starPatternInfo.getStarPatterSysLevel()
const levelStep = () => configHub.conditionTemplateList.getStartPatternExPropLevelFactor()
/**
 * Whole steps only: with a step of 50 and a total of 120, two steps are reached.
 */
const stepsReached = () => Math.floor(totalLevel() / levelStep())

class StarPatternExPropLineItem extends rows.propItem<PropertyItem> {
  override resetView(): void {
    drawProperty(this.ui, this.data, '')
  }
}

/** Its data is the level of the tier. */
class StarPatternExPropItem extends rows.item<number> {
  override initUI(): void {
    this.addTouchCallBack(() => {
      // The level is read at the tap, not when the row is drawn. A reached tier stays silent.
      if (this.data > totalLevel()) managerHub.tipsManager.showFloatDesc(GearText.opensAtBookLevel, this.data)
    })
  }

  override resetView(): void {
    const { ui, data: tier } = this
    const isReached = tier <= totalLevel()
    ui.level.setStringById(SharedText.level, tier)
    showLines(ui.props, extraProperties(tier), StarPatternExPropLineItem, LINE_STEP)
    // The arrow marks the tier that equals the last full step: with a step of 50 and a total of
    // 120, that is tier 100.
    ui.jianTouLayer.setVisible(tier === stepsReached() * levelStep())
    ui.bg.setVisible(isReached)
    this.setAlpha(isReached ? 1 : 0.5)
  }
}

/** The tiers of extra properties that the total level unlocks. */
export class StarPatternExPropTabView extends BasePanel<View> {
  override initEvent(): void {
    this.setMouseThrough(true)
  }

  override resetView(): void {
    const { ui } = this
    // Rounded down, so a maximum of 320 gives six tiers, 50 to 300, and the last 20 levels get no
    // row.
    const length = Math.floor(configHub.conditionTemplateList.getStarPatternMaxSysLevel() / TIER_LEVELS)
    const tiers = Array.from({ length }, (_, i) => (i + 1) * TIER_LEVELS)
    ui['totalLayer/level'].setStringById(SharedText.level, totalLevel())
    ui['totalLayer/dqxwbkdj'].setStringById(GearText.currentBookLevel)
    // Before the first step the index would be -1, so it is held at 0.
    ui.itemList.setRows(tiers, StarPatternExPropItem, { scrollTo: Math.max(stepsReached() - 1, 0) })
  }
}
