import type { BuiltPanels } from '#ui/panels/panelClasses'
import { PanelId, panelRows } from './panelId.table'

type Rows = typeof panelRows
type ClassOf<Name extends keyof Rows> = Rows[Name] extends readonly [...unknown[], { class: infer Class }]
  ? Class
  : Capitalize<Name>

/** A class that no `panels.ts` names does not compile here. */
type PanelClassName = NamedIn<BuiltPanels, { [Name in keyof Rows]: ClassOf<Name> }[keyof Rows]>
type NamedIn<Names, Name extends keyof Names> = Name

/** The letters that the head of the table explains, in the same order. */
type Flags = `${'d' | ''}${'t' | ''}${'k' | ''}${'s' | ''}${'p' | ''}${'v' | ''}`

type Row = readonly [
  id: number,
  host: keyof Rows | null,
  layer: 1 | 2 | 3 | 4 | 5 | 6,
  adapt: 1 | 2,
  opacity: -1 | 0.5 | 0.8 | 0.9 | 1,
  flags: Flags,
  names?: { view?: string; class?: string },
]

/** Where and how a screen opens. */
interface PanelRecord {
  readonly id: number
  readonly name: keyof Rows
  readonly panelClass: PanelClassName
  readonly view: string
  /** Id of the tab host. */
  readonly group: number | null
  readonly layer: number
  readonly adapt: number
  readonly opacity: number
  readonly flags: string
}

const rows: { readonly [Name in keyof Rows]: Row } = panelRows

/** The screens that can be opened, in the order of the table. */
export const panelRecords: readonly PanelRecord[] = Object.entries(rows).map(([key, row]) => {
  const [id, host, layer, adapt, opacity, flags, names] = row
  const name = key as keyof Rows
  const panelClass = (names?.class ?? name[0].toUpperCase() + name.slice(1)) as PanelClassName
  return { id, name, panelClass, view: names?.view ?? name, group: host && PanelId[host], layer, adapt, opacity, flags }
})
