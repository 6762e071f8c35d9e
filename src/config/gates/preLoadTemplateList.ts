/*
 * Keeps file rows in groups by id; getList hands out a group as it was indexed, and getTemp runs
 * one row through getInfo2.
 */
import { int8, int32, string } from '#core/binary/layout'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

/** Files by group. */
export class PreLoadTemplateInfo extends rowOf({ id: int32 }, { path: string, type: int8 }) {}

export class PreLoadTemplateList extends listOf(PreLoadTemplateInfo) {
  private readonly byGroup = this.groupBy(row => row.id)

  /**
   * An unknown group gives an empty list.
   */
  getList(groupId: number): readonly PreLoadTemplateInfo[] {
    return this.byGroup.get(groupId) ?? []
  }

  getTemp(row: PreLoadTemplateInfo): PreLoadTemplateInfo {
    return this.getInfo2(row)
  }
}
