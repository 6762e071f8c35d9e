import { PanelId as P } from '#config/panels/panelId.table'
import type { Trigger } from '#config/panels/trigger'
import { TriggerType } from '#config/panels/triggerType.table'
import { SharedText } from '#core/text/sharedText.table'
import { NO_RUN } from '#features/dungeons/leaderCopy/leaderCopyInfo'
import { saleKinds } from '#features/growth/outfit/sale/saleKinds.table'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'

/** The fourth parameter of links that ask for the tab with a red dot. */
const TAB_WITH_DOT = 100
/** Place in the parameters that tells the sailing panel that it was opened by a link. */
export const BY_LINK = 99
const RESTING = 1

// Both lists answer with the panel that opens instead, 0 for none.

/** Panels of offers that may not be running, and hosts of which another tab may be more useful. */
const redirects: Readonly<Record<number, () => number>> = {
  [P.weekBasePanel]() {
    const { activityInfo } = dataHub
    if (activityInfo.getWeekIsOpen()) return P.weekBasePanel
    return activityInfo.geMonthIsOpen() ? P.monthBasePanel : P.wishEasterEggTabView
  },
  [P.cumulativeRechargeGiftPanel]() {
    const { wonderActivityInfo: welfare } = dataHub
    if (welfare.isOpenCumulative()) return P.cumulativeRechargeGiftPanel
    if (welfare.isOpenSevenDay()) return P.sevenDayStandardPanel
    return welfare.showSevenLoginInfo() ? P.sevenLoginPanel : P.dailyDealTabView
  },
  [P.wenJuanStar]() {
    const { wenJuanStarUrl } = dataHub.wonderActivityInfo
    if (wenJuanStarUrl) managerHub.sdkApi.sdkWJX(wenJuanStarUrl)
    else managerHub.log('问卷星链接为空')
    return 0
  },
  [P.missionDailyPanel]() {
    const { missionInfoList: missions } = dataHub
    const isAchieved = !missions.getDayTabRed() && missions.getRedByTaskType(TaskType.Achievement_Type)
    return isAchieved ? P.missionAchievementPanel : P.missionDailyPanel
  },
  [P.dailyAttendancePanel]: () =>
    [P.dailyAttendancePanel, P.supremePrivilegePanel].find(id => managerHub.systemOpenTester.isCanShow(id)) ??
    P.dailyAttendancePanel,
  [P.xuanZhuangTeMaiRoleShapeTabView]: () =>
    saleKinds.find(({ page }) => dataHub.activityInfo.getXuanZhangTeMaiPanelOpen(page))?.page ??
    P.xuanZhuangTeMaiRoleShapeTabView,
}

/** Panels that are entered by way of another one, or with a word to the server. */
const entries: Readonly<Record<number, (params?: unknown[]) => number>> = {
  [P.sailCopySelectPanel](params) {
    managerHub.sailCopyMessageSender.sendGetTotalInfo(1)
    if (params) params[BY_LINK] = true
    return P.sailCopySelectPanel
  },
  [P.islandwarMainPanel]() {
    const { islandwarInfo: war } = dataHub
    if (war.currentStage === RESTING) {
      managerHub.tipsManager.showFloatDesc(SharedText.warNotOpen)
      return 0
    }
    if (war.isShowIcon() && !war.myDuanLevel) return P.islandwarFirstPanel
    managerHub.uiManager.showIslandwarPassView()
    return P.islandwarMainPanel
  },
  [P.farmMainPanel]: () => (dataHub.farmInfo.isClickIconShowPop() ? P.farmPopPanel : P.farmMainPanel),
  [P.leaderCopyMainPanel]: () =>
    dataHub.leaderCopyInfo.leftLiveCount === NO_RUN ? P.leaderCopySelectTeamPanel : P.leaderCopyMainPanel,
}

/** Opens the panel that a jump link names, or what stands for it now. */
export class PopupTrigger {
  readonly type = TriggerType.popup

  handler(trigger: Trigger, extra?: unknown): void {
    this.doTrigger(trigger, extra)
  }

  doTrigger({ action, params: given, closeAllPanel }: Trigger, _extra?: unknown): void {
    // A copy: links are kept by the rows of tables.
    const params = given && [...given]
    const wanted = action in redirects ? redirects[action]() : action
    const panelId = this.isJumpPanelId(wanted, params) ? tabWithDot(wanted) : wanted
    if (!panelId || !managerHub.systemOpenTester.isCanShow(panelId, true, params?.[0])) return
    if (panelId === P.skipGatePanel && !maySkipGate()) {
      managerHub.tipsManager.showFloatDesc(SharedText.gateNotSkippable)
      return
    }
    const { uiManager } = managerHub
    if (closeAllPanel) uiManager.closeAllPanel()
    if (configHub.panelInfoList.needCloseOtherPanel(panelId)) uiManager.closeAllPanel()
    const target = panelId in entries ? entries[panelId](params) : panelId
    if (target) uiManager.showPanel(target, params)
  }

  /** Whether a link to this panel may open another tab of its group, one that shows a dot. */
  isJumpPanelId(panelId: number, params?: readonly unknown[]): boolean {
    if (!panelId || (params && params[3] !== TAB_WITH_DOT) || panelId === P.exclusivePrivilegePanel) return false
    return configHub.panelInfoList.getPanelInfo(panelId)?.groupId != null
  }
}

function tabWithDot(panelId: number): number {
  const { panelInfoList } = configHub
  const tabs = panelInfoList.getGroupList(panelInfoList.getPanelInfo(panelId)!.groupId!) ?? []
  return tabs.find(id => managerHub.redDotManager.getPopCountByPanelId(id) > 0) ?? panelId
}

/** Whether the player may skip the next gate: it is not the last one, the guide has no lesson there, and he has its power. */
function maySkipGate(): boolean {
  const { guideTemplateList, mainBattleTemplateList, monsterTemplateList } = configHub
  const { currentGateId, fight } = dataHub.selfPlayerInfo
  const gate = currentGateId + 1
  if (gate >= mainBattleTemplateList.MaxGateId || guideTemplateList.checkHasGuideByGateId(gate)) return false
  return fight >= monsterTemplateList.getPowerThreshold(gate)
}
