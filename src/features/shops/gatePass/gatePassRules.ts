import { awardsOfDay } from '#config/templates/fields'
import { text } from '#core/text/yuyanbaoManager'
import type { GateTokenTemplateInfo as Step } from '#features/activities/welfare/gateTokenTemplateList'
import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { productAt } from '../pack/packProduct'
import { RechargeFamily } from '../recharge/rechargeFamily.table'
import type { RechargeTemplateInfo } from '../recharge/rechargeTemplateList'

export const Track = { free: 0, paid: 1 } as const
export const ROW_HEIGHT = 128

const period = () => dataHub.wonderActivityInfo.getTongGuanZhanLingPeriod() ?? 0

export const passSteps = (): Step[] => configHub.gateTokenTemplateList.getList(period())
export const isPassBought = (): boolean => dataHub.wonderActivityInfo.tongGuanZhanLingIsPay
export const isReached = (step: Step): boolean => dataHub.selfPlayerInfo.currentGateId >= step.gate
export const isClaimed = (step: Step, track: number): boolean =>
  dataHub.wonderActivityInfo.getTongGuanZhanLingisAward(track, step.gate)
export const canClaim = (step: Step, track: number): boolean =>
  isReached(step) && !isClaimed(step, track) && (track === Track.free || isPassBought())

/** A step's awards. Their table windows are given in periods of the pass, not in days. */
export const awardsOf = (step: Step, track: number): ItemInfo[] =>
  configHub.awardTemplateList.getPropsByIds(awardsOfDay(track === Track.free ? step.awards : step.extraAwards, period()))

/** The awards of all steps, with the counts of equal items added up. */
export function mergedAwards(isWanted: (step: Step, track: number) => boolean = () => true): ItemInfo[] {
  const merged = new Map<number, ItemInfo>()
  const items = passSteps().flatMap(step =>
    Object.values(Track).flatMap(track => (isWanted(step, track) ? awardsOf(step, track) : [])),
  )
  for (const item of items) {
    const known = merged.get(item.tempId)
    if (known) known.setCount(known.count + item.count)
    else merged.set(item.tempId, item)
  }
  return [...merged.values()]
}

/** Filled height of the track in pixels. Each row's bar starts at the previous row's dot and ends at its own. */
export function filledHeight(gates: readonly number[], current: number): number {
  const next = gates.findIndex(gate => gate > current)
  if (next < 0) return (gates.length - 0.5) * ROW_HEIGHT
  const [top, height] = next === 0 ? [0, 64] : [(next - 1) * ROW_HEIGHT + 60, 132]
  const previous = gates[next - 1] ?? 0
  return top + (height * (current - previous)) / (gates[next] - previous)
}

/** The first row that can be claimed, else the last one reached. */
export function rowToShow(): number {
  const steps = passSteps()
  const waiting = steps.findIndex(step => canClaim(step, Track.free) || canClaim(step, Track.paid))
  return waiting >= 0 ? waiting : Math.max(steps.findLastIndex(isReached), 0)
}

export const passProduct = (step: Step | undefined): RechargeTemplateInfo | undefined =>
  step && productAt(RechargeFamily.Type_GatePass, step.index - 1)

export const priceText = (product: RechargeTemplateInfo | undefined): string =>
  product ? product.priceLabel + text(10000122) : ''
