import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { GearText } from '../../gearText.table'
import type { SlotOfHero } from '../panels'
import type { StarPatternItemInfo } from '../starPatternItemInfo'
import { candidatesFor, isAtLimit, sameGroupOf, WearState, wearerCountOf, wearStateOf } from '../starPatternRules'
import { drawSummary, drawWearers } from './patternSummary'
import { addSlotCells, type StarPatternEquipStarItem } from './starPatternEquipStarItem'

type View = typeof import('./starPatternEquipReplacePanel.view').default

interface Candidate {
  pattern: StarPatternItemInfo
  hero: HeroItemInfo
  place: number
}

/** 0 means all kinds. */
const KINDS = [0, 1, 2, 3] as const
type Kind = (typeof KINDS)[number]
const MARKER_MARGIN = 7
const PICTURES = 'resources/ui/starPatternEquipReplacePanel/starPatternEquipReplacePanel'
const MARKS: Readonly<Record<number, string>> = {
  [WearState.worn]: 'XWTHJMcdz',
  [WearState.sameGroup]: 'XWTHJMyctm',
  [WearState.wearable]: 'XWTHJMdjcd',
}
const COLOR = { count: '#3f9a22', limit: OnPaper.text, full: '#565656' }

class StarPatternEquipReplaceItem extends rowsIn<View>('starPatternEquipReplacePanel').item<Candidate> {
  override initUI(): void {
    this.ui.bg.addTouchCallBack(this.listItemClick, this)
    this.listen(dataHub.heroInfoList, EventType.HeroList_Update, this.resetView)
    this.listen(this.data.hero, EventType.HeroItemInfo_Update, this.resetView)
  }

  override resetView(): void {
    const { ui } = this
    const { pattern, hero, place } = this.data
    const isFull = isAtLimit(pattern)
    const mark = MARKS[wearStateOf(pattern, hero, place)]
    drawSummary(ui, pattern)
    drawWearers(ui, pattern, wearerCountOf(pattern))
    ui.countLabel.setColor(isFull ? COLOR.full : COLOR.count)
    ui.limitLabel.setColor(isFull ? COLOR.full : COLOR.limit)
    ui.mark.setVisible(mark !== undefined)
    if (mark) ui.mark.setSkin(`${PICTURES}/${mark}.png`)
  }

  private listItemClick(): void {
    const { starPatternMessageSender: sender, tipsManager, uiManager } = managerHub
    const { pattern, hero, place } = this.data
    const heroId = hero.templateId
    const state = wearStateOf(pattern, hero, place)
    const [samePlace, same] = sameGroupOf(pattern, hero)
    const pairs = [[place, pattern.starType]] as const
    if (state === WearState.worn) {
      sender.sendStarPatternEquipWear(0, [], heroId, [place])
      tipsManager.showFloatDesc(GearText.patternTakenOff)
    } else if (isAtLimit(pattern)) {
      uiManager.showPanel(PanelId.starPatternEquipDetailsPanel, [pattern, hero, place, samePlace || -1])
    } else if (same) {
      sender.sendStarPatternEquipWear(heroId, pairs, heroId, [samePlace])
      tipsManager.showFloatDesc(GearText.patternReplaced, same.getItemInfo().getItemName())
    } else {
      sender.sendStarPatternEquipWear(heroId, pairs, 0, [])
      if (state === WearState.wearable) tipsManager.showFloatDesc(GearText.patternWorn)
    }
  }
}

/** Chooses the star pattern for one slot of a hero. The list keeps its order until the slot or the kind changes. */
export class StarPatternEquipReplacePanel extends BasePanel<View, SlotOfHero> {
  private hero!: HeroItemInfo
  private place = 0
  private kind: Kind = 0
  private cells: StarPatternEquipStarItem[] = []

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.cells = addSlotCells(this, this.starPatternGridClick)
    for (const kind of KINDS) this.ui[`selectImg${kind}`].addTouchCallBack(() => this.btnSelectClick(kind))
    this.ui.goBagLabel.addTouchCallBack(() => this.showPanel(PanelId.starPatternTabView))
  }

  override setParams(params: SlotOfHero): void {
    super.setParams(params)
    this.unlisten(this.hero)
    ;[this.place, this.hero] = this.params
    this.kind = 0
    this.listen(this.hero, EventType.HeroItemInfo_Update, this.fillSlots)
    showHeroCell(this.ui.heroPos, this.hero)
    this.ui.starLabel.setString(`${this.hero.getStarCount()}星`)
    this.fillSlots()
    this.updateList()
  }

  private fillSlots(): void {
    for (const [i, cell] of this.cells.entries()) cell.setItemInfo(this.hero, i + 1)
  }

  private updateList(): void {
    const { ui, hero, place, kind } = this
    const { x, y } = ui[`selectImg${kind}`].getPosition()
    const candidates = candidatesFor(hero, place, kind).map(pattern => ({ pattern, hero, place }))
    for (const [i, cell] of this.cells.entries()) cell.setSelect(i + 1 === place)
    ui.selectMark.setPosition(x - MARKER_MARGIN, y - MARKER_MARGIN)
    ui.emptyLayer.setVisible(candidates.length === 0)
    ui.itemList.setRows(candidates, StarPatternEquipReplaceItem)
  }

  private btnSelectClick(kind: Kind): void {
    if (kind === this.kind) return
    this.kind = kind
    this.updateList()
  }

  private starPatternGridClick(place: number): void {
    if (place === this.place) return
    if (this.hero.isStarPatternPlaceOpen(place)) {
      this.place = place
      this.updateList()
    } else
      managerHub.tipsManager.showFloatDesc(
        GearText.placeOpensAtStars,
        configHub.conditionTemplateList.getStarPatternOpenCount(place),
      )
  }
}
