import { awardText, idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, int64, string } from '#core/binary/layout'

const detail = {
  /** Difficulty within the type, from 1. */
  gateIdx: int16,
  mapId: idOf('mapTemplateList'),
  showFight: int64,
  showRole: idOf('roleTemplateList'),
  name: string,
  description: string,
  monsterList: numbers(',', 'monsterTemplateList'),
  firstPassAwards: awardText,
  passAwards: awardText,
  openWeekDays: numbers('|'),
}

/** A difficulty of one of the three types. */
export class MaterialCopyTemplateInfo extends rowOf({ id: int32, groupId: int32 }, detail) {}

export class MaterialCopyTemplateList extends listOf(MaterialCopyTemplateInfo) {
  private readonly groupsById = this.groupBy(row => row.groupId)

  override getInfo(id: number): MaterialCopyTemplateInfo | null {
    return this.detailed(id)
  }

  getGroupList(groupId: number): MaterialCopyTemplateInfo[] | null {
    const rows = this.groupsById.get(groupId)
    return rows ? this.allDetailed(rows) : null
  }
}
