import { ItemId as I } from '#config/items/itemId.table'

// What a player earns at a gate. Everything that is measured in hours of idle rewards keeps pace with the gates by itself.

type Income = typeof I.MONEY_ITEMID_COOPER | typeof I.STAGE_STONE_TEMPLATE_ID | typeof I.EQUIP_STONE

const HOURLY: Readonly<Record<Income, (gate: number) => number>> = {
  [I.MONEY_ITEMID_COOPER]: gate => 6000 + gate * 240 + gate ** 2 * 12,
  [I.STAGE_STONE_TEMPLATE_ID]: gate => 6 + Math.floor(gate * 0.7),
  [I.EQUIP_STONE]: gate => 10 + Math.floor(Math.min(gate ** 2 / 30, gate * 6)),
}

/** The idle rewards of an hour after a gate. */
export const hourlyIncome = (itemId: Income, gate: number): number => HOURLY[itemId](gate)

/** The rewards of some hours at a gate, rounded for a table. */
export function incomeOf(itemId: Income, gate: number, hours: number): number {
  const count = hourlyIncome(itemId, gate) * hours
  const unit = 10 ** Math.max(Math.floor(Math.log10(count)) - 1, 0)
  return Math.round(count / unit) * unit
}
