import { awardWindows } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

const detail = {
  /** Main-line gate that unlocks the awards. */
  gate: int32,
  awards: awardWindows,
  /** Awards of the paid track. */
  extraAwards: awardWindows,
  /** Place of the pass among the products of its family, from 1. */
  index: int8,
}

/** One step of the gate pass. */
export class GateTokenTemplateInfo extends rowOf({ period: int32, id: int32 }, detail) {}

export class GateTokenTemplateList extends listOf(GateTokenTemplateInfo) {
  getItem(period: number, id: number): GateTokenTemplateInfo | null {
    return this.detailed(keyOf(period, id))
  }

  getList(period: number): GateTokenTemplateInfo[] {
    return this.allDetailed([...this.rows.values()].filter(row => row.period === period))
  }

  protected override keyOf(row: GateTokenTemplateInfo): number {
    return keyOf(row.period, row.id)
  }
}

const keyOf = (period: number, id: number) => period * 1_000_000 + id
