/*
 * Shows one treasure item with its property and its suit, in a plain form or, with isShowBtn, with
 * the player's own level, the cost and the upgrade button. setParams finds the piece behind the
 * item and draws it; later changes of levels or item counts run the same updateView again. Layout
 * is the last step, since the height of the tip follows the suit's text that was just set. A tap
 * on the button changes no level itself; the new one arrives through the event.
 */
import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { drawTipGround } from '#features/gear/widgets/gearTipBlocks'
import { configHub, dataHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import { flashRow } from '#ui/effects/flashRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { drawCost, levelOf, nameOf, raisePiece, rateLines, SUIT_PLACES, valueAt } from './pieceDrawing'
import type { TreasureSuitTemplateInfo, TreasureTemplateInfo } from './treasureTemplateLists'

type View = typeof import('./collectionTips.view').default
type Params = PanelParams['collectionTips']

const COLORS = { active: '#d45500', inactive: '#565656' }
/** `suitY`: y of the suit's layer. The others are heights below the suit's text. */
const LAYOUT = { suitY: 370, gap: 100, button: 100, end: 100 }
/** A tip of this height is placed at this y; higher and lower tips have the same middle. */
const REFERENCE = { y: 260, height: 723 }

/** One treasure with its suit. Opened from the suit screen it also shows their state and the upgrade button. */
export class CollectionTips extends BasePanel<View, Params> {
  /**
   * Undefined when no treasure uses the item; updateView then draws nothing.
   */
  private piece: TreasureTemplateInfo | undefined
  private cell!: ItemGrid
  /**
   * Level at the last draw, or -1 before the first, so that 0 can count as a real level.
   */
  private shownLevel = -1

  override initUI(): void {
    this.ui['content/bg'].setTouchEnable(true)
    this.ui['content/btnLayer/btn'].addTouchCallBack(this.onRaiseClick, this)
  }

  override initEvent(): void {
    this.listen(dataHub.collectionInfo, EventType.Collection_Info_Update, this.updateView)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateView)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const { ui } = this
    const { itemInfo, isShowBtn } = params
    const quality = itemInfo.getQuality()
    this.piece = configHub.treasureTemplateList.getTempByItemId(itemInfo.getTempId())
    // A newly opened piece must not flash as if it had just risen.
    this.shownLevel = -1
    this.cell = showItem(ui['content/layer1/cell'], itemInfo)
    this.cell.setTouchEnable(false)
    this.cell.setCountHide()
    drawTipGround(ui.content, quality)
    ui['content/layer1/qualityName'].setString(itemInfo.getQualityName())
    for (const label of [ui['content/layer1/qualityName'], ui['content/layer1/suitNameLabel']])
      label.setQuaityColor(quality, true, true)
    ui['content/btnLayer'].setVisible(isShowBtn)
    this.updateView()
  }

  private updateView(): void {
    const { ui, piece } = this
    const suit = piece && configHub.treasureSuitTemplateList.getTemp(piece.suitId)
    // Also covers an event that comes before the first setParams, when the cell does not exist
    // yet.
    if (!suit) return
    ui['content/layer1/suitNameLabel'].setString(`${suit.name}-${nameOf(piece)}`)
    this.drawProperty(piece)
    this.drawSuit(suit)
    drawCost(piece, ui['content/btnLayer/icon'], ui['content/btnLayer/moneyLabel'], ui['content/btnLayer/btn'])
    this.layOut()
  }

  private drawProperty(piece: TreasureTemplateInfo): void {
    const level = levelOf(piece)
    const showsLevel = this.params.isShowBtn && level > 0
    const label = this.ui['content/layer2/propLabel']
    // From level 0 to 1 this flashes; from -1, the first draw, it does not. The old level has to
    // be compared before it is overwritten.
    if (this.shownLevel >= 0 && level !== this.shownLevel) flashRow(label, 110, 10, 0.6)
    this.shownLevel = level
    if (showsLevel) this.cell.setLevel(level, SharedText.level)
    this.ui['content/layer2/nameLabel'].setString(nameOf(piece) + (showsLevel ? `（Lv.${level}）` : ''))
    // The first value is that of level 1, whatever the present level is. The one in brackets
    // belongs to the present level, so a piece at level 3 shows the values of levels 1 and 3.
    label.setString(`${piece.propertyTempInfo?.name}：+${valueAt(piece, 1)}${showsLevel ? `(+${valueAt(piece, level)})` : ''}`)
  }

  private drawSuit(suit: TreasureSuitTemplateInfo): void {
    const { ui } = this
    const { isShowBtn } = this.params
    const pieces = configHub.treasureTemplateList.getListBySuitId(suit.id)
    // Needs a piece for each of the three places. In the plain form the names are lit regardless
    // of the player's levels.
    for (const place of SUIT_PLACES) {
      const piece = pieces[place - 1]
      const isLit = !isShowBtn || levelOf(piece) > 0
      const [name, mark] = [ui[`content/layer3/nameLabel${place}`], ui[`content/layer3/qualityImg${place}`]]
      name.setString(nameOf(piece))
      if (isLit) name.setQuaityColor(piece.quality)
      else name.setColor(COLORS.inactive)
      mark.setSkin(this.getUrlFromPanelAltas(`quality${piece.quality}`))
      mark.setGray(!isLit)
    }
    const isActive = pieces.every(piece => levelOf(piece) > 0)
    const state = ui['content/layer3/activeStateLabel']
    ui['content/layer3/property'].setString(rateLines(suit).join('\n'))
    ui['content/layer3/property'].setGray(!isActive)
    state.setVisible(isShowBtn)
    state.setString(isActive ? '（已激活）' : '（未激活）')
    state.setColor(isActive ? COLORS.active : COLORS.inactive)
  }

  private layOut(): void {
    const { ui } = this
    // A text height of 132 ends at 502. With the button that gives a height of 802, the button
    // layer at 602 and y = 260 - 79 / 2 = 220.5; without it the height is 602 and y = 320.5. Both
    // have their middle at 621.5.
    const textEnd = LAYOUT.suitY + ui['content/layer3/property'].getTextHeight()
    const height = textEnd + (this.params.isShowBtn ? LAYOUT.gap + LAYOUT.button : 0) + LAYOUT.end
    ui['content/btnLayer'].setPosition(null, textEnd + LAYOUT.gap)
    for (const node of [ui.content, ui['content/bg']]) node.setSize(null, height)
    ui.content.setPosition(null, REFERENCE.y - (height - REFERENCE.height) / 2)
  }

  /** The suit screen may show the completed suit after an activation. */
  private onRaiseClick(): void {
    const { piece } = this
    // The level still reads 0 right after an activation is sent, because it changes with the
    // server's answer. An upgrade leaves the tip open to show the new level.
    if (piece && raisePiece(piece) && levelOf(piece) === 0) this.closePanel()
  }
}
