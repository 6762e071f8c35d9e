import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { pagesIn } from './activityPages'
import { easterEggs, isEgg, targetsOfEgg } from './activityTempType'
import { EARLY_SEC, endOfActivity } from './activityTimes'
import { ActivityTypeId as A } from './activityTypeId.table'
import { type AwardDays, awardSetOf } from './awardDays'
import type { ActivityEndMessage, ActivityGiftMessage, ActivityListMessage, ActivityTargetMessage } from './messages'
import { roundProgress } from './targetRules'
import type { WeekActivityAwardTemplateInfo } from './weekActivityAwardTemplateList'
import type { WeekActivityGiftTemplateInfo } from './weekActivityGiftTemplateList'
import type { WeekActivityTargetTemplateInfo } from './weekActivityTargetTemplateList'

/** An activity that the server has announced. */
export interface ActivityRecord {
  type: number
  /** The variant, which selects the rows of the tables. */
  value: number
  // In seconds of server time.
  startTime: number
  endTime: number
}

/** Progress towards the targets of an activity, counted over all its rounds. */
export interface ActivityTargetRecord {
  type: number
  /** Counts from 1. */
  round: number
  /** Progress by slot. */
  value: number[]
  /** Targets that were claimed. */
  list: number[]
}

interface ActivityGiftRecord {
  buyTimes: number
  getTimes: number
  /** 1 can be claimed, 2 must be bought, 3 done. */
  state: number
  type?: number
  giftTemp?: WeekActivityGiftTemplateInfo
}

export const GiftState = { claimable: 1, toBuy: 2, done: 3 } as const
const { claimable: CLAIM, toBuy: BUY, done: DONE } = GiftState
/** Pay index of packs that are earned by an ad. */
export const BY_AD = -1
/** The variant of a promotion's second run. */
const SECOND_RUN = 2

const typesIn = (host: number) => pagesIn(host).map(({ type }) => type)
/** The special sale alone does not open the week. */
const WEEK_TYPES = typesIn(PanelId.weekBasePanel).filter(type => type !== A.Type_SpecialShop)
const MONTH_TYPES = typesIn(PanelId.monthBasePanel)
/** Targets whose progress tip needs the host of the week's pages to be open to the player. */
const WEEK_TIPS: readonly number[] = [A.Week_WishAchieve, A.Week_BlindBoxAchieve]
const MONTH_TIPS: readonly number[] = [
  ...MONTH_TYPES,
  ...[
    A.StarPattern_StarLv,
    A.StarPattern_Lottery,
    A.Shenqi_StarLv,
    A.Shenqi_Egg,
    A.Type_islandwarTarget,
    A.Type_ZhuangYuanTarget,
  ],
]

/** The timed activities with their targets and gift packs. */
export class ActivityRecords extends EventDispatcherBase {
  readonly activityInfoList = new Map<number, ActivityRecord>()
  /** Each list holds one record. */
  readonly activityTargetInfoList = new Map<number, ActivityTargetRecord[]>()
  readonly activityGiftInfoList = new Map<number, ActivityGiftRecord>()
  /** Types that the server has ended. */
  activityEndList: number[] = []
  /** Progress tips wait while a replay plays. */
  isShowFightVideo = false
  /** The waiting tip: its targets and the slot that has progressed. */
  private _showPanelData: ActivityTargetRecord[] | null = null
  private _showPanelCondition = 0

  // What the server tells

  receiveWeekActivityInfo({ activities }: Infer<typeof ActivityListMessage>): void {
    for (const { type, value, startTime } of activities) {
      const endTime = endOfActivity(type, value, startTime)
      if (now() < endTime) this.activityEndList = this.activityEndList.filter(ended => ended !== type)
      // An easter egg belongs to one run of its activity; the next run must earn it again.
      const before = this.getActivityInfoByType(type)
      if (before && before.startTime !== startTime) this.activityTargetInfoList.delete(easterEggs[type])
      this.activityInfoList.set(type, { type, value, startTime, endTime })
    }
    dataHub.progressAwardInfo.lightRedDots()
    this.event(EventType.WeekActivity_OpenInfo)
  }

  activeEndInfo({ types }: Infer<typeof ActivityEndMessage>): void {
    this.activityEndList = types
    this.event(EventType.Activity_EndInfo)
  }

  receiveWeekTargetInfo({ type, round, slots, claimed, popsUp }: Infer<typeof ActivityTargetMessage>): void {
    const list = this.activityTargetInfoList.get(type) ?? []
    const before = list[0]?.round === round ? list[0].value : []
    const value: number[] = []
    let changed = 0
    for (const { slot, progress } of slots) {
      value[slot] = progress
      if (before[slot] !== progress) changed = slot
    }
    list[0] = { type, round, value, list: claimed }
    this.activityTargetInfoList.set(type, list)
    this.event(EventType.WeekActivity_TargetInfo, [list, changed])
    if (popsUp === 1) this.tellTargets(list, changed)
  }

  receiveWeekGiftInfo({ type, packs }: Infer<typeof ActivityGiftMessage>): void {
    if (packs.length === 0)
      for (const [id, gift] of this.activityGiftInfoList)
        if (gift.giftTemp?.actType === type) this.activityGiftInfoList.delete(id)
    for (const { id, buyTimes, getTimes } of packs) {
      const giftTemp = configHub.weekActivityGiftTemplateList.getItem(id)
      if (!giftTemp) continue
      const canClaim = buyTimes > getTimes || (giftTemp.price === 0 && getTimes === 0)
      const state = canClaim ? CLAIM : getTimes >= giftTemp.limitNum ? DONE : BUY
      this.activityGiftInfoList.set(id, { buyTimes, getTimes, state, type, giftTemp })
    }
    dataHub.growthTrainInfo.updateRed()
    this.event(EventType.WeekActive_GiftInfo)
  }

  // Activities

  getActivityInfoByType(type: number): ActivityRecord | undefined {
    return this.activityInfoList.get(type)
  }

  /** Promotions require star levels in their first run only. */
  isFirstRun(type: number): boolean {
    return (this.getActivityInfoByType(type)?.value ?? SECOND_RUN) < SECOND_RUN
  }

  /** Seconds until the activity ends. */
  getLeftTime(type: number): number {
    const activity = this.getActivityInfoByType(type)
    return activity ? activity.endTime - now() : 0
  }

  /** Seconds until the present day of the activity ends. */
  getLeftToday(type: number): number {
    return Math.min(this.getLeftTime(type), dataHub.systemDateInfo.midnightIn(1) - now())
  }

  /** Whole days of an activity after today. In the first second of a day, all of it is still ahead, too. */
  getDaysLeft(type: number): number {
    const { endTime = 0 } = this.getActivityInfoByType(type) ?? {}
    return Math.max(Math.ceil(dataHub.systemDateInfo.daysUntil(endTime)) - 1, 0)
  }

  getSysOpen(type: number): boolean {
    const activity = this.getActivityInfoByType(type)
    if (!activity) return false
    if (type === A.Week_WishEasterEgg || type === A.Week_boxEasterEgg) return this.getEasterEggIsOpen(type)
    if (this.getLeftTime(type) <= EARLY_SEC) return false
    if (type === A.ProgressAward_Awakening) return true
    const opening = configHub.weekActivityOpenTemplateList.getTempInfo(type, activity.value)
    return opening !== null && isSystemOpen(opening.panelId)
  }

  /** Which day of the activity it is, from 1; 0 while it does not run. */
  getActiveOpenDay(type: number): number {
    const activity = this.getActivityInfoByType(type)
    if (!activity) return 0
    const opening = configHub.weekActivityOpenTemplateList.getTempInfo(type, activity.value)
    const born = opening?.isByCharacter ? dataHub.selfPlayerInfo.createRoleTime : dataHub.serverOpenTime
    return born === activity.startTime ? 1 : dataHub.systemDateInfo.getBetweenTimeDay(activity.startTime, now()) + 1
  }

  getRegDayWhenOpenActivity(type: number): number {
    return (dataHub.selfPlayerInfo.createRoleDay ?? 0) + this.getActiveOpenDay(type)
  }

  /** The server's day on which the activity began. */
  getServerOpenDayWhenOpenActivity(type: number): number {
    const activity = this.getActivityInfoByType(type)
    return activity ? dataHub.systemDateInfo.getBetweenTimeDay(dataHub.serverOpenTime, activity.startTime) + 1 : 1
  }

  getAwardDays(type: number): AwardDays {
    const opening = configHub.weekActivityOpenTemplateList.getTempInfo(type, this.getActivityInfoByType(type)?.value ?? 1)
    return {
      today: dataHub.serverOpenDay,
      start: this.getServerOpenDayWhenOpenActivity(type),
      running: this.getActiveOpenDay(type),
      ofRole: opening?.isByCharacter ? this.getRegDayWhenOpenActivity(type) : null,
    }
  }

  /** The awards of a target or pack. */
  getAwardSet({ actType, awardKey }: { actType: number; awardKey: number }): WeekActivityAwardTemplateInfo | null {
    return awardSetOf(actType, awardKey, this.getAwardDays(isEgg(actType) ? targetsOfEgg(actType) : actType))
  }

  // Targets

  getTargetInfoByType(type: number): ActivityTargetRecord[] | undefined {
    return this.activityTargetInfoList.get(type)
  }

  /** A target of the current round is reached and not claimed. */
  getTargetRed(type: number, record: ActivityTargetRecord | undefined): boolean {
    const activity = this.getActivityInfoByType(type)
    if (!activity || !record) return false
    return configHub.weekActivityTargetTemplateList
      .getList(type, activity.value, record.round)
      .some(row => roundProgress(record, activity.value, row.condition) >= row.targetValue && !record.list.includes(row.id))
  }

  getAwardAllGet(type: number, count: number): boolean {
    return this.getTargetInfoByType(type)?.[0]?.list.length === count
  }

  // Gift packs

  /** A pack of the activity can be claimed. */
  getGiftRed(type: number): boolean {
    const activity = this.getActivityInfoByType(type)
    if (!activity) return false
    const packs = configHub.weekActivityGiftTemplateList.getList(type, activity.value)
    return packs.some(pack => this.getActivityGiftInfoByTempId(pack.id).state === CLAIM)
  }

  getActivityGiftInfoByTempId(giftId: number): ActivityGiftRecord {
    const row = configHub.weekActivityGiftTemplateList.getItem(giftId)
    const known = this.activityGiftInfoList.get(giftId)
    const untouched = { buyTimes: 0, getTimes: 0, state: BUY }
    if (row?.severIndex !== BY_AD) return known ?? { ...untouched, state: row?.price === 0 ? CLAIM : BUY }
    if (!known) return untouched
    if (known.getTimes >= row.limitNum) return { ...known, state: DONE }
    return known.buyTimes > known.getTimes ? { ...known, state: CLAIM } : untouched
  }

  // Easter eggs: bonus rounds behind the last target

  getEasterEggIsOpen(egg: number): boolean {
    const tab = egg === A.Week_WishEasterEgg ? PanelId.wishEasterEggTabView : PanelId.boxEasterEggTabView
    return (
      isSystemOpen(tab) &&
      this.getLeftTime(targetsOfEgg(egg)) > 0 &&
      this.activityInfoList.has(egg) &&
      this.activityTargetInfoList.has(egg)
    )
  }

  getValueList(egg: number): [progress: number, goal: number, targetId: number] | undefined {
    const base = this.getActivityInfoByType(targetsOfEgg(egg))
    const [reached, bonus] = [targetsOfEgg(egg), egg].map(type => this.getTargetInfoByType(type)?.[0])
    if (!base || !reached || !bonus || !this.activityInfoList.has(egg)) return undefined
    const { weekActivityTargetTemplateList: targets } = configHub
    const rows = targets.getList(egg, base.value, bonus.round)
    const current: WeekActivityTargetTemplateInfo | undefined = rows.find(row => !bonus.list.includes(row.id)) ?? rows.at(-1)
    if (!current) return undefined
    const [, counted] = targets.getMaxRound(base.type, base.value)
    const [, earlier] = targets.getMaxRound(egg, base.value, bonus.round - 1)
    return [(reached.value[0] ?? 0) - counted - earlier, current.targetValue, current.id]
  }

  getEasterEggRed(egg: number): boolean {
    const [progress, goal, id] = this.getValueList(egg) ?? []
    return id !== undefined && progress! >= goal! && !this.getTargetInfoByType(egg)![0].list.includes(id)
  }

  // Hosts

  getWeekIsOpen(): boolean {
    return this.isAnyOpen(WEEK_TYPES)
  }

  geMonthIsOpen(): boolean {
    return this.isAnyOpen(MONTH_TYPES)
  }

  getIconIsOpen(): boolean {
    const eggs = [A.Week_WishEasterEgg, A.Week_boxEasterEgg, A.Week_InteractGift, A.Week_InteractAchieve]
    return (
      [PanelId.weekBasePanel, PanelId.monthBasePanel].some(id => isSystemOpen(id)) ||
      eggs.some(egg => this.getEasterEggIsOpen(egg)) ||
      dataHub.wishBoxInfo.isDouMaoOpen()
    )
  }

  clear(): void {
    managerHub.tickManager.removeTick(this.showTipLater, this)
    this.activityInfoList.clear()
    this.activityTargetInfoList.clear()
    this.activityGiftInfoList.clear()
    this.activityEndList = []
    this.isShowFightVideo = false
    this._showPanelData = null
    this._showPanelCondition = 0
  }

  private isAnyOpen(types: readonly number[]): boolean {
    return !isInIosReview() && types.some(type => this.getSysOpen(type))
  }

  /** Shows a tip with the progress, unless all targets are claimed. */
  private tellTargets(list: ActivityTargetRecord[], slot: number): void {
    const [{ type, round }] = list
    const targetsOf = (actType: number) => {
      const activity = this.getActivityInfoByType(actType)
      return activity ? configHub.weekActivityTargetTemplateList.getList(actType, activity.value, round).length : undefined
    }
    const count = targetsOf(type)
    if (count === undefined) return
    const egg = this.getAwardAllGet(type, count) ? easterEggs[type] : undefined
    const told = egg ?? type
    const toldCount = targetsOf(told)
    if (toldCount === undefined || !this.isShown(told) || this.getAwardAllGet(told, toldCount)) return
    const targets = egg && this.getEasterEggIsOpen(egg) ? [{ ...list[0], type: egg }] : list
    if (this.isShowFightVideo) {
      this._showPanelData = targets
      this._showPanelCondition = slot
      managerHub.tickManager.addTick(this.showTipLater, this)
    } else showTip(targets, slot)
  }

  private isShown(type: number): boolean {
    if (WEEK_TIPS.includes(type)) return isSystemOpen(PanelId.weekBasePanel)
    return MONTH_TIPS.includes(type) ? isSystemOpen(PanelId.monthBasePanel) : this.getSysOpen(type)
  }

  private showTipLater(): void {
    if (this.isShowFightVideo) return
    managerHub.tickManager.removeTick(this.showTipLater, this)
    if (this._showPanelData) showTip(this._showPanelData, this._showPanelCondition)
    this._showPanelData = null
  }
}

function showTip(targets: ActivityTargetRecord[], slot: number): void {
  managerHub.uiManager.closePanel(PanelId.targetFloatTip)
  managerHub.uiManager.showPanel(PanelId.targetFloatTip, [targets, slot])
}
