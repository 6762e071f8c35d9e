import { ItemId as I } from '#config/items/itemId.table'

// What a player earns at a gate. Everything that is measured in hours of idle rewards keeps pace with the gates by itself.

type Income = typeof I.MONEY_ITEMID_COOPER | typeof I.STAGE_STONE_TEMPLATE_ID | typeof I.EQUIP_STONE

const HOURLY: Readonly<Record<Income, (gate: number) => number>> = {
  [I.MONEY_ITEMID_COOPER]: gate => 6000 + gate * 240 + gate ** 2 * 12,
  [I.STAGE_STONE_TEMPLATE_ID]: gate => 6 + Math.floor(gate * 0.7),
  [I.EQUIP_STONE]: gate => 10 + Math.floor(Math.min(gate ** 2 / 30, gate * 4)),
}

/** The idle rewards of an hour after a gate. */
export const hourlyIncome = (itemId: Income, gate: number): number => HOURLY[itemId](gate)

/** Two digits are enough in a table. */
export const rounded = (count: number): number => Number(count.toPrecision(2))

/** The rewards of some hours at a gate. */
export const incomeOf = (itemId: Income, gate: number, hours: number): number => Math.round(rounded(hourlyIncome(itemId, gate) * hours))

/** Prices are made for a player in his second week: then an hour brings copper and both stones for the same worth. */
const USUAL_GATE = 350
const COPPER_FOR_A_DIAMOND = 50_000
const HOUR = hourlyIncome(I.MONEY_ITEMID_COOPER, USUAL_GATE) / COPPER_FOR_A_DIAMOND

/** What copper and stones are worth in diamonds. */
export const incomeWorth = (itemId: Income): number => rounded(HOUR / hourlyIncome(itemId, USUAL_GATE))

/** As much copper or stones as these diamonds are worth. */
export const incomeFor = (diamonds: number, itemId: Income): number => Math.round(rounded(diamonds / incomeWorth(itemId)))
