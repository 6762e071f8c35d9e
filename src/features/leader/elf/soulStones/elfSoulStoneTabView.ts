/*
 * Shows the four soul stone places of the selected elf with the properties they add up to, and
 * starts every change to them. Selecting an elf or receiving new elf data runs resetView, which
 * draws the stones, then the totals, then the dots. Two memories tell a real change from a mere
 * switch of elf: each slot keeps the elf it last drew, and the tab keeps the last totals of each
 * elf. Taps lead to the stone's tip, the choice panel or the request to activate, while the button
 * for all places sends one message for each better stone.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { LeaderText } from '../../leaderText.table'
import { ARRIVAL_EFFECT, askForActivation } from '../elfDrawing'
import { SOUL_STONE_PLACES } from '../elfEquipTemplateList'
import type { ElfItemInfo } from '../elfItemInfo'
import { soulStoneProperties } from '../elfRules'
import { PropertyTiles } from '../growth/propertyTiles'
import { PLACE_NAMES, soulStones } from './soulStones'

type View = typeof import('./elfSoulStoneTabView.view').default

const SLOTS = [0, 1, 2, 3] as const

/** One place of an elf and its stone. */
class ElfSoulStoneItem extends rowsIn<View>('elfSoulStoneTabView').soulStoneItem<ItemInfo | null> {
  /**
   * Null until the first draw, so opening the tab plays no arrival effect.
   */
  private drawnElfId: number | null = null

  /** Plays an effect if the stone is new and the elf is still the same. */
  showStone(stone: ItemInfo | null, elfId: number): void {
    // Compares with the stone and elf of the last draw, so it has to run before both are
    // overwritten below. If elf 7 goes from stone 11 to stone 12, the effect plays; if the tab
    // switches from elf 7 to elf 8, it does not.
    if (stone && elfId === this.drawnElfId && stone.id !== this.data?.id) this.spawnEffect(ARRIVAL_EFFECT, 73, 75)
    this.drawnElfId = elfId
    this.setData(stone)
  }

  override resetView(): void {
    const { ui, data: stone } = this
    ui.hunshigezi.loadSheetPic('gemBg/gemBg', `q${stone?.getQuality() ?? 0}`)
    ui.level.setString(stone ? text(SharedText.level, stone.level) : '')
    ui.hunshiIcon.setVisible(stone !== null)
    for (const node of [ui.jia, ui['shadow/hunshijianying']]) node.setVisible(stone === null)
    if (stone?.template) ui.hunshiIcon.loadSheetPic(stone.template.sheet_pic, stone.template.pic)
  }
}

/** The four soul stones of the selected elf and their total properties. */
export class ElfSoulStoneTabView extends BasePanel<View> {
  private slots: ElfSoulStoneItem[] = []
  private tiles!: PropertyTiles
  /** The totals last shown, by elf. */
  private readonly seenValues = new Map<number, number[]>()

  private get elf(): ElfItemInfo {
    return dataHub.elfInfo.getSelectElfItemInfo()
  }

  override initUI(): void {
    const { ui } = this
    this.tiles = new PropertyTiles(ui.shuxingLayer, 'proBg')
    this.slots = SLOTS.map(i => {
      const slot = new ElfSoulStoneItem(null)
      ui[`hunshiLayer/hunshigeziLayer${i}`].addNode(slot)
      // The index i ties together the holder, the name and the entry of SOUL_STONE_PLACES, so
      // these lists must keep the same order.
      ui[`hunshiLayer/placeName${i}`].setStringById(PLACE_NAMES[i])
      slot.addTouchCallBack(() => this.onElfItemClick(SOUL_STONE_PLACES[i]))
      return slot
    })
    ui.attrTitle.setStringById(soulStones.propertiesText)
    ui['shuxingLayer/oneKeyUpBtn'].setString(text(LeaderText.setAll))
    ui['shuxingLayer/oneKeyUpBtn'].addTouchCallBack(this.oneKeyClickHand, this)
    for (const node of [ui.shuxingLayer, ui.attrTitle]) node.doAdaptPosition(false)
  }

  override initEvent(): void {
    this.listen(dataHub.elfInfo, [EventType.ElfBasePanel_Select, EventType.Elf_Data_Update], this.resetView)
    // Stones that are added to the bag or merged there change the dots, but fire no event of an elf.
    this.listen(dataHub.elfInfo, EventType.Elf_Data_RedActive, this.updateRedDot)
  }

  override resetView(): void {
    const { elf } = this
    for (const [i, place] of SOUL_STONE_PLACES.entries()) this.slots[i].showStone(elf.getEquipInfoMapByPlace(place), elf.id)
    const sums = soulStoneProperties(elf)
    const values = sums.map(sum => sum.getValue())
    // An elf seen for the first time is compared with its own values, so nothing flashes. Later,
    // totals of [80, 50] that become [100, 50] flash tile 0 alone; a drop flashes as well.
    const seen = this.seenValues.get(elf.id) ?? values
    this.tiles.show(sums.map(sum => ({ name: sum.getName(), value: sum.getValueStr() })))
    for (const [k, value] of values.entries()) if (value !== seen[k]) this.tiles.flash(k)
    this.seenValues.set(elf.id, values)
    this.updateRedDot()
  }

  private updateRedDot(): void {
    const { elf, ui } = this
    for (const [i, place] of SOUL_STONE_PLACES.entries())
      this.slots[i].setReddot(elf.getActive() && dataHub.elfInfo.canImprove(elf, place), 112, 23)
    // The button and the hint share one area of the view, so exactly one of them is visible.
    const hasBetter = this.betterStones().length > 0
    ui['shuxingLayer/oneKeyUpBtn'].setVisible(hasBetter)
    ui['shuxingLayer/hintLabel'].setVisible(!hasBetter)
  }

  private betterStones(): ItemInfo[] {
    const { elf } = this
    // A place without a better stone gives an empty array, which flatMap drops. An elf that is not
    // active gives no stones at all, and that also hides the button.
    return elf.getActive() ? SOUL_STONE_PLACES.flatMap(place => dataHub.elfInfo.betterStoneFor(elf, place) ?? []) : []
  }

  private onElfItemClick(place: number): void {
    const { elf } = this
    const worn = elf.getEquipInfoMapByPlace(place)
    // A worn stone shows its tip even if the elf is not active; only an empty place depends on
    // activation.
    if (worn) soulStones.showTip(worn, true)
    else if (elf.getActive()) this.showPanel(PanelId.elfEquipPanel, { elfId: elf.id, place })
    else askForActivation()
  }

  private oneKeyClickHand(): void {
    // The list is worked out once, before the first message goes out.
    for (const stone of this.betterStones()) managerHub.elfMessageSender.sendElfEquipMove(stone.id, this.elf.id)
  }
}
