/*
 * Runs the hero tab with equipment cells, an artifact slot and two ring slots. Tapping a cell
 * selects its place, and that selection decides whether the upgrade button raises one place or all
 * of them. Each redraw compares levels and item ids with those last shown, to play an effect only
 * for a real change on the same hero. Bag, artifact and ring events redraw just the part they
 * touch.
 */
import { EventType as E } from '#config/eventType.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { HeroTab } from '#features/heroes/info/heroTab'
import { drawHeroHeader } from '#features/heroes/widgets/heroHeader'
import { configHub, dataHub } from '#hubs'
import { EQUIP_PLACES, type HeroItemInfo } from '#state/heroItemInfo'
import type { EquipGrid } from '#ui/cells/equipGrid'
import { showItem } from '#ui/cells/showItem'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import { GearText } from '../gearText.table'
import { artifactSlot, askToResetEquip, ringSlot, upgradeAll, upgradeOffer, upgradePlace } from './equipActions'
import { addEquipCell, showEquipName } from './equipCell'

type View = typeof import('./heroEquipTabView.view').default

const CHANGE_EFFECT = 500026
/** The level effect plays this far above the middle of a cell. */
const LEVEL_EFFECT_LIFT = 36
/**
 * The names are nodes of the view, and the position in this list is also the index into shownItems
 * and slotEffects.
 */
const SLOTS = [
  ['artifact', artifactSlot],
  ['ring1', ringSlot(1)],
  ['ring2', ringSlot(2)],
] as const

/**
 * Plays in the middle of the node, raised by lift. In a cell 128 high, a lift of 36 puts the
 * effect at y 64 - 36 = 28.
 */
function playOn(holder: TUINode, lift = 0): EffectObj2D | null {
  const { x, y } = holder.getSize()
  return holder.spawnEffect(CHANGE_EFFECT, x / 2, y / 2 - lift)
}

/** The tab of a hero's equipment, artifact and rings. */
export class HeroUpEquipPanel extends HeroTab<View> {
  private cells: EquipGrid[] = []
  /**
   * Null means that no single place is selected, and the button then offers to raise all.
   */
  private selectedPlace: number | null = null
  // The levels last shown. Empty after a change of hero, so that no effect plays.
  private shownLevels: number[] = []
  /**
   * Undefined means not drawn since the change of hero, 0 means drawn as empty. drawSlots needs
   * the difference.
   */
  private shownItems: number[] = []
  private readonly slotEffects: (EffectObj2D | null)[] = []

  override initUI(): void {
    const { ui } = this
    this.cells = EQUIP_PLACES.map(place => {
      const cell = addEquipCell(ui[`upView/equip${place}`])
      // The first tap selects the place, a second tap on it opens the tip.
      cell.addTouchCallBack(() => (place === this.selectedPlace ? cell.showTips() : this.selectPlace(place)))
      return cell
    })
    for (const [name, slot] of SLOTS) ui[name].addTouchCallBack(this.withHero(hero => slot.open(hero)))
    ui['upView/blank'].addTouchCallBack(() => this.selectPlace(null))
    ui['upView/resetBtn'].addTouchCallBack(this.withHero(askToResetEquip))
    ui['upView/upgradeBtn'].addTouchCallBack(this.withHero(this.upgrade))
  }

  override initEvent(): void {
    super.initEvent()
    const { itemInfoList, equipInfoList, ringInfo } = dataHub
    this.listen(itemInfoList, E.ItemList_Update, this.withHero(this.drawOffer))
    this.listen(equipInfoList, E.Artifact_Item_Update, this.withHero(this.drawSlots))
    this.listen(equipInfoList, E.Artifact_Red_Update, this.withHero(this.drawDots))
    this.listen(ringInfo, E.Ring_RedDot_Update, this.withHero(this.drawDots))
  }

  // ---- drawing

  protected override onSelect(hero: HeroItemInfo): void {
    // Both lists must be emptied before onHeroUpdate draws. Otherwise a new hero with higher
    // levels or other items would look like an upgrade and set off effects.
    this.shownLevels = []
    this.shownItems = []
    this.selectPlace(null)
    this.onHeroUpdate(hero)
  }

  protected override onHeroUpdate(hero: HeroItemInfo): void {
    this.drawEquipment(hero)
    this.drawSlots(hero)
    drawHeroHeader(this.ui.upView, hero)
    this.drawOffer(hero)
    this.drawDots(hero)
  }

  private drawEquipment(hero: HeroItemInfo): void {
    for (const place of EQUIP_PLACES) {
      const level = hero.getEquipLevel(place)
      const info = configHub.equipTemplateList.getLevelInfo(place, level)
      // An unknown level falls back to the present one, so the first drawing is silent. Going from
      // 10 to 11 plays the effect; a reset from 11 to 1 does not.
      if (level > (this.shownLevels[place] ?? level)) playOn(this.ui[`upView/equip${place}`], LEVEL_EFFECT_LIFT)
      this.shownLevels[place] = level
      // Cells are stored from index 0 and shownLevels is indexed by place itself, so this relies
      // on EQUIP_PLACES counting up from 1.
      this.cells[place - 1].setItemInfo(place, level, hero)
      if (info) showEquipName(this.ui[`upView/name${place}`], info)
    }
  }

  private drawSlots(hero: HeroItemInfo): void {
    for (const [i, [name, slot]] of SLOTS.entries()) {
      const item = slot.worn(hero.templateId)
      const [before, id] = [this.shownItems[i], item?.id ?? 0]
      // On the first drawing before is undefined, so even an empty slot with id 0 gets past this
      // check and has its cell hidden.
      if (id === before) continue
      this.shownItems[i] = id
      const holder = this.ui[`${name}/cell`]
      const cell = showItem(holder, item)
      cell.noShowHero()
      cell.setHero(null)
      // The touch callback that opens the slot belongs to the node around the cell, so the cell
      // itself takes no touches.
      cell.setTouchEnable(false)
      holder.setVisible(item !== null)
      // Taking an item off and the first drawing after a change of hero stay without an effect.
      if (!item || before === undefined) continue
      // A quick second change ends the effect still held for this slot before a new one starts.
      this.slotEffects[i]?.dispose()
      this.slotEffects[i] = playOn(this.ui[name])
    }
  }

  /**
   * There are three cases. With no place selected, the hint shows and the button offers to raise
   * all. With an offer, the cost takes the hint's spot and the button is grey if the hero's owner
   * cannot pay. With a place selected but no offer, both are hidden and the grey button says that
   * the top is reached.
   */
  private drawOffer(hero: HeroItemInfo): void {
    const { ui, selectedPlace: place } = this
    const offer = place === null ? null : upgradeOffer(hero, place)
    ui['upView/hintLabel'].setVisible(place === null)
    ui['upView/costLayer'].setVisible(offer !== null)
    ui['upView/upgradeBtn'].setString(offer?.caption ?? text(place === null ? GearText.raiseAll : SharedText.atTop))
    ui['upView/upgradeBtn'].setGray(place !== null && !offer?.canPay)
    if (!offer) return
    // Only the owned count is shortened; the cost is written in full.
    const have = shortNumber(dataHub.itemInfoList.getItemCount(offer.itemId))
    ui['upView/costLayer/costIcon'].loadSheetPic(UIConst.MoneyIconSheet, String(offer.itemId))
    ui['upView/costLayer/costLabel'].setString(`${have}/${offer.cost}`)
    ui['upView/costLayer/costLabel'].setColor(offer.canPay ? OnPaper.text : UIConst.color_red)
  }

  private drawDots(hero: HeroItemInfo): void {
    for (const [name, slot] of SLOTS) this.ui[name].setReddot(slot.hasDot(hero.templateId, 'tab'))
  }

  // ---- taps

  private selectPlace(place: number | null): void {
    this.selectedPlace = place
    for (const [i, cell] of this.cells.entries()) cell.setSelectBg(EQUIP_PLACES[i] === place)
    // The offer belongs to the selection, so it is redrawn at once, provided a hero is already
    // set.
    if (this._curHeroInfo) this.drawOffer(this._curHeroInfo)
  }

  private upgrade(hero: HeroItemInfo): void {
    if (this.selectedPlace === null) upgradeAll(hero, 'tab')
    else upgradePlace(hero, this.selectedPlace, 'tab')
  }
}
