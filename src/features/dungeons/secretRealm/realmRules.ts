import { ItemId } from '#config/items/itemId.table'
import { HOUR_SEC } from '#core/time/durations'
import { configHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { floorPower } from '../shared/floorPower'
import type { ShiKongMingJingTemplateInfo } from './shiKongMingJingTemplateList'

/** Number of floors in a base; the last one has a boss. */
export const REALM_BASE = 5

/** After so many lost fights the realm is closed. They are forgotten `rest` seconds after the last one. */
export const RealmLock = { mostFailures: 10, rest: 2 * HOUR_SEC }

export const realmTop = (): number => configHub.conditionTemplateList.getShiKongMiJingMax()[3]?.[0] ?? 0

/** Base and floor within it, both from 1. Floor 0 (nothing passed yet) gives 1-0. */
export const realmStage = (floor: number): [base: number, floor: number] => [
  Math.max(1, Math.ceil(floor / REALM_BASE)),
  ((floor - 1) % REALM_BASE) + 1,
]

/** The table row for a floor. After the last row the rows repeat; above the top floor there is none. */
export function realmRowId(floor: number): number | undefined {
  const [first = 1, last = 1] = configHub.conditionTemplateList.getShiKongMiJingMax()[4] ?? []
  return floor > realmTop() ? undefined : ((floor - first) % (last - first + 1)) + 1
}

export const realmRow = (floor: number): ShiKongMingJingTemplateInfo | null =>
  configHub.shiKongMingJingTemplateList.getInfo(realmRowId(floor) ?? 0)

export const realmPower = (floor: number): number =>
  configHub.shiKongMingJingTemplateList.getInfo(floor)?.showFight ??
  floorPower(configHub.conditionTemplateList.getShiKongMiJingFightParams(), floor)

/** Awards that every floor gives; the row of a boss floor adds more. */
export const realmAwards = (floor: number): ItemInfo[] =>
  [ItemId.XILIAN_STONE_TEMPLATE_ID, ItemId.STAGE_STONE_TEMPLATE_ID].map(id => ItemInfo.of(id, Math.ceil(floor / 10) * 5 + 100))
