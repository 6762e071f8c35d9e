import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import type { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import { configHub, dataHub } from '#hubs'
import type { LimitInfoMessage } from './messages'

/** A page of the limited store: by day, week or month. */
class LimitStoreData extends EventDispatcherBase {
  openDay = 0
  /** In seconds of server time. */
  endTime = 0
  /** Number of purchases by pack. */
  readonly tempList = new Map<number, number>()
  infoList: PayGiftTemplateInfo[] = []
  /** Whether a free pack is still available. */
  redState = false

  constructor(readonly type: number) {
    super()
  }

  /** 1 = the pack can still be bought. */
  getGiftState(packId: number): number {
    const pack = this.infoList.find(row => row.id === packId)
    return pack && this.getBuyCount(packId) < pack.limitCount ? 1 : 0
  }

  getBuyCount(packId: number): number {
    return this.tempList.get(packId) ?? 0
  }
}

export class LimitStoreInfo extends EventDispatcherBase {
  private readonly dataList = new Map<number, LimitStoreData>()
  /** Pages for which the server has set a red dot. */
  private readonly _red = new Set<number>()
  /** The player to whom the pages belong, since they are kept after a log-out. */
  private playerId: number | undefined

  receiveUpdateInfo({ type, openDay, endTime, reset, packs }: Infer<typeof LimitInfoMessage>): void {
    const { userId } = dataHub.selfPlayerInfo
    if (userId !== this.playerId) this.dataList.clear()
    this.playerId = userId
    let page = this.dataList.get(type)
    if (!page) {
      page = new LimitStoreData(type)
      this.dataList.set(type, page)
    }
    page.openDay = openDay
    page.endTime = endTime
    page.infoList = configHub.payGiftTemplateList.getItemInfoByDay2(openDay, type)
    if (reset === 1 || packs.length === 0) page.tempList.clear()
    for (const { id, buyCount } of packs) page.tempList.set(id, buyCount)
    page.redState = page.infoList.some(pack => pack.needRecharge === 0 && page.getGiftState(pack.id) === 1)
    this.updateRedState(false, type)
    this.event(EventType.LimitStore_UpdateInfo, type)
  }

  /** The packs of a page, with sold-out packs at the end. */
  getInfoListByType(type: number): PayGiftTemplateInfo[] {
    const page = this.dataList.get(type)
    if (!page) return []
    return [...page.infoList].sort((a, b) => page.getGiftState(b.id) - page.getGiftState(a.id) || a.id - b.id)
  }

  getGiftState(type: number, packId: number): number {
    return this.dataList.get(type)?.getGiftState(packId) ?? 0
  }

  getBuyCount(type: number, packId: number): number {
    return this.dataList.get(type)?.getBuyCount(packId) ?? 0
  }

  getOpendayByType(type: number): number {
    return this.dataList.get(type)?.openDay ?? 0
  }

  getLeftTime(type: number): number {
    const page = this.dataList.get(type)
    return page ? page.endTime - now() : 0
  }

  /** The red dot of one page, or, without a type, of any page. */
  getRedState(type?: number): boolean {
    if (isInIosReview() || !isSystemOpen(PanelId.limitStorePanel)) return false
    if (type !== undefined) return this._red.has(type) || (this.dataList.get(type)?.redState ?? false)
    return this._red.size > 0 || [...this.dataList.values()].some(page => page.redState)
  }

  updateRedState(isRed: boolean, type: number): void {
    if (isRed) this._red.add(type)
    else this._red.delete(type)
    this.event(EventType.Common_RedDot_Update)
  }
}
