import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { ActivityTypeId as A } from './activityTypeId.table'

type Dot = readonly [redDotId: number, type: number, extra?: () => boolean]

const isInFarmTime = () => dataHub.farmInfo.isInActivityRedDotTime()
const isFirstRun = (type: number) => () => dataHub.activityInfo.isFirstRun(type)

/** Dots for claimable packs. */
const GIFTS: readonly Dot[] = [
  [RedDot.wishGift, A.Week_WishGift, () => isSystemOpen(P.weekBasePanel)],
  [RedDot.blindBoxGift, A.Week_BlindBoxGift, () => isSystemOpen(P.weekBasePanel)],
  [RedDot.specialShop, A.Type_SpecialShop, () => isSystemOpen(P.weekBasePanel)],
  [RedDot.interacterGift, A.Week_InteractGift, () => isSystemOpen(P.weekBasePanel)],
  [RedDot.witchExpressRed, A.WitchExpress],
  [RedDot.gemGift, A.Type_GemGift],
  [RedDot.starPatternGift, A.Type_StarPatternGift],
  [RedDot.shenQiGift, A.Type_ShenBingGift],
  [RedDot.zhengBaActivityGift, A.Type_islandwarGift, () => dataHub.islandwarInfo.currentStage !== 1],
  [RedDot.farmActivityGift, A.Type_ZhuanYuangGift, isInFarmTime],
  [RedDot.mountRankGiftRed, A.ProgressAward_MountGift],
  [RedDot.dailyDoubleRed, A.DailyDouble_Gift],
  [RedDot.mountsActGiftRed, A.Type_MountsGift2],
  [RedDot.wingActGiftRed, A.Type_WingGift2],
  [RedDot.elfActGiftRed, A.Type_ElfGift2],
]

/** Dots for claimable targets, by the panel that must be open to the player. */
const TARGETS: readonly (readonly [panelId: number, ...dots: Dot[]])[] = [
  [
    P.weekBasePanel,
    [RedDot.wishTarget, A.Week_WishAchieve],
    [RedDot.blindBoxTarget, A.Week_BlindBoxAchieve],
    [RedDot.interactAchieve, A.Week_InteractAchieve],
  ],
  [P.monthBasePanel, [RedDot.eggTarget, A.Month_EggTarget], [RedDot.duelTarget, A.Month_DuelTarget]],
  [
    P.starPatternActivityPanel,
    [RedDot.starPatternTarget, A.StarPattern_StarLv, isFirstRun(A.Type_StarPatternActivity)],
    [RedDot.starPatternLotteryTarget, A.StarPattern_Lottery],
  ],
  [
    P.shenBingLiQiPanel,
    [RedDot.shenBingStarTarget, A.Shenqi_StarLv, isFirstRun(A.Type_ShenBingLiQiActivity)],
    [RedDot.shenBingEggTarget, A.Shenqi_Egg],
  ],
  [P.zhengBaActivityTargetPanel, [RedDot.zhengBaActivityTarget, A.Type_islandwarTarget]],
  [
    P.accumulatedRechargePanel,
    [RedDot.accumulatedRechargeRed, A.CumulativeRecharge_Gift, () => dataHub.activityInfo.isAccmulatedRechargeOpen()],
  ],
  [P.farmActivityTargetPanel, [RedDot.farmActivityTarget, A.Type_ZhuangYuanTarget, isInFarmTime]],
  [P.mountsActPanel, [RedDot.mountsActLotteryTarget, A.Type_MountsLotteryTarget]],
  [P.wingActPanel, [RedDot.wingActLotteryTarget, A.Type_WingLotteryTarget]],
  [P.elfActPanel, [RedDot.elfActLotteryTarget, A.Type_ElfLotteryTarget]],
]

/** Gift packs and targets of the timed activities, their easter eggs and the function preview. */
export class WeekActivityRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { activityInfo, selfPlayerInfo } = dataHub
    this.watch(activityInfo, [EventType.WeekActivity_TargetInfo], this.onTargetInfoUpdate)
    this.watch(activityInfo, [EventType.WeekActivity_TargetInfo], this.onEasterEggUpdate)
    this.watch(activityInfo, [EventType.WeekActive_GiftInfo], this.onGiftInfoUpdate)
    this.watch(selfPlayerInfo, [EventType.Gate_Update], this.gateUpdate)
    this.watch(selfPlayerInfo, [EventType.Vip_Info_Update], this.vipUpdate)
    this.watch(activityInfo, [EventType.FuncPreview_Info], this.onUpdateFuncPreview)
    this.watch(managerHub.gameDispatcher, [EventType.Across_Date_Update], this.acrossDate)
  }

  private acrossDate(): void {
    this.onGiftInfoUpdate()
    this.onTargetInfoUpdate()
  }

  /** At a log-in the activities arrive before the gate that unlocks them, so a new gate checks them again. */
  private gateUpdate(): void {
    this.onGiftInfoUpdate()
    this.onTargetInfoUpdate()
    this.onUpdateFuncPreview()
  }

  private vipUpdate(): void {
    this.gateUpdate()
  }

  private onGiftInfoUpdate(): void {
    for (const [redDotId, type, extra] of GIFTS)
      this.show(
        redDotId,
        (extra?.() ?? true) && (this.getRedValueByActiveType(type) || (type === A.Type_SpecialShop && isSaleNews())),
      )
  }

  private getRedValueByActiveType(type: number): boolean {
    return dataHub.activityInfo.getSysOpen(type) && dataHub.activityInfo.getGiftRed(type)
  }

  private onTargetInfoUpdate(): void {
    const { activityInfo } = dataHub
    for (const [panelId, ...dots] of TARGETS) {
      const isOpen = isSystemOpen(panelId)
      for (const [redDotId, type, extra] of dots)
        this.show(
          redDotId,
          isOpen && (extra?.() ?? true) && activityInfo.getTargetRed(type, activityInfo.getTargetInfoByType(type)?.[0]),
        )
    }
  }

  private onEasterEggUpdate(): void {
    this.show(RedDot.boxEasterEgg, dataHub.activityInfo.getEasterEggRed(A.Week_boxEasterEgg))
    this.show(RedDot.wishEasterEgg, dataHub.activityInfo.getEasterEggRed(A.Week_WishEasterEgg))
  }

  private onUpdateFuncPreview(): void {
    this.show(RedDot.funcPreview, dataHub.activityInfo.getFuncPreviewRed())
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
