import type { AwardTemplateInfo } from '#config/items/awardTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'

export type Goods = readonly [itemId: number, count: number, level?: number]

const ids = new Map<string, number>()
const rows: StoredRow<typeof AwardTemplateInfo>[] = []

/** The id of an award of `amount` items. The award table is made of all awards that are requested here. */
export function award(item_id: number, amount: number, level = 0): number {
  const key = `${item_id},${amount},${level}`
  let id = ids.get(key)
  if (id === undefined) {
    id = rows.length + 1
    ids.set(key, id)
    rows.push({ id, item_id, amount, fix_random: 0, level })
  }
  return id
}

export const awardIds = (...goods: Goods[]): number[] => goods.map(stack => award(...stack))

/** Award ids in the format of most tables. */
export const awards = (...goods: Goods[]): string => awardIds(...goods).join('|')

export const allAwards = (): readonly StoredRow<typeof AwardTemplateInfo>[] => rows
