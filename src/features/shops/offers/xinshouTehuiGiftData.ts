import { PackState } from '#features/payments/pack/packState'
import { configHub } from '#hubs'
import type { XinshouTehuiTemplateInfo } from './xinshouTehuiTemplateList'

/** One pack of the first seven days, with its purchase and claim state. */
export class XinshouTehuiGiftData {
  index = 0
  buyCount = 0
  /** 1 = can be claimed. */
  buyState = 0
  temp: XinshouTehuiTemplateInfo | null = null

  setData(index: number, buyCount: number, buyState: number): void {
    this.index = index
    this.buyCount = buyCount
    this.buyState = buyState
    this.setTemp()
  }

  setTemp(row: XinshouTehuiTemplateInfo | null = configHub.xinshouTehuiTemplateList.getItemInfo(this.index)): void {
    this.temp = row
  }

  getState(): number {
    this.setTemp()
    return this.temp && this.buyCount >= this.temp.limitCount ? PackState.done : this.buyState
  }
}
