import type { ListFormat, PrefabNode } from '#engine/formats'
import type { Picture } from '../paint/svg'
import { arrange, previewOf, toPrefab } from './build'
import type { PathsIn, ViewNode } from './node'
import type { Preview } from './preview'

/** What the type of a view or row knows: its nodes, as `path:kind`. */
export interface Layout<Entries extends string = string> {
  /** In the type only. */
  readonly entries: Entries
}

/** A described view: `type View = typeof import('./mail.view').default`. */
export interface View<
  Paths extends string = string,
  Rows extends Record<string, string> = Record<string, string>,
  Name extends string = string,
> extends Layout<Paths> {
  readonly name: Name
  readonly root: ViewNode<string, Paths>
  readonly rows: { readonly [Row in keyof Rows]: ViewNode<string, Rows[Row]> }
  /** Pictures of the view's sheet that no node shows from the start. */
  readonly pictures: Record<string, Picture>
  /** Files of their own beside the view, by name with ending: `manghelibaoshangtu.jpg`. */
  readonly loose: Record<string, Picture>
}

/** The paths of the nodes in a view or row. */
export type NodePath<V extends Layout> = PathOf<V['entries']>
type PathOf<Entry extends string> = Entry extends `${infer Path}:${string}` ? Path : Entry
/** One row of a view. */
export type RowOf<V extends View, Row extends keyof V['rows']> = Layout<Inner<V['rows'][Row]>>
/** What lies below one node of a view or row, for a widget that is built on that node. */
export type PartOf<V extends Layout, Path extends NodePath<V>> = Layout<Below<V['entries'], Path>>
type Below<Entry, Path extends string> = Entry extends `${Path}/${infer Rest}` ? Rest : never

type Rows = Record<string, ViewNode>
/** A name that was put together at run time would make every path right: its type says so instead. */
type Exact<Node> = string extends PathsIn<Node> ? 'the names in this view must be literal' : unknown

/** A view, its rows by their names and what else belongs to it. The name is that of its prefab and sheet. */
export function view<const Name extends string, Root extends ViewNode, const R extends Rows = Record<never, never>>(
  name: Name,
  root: Root & Exact<Root>,
  {
    rows = {} as R,
    pictures = {},
    loose = {},
  }: { rows?: R; pictures?: Record<string, Picture>; loose?: Record<string, Picture> } = {},
): View<Inner<Root>, { [Row in keyof R]: Inner<R[Row]> }, Name> {
  return { name, entries: '' as never, root: root as never, rows: rows as never, pictures, loose }
}
type Inner<Node> = Node extends ViewNode<string, infer Paths> ? Paths : never

/** Numbered pictures without nodes: `frames('q', 0, 8, i => ...)`. */
export const frames = (prefix: string, from: number, to: number, paint: (i: number) => Picture): Record<string, Picture> =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, i) => [prefix + (from + i), paint(from + i)]))

export interface CompiledView {
  /** By file name. */
  prefabs: Record<string, PrefabNode>
  /** The view's own sheet. */
  pictures: Record<string, Picture>
  preview: Preview
}

export function compile(view: View): CompiledView {
  const compiled: CompiledView = { prefabs: {}, pictures: { ...view.pictures }, preview: {} }
  const roots: [string, ViewNode][] = [
    [view.name, view.root],
    ...Object.entries(view.rows).map(([row, node]): [string, ViewNode] => [`${view.name}_${row}`, node]),
  ]
  for (const [name, root] of roots) {
    arrange(root)
    compiled.prefabs[name] = { ...toPrefab(root, view.name, compiled.pictures), n: name }
    compiled.preview[name] = previewOf(root)
  }
  const [, ...rows] = Object.entries(compiled.prefabs)
  const sizes = Object.fromEntries(rows.map(([name, { w, h }]) => [`resources/ui/${view.name}/${name}.lh`, [w, h] as const]))
  if (rows.length > 0) for (const prefab of Object.values(compiled.prefabs)) noteRows(prefab, sizes)
  return compiled
}

/** A list knows the sizes of its view's rows, so it can be laid out before a row's prefab has been loaded. */
function noteRows(node: PrefabNode, rows: ListFormat['rows']): void {
  if (node.k === 'list') node.format = { gap: [0, 0], cols: 1, ...node.format, rows }
  for (const child of node.c ?? []) noteRows(child, rows)
}
