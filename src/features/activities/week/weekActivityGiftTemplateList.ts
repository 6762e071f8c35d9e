import { textById } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'
import { managerHub } from '#hubs'
import { variantOf } from './variant'

const AD_GIFT = -1

const detail = {
  /** The pay index of a pack sold for money, 0 for gold, -1 for watching an ad. */
  severIndex: int32,
  limitNum: int32,
  awardKey: int32,
  /** Stored in hundredths of the currency unit; 0 = free. */
  price: held(int32, stored => stored / 100),
  desc: textById,
}

/** One gift pack of a variant of an activity. */
export class WeekActivityGiftTemplateInfo extends rowOf({ id: int32, actType: int32, value: int32, day: int8 }, detail) {}

export class WeekActivityGiftTemplateList extends listOf(WeekActivityGiftTemplateInfo) {
  private readonly variants = this.groupBy(row => variantOf(row.actType, row.value))
  private readonly types = this.groupBy(row => row.actType)

  /** Leaves out ad gifts where no ads are available. */
  getList(actType: number, value: number): WeekActivityGiftTemplateInfo[] {
    const packs = this.allDetailed(this.variants.get(variantOf(actType, value)))
    return managerHub.sdkApi.getADisShow() ? packs : packs.filter(row => row.severIndex !== AD_GIFT)
  }

  getList2(actType: number, day: number, value = 1): WeekActivityGiftTemplateInfo[] {
    const packs = this.variants.get(variantOf(actType, value)) ?? []
    return this.allDetailed(packs.filter(row => row.day === day))
  }

  /** The last day with packs, of one variant or of the whole type. */
  getTypeMaxDay(actType: number, value?: number): number {
    const packs = value ? this.variants.get(variantOf(actType, value)) : this.types.get(actType)
    return Math.max(0, ...(packs ?? []).map(row => row.day))
  }

  getItem(id: number): WeekActivityGiftTemplateInfo | null {
    return this.detailed(id)
  }
}
