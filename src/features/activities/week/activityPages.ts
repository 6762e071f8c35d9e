import { panelRecords } from '#config/panels/panelRecords'
import { type AnyActivity, activities } from './activityTypeId.table'

type Kind = AnyActivity['kind']
type RowOf<Name extends Kind> = Extract<AnyActivity, { kind: Name }>
export type ListPage = RowOf<'packs' | 'targets' | 'tasks'>

const rows: readonly AnyActivity[] = Object.values(activities)

export const isKind = <Name extends Kind>(row: AnyActivity | undefined, ...kinds: Name[]): row is RowOf<Name> =>
  row !== undefined && (kinds as Kind[]).includes(row.kind)

export const activitiesOf = <Name extends Kind>(...kinds: Name[]): RowOf<Name>[] => rows.filter(row => isKind(row, ...kinds))

const byType = new Map(rows.map(row => [row.type, row]))
export const activityByType = (type: number): AnyActivity | undefined => byType.get(type)

export function packPageOf(type: number): RowOf<'packs'> | undefined {
  const row = activityByType(type)
  return isKind(row, 'packs') ? row : undefined
}

export function targetPageOf(type: number): RowOf<'targets'> | undefined {
  const row = activityByType(type)
  return isKind(row, 'targets') ? row : undefined
}

/** The pages with a banner above a list of packs, targets or tasks, by panel id. */
export const activityPages: ReadonlyMap<number, ListPage> = new Map(
  activitiesOf('packs', 'targets', 'tasks').map(row => [row.page, row]),
)

/** The page whose levels a panel lists. */
export const passAt = (panelId: number): RowOf<'pass'> | undefined =>
  activitiesOf('pass').find(({ list, page }) => (list ?? page) === panelId)

const tabs = new Map([...activityPages.values(), ...activitiesOf('pass')].map(row => [row.page, row]))
const placed = panelRecords.flatMap(({ id, group }) => {
  const row = tabs.get(id)
  return row ? [{ row, host: ('host' in row && row.host) || group }] : []
})
const rowsIn = (host: number) => placed.flatMap(page => (page.host === host ? [page.row] : []))

/** The pages in a host, in the order of its tabs. */
export const pagesIn = (host: number): ListPage[] => rowsIn(host).filter(row => isKind(row, 'packs', 'targets', 'tasks'))
export const passesIn = (host: number): RowOf<'pass'>[] => rowsIn(host).filter(row => isKind(row, 'pass'))
export const dotsIn = (host: number): number[] => rowsIn(host).map(({ dot }) => dot)

/** The promotion whose tab a page is. */
export const promotionOf = (page: ListPage): RowOf<'promotion'> | undefined =>
  activitiesOf('promotion').find(({ group }) => pagesIn(group).includes(page))
