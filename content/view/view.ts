import type { PrefabNode } from '#engine/formats'
import type { Picture } from '../paint/svg'
import { arrange, previewOf, toPrefab } from './build'
import type { PathsIn, ViewNode } from './node'
import type { Preview } from './preview'

/** A described view. Its type knows the paths of all nodes; see `NodePath` and `RowPath`. */
export interface View<Paths extends string = string, Rows extends Record<string, string> = Record<string, string>> {
  readonly name: string
  readonly root: ViewNode<string, Paths>
  readonly rows: { readonly [Row in keyof Rows]: ViewNode<string, Rows[Row]> }
  /** Pictures of the view's sheet that no node shows from the start. */
  readonly pictures: Record<string, Picture>
  /** Files of their own beside the view, by name with ending: `manghelibaoshangtu.jpg`. */
  readonly loose: Record<string, Picture>
}

/** The paths of a view's nodes: `type Path = NodePath<typeof import('./mail.view').default>`. */
export type NodePath<V> = V extends View<infer Paths> ? Paths : never
/** The paths in one of its rows. */
export type RowPath<V, Row extends string> =
  V extends View<string, infer Rows> ? (Row extends keyof Rows ? Rows[Row] : never) : never

type Rows = Record<string, ViewNode>
/** A name that was put together at run time would make every path right: its type says so instead. */
type Exact<Node> = string extends PathsIn<Node> ? 'the names in this view must be literal' : unknown

/** A view, its rows by their names and what else belongs to it. The name is that of its prefab and sheet. */
export function view<Root extends ViewNode, const R extends Rows = Record<never, never>>(
  name: string,
  root: Root & Exact<Root>,
  {
    rows = {} as R,
    pictures = {},
    loose = {},
  }: { rows?: R; pictures?: Record<string, Picture>; loose?: Record<string, Picture> } = {},
): View<Inner<Root>, { [Row in keyof R]: Inner<R[Row]> }> {
  return { name, root: root as never, rows: rows as never, pictures, loose }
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
  return compiled
}
