/*
 * Keeps what the server has reported about custom packs, and a separate copy that the player can
 * edit. Each MadeGiftMessage replaces the records of its type and fires MadeGift_Info, on which
 * the list and the red dot rely. The copy does not write to a record: finishChoose sends it, and
 * the record changes with a later message. Which awards a place offers depends on the server's
 * open day.
 */
import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { now } from '#core/time/systemDateInfo'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { MadeGiftTemplateInfo } from './madeGiftTemplateList'
import type { MadeGiftMessage } from './messages'

/** The awards that can be chosen for a place today. */
const offeredAt = (type: number, key: number | undefined): readonly number[] =>
  key === undefined
    ? []
    : (configHub.weekActivityAwardTemplateList.getItemByType(type, key, dataHub.serverOpenDay)?.awardIdList ?? [])

/** A custom pack: how often it was bought, and the chosen awards. Places count from 0. */
class MadeGiftItemInfo {
  buyTimes = 0
  readonly placeIndexList = new Map<number, number>()

  constructor(
    readonly type: number,
    readonly id: number,
  ) {}

  get tempInfo(): MadeGiftTemplateInfo | null {
    return configHub.madeGiftTemplateList.getTemp(this.id)
  }

  /** The award of a place. The first place has a fixed one. */
  getAwardId(place: number): number | undefined {
    if (place === 0) {
      // The fixed award is written into the map and not just returned, because the editable copy
      // and the sent list are made from the map and need place 0. With no award or several on
      // offer, a value already stored stays.
      const fixed = offeredAt(this.type, this.getKey(0))
      if (fixed.length === 1) this.placeIndexList.set(0, fixed[0])
    }
    return this.placeIndexList.get(place)
  }

  getKey(place: number): number | undefined {
    // A row of keyList is a place number and a key, so [2, 41] at index 1 gives 41 for place 1. An
    // unknown pack or place gives undefined.
    return this.tempInfo?.keyList[place]?.[1]
  }
}

/** A copy of a pack's choices, which the player edits and then sends. */
export class MadeGiftPlaceInfo {
  type = 0
  id = 0
  tempInfo: MadeGiftTemplateInfo | null = null
  readonly placeIndexList = new Map<number, number>()
  curPlace = 0

  setType(type: number): void {
    this.type = type
  }

  setId(id: number): void {
    this.id = id
    this.tempInfo = configHub.madeGiftTemplateList.getTemp(id)
  }

  setCurPlace(place: number): void {
    this.curPlace = place
  }

  getCurPlace(): number {
    return this.curPlace
  }

  changeCurPlace(step: number): void {
    this.curPlace += step
  }

  getCurAwardId(): number | undefined {
    return this.getAwardId(this.curPlace)
  }

  getKeyList(): readonly number[][] {
    return this.tempInfo?.keyList ?? []
  }

  getKey(place: number): number | undefined {
    return this.getKeyList()[place]?.[1]
  }

  getKeyListLength(): number {
    return this.getKeyList().length
  }

  getAwardId(place: number): number | undefined {
    // Place 0 is not filled in here as it is in MadeGiftItemInfo; it must come with
    // setPlaceIndexList.
    return this.placeIndexList.get(place)
  }

  setPlaceAwardId(place: number, awardId: number): void {
    this.placeIndexList.set(place, awardId)
  }

  setPlaceIndexList(chosen: ReadonlyMap<number, number>): void {
    // The map passed in must be another one, or clear would empty it first. The loop runs to the
    // size, so places have to follow each other from 0: places 0 and 1 give size 2.
    this.placeIndexList.clear()
    for (let place = 0; place < chosen.size; place++) {
      const awardId = chosen.get(place)
      if (awardId !== undefined) this.placeIndexList.set(place, awardId)
    }
  }

  curPlaceChooseFinish(): boolean {
    return this.getCurAwardId() !== undefined
  }

  finishChoose(): void {
    managerHub.madeGiftMessageSender.sendMakeGiftSet(this.type, this.id, this.placeIndexList)
  }
}

export class MadeGiftInfo extends EventDispatcherBase {
  /**
   * Keyed by type, then by pack id.
   */
  private readonly packs = new Map<number, Map<number, MadeGiftItemInfo>>()

  receiveMadeGiftReturnInfo({ type, packs }: Infer<typeof MadeGiftMessage>): void {
    // Dropping the type first means that a pack absent from the message has no purchases or
    // choices left. Other types are kept.
    this.packs.delete(type)
    for (const { id, buyTimes, places } of packs) {
      const pack = this.getPlaceInfo(type, id)
      pack.buyTimes = buyTimes
      // Place 1 in the message is place 0 here.
      for (const { place, awardId } of places) pack.placeIndexList.set(place - 1, awardId)
    }
    this.event(EventType.MadeGift_Info)
  }

  getPlaceInfo(type: number, id: number): MadeGiftItemInfo {
    const known = getOrMake(this.packs, type, () => new Map<number, MadeGiftItemInfo>())
    return getOrMake(known, id, () => new MadeGiftItemInfo(type, id))
  }

  isShowMadeGiftPanel(): boolean {
    const activity = dataHub.activityInfo.getActivityInfoByType(ActivityTypeId.Type_MadeGift)
    return !!activity && activity.endTime > now()
  }

  isShowIcon(): boolean {
    return isSystemOpen(PanelId.madeGiftTabView)
  }

  /** Whether a free pack is still available. */
  hasMadeGiftRedDot(): boolean {
    // A pack that the server has not reported has buyTimes 0, so a free one counts as available if
    // its limit is above 0.
    const type = ActivityTypeId.Type_MadeGift
    return configHub.madeGiftTemplateList
      .getList(type)
      .some(row => row.getPrice() === 0 && this.getPlaceInfo(type, row.id).buyTimes < row.limitNum)
  }

  clear(): void {
    this.packs.clear()
  }
}
