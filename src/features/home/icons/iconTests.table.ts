import { EventType as E } from '#config/eventType.table'
import type { EventDispatcherBase } from '#core/eventDispatcherBase'
import { dataHub, managerHub } from '#hubs'
import { IconId as I } from './iconId.table'

type Events = readonly [source: EventDispatcherBase, ...events: string[]]

const row = <Method extends string>(iconId: number, target: Record<NoInfer<Method>, () => boolean>, method: Method, ...sources: Events[]) =>
  ({ iconId, target, test: target?.[method], sources })

/** For each icon: the info and its method that say whether it shows, and the events after which to check again. */
export function iconTests() {
  const { activityInfo: activity, wonderActivityInfo: wonder, chaozhiGiftInfo: gifts, rankInfo: ranks, selfPlayerInfo: player } = dataHub
  const { adventureTripInfo, chosenEmperorInfoList, customTenDrawInfo, eggHouseInfo, farmInfo, growthTrainInfo, islandwarInfo } = dataHub
  const { madeGiftInfo, missionInfoList, progressAwardInfo, shopInfo, timeLimitGiftInfo } = dataHub
  const game = managerHub.gameDispatcher
  const newDay: Events = [game, E.Across_Date_Update]
  const rankTime: Events = [ranks, E.Rank_Time_Update]
  const opening: Events = [activity, E.WeekActivity_OpenInfo]
  const packsOrOpening: Events = [activity, E.WeekActive_GiftInfo, E.WeekActivity_OpenInfo]
  const firstRecharge: Events = [gifts, E.ChaozhiGift_Info, E.FirstRecharge_Update]
  return [
    row(I.eggHouse,                eggHouseInfo,          'isOpenIcon'),
    row(I.firstRecharge,           gifts,                 'getFirstRechargeIsOpen',       firstRecharge),
    row(I.chaozhiIcon,             gifts,                 'getChaozhiIconIsOpen',         firstRecharge),
    row(I.kaifuRank,               ranks,                 'getKaifuRankOpen',             rankTime),
    row(I.gemRank,                 ranks,                 'getGemRankOpen',               rankTime),
    row(I.handBookRushRank,        ranks,                 'getHandBookRushRankOpen',      rankTime),
    row(I.advancePrisonRushRank,   ranks,                 'getAdvancePrisonRushRankOpen', rankTime),
    row(I.woderActivity,           wonder,                'getIconIsShow',                [wonder, E.SevenDayStandard_Info, E.CumulativeRecharge_Info, E.Seven_Login_Update]),
    row(I.timeLimit,               timeLimitGiftInfo,     'getIconIsShow',                [timeLimitGiftInfo, E.TimeLimit_Gift_Info]),
    row(I.LimitActivity,           activity,              'getIconIsOpen',                [activity, E.WeekActive_GiftInfo, E.WeekActivity_TargetInfo, E.WeekActivity_OpenInfo]),
    row(I.welfare,                 wonder,                'isShowWelfareIcon',            opening),
    row(I.riskHandbook,            activity,              'isRiskHandbookIcon',           [activity, E.WeekActivity_OpenInfo, E.WeekActivity_TargetInfo]),
    row(I.wenJuanStar,             wonder,                'getWenJuanStarIconOpen',       [wonder, E.WenJuanStar_Info]),
    row(I.customTenDraw,           customTenDrawInfo,     'isOpen',                       [customTenDrawInfo, E.CustomTenDraw_Info]),
    row(I.witchExpress,            activity,              'isWitchOpen',                  packsOrOpening),
    row(I.dailyDoubleIcon,         activity,              'isDailyDoubleOpen',            packsOrOpening),
    row(I.adventureTrip,           adventureTripInfo,     'getShowIcon',                  newDay, [missionInfoList, E.Mission_ActiveAward_Update]),
    row(I.growthTrain,             growthTrainInfo,       'isShowIcon',                   [game, E.Across_Date_Update, E.PlayerInfo_Update_RoleDay]),
    row(I.pigGift,                 gifts,                 'isShowPigIcon',                [gifts, E.PigGift_Info]),
    row(I.madeGift,                madeGiftInfo,          'isShowIcon',                   opening, newDay),
    row(I.privilegeIcon,           wonder,                'isShowPrivilegeIcon',          [wonder, E.Privilege_Disount, E.Privilege_Info_Update]),
    row(I.heroTehui,               gifts,                 'isShowHeroIcon',               [gifts, E.HeroTehui_Info]),
    row(I.funcPreview,             activity,              'isShowFuncPreviewIcon',        newDay, [activity, E.FuncPreview_Info]),
    row(I.limitTimeSkin,           wonder,                'isShowLimitTimeSkinIcon',      [wonder, E.JiTianGift_Info_Update, E.JiTianGift_Get_Update]),
    row(I.xuanZhangTeMai,          activity,              'xuanZhangTeMaiIsOpen',         [activity, E.XuanZhangTeMai_Info, E.XuanZhangTeMai_Finish]),
    row(I.starPatternActivity,     activity,              'isStarPatternActivityOpen',    opening),
    row(I.shenqiActivity,          activity,              'isShenBingLiQiActivityOpen',   opening),
    row(I.islandWarActivity,       islandwarInfo,         'isShowIcon',                   [islandwarInfo, E.Islandwar_Open_Stage]),
    row(I.peerlessIcon,            progressAwardInfo,     'getPeerlessIsOpen',            newDay, [activity, E.WeekActivity_OpenInfo, E.Activity_EndInfo]),
    row(I.farm,                    farmInfo,              'isShowIcon',                   [farmInfo, E.Farm_Open_Time]),
    row(I.shuangziGift,            activity,              'isShuangziActivityOpen',       [activity, E.NewHero_Activity_EndInfo]),
    row(I.chosenEmperor,           chosenEmperorInfoList, 'getOhIsOpen',                  [chosenEmperorInfoList, E.ChosenEmperorList_Open_Update]),
    row(I.mountRank,               activity,              'isMountRank',                  rankTime),
    row(I.createRoleGift,          player,                'isShowCreateRoleGiftIcon',     [player, E.Create_Role_Gift_State, E.Gate_Update]),
    row(I.wingRank,                activity,              'isWingRank',                   rankTime),
    row(I.elfRankAwardIcon,        activity,              'isElfRank',                    rankTime),
    row(I.mountsActIcon,           activity,              'isMountsActivityOpen',         opening),
    row(I.dailySaleIcon,           activity,              'isDailySaleInfoAllOpen',       [activity, E.DailySale_AllInfo]),
    row(I.wingActIcon,             activity,              'isWingActivityOpen',           opening),
    row(I.elfActIcon,              activity,              'isElfActivityOpen',            opening),
    row(I.onlineAwardIcon,         activity,              'isOnlineAwardOpen',            [activity, E.OnlineAward_Info, E.OnlineAward_Update_Item]),
    row(I.accumulatedTreasureIcon, activity,              'isAccumulatedTreasureOpen',    opening),
    row(I.daibiIcon,               shopInfo,              'isOpenDaiBiIcon',              [player, E.selfPlayerInfo_AllRecharge_Info]),
  ]
}
