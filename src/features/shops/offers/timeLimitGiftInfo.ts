import { EventType } from '#config/eventType.table'
import { isInIosReview } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub, managerHub } from '#hubs'
import type { TimeLimitGiftMessage } from './messages'

type Offer = Infer<typeof TimeLimitGiftMessage>['offers'][number]
type Entry = [offerId: number, offer: Offer]

/** Panels that offers must not cover. */
const RESULTS = [PanelId.gateWinPanel, PanelId.gateFailPanel]

/** How long to wait for the requested offer of a currency. */
const PATIENCE_MS = 3000

/** Paid packs that are available for a limited time. */
export class TimeLimitGiftInfo extends EventDispatcherBase {
  readonly limitGiftList = new Map<number, Offer>()
  /** Whether offers have arrived since the log-in. */
  isFirst = false
  /** Whether the player has too little of a currency, so that its offer may be requested. */
  isCanSendLimitGift = false
  /** The requested offer, 0 = none. */
  sendLimitGiftId = 0
  private waitedMs = 0

  receiveTimeLimitGiftInfo({ offers }: Infer<typeof TimeLimitGiftMessage>): void {
    for (const offer of offers) this.limitGiftList.set(offer.id, offer)
    this.event(EventType.TimeLimit_Gift_Info, this.isFirst ? 0 : 1)
    this.isFirst = true
    if (this.getGiftBagCount() > 0 && AlertType.getIsShow(AlertType.TimeLimit_Gift)) popUp()
    if (offers.at(-1)?.state !== 1 || managerHub.uiManager.hasShowPanel(PanelId.timeLimitGiftPanel)) return
    if (isResultShown()) managerHub.tickManager.addTick(this.popUpLater, this)
    else popUp()
  }

  /** The offers that can be bought now, in the order of the pages. */
  getNotBuyList(): Entry[] {
    const rank = ([id]: Entry) => configHub.timeLimitGiftTemplatelist.getItem(id)?.condition[0] ?? 0
    return this.getList()
      .filter(([, offer]) => isLive(offer))
      .sort((a, b) => rank(b) - rank(a) || b[1].endTime - a[1].endTime)
  }

  getGiftBagInfoByIndex(page: number): Entry | undefined {
    return this.getNotBuyList()[page]
  }

  getList(): Entry[] {
    return [...this.limitGiftList]
  }

  getGiftBagCount(): number {
    return this.getNotBuyList().length
  }

  getIconIsShow(): boolean {
    return !isInIosReview() && this.getGiftBagCount() > 0
  }

  /** Seconds until the first of the offers ends. */
  getShortTimeSec(): number {
    const ends = this.getNotBuyList().map(([, offer]) => offer.endTime)
    return ends.length > 0 ? Math.min(...ends) - now() : 0
  }

  getLimitGiftInfoById(offerId: number): Offer | undefined {
    return this.limitGiftList.get(offerId)
  }

  /** Whether the offer may be requested. If it can already be bought, it may not. */
  getCanSendBuyGift(offerId: number): boolean {
    const offer = this.limitGiftList.get(offerId)
    return !offer || !isLive(offer)
  }

  getLimitGiftIdByItemId(itemId: number): number | undefined {
    return configHub.timeLimitGiftTemplatelist.getLimitGiftIdByItemId(itemId)
  }

  getItemIdByLimitGiftId(offerId: number): number | undefined {
    return configHub.timeLimitGiftTemplatelist.getItemIdByLimitGiftId(offerId)
  }

  /** Waits for the requested offer. If it does not open in time, the ways to get the currency are shown. */
  awaitOffer(): void {
    this.waitedMs = 0
    managerHub.tickManager.addTick(this.checkWait, this)
  }

  /** Ends the request for an offer. If the player has not bought it, the ways to get the currency are shown. */
  settleRequest(isBought = !!this.limitGiftList.get(this.sendLimitGiftId)?.buyTimes): void {
    const itemId = this.getItemIdByLimitGiftId(this.sendLimitGiftId)
    this.isCanSendLimitGift = false
    this.sendLimitGiftId = 0
    if (itemId !== undefined && !isBought) managerHub.tipsManager.showItemGetPathTips(itemId)
  }

  clear(): void {
    managerHub.tickManager.removeTick(this.checkWait, this)
    managerHub.tickManager.removeTick(this.popUpLater, this)
    this.limitGiftList.clear()
    this.isFirst = this.isCanSendLimitGift = false
    this.sendLimitGiftId = 0
  }

  private checkWait(elapsed: number): void {
    this.waitedMs += elapsed
    if (this.waitedMs < PATIENCE_MS) return
    managerHub.tickManager.removeTick(this.checkWait, this)
    if (this.sendLimitGiftId > 0 && !managerHub.uiManager.isComing(PanelId.timeLimitGiftPanel)) this.settleRequest(false)
  }

  private popUpLater(): void {
    if (isResultShown()) return
    managerHub.tickManager.removeTick(this.popUpLater, this)
    popUp()
  }
}

const popUp = () => managerHub.uiManager.addLoginOpenPanel(PanelId.timeLimitGiftPanel)
const isResultShown = () => RESULTS.some(id => managerHub.uiManager.hasShowPanel(id))

function isLive({ id, buyTimes, endTime }: Offer): boolean {
  const limit = configHub.timeLimitGiftTemplatelist.getItem(id)?.limit ?? 0
  return buyTimes < limit && endTime > now()
}
