import { ItemId } from '#config/items/itemId.table'
import { configHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { floorPower } from '../shared/floorPower'
import type { ShiKongMingJingTemplateInfo } from './shiKongMingJingTemplateList'

/** Floors of a base; the last one is a boss's. */
export const REALM_BASE = 5

export const realmTop = (): number => configHub.conditionTemplateList.getShiKongMiJingMax()[3]?.[0] ?? 0

/** Base and floor within it. Floor 0, before anything is passed, is 1-0. */
export const realmStage = (floor: number): [base: number, floor: number] => [
  Math.max(1, Math.ceil(floor / REALM_BASE)),
  ((floor - 1) % REALM_BASE) + 1,
]

/** The row that holds a floor's data: beyond the table its rows come round again; none above the top floor. */
export function realmRowId(floor: number): number | undefined {
  const [first = 1, last = 1] = configHub.conditionTemplateList.getShiKongMiJingMax()[4] ?? []
  return floor > realmTop() ? undefined : ((floor - first) % (last - first + 1)) + 1
}

export const realmRow = (floor: number): ShiKongMingJingTemplateInfo | null =>
  configHub.shiKongMingJingTemplateList.getInfo(realmRowId(floor) ?? 0)

export const realmPower = (floor: number): number =>
  configHub.shiKongMingJingTemplateList.getInfo(floor)?.showFight ??
  floorPower(configHub.conditionTemplateList.getShiKongMiJingFightParams(), floor)

/** Of every floor; a boss's row adds its own. */
export const realmAwards = (floor: number): ItemInfo[] =>
  [ItemId.XILIAN_STONE_TEMPLATE_ID, ItemId.STAGE_STONE_TEMPLATE_ID].map(id => ItemInfo.of(id, Math.ceil(floor / 10) * 5 + 100))
