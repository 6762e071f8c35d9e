import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'
import { dataHub } from '#hubs'

const key = {
  /** The row is for accounts made between these days of the server. */
  minOpenDay: int16,
  maxOpenDay: int16,
  /** Day of the account on which the pack is unlocked. */
  day: int8,
  /** 1 = sold for gold, else for money. */
  rechargeType: int8,
}

const detail = {
  name: string,
  /** The pack's number: the key of its state on the server and the position of its product. */
  index: int16,
  /** The price in gold, or in hundredths of the currency unit. */
  price: int32,
  limitCount: int8,
  awardList: awardItems,
}

/** A pack of an account's first seven days. */
export class XinshouTehuiTemplateInfo extends rowOf(key, detail) {}

export class XinshouTehuiTemplateList extends listOf(XinshouTehuiTemplateInfo) {
  private readonly all = this.groupBy(() => 0)

  override getAll(): XinshouTehuiTemplateInfo[] {
    return this.allDetailed(this.all.get(0))
  }

  /** The packs of each day. */
  getList(): Map<number, XinshouTehuiTemplateInfo[]> {
    const days = new Map<number, XinshouTehuiTemplateInfo[]>()
    for (const row of this.current()) days.set(row.day, [...(days.get(row.day) ?? []), row])
    return days
  }

  getItemInfo(index: number): XinshouTehuiTemplateInfo | null {
    return this.current().find(row => row.index === index) ?? null
  }

  /** The first pack of each day. */
  getDayList(): XinshouTehuiTemplateInfo[] {
    return Array.from(this.getList().values(), ([first]) => first)
  }

  protected override keyOf(): null {
    return null
  }

  /** The packs depend on the server's day on which the account was made. */
  private current(): XinshouTehuiTemplateInfo[] {
    const born = Math.max(1, dataHub.serverOpenDay - (dataHub.selfPlayerInfo.createRoleDay ?? 0) + 1)
    return this.allDetailed((this.all.get(0) ?? []).filter(row => row.minOpenDay <= born && born <= row.maxOpenDay))
  }
}
