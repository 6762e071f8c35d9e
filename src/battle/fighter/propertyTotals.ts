import { PropertyId } from '#config/properties/propertyId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { WHOLE } from '../shares'

/** Ids from here on do not act in a battle. */
export const PROPERTY_COUNT = PropertyId.hpRate + 1
const RATE_OFFSET = PropertyId.attackRate - PropertyId.attack

/** Raw values by property id. */
export class PropertyLayer {
  readonly values = new Float64Array(PROPERTY_COUNT)
  readonly isPresent = new Uint8Array(PROPERTY_COUNT)
  isEmpty = true

  add(id: number, value: number): void {
    if (!(id < PROPERTY_COUNT)) return
    this.values[id] += value
    this.isPresent[id] = 1
    this.isEmpty = false
  }

  addLayer(layer: PropertyLayer): void {
    if (layer.isEmpty) return
    for (let id = 1; id < PROPERTY_COUNT; id++) if (layer.isPresent[id]) this.add(id, layer.values[id])
  }

  clear(): void {
    if (this.isEmpty) return
    this.values.fill(0)
    this.isPresent.fill(0)
    this.isEmpty = true
  }
}

/** Sums a fighter's base values and their changes. Hits do this all the time, so it works on arrays and allocates nothing. */
export class PropertyTotals {
  readonly base = new PropertyLayer()
  /** Lasting changes from buffs and passive skills. */
  readonly _dynamicList = new PropertyLayer()
  /** The momentary changes that count now. */
  readonly _realTimeList = new PropertyLayer()

  /** When two base items have the same id, the later one counts. */
  load(list: readonly PropertyItem[]): void {
    const { base } = this
    base.clear()
    for (const { id, proValue } of list) {
      if (id < PROPERTY_COUNT) base.values[id] = 0
      base.add(id, proValue)
    }
  }

  has(id: number): boolean {
    return this.base.isPresent[id] + this._dynamicList.isPresent[id] + this._realTimeList.isPresent[id] > 0
  }

  /** The rates of attack, defence and HP scale only the base; flat changes come on top. */
  total(id: number): number {
    const hasRate = id >= PropertyId.attack && id <= PropertyId.hp
    const base = this.base.values[id]
    return (hasRate ? base * (1 + this.change(id + RATE_OFFSET) / WHOLE) : base) + this.change(id)
  }

  clear(): void {
    this.base.clear()
    this._dynamicList.clear()
    this._realTimeList.clear()
  }

  private change(id: number): number {
    return this._dynamicList.values[id] + this._realTimeList.values[id]
  }
}
