import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { type DotRule, RedDotTester } from '#state/redDotTester'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { isAwardOpen } from './privileges'

/** The tracks of the gate pass. */
const [FREE, PAID] = [0, 1]

/** A dot that is only updated while its panel is open to the player. */
const whileOpen = (redDotId: number, panelId: number, isLit: () => boolean): DotRule => [
  redDotId,
  () => (isSystemOpen(panelId) ? isLit() : null),
]

const book = (redDotId: number, type: number, extra = () => true): DotRule => [
  redDotId,
  () => dataHub.progressAwardInfo.getRedDot(type) && extra(),
]

function hasGatePassAward(): boolean {
  const { wonderActivityInfo: welfare, selfPlayerInfo } = dataHub
  const period = welfare.getTongGuanZhanLingPeriod()
  if (period === undefined || !isSystemOpen(P.tongGuanZhanLingPanel)) return false
  const tracks = welfare.tongGuanZhanLingIsPay ? [FREE, PAID] : [FREE]
  return configHub.gateTokenTemplateList
    .getList(period)
    .some(
      ({ gate }) =>
        selfPlayerInfo.currentGateId >= gate && tracks.some(track => !welfare.getTongGuanZhanLingisAward(track, gate)),
    )
}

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

const gatePass: DotRule = [RedDot.tongGuanZhanLing, hasGatePassAward]
const handbook: DotRule = [RedDot.riskHandbook, hasHandbookAward]
const attendance: DotRule = [RedDot.dailyAttendance, () => dataHub.wonderActivityInfo.getDailyAttRed()]
const newbieDeals: DotRule = [RedDot.xinshoutehui, () => dataHub.xinshouTehuiInfo.getRedState()]
const sacrificeGift: DotRule = [RedDot.jiTianGift, () => hasDayGift('JiTianGift')]
const skin = whileOpen(
  RedDot.limitTimeSkin,
  P.limitTimeSkinPanel,
  () => hasDayGift('LimitTimeSkin') || AlertType.getIsShow(AlertType.LimitTimeSkin_Red),
)
const supreme = whileOpen(
  RedDot.supremePrivilegeRed,
  P.supremePrivilegePanel,
  () => dataHub.wonderActivityInfo.getSupremePrivilegeRed() || AlertType.getnoHadKey(AlertType.SupremePrivilege_Red),
)

const DAILY_CARDS: readonly DotRule[] = [
  whileOpen(RedDot.gemPerks, P.gemPerksPanel, () => hasCardAward('CardType_GemPerks')),
  whileOpen(RedDot.gardenMonthlyCardRed, P.gardenMonthlyCardPanel, () => hasCardAward('CardType_Mine')),
]
const PRIVILEGES: readonly DotRule[] = [
  [RedDot.exclusivePrivilege, () => dataHub.wonderActivityInfo.getPrivilegeRed()],
  supreme,
  ...DAILY_CARDS,
]

const BOOKS: readonly DotRule[] = [
  handbook,
  [
    RedDot.peerlessBaoDian,
    () => configHub.activityTempType.ProgressAward_PeerlessList.some(type => dataHub.progressAwardInfo.getRedDot(type)),
  ],
  book(RedDot.jueDouBaoDian, A.ProgressAward_JueDou),
  book(RedDot.shouLingBaoDian, A.ProgressAward_ShouLing),
  book(RedDot.zhengTuBaoDian, A.ProgressAward_ZhengTu),
  book(RedDot.shiKongBaoDian, A.ProgressAward_ShiKong),
  book(RedDot.diChengBaoDian, A.ProgressAward_DiCheng),
  book(RedDot.awakeningBaoDian, A.ProgressAward_Awakening),
  book(RedDot.zhengBaActivityBaodian, A.ProgressAward_islandwarBaoDian, () => dataHub.islandwarInfo.currentStage !== 1),
  book(RedDot.farmActivityBaodian, A.ProgressAward_ZhuangYuan, () => dataHub.farmInfo.isInActivityRedDotTime()),
  book(RedDot.gardenActivityBaoDianRed, A.ProgressAward_Garden),
]

/** Passes, attendance, privilege cards and the gifts of the welfare pages. */
export class WonderActivityRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { wonderActivityInfo: welfare, selfPlayerInfo, xinshouTehuiInfo } = dataHub
    const { gameDispatcher } = managerHub
    this.follow(welfare, [E.TongGuanZhanLing_Update], gatePass)
    this.follow(selfPlayerInfo, [E.Gate_Update], gatePass, ...PRIVILEGES, skin)
    this.follow(welfare, [E.DailyAttendance_Info, E.DailyAttendance_GetAward, E.DailyAttendance_GetCurrentAward], attendance)
    this.follow(dataHub.progressAwardInfo, [E.ProgressAward_Red, E.ProgressAward_Info], ...BOOKS)
    this.follow(welfare, [E.Privilege_Info_Update], ...PRIVILEGES)
    this.follow(dataHub.missionInfoList, [E.Mission_Info_Update], handbook)
    this.follow(welfare, [E.RiskHandbook_Task_Update], handbook)
    this.follow(xinshouTehuiInfo, [E.XinshouTehui_Red, E.XinshouTehui_Info], newbieDeals)
    this.follow(gameDispatcher, [E.PlayerInfo_Update_RoleDay], newbieDeals)
    this.follow(selfPlayerInfo, [E.Player_Level_Update], gatePass)
    this.follow(welfare, [E.JiTianGift_Info_Update, E.JiTianGift_Get_Update], sacrificeGift, skin)
    this.follow(gameDispatcher, [E.Across_Date_Update], ...DAILY_CARDS)
    this.follow(welfare, [E.LimitTimeSkin_AlertRed_Update], skin)
    this.follow(welfare, [E.SupremePrivilege_AlertRed_Update], supreme)
  }
}
