import { ItemId as I } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { ways as medals } from '../../sheets/panels.table'
import { type ItemRow, link } from '../items/item'
import type { SampleTables } from '../sample'
import { type Payout, payouts, UNPAID } from './payouts'

// The ways to get an item are not written by hand. They are calculated from everything that gives it.

const MOST_WAYS = 5
/** Currencies that are also sold. The shop is listed first. */
const SOLD: Record<number, number> = { [I.MONEY_ITEMID_GOLD]: P.goldShopPanel, [I.DAIBIQUAN_ID]: P.daiBiPanel }

/** The screens that give each item. A payout only counts if the item that it needs can be obtained too. */
export function sourcesOf(all: readonly Payout[]): Map<number, Set<number>> {
  const sources = new Map<number, Set<number>>()
  for (let isGrowing = true; isGrowing; ) {
    isGrowing = false
    for (const { items, panel, needs } of all) {
      if (needs !== undefined && !sources.has(needs)) continue
      const panels = panel === undefined ? [...(sources.get(needs ?? 0) ?? [])] : [panel]
      for (const item of items) {
        const known = sources.get(item) ?? new Set()
        const before = known.size
        for (const source of panels) known.add(source)
        sources.set(item, known)
        isGrowing ||= known.size > before
      }
    }
  }
  return sources
}

/** Returns the tables with `get_deploy` filled in for every item. */
export function withWays(tables: SampleTables): SampleTables {
  const sources = sourcesOf(payouts(tables))
  const captions = new Map(medals.map(([panel, caption]) => [panel, caption]))
  const { row, rows } = tables.itemtemplateList!
  const linksOf = (id: number) =>
    [SOLD[id], ...(sources.get(id) ?? [])].filter(panel => captions.has(panel)).slice(0, MOST_WAYS).map(panel => link(panel, captions.get(panel)))
  return { ...tables, itemtemplateList: { row, rows: (rows as ItemRow[]).map(item => ({ ...item, get_deploy: linksOf(item.id).join('|') })) } }
}

/** A line for each item that a screen may cost although there is no way to get it. */
export const unpaidItems = (items: readonly ItemRow[]): string[] =>
  items
    .filter(({ id, get_deploy }) => !get_deploy && !UNPAID.has(id))
    .map(({ id, name }) => `item ${id} ${name}: no screen pays it out (see content/tables/sources/payouts.ts)`)
