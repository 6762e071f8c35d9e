import type { RowClass, StoredRow } from '#config/templates/templateInfo'
import type { TemplateListName } from '#config/templates/templateLists.table'

/** The sample rows of a configuration table, with the row class that defines their layout. */
export interface SampleTable {
  row: RowClass
  rows: readonly object[]
}

/** Tables by the name of their list in the configuration hub. */
export type SampleTables = Partial<Record<TemplateListName, SampleTable>>

/** Rows that other tables create while they are imported (awards, skills, products). They are read when the file is written. */
export const collected = <R extends RowClass>(row: R, rows: () => readonly StoredRow<R>[]): SampleTable => ({
  row,
  get rows() {
    return rows()
  },
})

/** Rows as objects, for tables that are computed. */
export const table = <R extends RowClass>(row: R, rows: readonly StoredRow<R>[]): SampleTable => ({ row, rows })

/**
 * Rows as an aligned grid: the names of the columns, one line per row,
 * and the values of all fields that have no column.
 */
export function grid<R extends RowClass, const C extends readonly (keyof StoredRow<R>)[]>(
  row: R,
  columns: C,
  cells: readonly { readonly [I in keyof C]: StoredRow<R>[C[I]] }[],
  ...rest: Exclude<keyof StoredRow<R>, C[number]> extends never ? [] : [rest: Omit<StoredRow<R>, C[number]>]
): SampleTable {
  return {
    row,
    rows: cells.map(line => ({ ...rest[0], ...Object.fromEntries(columns.map((name, i) => [name, line[i]])) })),
  }
}
