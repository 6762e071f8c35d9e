import type { Node2D } from '#engine'
import type { Layout, RowOf, View } from '#view'
import { TUINode } from './tuiNode'

/**
 * Shows one record in a row of a view; see `rowsIn`. The prefab is taken when the row gets its parent, so fields with
 * initialisers are safe. `initUI` connects taps and listeners, `resetView` draws `data`.
 */
export class ListRow<V extends Layout = Layout, Data = unknown> extends TUINode<V> {
  /** Address of the row's prefab. */
  static readonly prefab: string = ''

  constructor(
    public data: Data,
    /** Its index in the list. */
    readonly index = 0,
  ) {
    super()
    this.setRecord(data)
  }

  override setParent(parent: Node2D | null, index?: number): void {
    super.setParent(parent, index)
    this.setHierarchy((this.constructor as typeof ListRow).prefab)
  }

  getData(): Data {
    return this.data
  }

  /** Shows another record, or the same one again. */
  setData(data: Data): void {
    this.data = data
    this.setRecord(data)
    if (this.component) this.resetView()
  }
}

/** What `TUIList.setRows` makes its rows from. */
export interface RowClass<Row, Data> {
  readonly prefab: string
  new (data: Data, index: number): Row
}

type RowBases<V extends View> = {
  readonly [Name in keyof V['rows'] & string]: {
    readonly prefab: string
    new <Data>(data: Data, index?: number): ListRow<RowOf<V, Name>, Data>
  }
}

/** A base class for each row of a view: `class EmailItem extends rowsIn<View>('emailPanel').emailItem<Mail>`. */
export function rowsIn<V extends View>(view: V['name']): RowBases<V> {
  const baseOf = (row: string) =>
    class extends ListRow {
      static override readonly prefab = `resources/ui/${view}/${view}_${row}.lh`
    }
  return new Proxy({} as RowBases<V>, { get: (_, row: string) => baseOf(row) })
}
