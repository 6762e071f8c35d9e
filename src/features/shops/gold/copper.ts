import { configHub } from '#hubs'

/** Copper that one use of the exchange brings: it rises with the gates, up to one of them. */
export function copperOfUse(gateId: number): number {
  const gate = Math.min(configHub.conditionTemplateList.getGoldInfo().baseGold, gateId)
  return Math.floor((gate - 60) / 20) * 1000 + Math.floor(gate ** 2 / 20_000) * 500 + 6000
}
