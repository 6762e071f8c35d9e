import type { ListFormat, PrefabNode } from '#engine/formats'
import type { Picture } from '../paint/svg'
import { arrange, toPrefab } from './build'
import type { PathsIn, ViewNode } from './node'

/** The nodes of a view or row, as `path:kind`. Only used as a type. */
export interface Layout<Entries extends string = string> {
  /** Exists only in the type. */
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
  /** Pictures in the view's sheet that no node shows at first. */
  readonly pictures: Record<string, Picture>
  /** Separate picture files beside the view, by file name: `manghelibaoshangtu.jpg`. */
  readonly loose: Record<string, Picture>
}

/** For a base class of panels: the views of its subclasses must have all nodes of `Part`. */
export interface Holds<Part extends Layout> {
  /** Exists only in the type. */
  readonly holds?: (entry: Part['entries']) => void
}
/** The nodes that a function of the kit makes, for bases that use them: `MadeBy<typeof rankAwardPage<[]>>`. */
export type MadeBy<F extends (...args: never[]) => unknown> = Layout<PathsIn<ReturnType<F>>>

/** The paths of the nodes in a view or row. */
export type NodePath<V extends Layout> = PathOf<V['entries']>
type PathOf<Entry extends string> = Entry extends `${infer Path}:${string}` ? Path : Entry
/** One row of a view. */
export type RowOf<V extends View, Row extends keyof V['rows']> = Layout<Inner<V['rows'][Row]>>
/** The nodes below one node of a view or row, for a widget that uses this node. */
export type PartOf<V extends Layout, Path extends NodePath<V>> = Layout<Below<V['entries'], Path>>
export type Below<Entry, Path extends string> = Entry extends `${Path}/${infer Rest}` ? Rest : never

type Rows = Record<string, ViewNode>
/** A name that is built at run time would make every path valid. Then this type becomes an error message. */
type Exact<Node> = string extends PathsIn<Node> ? 'the names in this view must be literal' : unknown

/** A view with its rows by name, further pictures and files. `name` is the name of its prefab and sheet. */
export function view<const Name extends string, Root extends ViewNode, const R extends Rows = Record<never, never>>(
  name: Name,
  root: Root & Exact<Root>,
  {
    rows = {} as R,
    pictures = {},
    loose = {},
  }: { rows?: R; pictures?: Record<string, Picture>; loose?: Record<string, Picture> } = {},
): View<Inner<Root>, { [Row in keyof R]: Inner<R[Row]> }, Name> & Holds<Layout<Inner<Root>>> {
  return { name, entries: '' as never, root: root as never, rows: rows as never, pictures, loose }
}
type Inner<Node> = Node extends ViewNode<string, infer Paths> ? Paths : never

/** Numbered pictures that no node shows: `frames('q', 0, 8, i => ...)`. */
export const frames = (prefix: string, from: number, to: number, paint: (i: number) => Picture): Record<string, Picture> =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, i) => [prefix + (from + i), paint(from + i)]))

interface CompiledView {
  /** By file name. */
  prefabs: Record<string, PrefabNode>
  /** The view's own sheet. */
  pictures: Record<string, Picture>
}

export function compile(view: View): CompiledView {
  const compiled: CompiledView = { prefabs: {}, pictures: { ...view.pictures } }
  const roots: [string, ViewNode][] = [
    [view.name, view.root],
    ...Object.entries(view.rows).map(([row, node]): [string, ViewNode] => [`${view.name}_${row}`, node]),
  ]
  for (const [name, root] of roots) {
    arrange(root)
    compiled.prefabs[name] = { ...toPrefab(root, view.name, compiled.pictures), n: name }
  }
  const [, ...rows] = Object.entries(compiled.prefabs)
  const sizes = Object.fromEntries(rows.map(([name, { w, h }]) => [`resources/ui/${view.name}/${name}.lh`, [w, h] as const]))
  if (rows.length > 0) for (const prefab of Object.values(compiled.prefabs)) noteRows(prefab, sizes)
  return compiled
}

/** Stores the row sizes of the view in a list, so that it can be laid out before a row's prefab has loaded. */
function noteRows(node: PrefabNode, rows: ListFormat['rows']): void {
  if (node.k === 'list') node.format = { gap: [0, 0], cols: 1, ...node.format, rows }
  for (const child of node.c ?? []) noteRows(child, rows)
}
