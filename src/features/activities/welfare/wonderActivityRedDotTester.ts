import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { gatePass } from '../gatePass/gatePassRules'
import { activitiesOf } from '../week/activityPages'
import { ActivityTempType } from '../week/activityTempType'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { isWarOn } from '../week/eventPages'
import { isAwardOpen } from './privileges'

/** Passes whose dots ask for more than the awards of their levels. */
const OWN_DOTS: readonly number[] = [A.ProgressAward_MaoXian, A.ProgressAward_Peerless5]

/** Passes, attendance, privilege cards and the gifts of the welfare pages. */
export class WonderActivityRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { wonderActivityInfo: welfare, progressAwardInfo: passes, missionInfoList, selfPlayerInfo } = dataHub
    const gatePass = [
      [welfare, E.TongGuanZhanLing_Update],
      [selfPlayerInfo, E.Player_Level_Update],
    ] as const
    this.rule(R.tongGuanZhanLing, P.tongGuanZhanLingPanel, hasGatePassAward, ...gatePass)
    const days = [E.DailyAttendance_Info, E.DailyAttendance_GetAward, E.DailyAttendance_GetCurrentAward] as const
    // Asked only after news of the days, since the server lights this dot before it tells them.
    this.hear(welfare, days, () => this.show(R.dailyAttendance, welfare.getDailyAttRed()))

    const passNews = [passes, E.ProgressAward_Red, E.ProgressAward_Info] as const
    const handbook = [
      [missionInfoList, E.Mission_Info_Update],
      [welfare, E.RiskHandbook_Task_Update],
    ] as const
    this.rule(R.riskHandbook, P.riskHandbookPanel, hasHandbookAward, passNews, ...handbook)
    this.rule(R.peerlessBaoDian, P.peerlessBaoDianPanel, hasPeerlessAward, passNews)
    for (const { dot, page, type, war } of activitiesOf('pass', 'window'))
      if (!OWN_DOTS.includes(type)) this.rule(dot, page, () => passes.getRedDot(type) && isWarOn(war), passNews)

    const cards = [welfare, E.Privilege_Info_Update] as const
    this.rule(R.exclusivePrivilege, P.exclusivePrivilegePanel, () => welfare.getPrivilegeRed(), cards)
    const supreme = () => welfare.getSupremePrivilegeRed() || AlertType.getnoHadKey(AlertType.SupremePrivilege_Red)
    this.rule(R.supremePrivilegeRed, P.supremePrivilegePanel, supreme, cards, [welfare, E.SupremePrivilege_AlertRed_Update])
    this.rule(R.gemPerks, P.gemPerksPanel, () => hasCardAward('CardType_GemPerks'), cards)
    this.rule(R.gardenMonthlyCardRed, P.gardenMonthlyCardPanel, () => hasCardAward('CardType_Mine'), cards)

    const { xinshouTehuiInfo: deals } = dataHub
    this.rule(R.xinshoutehui, P.xinshouTehuiPanel, () => deals.getRedState(), [deals, E.XinshouTehui_Red, E.XinshouTehui_Info])
    const gifts = [welfare, E.JiTianGift_Info_Update, E.JiTianGift_Get_Update] as const
    this.rule(R.jiTianGift, P.jitianGiftPanel, () => hasDayGift('JiTianGift'), gifts)
    const skin = () => hasDayGift('LimitTimeSkin') || AlertType.getIsShow(AlertType.LimitTimeSkin_Red)
    this.rule(R.limitTimeSkin, P.limitTimeSkinPanel, skin, gifts, [welfare, E.LimitTimeSkin_AlertRed_Update])
  }
}

const hasGatePassAward = () =>
  dataHub.wonderActivityInfo.getTongGuanZhanLingPeriod() !== undefined && gatePass.steps.some(step => gatePass.hasAward(step))

const hasPeerlessAward = () => ActivityTempType.ProgressAward_PeerlessList.some(type => dataHub.progressAwardInfo.getRedDot(type))

function hasHandbookAward(): boolean {
  const { activityInfo, progressAwardInfo, wonderActivityInfo, missionInfoList } = dataHub
  if (!activityInfo.isRiskHandbookIcon()) return false
  if (progressAwardInfo.getRedDot(A.ProgressAward_MaoXian)) return true
  const taskIds = [...(wonderActivityInfo.riskHandbookTaskIdList.get(A.ProgressAward_MaoXian)?.values() ?? [])].flat()
  return taskIds.some(
    id => missionInfoList.getItemInfoByTypeId(TaskType.RiskHandbook_Type, id)?.getState() === TaskState.claimable,
  )
}

function hasCardAward(type: 'CardType_GemPerks' | 'CardType_Mine'): boolean {
  const card = dataHub.wonderActivityInfo.getPrivilegeDataByType(configHub.privilegeCardTemplateList[type])
  return !!card && card.validDate > now() && isAwardOpen(card)
}

const hasDayGift = (type: 'JiTianGift' | 'LimitTimeSkin') =>
  dataHub.wonderActivityInfo.getJiTianGiftRed(configHub.rechargeActivityTemplateList[type])
