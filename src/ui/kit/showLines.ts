import type { RowClass } from './listRow'
import type { TUINode } from './tuiNode'

const shown = new WeakMap<TUINode, TUINode[]>()

/** Puts a few rows that don't scroll into a place, `step` apart, instead of those that were there. The place takes their height. */
export function showLines<Row extends TUINode, Data>(
  place: TUINode,
  records: readonly Data[],
  rowClass: RowClass<Row, Data>,
  step: number,
): Row[] {
  for (const row of shown.get(place) ?? []) if (row.isOwnedBy(place)) row.dispose()
  const rows = records.map((data, i) => {
    const row = new rowClass(data, i)
    place.addNode(row)
    row.setPosition(0, i * step)
    return row
  })
  shown.set(place, rows)
  place.setSize(null, rows.length * step)
  return rows
}
