/*
 * Shows the tip of one wardrobe piece: its head, its property with the gain from the place's
 * level, its suit lines and its buttons. Whether the piece counts as worn depends on the params
 * alone: with a wearer's record the tip offers strengthening and replacing, without one it shows a
 * hint. updateView fills the parts from top to bottom and then fits the height to the text. Both
 * buttons open another panel and close the tip.
 */
import { PanelId } from '#config/panels/panelId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { drawTipHead } from '#features/gear/widgets/gearTipBlocks'
import { configHub, dataHub, managerHub } from '#hubs'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { countReaching, freePieces, propertyName } from '../wardrobe/wardrobeRules'
import { suitLineStyle, WEARER_NAMES } from './wardrobeDrawing'

type View = typeof import('./mountEquipTips.view').default
type Params = PanelParams['mountEquipTip']

/** In pixels: the y of the suit's lines, and the heights of the parts below them. */
const LAYOUT = { linesTop: 366, gap: 35, buttons: 50, margin: 63 }
/** A tip of this height is placed at `top`; higher and lower tips have the same middle. */
const CENTRED = { top: 260, height: 723 }

/** One piece of the leader, the mount or the wing; a worn one can be strengthened or replaced. */
export class MountEquipTips extends BasePanel<View, Params> {
  override initUI(): void {
    this.ui['content/bg'].setTouchEnable(true)
    this.ui['content/layer4/btn1'].addTouchCallBack(this.strengthen, this)
    this.ui['content/layer4/btn2'].addTouchCallBack(this.replace, this)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    this.updateView()
  }

  private get row() {
    // The tip takes only pieces that have a wardrobe row; the type, place and property used
    // throughout come from it.
    return this.params.itemInfo.wardrobeTemp!
  }

  updateView(): void {
    const { itemInfo: piece, mountItemInfo: record } = this.params
    // The level belongs to the place in the wearer's record, so a piece shown without a record has
    // level 0.
    const level = record?.getPlaceInfo(this.row.place)?.level ?? 0
    const kind = `${WEARER_NAMES[this.row.type]}装备`
    drawTipHead(this.ui['content/layer1'], { name: piece.getItemName(), quality: piece.getQuality(), kind, level: `Lv.${level}` })
    const cell = showItem(this.ui['content/layer1/cell'], piece)
    cell.setCountHide()
    cell.setTouchEnable(false)
    this.drawProperty(level)
    this.drawSuit()
    this.drawButtons()
    // Comes last, because the height depends on the suit lines that drawSuit has just written.
    this.fitHeight()
  }

  private drawProperty(level: number): void {
    const { row } = this
    // Reads the property twice with the same level of the piece, once at place level 0 and once at
    // the present one. With 100 and 130 the line shows 100 as the base and 30 as the gain.
    const [base, value] = [0, level].map(at => row.getPropValueByLevel(at, this.params.itemInfo.level))
    const gain = level > 0 ? `+(${shortNumber(value - base)})` : ''
    this.ui['content/layer2/property'].setString(`${propertyName(row.propType)}:${shortNumber(base)}${gain}`)
  }

  private drawSuit(): void {
    const { itemInfo: piece, mountItemInfo: record } = this.params
    const [title, lines] = [this.ui['content/layer3/title'], this.ui['content/layer3/property']]
    const quality = piece.getQuality()
    // Without a record there are no worn pieces to count, so the title shows 0 of the total.
    const count = countReaching(record?.getWearEquipMap().values() ?? [], quality)
    const total = dataHub.mountInfo.getTotalCount(this.row.type)
    const rates = configHub.wardrobeSuitTemplateList.getTemp(this.row.type, quality)?.propList ?? []
    const { color, suffix } = suitLineStyle(count >= total)
    title.setString(`${piece.getQualityName()}套装（${count}/${total}）`)
    title.setQuaityColor(quality)
    lines.setString(rates.map(rate => `${rate.getName()}:${rate.getValueStr()}${suffix}`).join('\n'))
    lines.setColor(color)
  }

  private drawButtons(): void {
    const { ui, row } = this
    // Rests on the record in the params and not on the piece's own place, so a caller that shows a
    // worn piece must pass the record.
    const isWorn = !!this.params.mountItemInfo
    const { strengRed, wearRed } = dataHub.mountInfo.getEquipRedDataByTypePlace(row.type, row.place)
    ui['content/layer4/btn1'].setVisible(isWorn)
    ui['content/layer4/btn1'].setReddot(strengRed)
    ui['content/layer4/btn2'].setVisible(isWorn)
    ui['content/layer4/btn2'].setReddot(wearRed)
    ui['content/layer4/hintLabel'].setVisible(!isWorn)
  }

  private fitHeight(): void {
    const { ui } = this
    // Stacks the parts below the suit lines. A text 105 high puts the buttons at 366 + 105 + 35 =
    // 506 and makes the tip 506 + 50 + 63 = 619 high. Its top is then 260 + 52 = 312, which leaves
    // the middle where a tip of 723 has it.
    const buttonsTop = LAYOUT.linesTop + ui['content/layer3/property'].getTextHeight() + LAYOUT.gap
    const height = buttonsTop + LAYOUT.buttons + LAYOUT.margin
    ui['content/layer4'].setPosition(null, buttonsTop)
    ui.content.setSize(null, height)
    ui['content/bg'].setSize(null, height)
    ui.content.setPosition(null, CENTRED.top - (height - CENTRED.height) / 2)
  }

  private strengthen(): void {
    // The piece goes along whole, while its type is read from the wardrobe row.
    this.showPanel(PanelId.mountEquipUpPanel, { itemInfo: this.params.itemInfo, type: this.row.type })
    this.closePanel()
  }

  private replace(): void {
    const { type, place } = this.row
    if (freePieces(type).length === 0) {
      managerHub.tipsManager.showFloatTip('暂无可替换装备')
      return
    }
    this.showPanel(PanelId.mountEquipSelectPanel, { place, type })
    this.closePanel()
  }
}
