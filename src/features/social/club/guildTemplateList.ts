import { numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'

const detail = {
  /** Club experience that reaches this level. */
  updateCost: int32,
  totalAmount: int16,
  viceAmount: int8,
  /** Flags offered at this level, which the messages call background. */
  iconIds: numbers('|'),
  /** Emblems offered at this level. */
  iconBgIds: numbers('|'),
}

/** A level of a club. */
export class GuildTemplateInfo extends rowOf({ level: int16 }, detail) {}

export class GuildTemplateList extends listOf(GuildTemplateInfo) {
  getItem(level: number): GuildTemplateInfo | null {
    return this.detailed(level)
  }

  getList(): ReadonlyMap<number, GuildTemplateInfo> {
    return this.rows
  }

  protected override keyOf(row: GuildTemplateInfo): number {
    return row.level
  }
}
