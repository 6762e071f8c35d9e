import { configHub } from '#hubs'

/** The copper from one exchange. It rises with the player's gate, up to a limit. */
export function copperOfUse(gateId: number): number {
  const gate = Math.min(configHub.conditionTemplateList.getGoldInfo().baseGold, gateId)
  return Math.floor((gate - 60) / 20) * 1000 + Math.floor(gate ** 2 / 20_000) * 500 + 6000
}
