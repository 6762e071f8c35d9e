import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16 } from '#core/binary/layout'

/** A gate whose reward is ten draws. */
export class CustomTenDrawTemplateInfo extends rowOf({ gate: int16 }, {}) {}

export class CustomTenDrawTemplateList extends listOf(CustomTenDrawTemplateInfo) {
  getGateList(): number[] {
    return [...this.rows.keys()].sort((a, b) => a - b)
  }

  protected override keyOf(row: CustomTenDrawTemplateInfo): number {
    return row.gate
  }
}
