import { drawStars, starsIn } from '#features/heroes/widgets/fiveStars'
import { configHub } from '#hubs'
import { type HeroItemInfo, STAR_PATTERN_PLACES } from '#state/heroItemInfo'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { TUINode } from '#ui/kit/tuiNode'
import type { Layout, RowOf } from '#view'
import { GearText } from '../../gearText.table'
import { drawSign } from '../patternDrawing'
import type { StarPatternItemInfo } from '../starPatternItemInfo'
import type { StarPatternTemplateInfo } from '../starPatternTemplateList'

type View = typeof import('./starPatternEquipMainPanel.view').default
type SlotTap = (place: number, cell: StarPatternEquipStarItem) => void

const FILES = 'resources/ui/starPatternEquipMainPanel/starPatternEquipMainPanel'
const WIDTH = 138
const GLOW = { centre: 72, scale: 1.1 }
const WEAR = { effect: 500021, centre: 69 }
const NEUTRAL_COLOR = '#fffee2'

/** One star-pattern slot of a hero. It loads its own sheet, so any panel can show it. */
export class StarPatternEquipStarItem extends TUINode<RowOf<View, 'starItem'>> {
  private hero: HeroItemInfo | null = null
  private place = 0
  /** Null for another player's hero. */
  private record: StarPatternItemInfo | null = null
  private row: StarPatternTemplateInfo | null = null
  private isSelected = false
  private wearEffect: EffectObj2D | null = null
  private onTap: (() => void) | null = null

  constructor() {
    super()
    this.loadSheet(`${FILES}.atlas`, sheet => sheet && this.setHierarchy(`${FILES}_starItem.lh`))
  }

  override initUI(): void {
    this.addTouchCallBack(() => this.onTap?.())
  }

  setItemInfo(hero: HeroItemInfo, place: number): void {
    const record = hero.getStarPatterTempInfo(place)
    const isNew = hero === this.hero && this.record !== null && record.starType > 0 && record.starType !== this.record.starType
    if (isNew) this.showEffect()
    this.record = record
    this.fill(hero, place, record.getTemp())
  }

  /** Shows the slot of another player's hero. */
  setTempInfo(hero: HeroItemInfo, place: number): void {
    const row = configHub.starPatternTemplateList.getTemp(
      hero.getPatternTypeByPlace(place),
      hero.getOtherStarPatterByPlace(place),
    )
    this.record = null
    this.fill(hero, place, row)
  }

  setClickCallBack(callback: SlotTap, target?: object): void {
    this.onTap = () => callback.call(target, this.place, this)
  }

  setSelect(flag: boolean): void {
    this.isSelected = flag
    if (this.component) this.ui.select.setVisible(flag)
  }

  getIsOpen(): boolean {
    return this.hero?.isStarPatternPlaceOpen(this.place) ?? false
  }

  getItemInfo(): StarPatternItemInfo | null {
    return this.record
  }

  getTempInfo(): StarPatternTemplateInfo | null {
    return this.row
  }

  private fill(hero: HeroItemInfo, place: number, row: StarPatternTemplateInfo | null): void {
    this.hero = hero
    this.place = place
    this.row = row
    if (this.component) this.resetView()
  }

  override resetView(): void {
    const { ui, row } = this
    const isOpen = this.getIsOpen()
    const isOwn = this.record !== null
    ui.select.setVisible(this.isSelected)
    ui.suo.setVisible(!isOpen)
    ui.jia.setVisible(isOpen && !row && isOwn)
    ui.stars.setVisible(row !== null)
    ui.nameBg.setVisible(row !== null || isOwn)
    drawStars(starsIn(ui.stars), row?.star ?? 0)
    drawSign(ui.icon, row?.getItemTemplate(), GLOW.centre, GLOW.scale)
    ui.nameLabel.setColor(NEUTRAL_COLOR)
    if (row) {
      ui.nameLabel.setString(row.getItemTemplate()?.name ?? '')
      ui.nameLabel.setQuaityColor(row.quality, true)
    } else if (!isOwn) ui.nameLabel.setString('')
    else
      ui.nameLabel.setStringById(
        isOpen ? GearText.wearable : GearText.opensAtStars,
        configHub.conditionTemplateList.getStarPatternOpenCount(this.place),
      )
  }

  private showEffect(): void {
    this.wearEffect?.dispose()
    this.wearEffect = this.spawnEffect(WEAR.effect, WEAR.centre, WEAR.centre)
  }
}

type Slots = TUINode<Layout<`starItem${(typeof STAR_PATTERN_PLACES)[number]}:box`>>

/** Puts a cell into each slot of a panel, as wide as the slot. The first is place 1. */
export function addSlotCells(panel: Slots, onTap: SlotTap): StarPatternEquipStarItem[] {
  return STAR_PATTERN_PLACES.map(place => {
    const holder = panel.ui[`starItem${place}`]
    const scale = holder.getSize().x / WIDTH
    const cell = new StarPatternEquipStarItem()
    holder.addNode(cell)
    cell.setScale(scale, scale)
    cell.setClickCallBack(onTap, panel)
    return cell
  })
}
