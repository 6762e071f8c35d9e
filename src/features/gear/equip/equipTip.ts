/*
 * Fills the tip of one equipment place from calculated level data: cell and head, then the level's
 * properties, then the suit. Suit lines depend on how many pieces of that quality the given hero
 * wears, so they change from hero to hero for the same piece.
 */
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { EquipGrid } from '#ui/cells/equipGrid'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../gearText.table'
import { drawTipHead, INACTIVE_COLOR, propertyLine, propertyLines } from '../widgets/gearTipBlocks'
import { addEquipCell } from './equipCell'
import type { EquipLevelInfo } from './equipTemplateList'

type View = typeof import('./equipTips.view').default
type Params = PanelParams['equipTip']

/** One equipment place at one level, with the suit of its quality. */
export class EquipTip extends BasePanel<View, Params> {
  private cell!: EquipGrid

  override initUI(): void {
    this.cell = addEquipCell(this.ui['layer1/cell'])
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    const { equipTemplateList } = configHub
    // A missing level counts as 1. Above the highest level there is no info, and the tip is left
    // undrawn.
    const info = params && equipTemplateList.getLevelInfo(params.place, params.level ?? 1)
    if (!info) return
    const { place, heroInfo } = params
    const { name, quality, level } = info
    this.cell.setItemInfo(place, level, heroInfo)
    drawTipHead(this.ui.layer1, {
      name,
      quality,
      kind: equipTemplateList.getPlaceName(place),
      level: text(SharedText.levelWithColon, level),
    })
    this.ui.propLabel.setString(propertyLines(info.getProperty()))
    this.drawSuit(info, heroInfo)
  }

  private drawSuit(info: EquipLevelInfo, hero: HeroItemInfo | null): void {
    const { ui } = this
    const { equipSuitTemplateList, itemtemplateList } = configHub
    const suit = equipSuitTemplateList.getTemp(info.getStage())
    // Title and lines are separate nodes, so both have to be hidden when there is no suit.
    ui.suitLayer.setVisible(suit !== null)
    ui.suitLabel.setVisible(suit !== null)
    if (!suit) return
    // Without a hero the count is 0, which shows each step that needs at least one piece as
    // inactive.
    const pieces = hero?.getEquipSuitCount(info.quality) ?? 0
    ui['suitLayer/title'].setStringById(
      GearText.suitProgress,
      itemtemplateList.getQualityName(info.quality),
      pieces,
      suit.maxCount,
    )
    ui['suitLayer/title'].setQuaityColor(info.quality)
    // A step with several properties gives several lines, all judged by the same number. With 3
    // pieces worn, a step for 2 takes the quality colour, while a step for 4 gets the inactive
    // suffix and colour.
    const lines = [...suit.numMap.values()].flatMap(step =>
      step
        .getProperty()
        .map(propertyLine)
        .map(line =>
          step.num > pieces
            ? UIConst.getColorString(line + text(GearText.suitInactive), INACTIVE_COLOR)
            : UIConst.getColorStyleStrByQuality(line, info.quality),
        ),
    )
    ui.suitLabel.setString(lines.join('\n'))
  }
}
