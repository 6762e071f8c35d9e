import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { HeroTab } from '#features/heroes/info/heroTab'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { drawHeroHeader } from '#features/heroes/widgets/heroHeader'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { GearText } from '../../gearText.table'
import { oneKeyWearPairs } from '../starPatternRules'
import { addSlotCells, type StarPatternEquipStarItem } from './starPatternEquipStarItem'

type View = typeof import('./starPatternEquipMainPanel.view').default

/** The six star-pattern slots of the selected hero. */
export class StarPatternEquipMainPanel extends HeroTab<View> {
  private cells: StarPatternEquipStarItem[] = []

  override initUI(): void {
    const { ui } = this
    this.cells = addSlotCells(this, this.starPatternGridClick)
    ui['upView/wearBtn'].addTouchCallBack(this.withHero(this.wearBest))
    ui['upView/downBtn'].addTouchCallBack(this.withHero(this.takeAllOff))
    ui['upView/getBtn'].addTouchCallBack(() => this.showPanel(PanelId.starPatternChouJiangTabView))
    ui['upView/tujianBtn'].addTouchCallBack(() => this.showPanel(PanelId.starPatternTabView))
  }

  override initEvent(): void {
    super.initEvent()
    this.setMouseThrough(true)
    this.listen(dataHub.starPatternInfo, EventType.StarPattern_UpdateRed, this.onTuJianDotUpdate)
    this.listen(dataHub.heroInfoList, EventType.HeroStarPattern_RedDot, this.withHero(this.onStarPatternRedDotUpdate))
  }

  override resetView(): void {
    this.onTuJianDotUpdate()
  }

  protected onSelect(hero: HeroItemInfo): void {
    showHeroCell(this.ui.heroPos, hero)
    this.onHeroUpdate(hero)
    this.onStarPatternRedDotUpdate(hero)
  }

  protected onHeroUpdate(hero: HeroItemInfo): void {
    drawHeroHeader(this.ui.upView, hero)
    for (const [i, cell] of this.cells.entries()) cell.setItemInfo(hero, i + 1)
  }

  private onStarPatternRedDotUpdate(hero: HeroItemInfo): void {
    const places = dataHub.heroInfoList.getFreeStarPatterns(hero).length > 0 ? hero.getEmptyStarPatternPlaces() : []
    for (const [i, cell] of this.cells.entries()) cell.setReddot(places.includes(i + 1))
  }

  private onTuJianDotUpdate(): void {
    this.ui['upView/tujianBtn'].setReddot(dataHub.starPatternInfo.getStarPatterRedDot())
  }

  private wearBest(hero: HeroItemInfo): void {
    const pairs = oneKeyWearPairs(hero)
    if (pairs.length > 0) managerHub.starPatternMessageSender.sendStarPatternEquipWear(hero.templateId, pairs, 0, [])
    else
      managerHub.tipsManager.showFloatDesc(
        hero.getEmptyStarPatternPlaces().length === 0 ? GearText.noFreeSlot : GearText.noPatternToWear,
      )
  }

  private takeAllOff(hero: HeroItemInfo): void {
    managerHub.starPatternMessageSender.sendStarPatternEquipWear(0, [], hero.templateId, [])
  }

  private starPatternGridClick(place: number, cell: StarPatternEquipStarItem): void {
    const { tipsManager } = managerHub
    const hero = this._curHeroInfo
    if (!hero) return
    const row = cell.getTempInfo()
    if (!cell.getIsOpen())
      tipsManager.showFloatDesc(GearText.slotOpensAtStars, configHub.conditionTemplateList.getStarPatternOpenCount(place))
    else if (row) tipsManager.showStarPatternTip(row.type, true, [place, hero])
    else this.showPanel(PanelId.starPatternEquipReplacePanel, [place, hero])
  }
}
