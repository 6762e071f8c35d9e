import { numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'

const detail = {
  /** Club experience needed for this level. */
  updateCost: int32,
  totalAmount: int16,
  viceAmount: int8,
  /** Flags that can be chosen at this level. In the messages a flag is called background. */
  iconIds: numbers('|'),
  /** Emblems that can be chosen at this level. */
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
