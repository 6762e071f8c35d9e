import { EventType } from '#config/eventType.table'
import { isOffered, isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields, setFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import { PackState } from '#features/payments/pack/packState'
import { configHub, managerHub } from '#hubs'
import type { FirstRechargeMessage, HeroOfferMessage, PigGiftMessage, ValueGiftMessage } from './messages'

const BITS = 8

/** Packs that are paid once and then claimed: first recharge, value gift, pig gift, hero offer. */
export class ChaozhiGiftInfo extends EventDispatcherBase {
  // Value gift: 0 to be bought, 1 to be claimed, 2 done.
  openDay: number | null = null
  getIndex = 1
  buyState = 0
  // First recharge: paid once, then claimed day by day.
  firstRechargeOpenDay = 1
  firstRechargeBuyState = 0
  firstRechargeCanGetDay = 0
  firstAllGet = 0
  /** Whether each day was claimed; empty until the server has sent it. */
  firstRechargeGetState: number[] = []
  // Pig gift. Its states have the same values as those of the value gift.
  pigOpenDay: number | null = null
  pigGetIndex = 1
  pigBuyState = 0
  // Hero offer
  heroOpenDay: number | null = null
  /** When it ends, in seconds of server time. */
  heroLeftTime = 1
  heroBuyState = 0

  clear(): void {
    clearFields(this)
  }

  get GetIndex(): number {
    return this.getIndex
  }

  // Value gift

  receiveUpdateInfo({ openDay, stage, buyState }: Infer<typeof ValueGiftMessage>): void {
    setFields(this as ChaozhiGiftInfo, { openDay, getIndex: stage, buyState })
    this.event(EventType.ChaozhiGift_Info)
  }

  getChaozhiIsOpen(): boolean {
    return this.openDay !== null && this.buyState !== PackState.done && isOffered(PanelId.chaozhiGiftPanel)
  }

  /** The value gift has no icon of its own. */
  getChaozhiIconIsOpen(): boolean {
    return false
  }

  // First recharge

  receiveRechargeInfo({ openDay, buyState, days, claimed }: Infer<typeof FirstRechargeMessage>): void {
    this.firstRechargeOpenDay = openDay
    this.firstRechargeBuyState = buyState
    this.firstRechargeCanGetDay = days
    this.setClaimed(claimed)
    if (this.isFirstRechargeNews() && isSystemOpen(PanelId.firstRechargePanel))
      managerHub.uiManager.addLoginOpenPanel(PanelId.firstRechargePanel)
    this.event(EventType.FirstRecharge_Update)
  }

  receiveRechargeGet(claimed: number): void {
    this.setClaimed(claimed)
    this.event(EventType.FirstRecharge_Update)
  }

  getFirstRechargeIsOpen(): boolean {
    if (this.firstRechargeBuyState === PackState.done) return false
    const { payGiftTemplateList } = configHub
    const days = payGiftTemplateList.getTempList(payGiftTemplateList.First_Recharge, this.firstRechargeOpenDay).length
    return this.firstRechargeGetState.slice(0, days).includes(0) && isOffered(PanelId.firstRechargePanel)
  }

  get firstRechargeIsOpen(): boolean {
    return this.getFirstRechargeIsOpen()
  }

  /** Whether the pack can still be bought. Its page stays open until the last day's award is taken. */
  isFirstRechargeOffered(): boolean {
    return this.firstRechargeBuyState === PackState.toBuy && this.getFirstRechargeIsOpen()
  }

  /** Days count from 0. */
  getFirstRechargeCanGetByDay(day: number): boolean {
    return day < this.firstRechargeCanGetDay && this.firstRechargeGetState[day] === 0
  }

  getFirstRedDotState(): boolean {
    return this.firstRechargeGetState.slice(0, this.firstRechargeCanGetDay).includes(0) || this.isFirstRechargeNews()
  }

  // Pig gift

  receivePigInfo({ openDay, stage, buyState, popsUp }: Infer<typeof PigGiftMessage>): void {
    setFields(this as ChaozhiGiftInfo, { pigOpenDay: openDay, pigGetIndex: stage, pigBuyState: buyState })
    if (popsUp) managerHub.uiManager.addLoginOpenPanel(PanelId.pigGiftPanel)
    this.event(EventType.PigGift_Info)
  }

  getPigIndex(): number {
    return this.pigGetIndex
  }

  getPigOpenDay(): number | null {
    return this.pigOpenDay
  }

  getPigBuyState(): number {
    return this.pigBuyState
  }

  isShowPigIcon(): boolean {
    const { payGiftTemplateList } = configHub
    if (this.pigOpenDay === null || this.pigBuyState === PackState.done || !isOffered(PanelId.pigGiftPanel)) return false
    return payGiftTemplateList.getTempListByGetIndex(payGiftTemplateList.Pig_Gift, this.pigGetIndex, this.pigOpenDay) !== null
  }

  // Hero offer

  reveiveHeroInfo({ openDay, endTime, buyState }: Infer<typeof HeroOfferMessage>): void {
    setFields(this as ChaozhiGiftInfo, { heroOpenDay: openDay, heroLeftTime: endTime, heroBuyState: buyState })
    this.event(EventType.HeroTehui_Info)
  }

  getHeroOpenDay(): number | null {
    return this.heroOpenDay
  }

  getHeroBuyState(): number {
    return this.heroBuyState
  }

  getHeroLeftTime(): number {
    if (this.heroOpenDay === null || this.heroLeftTime === 0) return 0
    return this.heroLeftTime - now()
  }

  isShowHeroIcon(): boolean {
    return this.heroBuyState !== 1 && this.getHeroLeftTime() > 0 && isOffered(PanelId.heroTehuiPanel)
  }

  private setClaimed(mask: number): void {
    this.firstAllGet = mask
    this.firstRechargeGetState = Array.from({ length: BITS }, (_, day) => (mask >> day) & 1)
  }

  /** Whether the first recharge is neither paid nor shown today. */
  private isFirstRechargeNews(): boolean {
    return this.firstRechargeBuyState === 0 && AlertType.getIsShow(AlertType.First_Recharge_Red)
  }
}
