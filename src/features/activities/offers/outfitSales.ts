import { EventType } from '#config/eventType.table'
import { isOffered, isSystemOpen } from '#config/guide/openRules'
import type { Infer } from '#core/binary/layout'
import { getOrMake } from '#core/maps'
import { setFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import type { RoleShapeShopTemplateInfo } from '#features/growth/outfit/roleShapeShopTemplateList'
import type { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import { saleKinds } from '#features/growth/outfit/sale/saleKinds.table'
import { isClaimedOut, isUnclaimed } from '#features/growth/outfit/sale/saleRules'
import { SaleType } from '#features/growth/outfit/saleType.table'
import type { ElfTemplateInfo } from '#features/leader/elf/elfTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { ActivitiesText } from '../activitiesText.table'
import { ActivityRecords } from '../week/activityRecords'
import type { OutfitSaleMessage } from '../week/messages'

/** An offer of the outfit sale. */
export interface XuanZhangTeMaiRecord {
  id: number
  type: number
  buyTimes: number
  awardTimes: number
  /** In seconds of server time. */
  endTime: number
  roleShapeShopTempInfo: RoleShapeShopTemplateInfo
  /** The look or the elf that it sells. */
  roleShapeTemp: RoleShapeTemplateInfo | ElfTemplateInfo | null
}

const SEEN = 'true'
const LOOKED_AT = 'xuanZhangTeMai'
const OFFERED = 'xuanZhangTeMaiOpenPanel'

/** Looks and elves that are sold in chains: the next offer opens once the one before it was claimed. */
export class OutfitSales extends ActivityRecords {
  readonly xuanZhangTeMaiList = new Map<number, Map<number, XuanZhangTeMaiRecord>>()
  /** Offers that the player has looked at. */
  readonly xuanZhangTeMaiSaveKeyList = new Map<number, string>()
  /** Offers that were already considered for opening their tab after a log-in. */
  readonly xuanZhangTeMaiOpenPanelList = new Map<number, string>()

  xuanZhangTeMaiInfo({ offers }: Infer<typeof OutfitSaleMessage>): void {
    const updated = new Set<number>()
    for (const offer of offers) {
      this.hasMark(this.xuanZhangTeMaiSaveKeyList, LOOKED_AT, offer.id)
      const row = configHub.roleShapeShopTemplateList.getTemp(offer.id)
      if (!row) continue
      const known = getOrMake(this.xuanZhangTeMaiList, row.type, () => new Map<number, XuanZhangTeMaiRecord>())
      const looks = row.type === SaleType.jingling ? configHub.elfTemplateList : configHub.roleShapeTemplateList
      const news = { ...offer, type: row.type, roleShapeShopTempInfo: row, roleShapeTemp: looks.getTemp(row.roleShapeId) }
      const record = known.get(offer.id)
      // Pages keep references to the records, so a record is changed in place.
      if (record) setFields(record, news)
      else known.set(offer.id, news)
      if (record) updated.add(row.type)
    }
    if (offers.length > 0) this.event(EventType.XuanZhangTeMai_Info, [[...updated]])
    else this.event(EventType.XuanZhangTeMai_Finish)
    this.checkOpenXuanZhangTeMaiPanel()
  }

  getXuanZhangTeMaiList(type: number): ReadonlyMap<number, XuanZhangTeMaiRecord> | undefined {
    return this.xuanZhangTeMaiList.get(type)
  }

  /** On sale now: in time, not used up, and not behind an offer that must come first. */
  getXuanZhangTeMaiOneOpen(offer: XuanZhangTeMaiRecord | undefined, showTip = false, checkClaimed = true): boolean {
    if (!offer || offer.endTime <= now()) return false
    if (checkClaimed && isClaimedOut(offer)) return false
    if (this.getXuanZhangTeMaiPreBuy(offer)) return true
    if (showTip) managerHub.tipsManager.showFloatDesc(ActivitiesText.claimPreviousFirst)
    return false
  }

  /** Whether the offer that must come first was claimed. */
  getXuanZhangTeMaiPreBuy({ type, roleShapeShopTempInfo: { preId } }: XuanZhangTeMaiRecord): boolean {
    return preId === 0 || (this.xuanZhangTeMaiList.get(type)?.get(preId)?.awardTimes ?? 0) > 0
  }

  xuanZhangTeMaiIsBuyFinish(type: number, offer: XuanZhangTeMaiRecord): boolean {
    return this.getXuanZhangTeMaiChain(type, offer).every(isClaimedOut)
  }

  xuanZhangTeMaiCanAward(type: number, offer: XuanZhangTeMaiRecord): boolean {
    return this.getXuanZhangTeMaiChain(type, offer).some(isUnclaimed)
  }

  getXuanZhangTeMaiPanelOpen(panelId: number): boolean {
    const kind = saleKinds.find(({ page }) => page === panelId)
    return kind !== undefined && this.offersOf(kind.type).some(offer => this.getXuanZhangTeMaiOneOpen(offer))
  }

  xuanZhangTeMaiIsOpen(): boolean {
    return saleKinds.some(({ page }) => isSystemOpen(page) && this.getXuanZhangTeMaiPanelOpen(page))
  }

  setXuanZhangTeMaiKeyClick(offer: XuanZhangTeMaiRecord | undefined): void {
    if (!offer?.id || !offer.roleShapeTemp || this.xuanZhangTeMaiSaveKeyList.has(offer.id)) return
    this.mark(this.xuanZhangTeMaiSaveKeyList, LOOKED_AT, offer.id)
    this.event(EventType.XuanZhangTeMai_Click, offer)
  }

  /** After a log-in, opens the tab of the newest offer that starts a chain. Each offer does this at most once. */
  checkOpenXuanZhangTeMaiPanel(): void {
    let candidate: { offer: XuanZhangTeMaiRecord; panelId: number } | undefined
    for (const type of this.xuanZhangTeMaiList.keys()) {
      const panelId = saleKinds.find(kind => kind.type === type)?.page
      if (!panelId || !isOffered(panelId)) continue
      for (const offer of this.offersOf(type)) {
        const { preId, openDayMin } = offer.roleShapeShopTempInfo
        if (preId !== 0 || this.xuanZhangTeMaiIsBuyFinish(type, offer) || !this.getXuanZhangTeMaiOneOpen(offer, false, false))
          continue
        if (this.hasMark(this.xuanZhangTeMaiOpenPanelList, OFFERED, offer.id)) continue
        if (!candidate || openDayMin > candidate.offer.roleShapeShopTempInfo.openDayMin) candidate = { offer, panelId }
        this.mark(this.xuanZhangTeMaiOpenPanelList, OFFERED, offer.id)
      }
    }
    if (candidate && !managerHub.uiManager.hasShowPanel(candidate.panelId))
      managerHub.uiManager.addLoginOpenPanel(candidate.panelId, candidate.offer.id)
  }

  override clear(): void {
    super.clear()
    this.xuanZhangTeMaiList.clear()
    this.xuanZhangTeMaiSaveKeyList.clear()
    this.xuanZhangTeMaiOpenPanelList.clear()
  }

  private offersOf(type: number): XuanZhangTeMaiRecord[] {
    return [...(this.xuanZhangTeMaiList.get(type)?.values() ?? [])]
  }

  /** The offer and its successors, as far as the server has sent them. */
  getXuanZhangTeMaiChain(type: number, first: XuanZhangTeMaiRecord): XuanZhangTeMaiRecord[] {
    const chain: XuanZhangTeMaiRecord[] = []
    let offer: XuanZhangTeMaiRecord | undefined = first
    while (offer && !chain.includes(offer)) {
      chain.push(offer)
      const nextId = configHub.roleShapeShopTemplateList.getNextId(offer.id)
      offer = nextId === undefined ? undefined : this.xuanZhangTeMaiList.get(type)?.get(nextId)
    }
    return chain
  }

  // Marks are kept on the device too.

  private hasMark(marks: Map<number, string>, name: string, offerId: number): boolean {
    if (!marks.has(offerId) && managerHub.sdkApi.readKV(keyOf(name, offerId)) === SEEN) marks.set(offerId, SEEN)
    return marks.has(offerId)
  }

  private mark(marks: Map<number, string>, name: string, offerId: number): void {
    marks.set(offerId, SEEN)
    managerHub.sdkApi.writeKV(keyOf(name, offerId), SEEN)
  }
}

const keyOf = (name: string, offerId: number) => `${name}${dataHub.selfPlayerInfo.userId}${offerId}`
