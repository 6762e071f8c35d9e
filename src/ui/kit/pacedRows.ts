import type { RowClass } from './listRow'
import type { TUIList } from './tuiList'
import type { TUINode } from './tuiNode'

const [PAUSE_MS, ENTRY_MS] = [50, 500]

/** Fills a list with rows that come one by one, each fading in as it grows. Rows that replace others are there at once. */
export function setPacedRows<Row extends TUINode, Data>(
  list: TUIList,
  records: readonly Data[],
  rowClass: RowClass<Row, Data>,
  pauseMs = PAUSE_MS,
): void {
  const isFirst = list.isEmpty
  list.setDelay(pauseMs)
  list.setRows(records, rowClass, {
    scrollTo: 'same',
    setup(row) {
      if (!isFirst) return
      row.playAlphaAnim(0.5, 1, ENTRY_MS)
      row.playScaleAnim(0.8, 1, ENTRY_MS)
    },
  })
}
