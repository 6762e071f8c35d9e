/*
 * Shows a tip for one star pattern with its kind, wearers, properties and skill. The isShowBtn
 * parameter switches between a plain description at the first star and the player's own state with
 * buttons. Each button opens its panel and then closes the tip.
 */
import { PanelId } from '#config/panels/panelId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'
import { BEST_STONE_GROUND, drawTipGround } from '../../widgets/gearTipBlocks'
import type { SlotOfHero } from '../panels'
import { drawKind, drawName, showPattern } from '../patternDrawing'
import { NO_LIMIT, patternOf, wearerCountOf, wearerLimitOf } from '../starPatternRules'

type View = typeof import('./starPatternTipsPanel.view').default
type Params = PanelParams['starPatternTipsPanel']

const LINE_STEP = 39
/** The kinds' names have the ids after this one. */
const KIND_TEXTS = GearText.skillInactive

class StarPatternTipsPropItem extends rowsIn<View>('starPatternTipsPanel').propItem<PropertyItem> {
  override resetView(): void {
    this.ui.nameLabel.setString(this.data.getName(true))
    this.ui.valueLabel.setString(this.data.getValueStr())
  }
}

/** A star pattern at its first star. Opened from a hero's slot, it shows the player's star and has buttons. */
export class StarPatternTipsPanel extends BasePanel<View, Params> {
  override initUI(): void {
    const { ui } = this
    // The next panel is opened before this one closes.
    const leaveFor = (panelId: number, params: unknown) => {
      this.showPanel(panelId, params)
      this.closePanel()
    }
    // Builds a handler that reads the type when tapped, not when wired, so it follows the latest
    // parameters.
    const withType = (panelId: number) => () => leaveFor(panelId, { type: this.params.starPatternType })
    ui.bg.setTouchEnable(true)
    ui['header/previewBtn'].addTouchCallBack(withType(PanelId.starPatternPreviewPanel))
    ui['btnLayer/upBtn'].addTouchCallBack(withType(PanelId.starPatternUpgradePanel))
    // The cast is not checked here. Whoever sets isShowBtn must also pass the hero's slot in
    // panelParams, since that flag makes this button visible.
    ui['btnLayer/replaceBtn'].addTouchCallBack(() =>
      leaveFor(PanelId.starPatternEquipReplacePanel, this.params.panelParams as SlotOfHero),
    )
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { ui } = this
    const { isShowBtn, starPatternType } = this.params
    const pattern = patternOf(starPatternType)
    const stars = isShowBtn ? pattern.starLevel : 0
    // Zero stars fall back to the row of star 1, so a pattern not yet activated still shows
    // properties. With buttons and 3 stars, row 3 is used.
    const row = pattern.getTemp(stars || 1)
    const limit = wearerLimitOf(pattern)
    showPattern(ui['header/gridPos'], pattern, stars).setTouchEnable(false)
    drawName(ui['header/nameLabel'], pattern, true)
    drawKind(ui['header/kindIcon'], pattern)
    // Qualities above BEST_STONE_GROUND share its ground.
    drawTipGround(ui.header, Math.min(pattern.getItemInfo().getQuality(), BEST_STONE_GROUND))
    // Kind 2 takes the text two ids after the base. A pattern without a kind adds 0 and gets the
    // base text itself.
    ui['header/kindLabel'].setStringById(KIND_TEXTS + (pattern.getStarPropType() ?? 0))
    // Shows wearers against the limit, such as 2/3, unless the limit reaches NO_LIMIT.
    ui['header/wearLabel'].setString(limit >= NO_LIMIT ? text(SharedText.unlimited) : `${wearerCountOf(pattern)}/${limit}`)
    showLines(ui.propLayer, row?.getProperty() ?? [], StarPatternTipsPropItem, LINE_STEP)
    ui.skillLabel.setString(row?.getSkillDesc() ?? '')
    ui['header/previewBtn'].setVisible(isShowBtn)
    ui.btnLayer.setVisible(isShowBtn)
    ui['btnLayer/upBtn'].setReddot(isShowBtn && dataHub.starPatternInfo.isCanUpgrade(starPatternType))
  }
}
