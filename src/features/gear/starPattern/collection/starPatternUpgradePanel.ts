/*
 * Shows what the next star of a pattern brings and costs, and sends the request to raise it.
 * updateView reads the current and the next row and draws the whole panel from these two, either
 * of which may be null. It runs on opening and again on each StarPattern_UpdateInfo event, so the
 * panel moves on to the following star without being reopened. The next row is also kept for the
 * button.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import type { PropertyItem } from '#config/properties/propertyItem'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { drawStars, starsIn } from '#features/heroes/widgets/fiveStars'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'
import { drawName, drawProperty, drawSign } from '../patternDrawing'
import { NO_LIMIT, patternOf, StarUpMode } from '../starPatternRules'
import type { StarPatternTemplateInfo } from '../starPatternTemplateList'

type View = typeof import('./starPatternUpgradePanel.view').default
type Params = PanelParams['starPatternUpgradePanel']
type Row = StarPatternTemplateInfo | null

const LINE_STEP = 32
const GLOW = { centre: 66, scale: 1.1 }
const COST_COLOR = { enough: '#403429', short: '#d72a2a' }

const inGreen = (words: string) => UIConst.getColorString(`(${words})`, OnPaper.good)

/**
 * A share of 3 now and 5 at the next star gives 3 (+2). An inactive pattern counts from 0, and at
 * the top the bare number remains.
 */
function shareText(current: Row, next: Row): string {
  const share = current?.getSysLevel() ?? 0
  return share + (next ? inGreen(`+${next.getSysLevel() - share}`) : '')
}

function limitText(current: Row, next: Row): string {
  const limit = current?.dress_total ?? 0
  // Tested first, so that the sentinel for no limit is neither printed nor used in the subtraction
  // below.
  if (limit >= NO_LIMIT) return text(SharedText.unlimited)
  if (!next || next.dress_total <= limit) return String(limit)
  // Going from 2 to 4 wearers shows (+2), while going from 2 to no limit shows the word for
  // unlimited instead of a difference.
  return limit + inGreen(next.dress_total >= NO_LIMIT ? text(SharedText.unlimited) : `+${next.dress_total - limit}`)
}

class StarPatternUpgradePropItem extends rowsIn<View>('starPatternUpgradePanel').propItem<PropertyItem> {
  override resetView(): void {
    drawProperty(this.ui, this.data)
  }
}

/** Activates a star pattern, or raises it by one star. */
export class StarPatternUpgradePanel extends BasePanel<View, Params> {
  /**
   * The row last drawn as the next star, so that raise asks for what the player sees. Null at the
   * top.
   */
  private next: Row = null

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.previewBtn.addTouchCallBack(() => this.showPanel(PanelId.starPatternPreviewPanel, { type: this.params.type }))
    this.ui.upBtn.addTouchCallBack(this.raise, this)
  }

  override initEvent(): void {
    this.listen(dataHub.starPatternInfo, EventType.StarPattern_UpdateInfo, this.updateView)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    this.updateView()
  }

  private updateView(): void {
    const { ui } = this
    const pattern = patternOf(this.params.type)
    // Null here stands for a pattern not yet activated, which switches the title, the blocks and
    // the button's caption.
    const current = pattern.getTemp()
    const next = pattern.getTemp(pattern.starLevel + 1)
    this.next = next
    drawSign(ui.icon, pattern.getItemInfo().template, GLOW.centre, GLOW.scale)
    drawName(ui.nameLabel, pattern, true)
    ui.titleLabel.setStringById(current ? GearText.raisePattern : GearText.activatePattern)
    ui.levelLabel.setStringById(GearText.bookLevelAndLimit, shareText(current, next), limitText(current, next))
    // An inactive pattern shows its first star alone in the single block. Between the ends,
    // current and next stand side by side, and at the top only current is left.
    this.drawBlock('single', current ? null : next)
    this.drawBlock('current', current)
    this.drawBlock('next', current && next)
    ui.arrow.setVisible(current !== null)
    ui.maxLabel.setVisible(next === null)
    ui.skillLabel1.setString(current?.getSkillDesc() ?? text(GearText.skillInactive))
    ui.skillLabel2.setString(next?.getSkillDesc() ?? text(GearText.patternAtTop))
    ui.upBtn.setGray(next === null)
    // The caption has three cases: at the top, raise an active pattern, or activate a new one.
    ui['upBtn/label'].setStringById(next ? (current ? SharedText.raiseStar : SharedText.activate) : GearText.patternAtTop)
    this.drawCost(next)
  }

  private drawBlock(name: 'single' | 'current' | 'next', row: Row): void {
    this.ui[name].setVisible(row !== null)
    // Hidden blocks are not redrawn and keep their former content.
    if (!row) return
    drawStars(starsIn(this.ui[`${name}/stars`]), row.star)
    showLines(this.ui[`${name}/props`], row.getProperty(), StarPatternUpgradePropItem, LINE_STEP)
  }

  private drawCost(next: Row): void {
    const { ui } = this
    ui.cost.setVisible(next !== null)
    // At the top there is nothing to pay, so the cost is hidden and its old content left alone.
    if (!next) return
    drawSign(ui['cost/icon'], next.getItemTemplate())
    // need_piece holds pairs of item and count; the first pair is the one shown here and checked
    // in raise.
    ui['cost/label'].setString(`x${next.need_piece[0][1]}`)
    ui['cost/label'].setColor(dataHub.starPatternInfo.hasPieces(next.type, next.star) ? COST_COLOR.enough : COST_COLOR.short)
  }

  private raise(): void {
    // At the top star the button is gray, and a tap ends here.
    if (!this.next) return
    const [itemId, count] = this.next.need_piece[0]
    // The message takes a list of types, so a single raise wraps its one type in an array. It is
    // sent only if the pieces suffice.
    if (dataHub.itemInfoList.isItemEnough(itemId, count, true))
      managerHub.starPatternMessageSender.sendStarPatternStarUp(StarUpMode.single, [this.next.type])
  }
}
