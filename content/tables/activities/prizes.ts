import type { StoredRow } from '#config/templates/templateInfo'
import type { WeekActivityAwardTemplateInfo } from '#features/activities/week/weekActivityAwardTemplateList'
import { awards, type Goods } from '../awards'

const rows: StoredRow<typeof WeekActivityAwardTemplateInfo>[] = []

/** Creates a set of awards for an activity type and returns its key. */
export function prize(actType: number, ...goods: Goods[]): number {
  const awardIdList = awards(...goods)
  const same = rows.filter(row => row.actType === actType)
  const known = same.find(row => row.awardIdList === awardIdList)
  return known?.key ?? prizeAs(actType, Math.max(0, ...same.map(row => row.key)) + 1, ...goods)
}

/** A set of awards whose key is defined elsewhere. */
export function prizeAs(actType: number, key: number, ...goods: Goods[]): number {
  rows.push({ id: rows.length + 1, actType, key, minOpenDay: 0, maxOpenDay: 99_999, awardIdList: awards(...goods) })
  return key
}

export const allPrizes = (): readonly (typeof rows)[number][] => rows
