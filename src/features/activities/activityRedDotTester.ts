import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { saleKinds } from '#features/growth/outfit/sale/saleKinds.table'
import { isUnclaimed } from '#features/growth/outfit/sale/saleRules'
import { PackState } from '#features/payments/pack/packState'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { dailySales } from './offers/dailySales.table'
import type { XuanZhangTeMaiRecord } from './offers/outfitSales'

/** Log-in and recharge gifts, draws, the online award, and the outfit and daily sales. */
export class ActivityRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { wonderActivityInfo: welfare, missionInfoList: tasks } = dataHub
    this.rule(R.cumulativeRecharge, P.cumulativeRechargeGiftPanel, hasRechargeDay, [
      welfare,
      E.CumulativeRecharge_Info,
      E.CumulativeRecharge_get,
    ])
    this.rule(R.sevenLogin, P.sevenLoginPanel, () => welfare.sevenLoginToDayHad, [welfare, E.Seven_Login_Update])
    const hasTarget = () => tasks.getRedByTaskType(TaskType.SevenDay_Standard_Type)
    this.rule(R.sevenDayStandard, P.sevenDayStandardPanel, hasTarget, [tasks, E.Mission_Info_Update])
    this.followDraws()
    this.followSales()
  }

  private followDraws(): void {
    const { activityInfo: activities, customTenDrawInfo: tenDraw, dailyDealInfo: deals, wishBoxInfo: wishes } = dataHub
    // Checked only after a new gate: the dot that greets the opening of the draws stays until then.
    this.hear(dataHub.selfPlayerInfo, [E.Gate_Update], () => tenDraw.checkTenRedDot())
    this.rule(R.customTenDraw, P.customTenDrawPanel, () => tenDraw.getTenDrawRedDot(), [tenDraw, E.CustomTenDraw_RedDot])
    this.rule(R.wishBox, P.wishBoxPanel, () => wishes.getRedDot(), [wishes, E.WishBox_Red])
    this.rule(R.douCat, P.douDouCatTabView, () => wishes.getDouMaoRedDot(), [wishes, E.DouCat_Red])
    this.rule(R.dailyDeal, P.dailyDealTabView, () => deals.getDailyDealRedDot(), [deals, E.DailyDeal_RedDot])
    const online = [activities, E.OnlineAward_Info, E.OnlineAward_Update_Item, E.OnlineAward_UpdateRed] as const
    this.rule(R.onlineAward, P.onlineAwardPanel, hasOnlineAward, online)
    const isUnseen = () => AlertType.getnoHadKey(AlertType.AccumulatedTreasure_Red)
    const treasure = [activities, E.AccumulatedTreasure_AlertRed_Update] as const
    this.rule(R.accumulatedTreasureRed, P.accumulatedTreasurePanel, isUnseen, treasure)
  }

  private followSales(): void {
    const { activityInfo: activities } = dataHub
    // A message without offers ends the sale, though the known ones stay listed.
    let isOver = false
    this.hear(activities, [E.XuanZhangTeMai_Info], () => (isOver = false))
    this.hear(activities, [E.XuanZhangTeMai_Finish], () => (isOver = true))
    const offers = [activities, E.XuanZhangTeMai_Info, E.XuanZhangTeMai_Finish, E.XuanZhangTeMai_Click] as const
    for (const { type, page, dots } of saleKinds) {
      const [claimableId, unseenId] = dots
      const has = (test: (offer: XuanZhangTeMaiRecord) => boolean) => () =>
        [...(activities.getXuanZhangTeMaiList(type)?.values() ?? [])].some(test)
      this.rule(unseenId, page, has(isUnseen), offers)
      this.rule(claimableId, page, () => !isOver && has(isClaimable)(), offers)
    }
    const sales = [activities, E.DailySale_AllInfo, E.DailysSale_AlertRed_Update] as const
    for (const { type, dot, seenAlert } of Object.values(dailySales)) {
      const calls = () => {
        const sale = activities.getDailySaleInfoByType(type)
        return !!sale && (sale.isget === PackState.toClaim || AlertType.getnoHadKey(seenAlert))
      }
      this.rule(dot, P.dailySalePanel, calls, sales)
    }
  }
}

const hasRechargeDay = () =>
  dataHub.wonderActivityInfo.getCumlativeRed(configHub.accRechargeGiftTemplateList.CumulativeRecharge_Type)

const isClaimable = (offer: XuanZhangTeMaiRecord) => offer.endTime > now() && isUnclaimed(offer)
const isUnseen = (offer: XuanZhangTeMaiRecord) =>
  offer.roleShapeShopTempInfo.preId === 0 && !dataHub.activityInfo.xuanZhangTeMaiSaveKeyList.has(offer.id)

function hasOnlineAward(): boolean {
  const { activityInfo } = dataHub
  const record = activityInfo.getOnlineAwardInfo()
  const rows = record ? configHub.onlineAwardTemplateList.getList(record.round) : []
  return rows.some(row => activityInfo.isOnlineAwardCanReceive(row.id))
}
