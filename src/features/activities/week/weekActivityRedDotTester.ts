import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { activitiesOf, promotionOf } from './activityPages'
import { ActivityTypeId as A } from './activityTypeId.table'
import { isWarOn } from './eventPages'

/** The dots of gift packs that are not sold on a page of the kind `packs`. */
const OFFERS = [
  [R.witchExpressRed, A.WitchExpress],
  [R.gemGift, A.Type_GemGift],
  [R.mountRankGiftRed, A.ProgressAward_MountGift],
  [R.dailyDoubleRed, A.DailyDouble_Gift],
] as const

/** Gift packs and targets of the timed activities, their easter eggs and the function preview. */
export class WeekActivityRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { activityInfo: activities } = dataHub
    const gifts = [activities, E.WeekActive_GiftInfo] as const
    const targets = [activities, E.WeekActivity_TargetInfo] as const
    const hasPack = (type: number) => activities.getSysOpen(type) && activities.getGiftRed(type)
    const hasTarget = (type: number) => activities.getTargetRed(type, activities.getTargetInfoByType(type)?.[0])
    for (const { dot, type, host, war } of activitiesOf('packs'))
      if (type !== A.Type_SpecialShop) this.rule(dot, host ?? null, () => isWarOn(war) && hasPack(type), gifts)
    for (const [dot, type] of OFFERS) this.rule(dot, null, () => hasPack(type), gifts)
    for (const row of activitiesOf('targets')) {
      const { type, dot, war, host, page, onlyFirstRun } = row
      const promotion = promotionOf(row)
      const isInTime = () => isWarOn(war) && (!onlyFirstRun || activities.isFirstRun(promotion!.type))
      this.rule(dot, host ?? promotion?.page ?? page, () => isInTime() && hasTarget(type), targets)
    }
    const hasRecharge = () => activities.isAccmulatedRechargeOpen() && hasTarget(A.CumulativeRecharge_Gift)
    this.rule(R.accumulatedRechargeRed, P.accumulatedRechargePanel, hasRecharge, targets)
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
  const { weekActivityGiftTemplateList: packs } = configHub
  const sale = activityInfo.getActivityInfoByType(A.Type_SpecialShop)
  if (!sale || !activityInfo.getSysOpen(A.Type_SpecialShop) || !AlertType.getIsShow(AlertType.SpecialShop_Red)) return false
  return packs
    .getList(A.Type_SpecialShop, sale.value)
    .some(pack => activityInfo.getActivityGiftInfoByTempId(pack.id).buyTimes < pack.limitNum)
}
