import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { ActivityTypeId as A } from './activityTypeId.table'

type Dot = readonly [redDotId: number, panelId: number | null, type: number, isInTime?: () => boolean]

const isFarmWarOn = () => dataHub.farmInfo.isInActivityRedDotTime()
const isIslandWarOn = () => dataHub.islandwarInfo.currentStage !== 1
const isFirstRun = (type: number) => () => dataHub.activityInfo.isFirstRun(type)

/** Dots for claimable packs. */
const GIFTS: readonly Dot[] = [
  [R.wishGift, P.weekBasePanel, A.Week_WishGift],
  [R.blindBoxGift, P.weekBasePanel, A.Week_BlindBoxGift],
  [R.interacterGift, P.weekBasePanel, A.Week_InteractGift],
  [R.witchExpressRed, null, A.WitchExpress],
  [R.gemGift, null, A.Type_GemGift],
  [R.starPatternGift, null, A.Type_StarPatternGift],
  [R.shenQiGift, null, A.Type_ShenBingGift],
  [R.zhengBaActivityGift, null, A.Type_islandwarGift, isIslandWarOn],
  [R.farmActivityGift, null, A.Type_ZhuanYuangGift, isFarmWarOn],
  [R.mountRankGiftRed, null, A.ProgressAward_MountGift],
  [R.dailyDoubleRed, null, A.DailyDouble_Gift],
  [R.mountsActGiftRed, null, A.Type_MountsGift2],
  [R.wingActGiftRed, null, A.Type_WingGift2],
  [R.elfActGiftRed, null, A.Type_ElfGift2],
]

/** Dots for claimable targets. */
const TARGETS: readonly Dot[] = [
  [R.wishTarget, P.weekBasePanel, A.Week_WishAchieve],
  [R.blindBoxTarget, P.weekBasePanel, A.Week_BlindBoxAchieve],
  [R.interactAchieve, P.weekBasePanel, A.Week_InteractAchieve],
  [R.eggTarget, P.monthBasePanel, A.Month_EggTarget],
  [R.duelTarget, P.monthBasePanel, A.Month_DuelTarget],
  [R.starPatternTarget, P.starPatternActivityPanel, A.StarPattern_StarLv, isFirstRun(A.Type_StarPatternActivity)],
  [R.starPatternLotteryTarget, P.starPatternActivityPanel, A.StarPattern_Lottery],
  [R.shenBingStarTarget, P.shenBingLiQiPanel, A.Shenqi_StarLv, isFirstRun(A.Type_ShenBingLiQiActivity)],
  [R.shenBingEggTarget, P.shenBingLiQiPanel, A.Shenqi_Egg],
  [R.zhengBaActivityTarget, P.zhengBaActivityTargetPanel, A.Type_islandwarTarget, isIslandWarOn],
  [
    ...([R.accumulatedRechargeRed, P.accumulatedRechargePanel, A.CumulativeRecharge_Gift] as const),
    () => dataHub.activityInfo.isAccmulatedRechargeOpen(),
  ],
  [R.farmActivityTarget, P.farmActivityTargetPanel, A.Type_ZhuangYuanTarget, isFarmWarOn],
  [R.mountsActLotteryTarget, P.mountsActPanel, A.Type_MountsLotteryTarget],
  [R.wingActLotteryTarget, P.wingActPanel, A.Type_WingLotteryTarget],
  [R.elfActLotteryTarget, P.elfActPanel, A.Type_ElfLotteryTarget],
]

/** Gift packs and targets of the timed activities, their easter eggs and the function preview. */
export class WeekActivityRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { activityInfo: activities } = dataHub
    const gifts = [activities, E.WeekActive_GiftInfo] as const
    const targets = [activities, E.WeekActivity_TargetInfo] as const
    const hasPack = (type: number) => activities.getSysOpen(type) && activities.getGiftRed(type)
    const hasTarget = (type: number) => activities.getTargetRed(type, activities.getTargetInfoByType(type)?.[0])
    for (const [redDotId, panelId, type, isInTime] of GIFTS)
      this.rule(redDotId, panelId, () => (isInTime?.() ?? true) && hasPack(type), gifts)
    for (const [redDotId, panelId, type, isInTime] of TARGETS)
      this.rule(redDotId, panelId, () => (isInTime?.() ?? true) && hasTarget(type), targets)
    this.rule(R.specialShop, P.weekBasePanel, () => hasPack(A.Type_SpecialShop) || isSaleNews(), gifts)
    this.rule(R.boxEasterEgg, null, () => activities.getEasterEggRed(A.Week_boxEasterEgg), targets)
    this.rule(R.wishEasterEgg, null, () => activities.getEasterEggRed(A.Week_WishEasterEgg), targets)
    const preview = [activities, E.FuncPreview_Info] as const
    this.rule(R.funcPreview, P.functionPreviewPanel, () => activities.getFuncPreviewRed(), preview)
  }
}

/** Whether the special sale has packs left and was not visited today. */
function isSaleNews(): boolean {
  const { activityInfo } = dataHub
  const { alertType, weekActivityGiftTemplateList: packs } = configHub
  const sale = activityInfo.getActivityInfoByType(A.Type_SpecialShop)
  if (!sale || !activityInfo.getSysOpen(A.Type_SpecialShop) || !alertType.getIsShow(alertType.SpecialShop_Red)) return false
  return packs
    .getList(A.Type_SpecialShop, sale.value)
    .some(pack => activityInfo.getActivityGiftInfoByTempId(pack.id).buyTimes < pack.limitNum)
}
