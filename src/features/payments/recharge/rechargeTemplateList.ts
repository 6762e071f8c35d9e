import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'
import { configHub, dataHub } from '#hubs'

const Currency_Str = ['￥', '$']

const detail = {
  limit_count: int32,
  icon_id: string,
  start_openday: int16,
  end_openday: int16,
  sort: int16,
  /** Product id in the platform's store. */
  productId: string,
  /** Stored in hundredths of the currency unit. */
  price: held(int32, stored => stored / 100),
  yuanbao: int32,
  gift_yuanbao: int32,
  first_yuanbao: int32,
  name: string,
  description: string,
  award_num: int8,
  vip_exp: int16,
  /** The currency sign as a number from 1. */
  currency: int8,
  /** Whether the player can pay with vouchers. */
  useDaiBi: held(int8, stored => stored === 1),
  first_des: string,
}

/** A product that is sold for money. `payType` is its family, `agentId` the sales channel, 0 for all. */
export class RechargeTemplateInfo extends rowOf({ id: int32, payType: int16, agentId: int32 }, detail, { useDaiBi: true }) {
  get showPrice(): number {
    return this.price
  }

  /** The price as platforms and other tables give it. */
  get hundredths(): number {
    return Math.round(this.price * 100)
  }

  get currencyStr(): string {
    return Currency_Str[this.currency - 1]
  }

  get priceLabel(): string {
    return this.currencyStr + this.showPrice
  }
}

export class RechargeTemplateList extends listOf(RechargeTemplateInfo) {
  private readonly byAgent = this.groupBy(row => row.agentId)

  override getInfo(id: number): RechargeTemplateInfo | null {
    return this.detailed(id)
  }

  /** The products of a family that can be bought on a day of the server, by default today. */
  getList(agentId: number, payType = 1, today = dataHub.serverOpenDay): RechargeTemplateInfo[] {
    const rows = this.byAgent.get(agentId) ?? this.byAgent.get(0) ?? []
    const list = this.allDetailed(rows.filter(row => row.payType === payType))
      .filter(row => row.start_openday <= today && today <= row.end_openday)
      .sort((a, b) => a.sort - b.sort || a.id - b.id)
    if (list.length === 0) console.log('no product on offer in family', payType)
    return list
  }

  /** What the family of a product costs at a place of its list, counted from 0, on a day of the server. In hundredths. */
  priceAt({ agentId, payType }: RechargeTemplateInfo, place: number, day: number): number | undefined {
    return this.getList(agentId, payType, day)[place]?.hundredths
  }

  /** The last available product with this price in currency units. */
  getTmpByTypePrice(payType: number, price: number): RechargeTemplateInfo | null {
    const { agentId } = configHub.gameConfig
    const product = this.getList(agentId, payType).findLast(row => row.price === price)
    if (!product) console.log('no product of agent, family, price', agentId, payType, price)
    return product ?? null
  }

  getItemBySort(agentId: number, payType: number | undefined, sort: number): RechargeTemplateInfo | null {
    return this.getList(agentId, payType).find(row => row.sort === sort) ?? null
  }
}
