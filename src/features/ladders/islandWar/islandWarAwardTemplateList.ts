import { numbers, refer } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'

const detail = {
  /** 1 duan, 2 season, 3 day. */
  type: int8,
  duanName: string,
  /** The duan; or unread, duan, first and last rank; or the number of daily boxes. */
  conditions: numbers(),
  /** Awards between "|", of daily boxes between ",". */
  awardListStr: refer(string, 'awardTemplateList', (text: string) => strSplitToInt(text.replaceAll(',', '|'), '|')),
}

/** An award of the island war. */
export class IslandWarAwardTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class IslandWarAwardTemplateList extends listOf(IslandWarAwardTemplateInfo) {
  getTemp(id: number): IslandWarAwardTemplateInfo | null {
    return this.detailed(id)
  }

  getListByType(type: number): IslandWarAwardTemplateInfo[] {
    return this.getAll().filter(row => row.type === type)
  }
}
