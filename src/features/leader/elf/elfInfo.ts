import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { ItemId } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake, holdsTrue } from '#core/maps'
import { configHub, dataHub, managerHub } from '#hubs'
import { canFuse, hasEnoughToFuse } from '#state/fuseLine'
import type { ItemInfo } from '#state/itemInfo'
import { ShownStars } from '#state/shownStars'
import { SOUL_STONE_PLACES, soulStoneLine } from './elfEquipTemplateList'
import { ElfItemInfo } from './elfItemInfo'
import { hasPiecesFor, sortedElves } from './elfRules'
import type { ElfDataMessage } from './messages'

/** Shown by the tabs before an elf is selected, if the player has it. */
const FIRST_ELF = 1

/** The player's elves and their soul stones, and the red dots for them. The stones themselves are bag items. */
export class ElfInfo extends EventDispatcherBase {
  private readonly records = new Map<number, ElfItemInfo>()
  private selected: ElfItemInfo | null = null
  private readonly shownStars = new ShownStars()

  // Red dots by elf, as of the last check.
  private readonly levelRed = new Map<number, boolean>()
  private readonly activeRed = new Map<number, boolean>()
  private readonly starRed = new Map<number, boolean>()
  private readonly equipRed = new Map<number, boolean>()
  private equipTotalRed = false
  /** The best soul stone for each place that no elf wears. */
  private readonly bestEquips = new Map<number, ItemInfo>()

  updateData({ elves }: Infer<typeof ElfDataMessage>): void {
    for (const elf of elves) this.getItemInfo(elf.id).readBytes(elf.id, elf)
    this.updateLevelRed()
    this.updateActiveRedRed()
    this.checkEuqipRedDot()
    this.event(EventType.Elf_Data_Update)
  }

  /** Creates an empty record if the elf has none. */
  getItemInfo(id: number): ElfItemInfo {
    const record = getOrMake(this.records, id, () => new ElfItemInfo())
    record.setId(id)
    return record
  }

  getDataMap(): ReadonlyMap<number, ElfItemInfo> {
    return this.records
  }

  getDataMapItemInfoById(id: number): ElfItemInfo | undefined {
    return this.records.get(id)
  }

  setSelectElfItemInfo(record: ElfItemInfo): void {
    this.selected = record
    this.event(EventType.ElfBasePanel_Select)
  }

  getSelectElfItemInfo(): ElfItemInfo {
    if (this.selected) return this.selected
    const first = this.getItemInfo(FIRST_ELF)
    const shown = first.getActive() ? first : this.getItemInfo(sortedElves()[0]?.id ?? FIRST_ELF)
    // This elf stays selected even if the order of the elves changes. An inactive elf is only shown, not selected.
    if (shown.getActive()) this.selected = shown
    return shown
  }

  getElfItemInfoByEquipId(stoneId: number): ElfItemInfo | undefined {
    for (const elf of this.records.values()) if (elf.equipIdArray.includes(stoneId)) return elf
    return undefined
  }

  /** Returns true once each time the stars of an elf have increased since they were last shown. */
  isPlayEffect(id: number): boolean {
    return this.shownStars.show(id, this.getItemInfo(id).star)
  }

  updateLevelRed(): void {
    if (!isSystemOpen(PanelId.elfMainPanel)) return
    const items = dataHub.itemInfoList.getItemCount(ItemId.ELF_LEVEL_ITEM_ID)
    const active = this.activeElves()
    for (const elf of active) {
      const next = configHub.elfLevelTemplateList.getTemp(elf.level + 1)
      this.levelRed.set(elf.id, next !== null && items >= next.needNum)
    }
    managerHub.redDotManager.show(
      RedDot.jinglingLvDanRed,
      active.some(elf => this.levelRed.get(elf.id)),
    )
    this.event(EventType.Elf_Data_RedLevel)
  }

  /** An active elf below its highest star also gets this dot, if the player has as many pieces as an activation costs. */
  updateActiveRedRed(): void {
    if (!isSystemOpen(PanelId.elfMainPanel)) return
    for (const elf of configHub.elfTemplateList.getList()) {
      const record = this.records.get(elf.id)
      const canRise = !record?.getActive() || !record.isMaxStar()
      this.activeRed.set(elf.id, canRise && hasPiecesFor(elf, 1))
    }
    managerHub.redDotManager.show(RedDot.jinglingActiveRed, holdsTrue(this.activeRed))
    this.event(EventType.Elf_Data_RedActive)
  }

  updateStarlRed(): void {
    if (!isSystemOpen(PanelId.elfUpdateStarTabView)) return
    const active = this.activeElves()
    for (const elf of active) this.starRed.set(elf.id, hasPiecesFor(elf.template!, elf.star + 1))
    managerHub.redDotManager.show(
      RedDot.jinglingUpStarRed,
      active.some(elf => this.starRed.get(elf.id)),
    )
    this.event(EventType.Elf_Data_RedLevel)
  }

  /** The dot of the bag: a stone can be merged, or an elf activated. */
  updateBagRed(): void {
    const canMerge = elfItems().some(
      ({ template, count }) =>
        template !== null && ItemStateType.isMerge(template.category_id) && count >= template.single_use_amount,
    )
    managerHub.redDotManager.show(RedDot.bagJinglingRedDot, canMerge || holdsTrue(this.activeRed))
  }

  checkEuqipRedDot(): void {
    this.bestEquips.clear()
    this.equipRed.clear()
    for (const stone of this.freeStones()) {
      const place = placeOf(stone)!
      const best = this.bestEquips.get(place)
      if (!best || this.isEquipBetter(best, stone)) this.bestEquips.set(place, stone)
    }
    for (const elf of this.activeElves())
      this.equipRed.set(
        elf.id,
        SOUL_STONE_PLACES.some(place => this.canImprove(elf, place)),
      )
    this.equipTotalRed = holdsTrue(this.equipRed)
    managerHub.redDotManager.show(RedDot.JinglingEquipUpRedDot, this.equipTotalRed)
    this.event(EventType.Elf_Data_RedActive)
  }

  getLevelRedById(id: number): boolean {
    return this.levelRed.get(id) ?? false
  }

  getActiveRedById(id: number): boolean {
    return this.activeRed.get(id) ?? false
  }

  getStarRedById(id: number): boolean {
    return this.starRed.get(id) ?? false
  }

  getElfRedDot(id: number): boolean {
    return (this.equipRed.get(id) ?? false) && isSystemOpen(PanelId.elfSoulStoneTabView)
  }

  getEquipTotalRedDot(): boolean {
    return this.equipTotalRed && isSystemOpen(PanelId.elfSoulStoneTabView)
  }

  /** Whether the candidate has a higher level than the stone. */
  isEquipBetter(stone: ItemInfo, candidate: ItemInfo): boolean {
    return levelOf(candidate) > levelOf(stone)
  }

  getBestEquipByPlace(place: number): ItemInfo | undefined {
    return this.bestEquips.get(place)
  }

  canEquipSoulUpgrade(stone: ItemInfo, showTip = false): boolean {
    return canFuse(soulStoneLine, isWorn, stone, showTip)
  }

  /** Whether the player has `need` stones of a kind or can merge them from lower ones. `includeId` counts although it is worn. */
  isEquipSoulEnoughFuseNum(templateId: number, includeId: number | null, need: number): boolean {
    return hasEnoughToFuse(soulStoneLine, isWorn, templateId, includeId, need)
  }

  /** The figure of the player's elf with the highest level, or of the first elf if the player has none. */
  getHightLevelFigureId(): number {
    const highest = this.activeElves().reduce<ElfItemInfo | null>((top, elf) => (top && top.level >= elf.level ? top : elf), null)
    return (highest?.template ?? configHub.elfTemplateList.getList()[0])?.getShowFigureId() ?? 0
  }

  clear(): void {
    this.selected = null
    this.shownStars.clear()
    for (const map of [this.records, this.bestEquips]) map.clear()
    // Dots of closed systems are not updated, so those of the previous player must be deleted here.
    for (const dots of [this.levelRed, this.activeRed, this.starRed, this.equipRed]) dots.clear()
    this.equipTotalRed = false
  }

  activeElves(): ElfItemInfo[] {
    return [...this.records.values()].filter(elf => elf.getActive() && elf.template)
  }

  /** The soul stones that no elf wears, in bag order. */
  freeStones(): ItemInfo[] {
    return elfItems().filter(stone => placeOf(stone) && !this.getElfItemInfoByEquipId(stone.id))
  }

  /** The best unworn stone for a place, if the elf has none or a lower one there. */
  betterStoneFor(elf: ElfItemInfo, place: number): ItemInfo | undefined {
    const worn = elf.getEquipInfoMapByPlace(place)
    const best = this.getBestEquipByPlace(place)
    return best && (!worn || this.isEquipBetter(worn, best)) ? best : undefined
  }

  /** Whether a better stone is available or the worn one can be merged. */
  canImprove(elf: ElfItemInfo, place: number): boolean {
    const worn = elf.getEquipInfoMapByPlace(place)
    return !!this.betterStoneFor(elf, place) || (worn !== null && this.canEquipSoulUpgrade(worn))
  }
}

const isWorn = (stoneId: number) => dataHub.elfInfo.getElfItemInfoByEquipId(stoneId) !== undefined

const elfItems = () => dataHub.itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_CRYSTALLIZE)

/** The place for which a soul stone is made; undefined for other items. */
const placeOf = (item: ItemInfo) =>
  ItemStateType.isElfEquipSoul(item.getCategoryId()) ? configHub.elfEquipTemplateList.getTemp(item.tempId)?.place : undefined

const levelOf = (stone: ItemInfo) => configHub.elfEquipTemplateList.getTemp(stone.tempId)?.level ?? 0
