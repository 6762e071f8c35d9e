import type { TUINode } from '../kit/tuiNode'
import { MoneyItem } from './moneyItem'

/** A money widget in its place, whose add button leads the usual way to more. */
export function showMoney(place: TUINode, payType: number): void {
  const counter = new MoneyItem(place)
  counter.setInfo(payType)
  counter.setNormalCallBack()
}
