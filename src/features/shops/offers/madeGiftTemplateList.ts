import { numberRows } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, string } from '#core/binary/layout'
import { dataHub } from '#hubs'

const detail = {
  name: string,
  desc: string,
  /** First day, last day, price in hundredths of the currency unit. */
  condition: numberRows(),
  limitNum: int32,
  /** Place number and award key. */
  keyList: numberRows(),
}

/** A pack whose awards the player chooses. */
export class MadeGiftTemplateInfo extends rowOf({ id: int32, type: int16 }, detail, {
  type: 0,
  name: '',
  desc: '',
  limitNum: 0,
}) {
  /** Today's price, 0 = free. */
  getPrice(): number {
    const today = dataHub.serverOpenDay
    return this.condition.find(([from, to]) => from <= today && today <= to)?.[2] ?? 0
  }
}

export class MadeGiftTemplateList extends listOf(MadeGiftTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  getTemp(id: number): MadeGiftTemplateInfo | null {
    return this.detailed(id)
  }

  getAllList(): MadeGiftTemplateInfo[] {
    return this.getAll()
  }

  getList(type = 1): MadeGiftTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }
}
