import { awardItems, idOf } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, string } from '#core/binary/layout'
import { dataHub } from '#hubs'
import { PackType } from './packType.table'

const key = { id: int32, type: int16, minOpenDay: int16, maxOpenDay: int16 }

const detail = {
  /** Family of the payment product. For daily deals, 4 and 5 are the two bundles. */
  payType: int16,
  /** The server offers the pack in this stage. */
  getIndex: int16,
  /** Price in hundredths, 0 = free. */
  needRecharge: int32,
  /** Pay index, which is sent with the product. */
  index: int16,
  limitCount: int16,
  icon: string,
  iconAtlas: string,
  name: string,
  /** The hero shown with the pack. */
  roleId: idOf('roleTemplateList'),
  awardList: awardItems,
}

/** A gift pack with fixed awards, free or paid, for some days of the server. */
export class PayGiftTemplateInfo extends rowOf(key, detail) {
  isOffered(day: number): boolean {
    return this.minOpenDay <= day && day <= this.maxOpenDay
  }
}

export class PayGiftTemplateList extends listOf(PayGiftTemplateInfo) {
  readonly DailyDeal = PackType.DailyDeal
  readonly Day_LimitGift = PackType.Day_LimitGift
  readonly Week_LimitGift = PackType.Week_LimitGift
  readonly Month_ayLimitGift = PackType.Month_ayLimitGift
  readonly First_Recharge = PackType.First_Recharge
  readonly Chaozhi_GIft = PackType.Chaozhi_GIft
  readonly Pig_Gift = PackType.Pig_Gift
  readonly HeroTehui_Gift = PackType.HeroTehui_Gift
  readonly NewHero_Gift = PackType.NewHero_Gift
  readonly GardenGift = PackType.GardenGift
  readonly MountSaleGift = PackType.MountSaleGift
  readonly HeroEquipSaleGift = PackType.HeroEquipSaleGift
  readonly wingSaleGift = PackType.wingSaleGift
  readonly ElfSaleGift = PackType.ElfSaleGift
  private readonly byType = this.groupBy(row => row.type)

  /** The packs of a day, sorted by id. */
  getItemInfoByDay(day: number | undefined, type: number): PayGiftTemplateInfo[] {
    const packs: PayGiftTemplateInfo[] = []
    for (const row of this.getItemInfoByDay2(day, type)) packs[row.id] = row
    return packs
  }

  getItemInfoByDay2(day: number | undefined, type: number): PayGiftTemplateInfo[] {
    return this.getTempList(type, day || 1)
  }

  getTempList(type: number, day: number = dataHub.serverOpenDay): PayGiftTemplateInfo[] {
    return this.allDetailed((this.byType.get(type) ?? []).filter(row => row.isOffered(day || 1)))
  }

  getTempListByGetIndex(type: number, stage: number, day?: number): PayGiftTemplateInfo | null {
    return this.getTempList(type, day || undefined).find(row => row.getIndex === stage) ?? null
  }

  getItemInfoById(id: number): PayGiftTemplateInfo | null {
    return this.detailed(id)
  }
}
