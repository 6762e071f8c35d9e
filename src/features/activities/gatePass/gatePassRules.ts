import { awardsOfDay } from '#config/templates/fields'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { priceText, productAt } from '#features/payments/pack/packProduct'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { AwardTrack } from '../pass/awardTrack'
import type { GateTokenTemplateInfo as Step } from './gateTokenTemplateList'

/** The server's number of a track. */
export const trackOf = (isFree: boolean): number => (isFree ? 0 : 1)
export const ROW_HEIGHT = 128

const period = () => dataHub.wonderActivityInfo.getTongGuanZhanLingPeriod() ?? 0

class GatePass extends AwardTrack<Step> {
  get steps(): Step[] {
    return configHub.gateTokenTemplateList.getList(period())
  }

  isReached({ gate }: Step): boolean {
    return dataHub.selfPlayerInfo.currentGateId >= gate
  }

  isClaimed({ gate }: Step, isFree: boolean): boolean {
    return dataHub.wonderActivityInfo.getTongGuanZhanLingisAward(trackOf(isFree), gate)
  }

  isBought(): boolean {
    return dataHub.wonderActivityInfo.tongGuanZhanLingIsPay
  }

  /** The table windows are given in periods of the pass, not in days. */
  awardsOf(step: Step, isFree: boolean): ItemInfo[] {
    return configHub.awardTemplateList.getPropsByIds(awardsOfDay(isFree ? step.awards : step.extraAwards, period()))
  }

  /** The first one that can be claimed, else the last one reached. */
  rowToShow(steps: readonly Step[]): number {
    const waiting = steps.findIndex(step => this.hasAward(step))
    return waiting >= 0
      ? waiting
      : Math.max(
          steps.findLastIndex(step => this.isReached(step)),
          0,
        )
  }

  /** The product that buys the paid awards, as a step names it. */
  productOf(step: Step | undefined): RechargeTemplateInfo | undefined {
    return step && productAt(RechargeFamily.Type_GatePass, step.index - 1)
  }
}

/** The pass whose steps are gates of the main line. */
export const gatePass = new GatePass()

/** Filled height of the track in pixels. Each row's bar starts at the previous row's dot and ends at its own. */
export function filledHeight(gates: readonly number[], current: number): number {
  const row = gates.findIndex(gate => gate > current)
  if (row < 0) return (gates.length - 0.5) * ROW_HEIGHT
  const [top, height] = row === 0 ? [0, 64] : [(row - 1) * ROW_HEIGHT + 60, 132]
  const previous = gates[row - 1] ?? 0
  return top + (height * (current - previous)) / (gates[row] - previous)
}

/** The text of the button that buys the pass. */
export function offerText(step: Step | undefined): string {
  const price = priceText(gatePass.productOf(step))
  return price && price + text(SharedText.buy)
}
