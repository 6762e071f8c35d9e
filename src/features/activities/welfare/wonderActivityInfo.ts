import { EventType } from '#config/eventType.table'
import { isInIosReview, isOffered, isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { getOrMake } from '#core/maps'
import { setFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import { byState } from '#features/profile/mission/missionInfoList'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { passesIn } from '../week/activityPages'
import { EARLY_SEC } from '../week/activityTimes'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import type * as M from './messages'
import { Privileges } from './privileges'
import { CumulativeRechargeInfo, daysOf, hasUnclaimedDay, type JiTianGiftRecord } from './welfareRecords'

const LOGIN_DAYS = 7

const age = () => dataHub.selfPlayerInfo.createRoleDay ?? 0

/** The welfare offers: attendance, seven days, recharge gifts, the gate pass, cards, the questionnaire. */
export class WonderActivityInfo extends Privileges {
  // Cumulative recharge and recharge totals, by type
  readonly cumulativeDataList = new Map<number, CumulativeRechargeInfo>()
  readonly jiTianGiftDataList = new Map<number, JiTianGiftRecord>()

  // Seven-day targets
  sevenDayStandardOpenDay = 0
  sevenDayStandardEndTime = 0

  // Daily attendance
  dailyAttOpenDay = 0
  dailyAttDayCount = 0
  /** The last day whose award was claimed. */
  dailyAttHaveGotDay = 0
  dailyAttRechargeDayCount: number[] = []
  dailyAttRechargeHaveGotDay: number[] = []
  dailyAttCurrentHaveGotDay = 0
  /** Milestones of the month. */
  readonly dailyAttCurrentList: readonly number[] = [7, 14, 21, 28]

  // Gate pass
  tongGuanZhanLingPeriod: number | undefined
  tongGuanZhanLingDays: number | undefined
  tongGuanZhanLingIsPay = false
  readonly tongGuanZhanLingAwardList = new Set<number>()
  readonly tongGuanZhanLingExtraAwardList = new Set<number>()
  /** Whether the pass is bought and all its awards are claimed. */
  checkCurTongGuanZhanLingAwardFinish = false

  // Seven-day log-in: days claimed, and up to which day one may claim; -1 = unknown
  sevenLoginDay = -1
  canAwardSevenLoginDay = -1
  sevenLoginToDayHad = false

  /** Tasks by activity type and tab. */
  readonly riskHandbookTaskIdList = new Map<number, Map<number, number[]>>()

  // Questionnaire
  wenJuanStar = false
  wenJuanStarUrl = ''

  // Recharges

  receiveCumulativeInfo(message: Infer<typeof M.CumulativeMessage>): void {
    const run = new CumulativeRechargeInfo()
    run.setData(message)
    this.cumulativeDataList.set(message.type, run)
    this.event(EventType.CumulativeRecharge_Info)
  }

  receiveCumulativeGet({ type, claimed }: Infer<typeof M.CumulativeAwardMessage>): void {
    this.cumulativeDataList.get(type)?.setGetState(daysOf(claimed))
    this.event(EventType.CumulativeRecharge_get)
  }

  getDataListByType(type: number): CumulativeRechargeInfo | undefined {
    return this.cumulativeDataList.get(type)
  }

  isOpenCumulative(): boolean {
    const { accRechargeGiftTemplateList: gifts } = configHub
    const run = this.cumulativeDataList.get(gifts.CumulativeRecharge_Type)
    if (!run || isInIosReview()) return false
    const days = gifts.getItemInfoByDay(run.openDate, run.type).length
    const isDone = run.dayConut >= days && run.state[days - 1] === 1 && age() > LOGIN_DAYS
    return !isDone && run.endTime - now() > EARLY_SEC
  }

  getCumlativeRed(type: number): boolean {
    const run = this.cumulativeDataList.get(type)
    return !!run && hasUnclaimedDay(run)
  }

  /** If a message holds several gifts, the last one counts. */
  receiveJiTianInfo({ type, gifts }: Infer<typeof M.RechargeGiftMessage>): void {
    const { rechargeActivityTemplateList: activities } = configHub
    const row = type === activities.LimitTimeSkin ? activities.getItemInfo(type) : null
    const endTime = row ? dataHub.systemDateInfo.midnightIn(row.maxDay - age() + 1) : 0
    for (const { priceType, openDays, dayCount, claimed } of gifts)
      this.jiTianGiftDataList.set(type, { type, priceType, openDays, dayConut: dayCount, state: daysOf(claimed), endTime })
    this.event(EventType.JiTianGift_Info_Update)
  }

  receiveJiTianGet({ type, priceType, claimed }: Infer<typeof M.RechargeGiftAwardMessage>): void {
    const gift = this.jiTianGiftDataList.get(type)
    if (gift) setFields(gift, { priceType, state: daysOf(claimed) })
    this.event(EventType.JiTianGift_Get_Update)
  }

  getJiTianDataByType(type: number): JiTianGiftRecord | undefined {
    return this.jiTianGiftDataList.get(type)
  }

  getJiTianGiftRed(type: number): boolean {
    const gift = this.jiTianGiftDataList.get(type)
    return !!gift && hasUnclaimedDay(gift)
  }

  isShowLimitTimeSkinIcon(): boolean {
    const { rechargeActivityTemplateList: activities } = configHub
    if (!isOffered(P.limitTimeSkinPanel) || this.jiTianGiftDataList.get(activities.LimitTimeSkin)?.state[0] === 1) return false
    const row = activities.getItemInfo(activities.LimitTimeSkin)
    return row !== null && row.minDay <= age() && age() <= row.maxDay
  }

  getLimitTimeSkinSurplusTime(): number {
    const gift = this.jiTianGiftDataList.get(configHub.rechargeActivityTemplateList.LimitTimeSkin)
    return gift ? gift.endTime - now() : 0
  }

  setLimitTimeSkinRed(): void {
    AlertType.saveAlert(AlertType.LimitTimeSkin_Red)
    this.event(EventType.LimitTimeSkin_AlertRed_Update)
  }

  // Seven days

  sevenDayStandardInfo({ openDay, endTime }: Infer<typeof M.SevenTargetsMessage>): void {
    this.sevenDayStandardOpenDay = openDay
    this.sevenDayStandardEndTime = endTime
    this.event(EventType.SevenDayStandard_Info)
  }

  isOpenSevenDay(): boolean {
    return this.sevenDayStandardEndTime > now()
  }

  receiveSevenLoginInfo({ day, canAwardDay }: Infer<typeof M.SevenLoginMessage>): void {
    this.sevenLoginDay = day
    this.canAwardSevenLoginDay = canAwardDay
    this.sevenLoginToDayHad = canAwardDay > day
    this.event(EventType.Seven_Login_Update)
  }

  showSevenLoginInfo(): boolean {
    return this.sevenLoginDay >= 0 && this.sevenLoginDay < LOGIN_DAYS
  }

  canShowSevenLoginPanel(): boolean {
    return isOffered(P.sevenLoginPanel)
  }

  // Daily attendance

  receiveDailyAttInfo(message: Infer<typeof M.AttendanceMessage>): void {
    this.dailyAttOpenDay = message.openDay
    this.dailyAttDayCount = message.dayCount
    this.dailyAttHaveGotDay = message.claimedDay
    this.dailyAttRechargeDayCount = daysOf(message.rechargeDays)
    this.dailyAttRechargeHaveGotDay = daysOf(message.reclaimedDays)
    this.dailyAttCurrentHaveGotDay = message.claimedMilestone
    this.event(EventType.DailyAttendance_Info)
  }

  receiveDailyAttGet({ claimedDay, reclaimedDays }: Infer<typeof M.AttendanceAwardMessage>): void {
    this.dailyAttHaveGotDay = claimedDay
    this.dailyAttRechargeHaveGotDay = daysOf(reclaimedDays)
    this.event(EventType.DailyAttendance_GetAward)
  }

  receiveDailyAttCurrentGet({ claimedMilestone }: Infer<typeof M.AttendanceMilestoneMessage>): void {
    this.dailyAttCurrentHaveGotDay = claimedMilestone
    this.event(EventType.DailyAttendance_GetCurrentAward)
  }

  getDailyAttRed(): boolean {
    return (
      this.dailyAttDayCount > this.dailyAttHaveGotDay ||
      this.dailyAttRechargeDayCount.some((recharged, day) => recharged === 1 && this.dailyAttRechargeHaveGotDay[day] !== 1) ||
      this.dailyAttCurrentList.some(day => day <= this.dailyAttDayCount && day > this.dailyAttCurrentHaveGotDay)
    )
  }

  showDailyAttIsShow(): boolean {
    return isOffered(P.dailyAttendancePanel)
  }

  // Gate pass

  receiveTongGuanZhanLingInfo({ period, days, isPaid, gates, paidGates, popsUp }: Infer<typeof M.GatePassMessage>): void {
    this.tongGuanZhanLingPeriod = period
    this.tongGuanZhanLingDays = days
    this.tongGuanZhanLingIsPay = isPaid === 1
    for (const gate of gates) this.tongGuanZhanLingAwardList.add(gate)
    for (const gate of paidGates) this.tongGuanZhanLingExtraAwardList.add(gate)
    const isClaimed = ({ gate }: { gate: number }) =>
      this.tongGuanZhanLingAwardList.has(gate) && this.tongGuanZhanLingExtraAwardList.has(gate)
    this.checkCurTongGuanZhanLingAwardFinish =
      this.tongGuanZhanLingIsPay && configHub.gateTokenTemplateList.getList(period).every(isClaimed)
    if (popsUp === 1 && this.showTongGuanZhanLing())
      managerHub.uiManager.addLoginOpenPanel(P.tongGuanZhanLingBuyPanel, { type: 1 })
    this.event(EventType.TongGuanZhanLing_Update)
  }

  showTongGuanZhanLing(): boolean {
    return isOffered(P.tongGuanZhanLingPanel)
  }

  tongGuanZhanLingIsAwardFinish(): boolean {
    return this.checkCurTongGuanZhanLingAwardFinish
  }

  /** Kind 0 is the free track. */
  getTongGuanZhanLingisAward(kind: number, gate: number): boolean {
    return (kind === 0 ? this.tongGuanZhanLingAwardList : this.tongGuanZhanLingExtraAwardList).has(gate)
  }

  getTongGuanZhanLingPeriod(): number | undefined {
    return this.tongGuanZhanLingPeriod
  }

  getTongGuanZhanLingDays(): number | undefined {
    return this.tongGuanZhanLingDays
  }

  // Task lists

  riskHandbookInfo({ actType, tabs }: Infer<typeof M.TaskTabsMessage>): void {
    const known = getOrMake(this.riskHandbookTaskIdList, actType, () => new Map())
    for (const { index, tasks } of tabs) known.set(index, tasks)
    dataHub.growthTrainInfo.updateRed()
    this.event(EventType.RiskHandbook_Task_Update)
  }

  /** Claimable tasks come first. */
  getRiskHbTaskIdByTabIndex(tab: number, actType: number = A.ProgressAward_MaoXian): number[] {
    const task = (id: number) => dataHub.missionInfoList.getItemInfoByTypeId(TaskType.RiskHandbook_Type, id)
    return (this.riskHandbookTaskIdList.get(actType)?.get(tab) ?? []).sort((a, b) => {
      const [first, second] = [task(a), task(b)]
      return first && second ? byState(first, second) : a - b
    })
  }

  // Questionnaire

  wenJuanStarInfoUpdate(done: number): void {
    this.wenJuanStar = done === 1
    this.event(EventType.WenJuanStar_Info)
  }

  getWenJuanStarIconOpen(): boolean {
    return this.wenJuanStarUrl !== '' && !this.wenJuanStar && isOffered(P.wenJuanStar)
  }

  // Icons of the main screen

  showaCcumulatedRechargeShow(): boolean {
    return isOffered(P.dailyDealTabView)
  }

  getIconIsShow(): boolean {
    return (
      isSystemOpen(P.sevenDayStandardPanel) ||
      isSystemOpen(P.cumulativeRechargeGiftPanel) ||
      this.canShowSevenLoginPanel() ||
      this.showaCcumulatedRechargeShow()
    )
  }

  isShowProgressReward(): boolean {
    return passesIn(P.welfareBasePanel).some(({ type }) => dataHub.progressAwardInfo.isOpen(type))
  }

  isShowWelfareIcon(): boolean {
    return (
      this.showTongGuanZhanLing() ||
      this.showDailyAttIsShow() ||
      this.privilegeIsCanShow() ||
      this.isShowProgressReward() ||
      isSystemOpen(P.supremePrivilegePanel)
    )
  }

  override clear(): void {
    super.clear()
    this.cumulativeDataList.clear()
    this.jiTianGiftDataList.clear()
    this.sevenDayStandardOpenDay = this.sevenDayStandardEndTime = 0
    this.dailyAttOpenDay = this.dailyAttDayCount = this.dailyAttHaveGotDay = this.dailyAttCurrentHaveGotDay = 0
    this.dailyAttRechargeDayCount = []
    this.dailyAttRechargeHaveGotDay = []
    this.tongGuanZhanLingPeriod = this.tongGuanZhanLingDays = undefined
    this.tongGuanZhanLingIsPay = this.checkCurTongGuanZhanLingAwardFinish = false
    this.tongGuanZhanLingAwardList.clear()
    this.tongGuanZhanLingExtraAwardList.clear()
    this.sevenLoginDay = this.canAwardSevenLoginDay = -1
    this.sevenLoginToDayHad = this.wenJuanStar = false
    this.riskHandbookTaskIdList.clear()
  }
}
