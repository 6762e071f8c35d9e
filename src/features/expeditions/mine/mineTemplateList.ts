import { numbers, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32, string } from '#core/binary/layout'
import { configHub } from '#hubs'

const detail = {
  name: string,
  next_status_id: int32,
  /** "1|item,count" or "2|award id"; empty for nothing. */
  award: string,
  /** Picture of the cell's ground; if empty, the view's picture stays. */
  path: string,
  /** Hits left and hits in all; if empty, no bar is shown. */
  bar: numbers(),
  /** Sheet and picture of the content, or empty. */
  icon_path: texts(','),
}

/** A state of a cell in the mine. */
export class MineTemplateInfo extends rowOf({ id: int32 }, detail, { bar: [] }) {
  /** The award for digging the cell, before any bonus. */
  getAward(): { itemId: number; count: number } | null {
    const [kind, goods] = this.award.split('|')
    if (!goods) return null
    const [first, count] = goods.split(',').map(Number)
    if (Number.parseInt(kind, 10) === 1) return { itemId: first, count }
    const row = configHub.awardTemplateList.getItem(first)
    return row ? { itemId: row.item_id, count: row.amount } : null
  }
}

export class MineTemplateList extends listOf(MineTemplateInfo) {
  /** The state of a block of four cells. */
  readonly AWARD_ID = 100

  getTemp(stateId: number): MineTemplateInfo | null {
    return this.detailed(stateId)
  }
}
