import { awardText, idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, int64, string, uint8 } from '#core/binary/layout'

// Settings of the whole group are read from the row of its first difficulty.
const detail = {
  name: string,
  description: string,
  firstAwardStr: awardText,
  baseAwardStr: awardText,
  /** Items that a sweep may bring. */
  sweepAwardStr: numbers('|', 'itemtemplateList'),
  mapId: idOf('mapTemplateList'),
  showFight: int64,
  showRole: idOf('roleTemplateList'),
  /** The system whose gate opens the group. */
  sysOpenId: idOf('systemOpenTemplateList'),
  dailyTimes: int32,
  ticketId: idOf('itemtemplateList'),
  bgType: int16,
  showAwardStr: numbers('|', 'itemtemplateList'),
  /** The first number is not used, then the least and the most awards of a sweep. */
  baseAwardScript: numbers(),
  showIconId: idOf('itemtemplateList'),
}

/** A difficulty of a copy group; both count from 1. */
export class CommonCopyTemplateInfo extends rowOf({ group: uint8, index: int16 }, detail) {}

export class CommonCopyTemplateList extends listOf(CommonCopyTemplateInfo) {
  private readonly buildings = this.groupBy(row => row.group)

  getAllCopyTypes(): number[] {
    return [...this.buildings.keys()]
  }

  getInfoByGateAndIndex(group: number, index: number): CommonCopyTemplateInfo | null {
    return this.getInfo2(this.buildings.get(group)?.find(row => row.index === index) ?? null)
  }

  getGroupList(group: number): CommonCopyTemplateInfo[] | null {
    const rows = this.buildings.get(group)
    return rows ? this.allDetailed(rows) : null
  }

  protected override keyOf(): null {
    return null
  }
}
