import { ItemId } from '#config/items/itemId.table'
import { configHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { floorPower } from '../shared/floorPower'
import type { AdvancePrisonTemplateInfo } from './advancePrisonTemplateList'

export const FLOORS_A_BASE = 10
/** A crush jump is offered to a line-up with more than this many times the next floor's power. */
export const CRUSH_POWER = 2
/** States of the box behind the last floor of a base. */
export const BoxState = { none: 0, waits: 1, claimed: 2 } as const
/** Rows that are repeated for the floors beyond the table. */
const REPEATED = { first: 301, count: 100 }
const LEVEL_FACTORS = [2.5, 2.2, 2, 1.8, 1.5]

export const topFloor = (): number => configHub.conditionTemplateList.getAdvancePrisonTicketInfos()[3] ?? 0

/** The gold for one ticket, and how many tickets a player may hold after a purchase. */
export function ticketOffer(): { price: number; most: number } {
  const [, , price = 0, , most = 0] = configHub.conditionTemplateList.getAdvancePrisonTicketInfos()
  return { price, most }
}

export const endsBase = (floor: number): boolean => floor > 0 && floor % FLOORS_A_BASE === 0

const baseOf = (floor: number) => Math.max(1, Math.ceil(floor / FLOORS_A_BASE))
const withinBase = (floor: number) => ((floor - 1) % FLOORS_A_BASE) + 1

/** The row with a floor's figure, monsters and record. */
export function towerRow(floor: number): AdvancePrisonTemplateInfo | null {
  const floors = configHub.advancePrisonTemplateList
  return floors.getInfo(floor) ?? floors.getInfo(((floor - 1) % REPEATED.count) + REPEATED.first)
}

export const towerPower = (floor: number): number =>
  configHub.advancePrisonTemplateList.getInfo(floor)?.showFight ??
  floorPower(configHub.conditionTemplateList.getAdvanceFightParams(), floor)

export function towerPlace(floor: number): [base: number, floor: number] {
  const row = configHub.advancePrisonTemplateList.getInfo(floor)
  return row ? [row.base, row.floor] : [baseOf(floor), withinBase(floor)]
}

export function towerAwards(floor: number): ItemInfo[] {
  const base = baseOf(floor)
  const [copper, stones] = floor <= 100 ? [base * 10_000, base * 10] : [base * 6000 + 60_000, base * 2 + 82]
  return [
    ItemInfo.of(ItemId.MONEY_ITEMID_COOPER, copper),
    ItemInfo.of(ItemId.STAGE_STONE_TEMPLATE_ID, stones),
    ItemInfo.of(ItemId.MONEY_ITEMID_BALANCE, 10),
  ]
}

/** Level and stage that the detail window shows for the monster in a slot. */
export function guardGrowth(floor: number, slot: number): { level: number; stage: number } {
  // In tenths, since 5 x 2.2 is a little above 11 in floating point.
  const level = Math.ceil((floor * Math.round(LEVEL_FACTORS[slot] * 10)) / 10)
  return { level, stage: level <= 100 ? 0 : Math.min(6, Math.ceil(level / 200)) }
}

/** Floors that count towards the box of a base. */
export const boxProgress = (base: number, passed: number): number =>
  base === baseOf(passed) ? Math.max(withinBase(passed), 0) : 0

/** The base to show and its number of passed floors. A finished base stays while its box is unclaimed, and at the top. */
export function shownBase(passed: number, boxState: number): { base: number; passFloor: number } {
  const stays = endsBase(passed) && (boxState === BoxState.waits || passed >= topFloor())
  if (stays) return { base: baseOf(passed), passFloor: FLOORS_A_BASE }
  return { base: baseOf(passed + 1), passFloor: passed % FLOORS_A_BASE }
}

export function canCrush(passed: number, boxState: number, power: number): boolean {
  if (passed >= topFloor() || (endsBase(passed) && boxState === BoxState.waits)) return false
  return CRUSH_POWER * towerPower(passed + 1) < power
}
