import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { TaskType } from '#features/profile/mission/taskType.table'
import { PackState } from '#features/shops/pack/messages'
import { configHub, dataHub } from '#hubs'
import { type DotRule, RedDotTester } from '#state/redDotTester'
import type { XuanZhangTeMaiRecord } from './offers/outfitSales'

const OUTFIT_SALES = [
  ['shape', P.xuanZhuangTeMaiRoleShapeTabView, RedDot.xuanZhangTeMaiShape, RedDot.xuanZhangTeMaiShapeClick],
  ['bullet', P.xuanZhuangTeMaiRoleBulletTabView, RedDot.xuanZhangTeMaiBullet, RedDot.xuanZhangTeMaiBulletClick],
  ['wing', P.xuanZhuangTeMaiRoleWingTabView, RedDot.xuanZhangTeMaiWing, RedDot.xuanZhangTeMaiWingClick],
  ['mount', P.xuanZhuangTeMaiRoleMountTabView, RedDot.xuanZhangTeMaiMount, RedDot.xuanZhangTeMaiMountClick],
  ['jingling', P.xuanZhuangTeMaiRoleJingLingTabView, RedDot.xuanZhangTeMaiJingLing, RedDot.xuanZhangTeMaiJingLingClick],
] as const

const DAILY_SALES = [
  ['HeroEquipSaleGift', RedDot.dailysSaleHeroEquipRed, AlertType.DailysSaleHeroEquip_Red],
  ['MountSaleGift', RedDot.dailysSaleMountEquipRed, AlertType.DailysSaleMountEquip_Red],
  ['wingSaleGift', RedDot.dailysSaleWingEquipRed, AlertType.DailysSaleWingEquip_Red],
  ['ElfSaleGift', RedDot.dailysSaleElfEquipRed, AlertType.DailysSaleElf_Red],
] as const

const isClaimable = (offer: XuanZhangTeMaiRecord) => offer.endTime > now() && offer.awardTimes < offer.buyTimes
const isUnseen = (offer: XuanZhangTeMaiRecord) =>
  offer.roleShapeShopTempInfo.preId === 0 && !dataHub.activityInfo.xuanZhangTeMaiSaveKeyList.has(offer.id)

const outfitSales = OUTFIT_SALES.map(([kind, panelId, claimableId, unseenId]) => {
  const type = () => configHub.roleShapeShopTemplateList[kind]
  const has = (test: (offer: XuanZhangTeMaiRecord) => boolean) => () =>
    isSystemOpen(panelId) && [...(dataHub.activityInfo.getXuanZhangTeMaiList(type())?.values() ?? [])].some(test)
  return { type, claimable: [claimableId, has(isClaimable)] as DotRule, unseen: [unseenId, has(isUnseen)] as DotRule }
})

const dailySales = DAILY_SALES.map(
  ([gift, redDotId, alert]): DotRule => [
    redDotId,
    () => {
      const sale = dataHub.activityInfo.getDailySaleInfoByType(configHub.payGiftTemplateList[gift])
      if (!sale || !isSystemOpen(P.dailySalePanel)) return null
      return sale.isget === PackState.toClaim || AlertType.getnoHadKey(alert)
    },
  ],
)

const treasure: DotRule = [RedDot.accumulatedTreasureRed, () => AlertType.getnoHadKey(AlertType.AccumulatedTreasure_Red)]
const douCat: DotRule = [RedDot.douCat, () => dataHub.wishBoxInfo.getDouMaoRedDot()]

function hasOnlineAward(): boolean | null {
  if (!isSystemOpen(P.onlineAwardPanel)) return null
  const { activityInfo } = dataHub
  const record = activityInfo.getOnlineAwardInfo()
  const rows = record ? configHub.onlineAwardTemplateList.getList(record.round) : []
  return rows.some(row => activityInfo.isOnlineAwardCanReceive(row.id))
}

/** Log-in and recharge gifts, draws, the online award, and the outfit and daily sales. */
export class ActivityRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { wonderActivityInfo: welfare, activityInfo, customTenDrawInfo, missionInfoList, wishBoxInfo, dailyDealInfo } = dataHub
    this.follow(
      welfare,
      [E.CumulativeRecharge_Info, E.CumulativeRecharge_get],
      [RedDot.cumulativeRecharge, () => welfare.getCumlativeRed(configHub.accRechargeGiftTemplateList.CumulativeRecharge_Type)],
    )
    this.follow(
      welfare,
      [E.Seven_Login_Update],
      [RedDot.sevenLogin, () => isSystemOpen(P.sevenLoginPanel) && welfare.sevenLoginToDayHad],
    )
    this.watch(dataHub.selfPlayerInfo, [E.Gate_Update], () => customTenDrawInfo.checkTenRedDot())
    this.follow(customTenDrawInfo, [E.CustomTenDraw_RedDot], [RedDot.customTenDraw, () => customTenDrawInfo.getTenDrawRedDot()])
    this.follow(
      missionInfoList,
      [E.Mission_Info_Update],
      [
        RedDot.sevenDayStandard,
        () => isSystemOpen(P.sevenDayStandardPanel) && missionInfoList.getRedByTaskType(TaskType.SevenDay_Standard_Type),
      ],
    )
    this.follow(wishBoxInfo, [E.WishBox_Red], [RedDot.wishBox, () => wishBoxInfo.getRedDot()])
    this.follow(dailyDealInfo, [E.DailyDeal_RedDot], [RedDot.dailyDeal, () => dailyDealInfo.getDailyDealRedDot()])
    this.follow(wishBoxInfo, [E.DouCat_Red], douCat)
    this.follow(activityInfo, [E.WeekActivity_OpenInfo], douCat, treasure)
    const sales = outfitSales.flatMap(sale => [sale.unseen, sale.claimable])
    this.follow(activityInfo, [E.XuanZhangTeMai_Info], ...sales)
    // At a log-in the offers arrive before the gate that unlocks them, so a new gate checks them again.
    this.follow(dataHub.selfPlayerInfo, [E.Gate_Update], ...sales)
    this.watch(activityInfo, [E.XuanZhangTeMai_Finish], this.onXuanZhangTeMaiFinishUpdate)
    this.watch(activityInfo, [E.XuanZhangTeMai_Click], this.onXuanZhangTeMaiClickUpdate)
    this.follow(activityInfo, [E.DailySale_AllInfo, E.DailysSale_AlertRed_Update], ...dailySales)
    this.follow(
      activityInfo,
      [E.OnlineAward_Info, E.OnlineAward_Update_Item, E.OnlineAward_UpdateRed],
      [RedDot.onlineAward, hasOnlineAward],
    )
    this.follow(activityInfo, [E.AccumulatedTreasure_AlertRed_Update], treasure)
  }

  private onXuanZhangTeMaiFinishUpdate(): void {
    for (const { claimable } of outfitSales) this.show(claimable[0], false)
  }

  private onXuanZhangTeMaiClickUpdate(offer?: XuanZhangTeMaiRecord): void {
    this.test(outfitSales.filter(sale => sale.type() === offer?.type).map(sale => sale.unseen))
  }
}
