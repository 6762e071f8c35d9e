import { numbers, refer } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'

const detail = {
  /** 1 = for a duan (tier), 2 = for the season, 3 = for the day. */
  type: int8,
  duanName: string,
  /** Type 1: the duan. Type 2: an unused number, duan, first and last rank. Type 3: the number of daily boxes. */
  conditions: numbers(),
  /** Awards separated by "|", for daily boxes by ",". */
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
