import { idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, int64, string } from '#core/binary/layout'
import { strSplitToInts } from '#core/text/numberText'

const detail = {
  /** Recommended power. */
  showFight: int64,
  showRole: idOf('roleTemplateList'),
  feLimit: int64,
  monsterList: numbers(',', 'monsterTemplateList'),
  mapId: idOf('mapTemplateList'),
  /** Empty, or three parts separated by "|": heroes with core flags, a text, and a percentage of the power. */
  record: string,
}

/** A floor of the tower, `floor` within its base. */
export class AdvancePrisonTemplateInfo extends rowOf({ id: int32, base: int16, floor: int8 }, detail) {
  /** Recommended heroes: role and core flag. */
  recordList: number[][] = []
  recordLangId = 0
  /** In ten-thousandths of the recommended power. */
  recordFightPercent = 0
}

export class AdvancePrisonTemplateList extends listOf(AdvancePrisonTemplateInfo) {
  private readonly bases = this.groupBy(row => row.base)

  override getInfo(floor: number): AdvancePrisonTemplateInfo | null {
    return this.detailed(floor)
  }

  override parseInfo2(row: AdvancePrisonTemplateInfo): void {
    super.parseInfo2(row)
    if (!row.record) return
    const [heroes, text, percent] = row.record.split('|')
    row.recordList = strSplitToInts(heroes, [';', ','])
    row.recordLangId = Number(text)
    row.recordFightPercent = Number(percent)
  }

  getBaseList(base: number): AdvancePrisonTemplateInfo[] | null {
    const floors = this.bases.get(base)
    return floors ? this.allDetailed(floors) : null
  }
}
