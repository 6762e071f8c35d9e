import { AlertType } from '#config/panels/alertType'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { PackType } from '#features/payments/pack/packType.table'
import { RechargeFamily as F } from '#features/payments/recharge/rechargeFamily.table'

export interface DailySale {
  /** Pack type, which is also the key of the server's record. */
  readonly type: number
  readonly family: number
  readonly dot: number
  readonly seenAlert: number
}

/** The daily sales in the order of their tabs. What the page shows of them is in `dailySaleLooks.ts`. */
export const dailySales = {
  leader: { type: PackType.HeroEquipSaleGift, family: F.Type_HeroEquipSale, dot: R.dailysSaleHeroEquipRed,  seenAlert: AlertType.DailysSaleHeroEquip_Red },
  mount:  { type: PackType.MountSaleGift,     family: F.Type_MountSale,     dot: R.dailysSaleMountEquipRed, seenAlert: AlertType.DailysSaleMountEquip_Red },
  wing:   { type: PackType.wingSaleGift,      family: F.Type_WingSale,      dot: R.dailysSaleWingEquipRed,  seenAlert: AlertType.DailysSaleWingEquip_Red },
  elf:    { type: PackType.ElfSaleGift,       family: F.Type_ElfSale,       dot: R.dailysSaleElfEquipRed,   seenAlert: AlertType.DailysSaleElf_Red },
} as const satisfies Readonly<Record<string, DailySale>>
