import { awardItems, idOf } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, string } from '#core/binary/layout'
import { dataHub } from '#hubs'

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
  readonly DailyDeal = 1
  readonly Day_LimitGift = 2
  readonly Week_LimitGift = 3
  readonly Month_ayLimitGift = 4
  readonly First_Recharge = 5
  readonly Chaozhi_GIft = 6
  readonly Pig_Gift = 7
  readonly HeroTehui_Gift = 8
  readonly NewHero_Gift = 9
  readonly GardenGift = 10
  readonly MountSaleGift = 12
  readonly HeroEquipSaleGift = 13
  readonly wingSaleGift = 14
  readonly ElfSaleGift = 15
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
