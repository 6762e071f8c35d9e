import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake, holdsTrue } from '#core/maps'
import { clearFields } from '#core/record'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'

const SLOTS = 5
const PLACES = [1, 2]
/** Number of equal rings that are fused into one, and how many of them are used up besides the main one. */
export const FUSED = 5
export const FUSE_MATERIAL = FUSED - 1

type RefineResult = readonly [ringId: number, slot: number, propertyId: number]
type RefineTimes = readonly [quality: number, done: number, custom: number]

/** The wearer of each ring, and results of refining. The rings themselves are bag items. */
export class RingInfo extends EventDispatcherBase {
  private readonly _itemIdToHeroIdMap = new Map<number, number>()
  /** New properties that wait for the player's choice, by ring and slot. */
  private readonly _refineResultMap = new Map<number, number[]>()
  private readonly _refineTimesMap = new Map<number, { commonTimes: number; custimTimes: number }>()
  private readonly _heroRedDotMap = new Map<number, boolean>()
  private _notTipsRefine = false
  private _bestRing: ItemInfo | null = null

  /** Called for each of a hero's two places that has changed, after both places were stored on the hero. */
  updateItemEquipedHero(heroId: number, oldRingId: number, newRingId: number): void {
    // The ring may have moved to the hero's other place, or to another hero whose record arrived earlier.
    if (this._itemIdToHeroIdMap.get(oldRingId) === heroId && !wears(heroId, oldRingId)) this._itemIdToHeroIdMap.delete(oldRingId)
    if (newRingId) this._itemIdToHeroIdMap.set(newRingId, heroId)
    for (const id of [newRingId, oldRingId]) dataHub.itemInfoList.getItemInfo(id)?.disEvent()
  }

  updateRingProperty(ringId: number, slot: number, propertyId: number): void {
    dataHub.itemInfoList.getItemInfo(ringId)?.updateRingPropery(slot, propertyId)
    const results = this._refineResultMap.get(ringId)
    if (results) results[slot] = 0
    this.event(EventType.Ring_Refine_Success)
  }

  onReceiveRefineResult(entries: readonly RefineResult[]): void {
    for (const [ringId, slot, propertyId] of entries)
      getOrMake(this._refineResultMap, ringId, () => new Array(SLOTS).fill(0))[slot] = propertyId
    this.event(EventType.Ring_Refine_Result)
  }

  onReceiveRefineTimes(entries: readonly RefineTimes[]): void {
    for (const [quality, commonTimes, custimTimes] of entries) this._refineTimesMap.set(quality, { commonTimes, custimTimes })
    this.event(EventType.Ring_Update_Times)
  }

  setRingKeepSkill(propertyId: number, keepSlot: number): void {
    this.event(EventType.Ring_Skill_Keep, [[propertyId, keepSlot]])
  }

  setCustomRefinSkill(propertyId: number): void {
    this.event(EventType.Ring_Custom_Refine, propertyId)
  }

  /** Whether the best unworn ring fits an empty or worse place, or the worn one can be fused. */
  callsForRing(worn: ItemInfo | null, best = this.getBestRing(), free = this.freeRings()): boolean {
    if (!worn) return best !== null
    return (best !== null && this.isRingBetter(best, worn)) || this.canRingFuse(worn, free)
  }

  /** The dots of the heroes in the line-up. */
  checkRingRedDot(): void {
    this._bestRing = null
    this._heroRedDotMap.clear()
    const free = this.freeRings()
    const best = this.bestOf(free)
    for (const heroId of dataHub.heroInfoList.getBattleHeroIds()) {
      const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
      if (!hero) continue
      const hasDot = PLACES.some(place => this.callsForRing(this.getRingInfoByHeroId(heroId, place), best, free))
      this._heroRedDotMap.set(heroId, hasDot)
    }
    this._bestRing = best
    this.event(EventType.Ring_RedDot_Update)
  }

  getRingRedDotByHeroId(heroId: number): boolean {
    return this._heroRedDotMap.get(heroId) ?? false
  }

  getRingRedDot(): boolean {
    return holdsTrue(this._heroRedDotMap)
  }

  /** The unworn ring of the highest quality; of several, the one received first. */
  getBestRing(): ItemInfo | null {
    return this._bestRing ?? this.bestOf(this.freeRings())
  }

  isRingBetter(a: ItemInfo, b: ItemInfo): boolean {
    return a.getQuality() > b.getQuality()
  }

  canRingFuse(ring: ItemInfo, free = this.freeRings()): boolean {
    if (!configHub.ringTemplateList.getTemp(ring.tempId)?.update_item_id) return false
    const material = free.filter(({ tempId, id }) => tempId === ring.tempId && id !== ring.id)
    return material.length >= FUSE_MATERIAL
  }

  getRingItemEquipedHero(ringId: number): HeroItemInfo | null {
    return dataHub.heroInfoList.getHeroItemInfo(this._itemIdToHeroIdMap.get(ringId) ?? 0)
  }

  getRingInfoByHeroId(heroId: number, place: number): ItemInfo | null {
    const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    return dataHub.itemInfoList.getItemInfo((place === 1 ? hero?.ringId1 : hero?.ringId2) ?? 0)
  }

  getRefineTimes(quality: number): number {
    return this._refineTimesMap.get(quality)?.commonTimes ?? 0
  }

  getRefineCustomTimes(quality: number): number {
    return this._refineTimesMap.get(quality)?.custimTimes ?? 0
  }

  getRefineResult(ringId: number, slot: number): number {
    return this._refineResultMap.get(ringId)?.[slot] ?? 0
  }

  getRefineResultList(ringId: number): readonly number[] {
    return this._refineResultMap.get(ringId) ?? []
  }

  /** Whether the alert before refining a good property is switched off until the next log-in. */
  setNotTipsRefine(flag: boolean): void {
    this._notTipsRefine = flag
  }

  getNotTipsRefine(): boolean {
    return this._notTipsRefine
  }

  clear(): void {
    clearFields(this)
  }

  private bestOf(rings: readonly ItemInfo[]): ItemInfo | null {
    return rings.reduce<ItemInfo | null>((best, ring) => (best && !this.isRingBetter(ring, best) ? best : ring), null)
  }

  private freeRings(): ItemInfo[] {
    return dataHub.itemInfoList.getItemList(
      configHub.itemtemplateList.BAG_TYPE_RING,
      ring => !this.getRingItemEquipedHero(ring.id),
    )
  }
}

function wears(heroId: number, ringId: number): boolean {
  const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
  return hero?.ringId1 === ringId || hero?.ringId2 === ringId
}
