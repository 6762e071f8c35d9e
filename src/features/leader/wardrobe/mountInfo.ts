import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { MountEquipUpMessage, MountUpStarMessage } from './messages'
import { MountItemInfo } from './mountItemInfo'
import { suitQuality } from './wardrobeGrowth'
import { climbers, Pill, wearers } from './wearers.table'

const PLACES_OF_OTHERS = 6

interface EquipRed {
  /** The bag holds a better piece. */
  wearRed: boolean
  /** The bag holds a piece that can strengthen the place. */
  strengRed: boolean
}

interface DanRed {
  fixDanRed: boolean
  proportionDanRed: boolean
}

/** Upgrades and equipment of the leader, the mount and the wing, by shape type. */
export class MountInfo extends EventDispatcherBase {
  /** Total experience of the pieces chosen to strengthen a place. */
  selectAllExp = 0
  /** Number of chosen pieces by bag entry; entries with 0 stay in the map. */
  readonly selectUpItemCountMap = new Map<number, number>()
  private readonly records = new Map<number, MountItemInfo>()
  private readonly equipRed = new Map<number, EquipRed>()
  private readonly danRed = new Map<number, DanRed>()

  updateMountUpStar({ list }: Infer<typeof MountUpStarMessage>): void {
    for (const entry of list) this.getItemInfo(entry.type).readBytes(entry)
    this.event(EventType.Mount_UpStar_Update)
  }

  updateMountEquipUp({ list }: Infer<typeof MountEquipUpMessage>): void {
    for (const entry of list) this.getItemInfo(entry.type).readBytes2(entry)
    this.clearSelectUpData()
    this.event(EventType.Mount_EquipUp_Update)
  }

  /** Called when the bag has received a worn piece. */
  setEquipWearInfo(type: number, place: number, piece: ItemInfo): void {
    this.getItemInfo(type).setWearEquipInfo(type, place, piece)
    this.event(EventType.Mount_EquipWear_Update)
  }

  getItemInfo(type: number): MountItemInfo {
    return getOrMake(this.records, type, () => new MountItemInfo(type))
  }

  getStageByType(type: number): number {
    return this.records.get(type)?.getStage() ?? 1
  }

  setSelectUpItemCountMap(pieceId: number, count: number): void {
    this.selectUpItemCountMap.set(pieceId, count)
    this.event(EventType.Mount_UpSelectCount_Update)
  }

  getSelectUpItemCountMap(pieceId: number): number {
    return this.selectUpItemCountMap.get(pieceId) ?? 0
  }

  /** Number of equipment places. */
  getTotalCount(type: number): number {
    return wearers[type]?.places ?? PLACES_OF_OTHERS
  }

  /** The active suit. If all places are filled, its quality is that of the lowest piece, else 0. */
  getCurMinQuality(type: number): { curQuality: number; curCount: number; totalCount: number } {
    const totalCount = this.getTotalCount(type)
    const qualities = piecesOf(type).flatMap(piece => (piece.place > 0 ? piece.getQuality() : []))
    return { curQuality: suitQuality(type, qualities), curCount: Math.min(qualities.length, totalCount), totalCount }
  }

  getTypePlace(type: number, place: number): number {
    return type * 100 + place
  }

  updateEquipRed(type: number): void {
    const { panel, places, wearRed, strengRed } = wearers[type]
    if (!isSystemOpen(panel)) return
    const free = piecesOf(type).filter(piece => piece.place === 0)
    const flags = Array.from({ length: places }, (_, i) => this.lookAtPlace(type, i + 1, free))
    managerHub.redDotManager.show(
      wearRed,
      flags.some(flag => flag.wearRed),
    )
    managerHub.redDotManager.show(
      strengRed,
      flags.some(flag => flag.strengRed),
    )
    this.event(EventType.Mount_EquipRed_Update)
  }

  updateDanRed(type: number): void {
    if (!isSystemOpen(wearers[type].panel)) return
    const record = this.getItemInfo(type)
    const pills = configHub.wardrobeDyTemplateList.getListByType(type)
    const isLeft = (kind: number) =>
      pills.some(
        ({ dyType, useMax, itemId }) =>
          dyType === kind && useMax > record.getPillCount(kind) && dataHub.itemInfoList.getItemCount(itemId) > 0,
      )
    const red = { fixDanRed: isLeft(Pill.fixed), proportionDanRed: isLeft(Pill.rate) }
    this.danRed.set(type, red)
    managerHub.redDotManager.show(climbers[type].danRed, red.fixDanRed || red.proportionDanRed)
    this.event(EventType.Mount_DanRed_Update)
  }

  /** Whether the player can pay for the next star, including star items that can be made from lower ones. */
  updateStageRed(type: number): void {
    if (!isSystemOpen(wearers[type].panel)) return
    const { star } = this.getItemInfo(type)
    const isTop = star >= configHub.wardrobeStarTemplateList.getMaxStarByType(type)
    const nextRow = configHub.wardrobeStarTemplateList.getTempInfoByTypeStar(type, star + 1)
    if (!isTop && !nextRow) return
    const { stageRed } = climbers[type]
    const [itemId, need] = nextRow?.needList ?? []
    managerHub.redDotManager.show(stageRed, !isTop && available(itemId, recipesOf(type)) >= need)
  }

  getEquipRedDataByTypePlace(type: number, place: number): EquipRed {
    return this.equipRed.get(this.getTypePlace(type, place)) ?? { wearRed: false, strengRed: false }
  }

  getDanRedDataByTypePlace(type: number): DanRed {
    return this.danRed.get(type) ?? { fixDanRed: false, proportionDanRed: false }
  }

  clearSelectUpData(): void {
    this.selectAllExp = 0
    this.selectUpItemCountMap.clear()
  }

  clear(): void {
    for (const map of [this.records, this.equipRed, this.danRed]) map.clear()
    this.clearSelectUpData()
  }

  private lookAtPlace(type: number, place: number, free: readonly ItemInfo[]): EquipRed {
    const record = this.getItemInfo(type)
    const worn = record.getEquipItemInfo(place)
    const quality = worn?.getQuality() ?? 0
    const fitting = free.filter(piece => piece.wardrobeTemp?.place === place)
    const isBetter = (piece: ItemInfo) =>
      piece.getQuality() > quality || (piece.getQuality() === quality && piece.level > (worn?.level ?? 0))
    const flags = {
      wearRed: fitting.some(isBetter),
      strengRed: !!worn && !record.getPlaceInfo(place)?.isMax && fitting.some(piece => piece.getQuality() <= quality),
    }
    this.equipRed.set(this.getTypePlace(type, place), flags)
    return flags
  }
}

export const piecesOf = (type: number) => dataHub.itemInfoList.getItemList(wearers[type].bag)

/** The two recipes of a type's star items, each [source, result, ratio], the lower grade first. */
export const recipesOf = (type: number) =>
  configHub.conditionTemplateList.getMountDanComposeData().slice(climbers[type].recipe, climbers[type].recipe + 2)

/** The number of star items in the bag, plus those that can be made from lower ones. */
function available(itemId: number, [first, second]: readonly (readonly number[])[]): number {
  const owned = dataHub.itemInfoList.getItemCount(itemId)
  if (!first || itemId === first[0]) return owned
  const made = Math.floor(dataHub.itemInfoList.getItemCount(first[0]) / first[2])
  if (itemId === first[1] || !second) return owned + made
  return owned + Math.floor((made + dataHub.itemInfoList.getItemCount(second[0])) / second[2])
}
