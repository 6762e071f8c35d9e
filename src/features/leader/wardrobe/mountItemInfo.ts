import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { expOfLevel, isTopLevel } from './wardrobeGrowth'
import { Pill } from './wearers.table'

export const STARS_A_STAGE = 10

export interface PlaceInfo {
  level: number
  /** Total experience of the place, including that of its levels. */
  exp: number
  isMax: boolean
}

/** Stars, pills and equipment of the leader, the mount or the wing. */
export class MountItemInfo extends EventDispatcherBase {
  star = 0
  // Pills used so far.
  useFixCount = 0
  useProportionCount = 0
  private readonly places = new Map<number, PlaceInfo>()
  private readonly worn = new Map<number, ItemInfo>()

  constructor(public type: number) {
    super()
  }

  setType(type: number): void {
    this.type = type
  }

  readBytes({ star, useFixCount, useProportionCount }: Pick<MountItemInfo, 'star' | 'useFixCount' | 'useProportionCount'>): void {
    this.star = star
    this.useFixCount = useFixCount
    this.useProportionCount = useProportionCount
  }

  /** `exp` is the experience within the level. */
  readBytes2({ place, level, exp }: { place: number; level: number; exp: number }): void {
    this.places.set(place, { level, exp: expOfLevel(this.type, level) + exp, isMax: isTopLevel(this.type, level) })
  }

  setWearEquipInfo(type: number, place: number, piece: ItemInfo): void {
    this.type = type
    this.worn.set(place, piece)
  }

  /** The stage: ten stars are one stage, and the tenth star still belongs to it. */
  getStage(): number {
    const { star } = this
    const isTop =
      star > 0 && star % STARS_A_STAGE === 0 && star === configHub.wardrobeStarTemplateList.getMaxStarByType(this.type)
    return Math.floor(star / STARS_A_STAGE) + (isTop ? 0 : 1)
  }

  /** Number of used pills of a kind. */
  getPillCount(kind: number): number {
    return kind === Pill.fixed ? this.useFixCount : this.useProportionCount
  }

  getPlaceInfo(place: number): PlaceInfo | undefined {
    return this.places.get(place)
  }

  getEquipItemInfo(place: number): ItemInfo | undefined {
    return this.worn.get(place)
  }

  getWearEquipMap(): ReadonlyMap<number, ItemInfo> {
    return this.worn
  }

  dispose(): void {
    this.type = this.star = this.useFixCount = this.useProportionCount = 0
    this.places.clear()
    this.worn.clear()
  }
}
