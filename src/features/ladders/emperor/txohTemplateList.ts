import { awardsByComma, refer } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32, string, uint8 } from '#core/binary/layout'
import { strSplitToInts } from '#core/text/numberText'
import { configHub } from '#hubs'

const firstOfRows = (text: string) => strSplitToInts(text).map(([id]) => id)

const detail = {
  minDay: int32,
  maxDay: int32,
  ultimateAward: awardsByComma,
  /** Stored as rows whose first element is an award. */
  commonAward: refer(
    held(string, text => configHub.awardTemplateList.getPropsByIds(firstOfRows(text))),
    'awardTemplateList',
    firstOfRows,
  ),
  /** Number of entries needed for one stage. */
  total: string,
}

/** An emperor draw. */
export class TxohTemplateInfo extends rowOf({ id: int32, type: uint8 }, detail) {}

export class TxohTemplateList extends listOf(TxohTemplateInfo) {
  readonly TXOH_TYPE = 1

  getItem(id: number): TxohTemplateInfo | null {
    return this.detailed(id)
  }
}
