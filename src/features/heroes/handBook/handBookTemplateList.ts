/*
 * Holds the score marks of the books and answers lookups on them, by the number of claimed awards
 * or by the current score. The lookups go through track, which takes the rows of one type and
 * sorts them by index, so the last row is the highest place.
 */
import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16 } from '#core/binary/layout'
import type { ItemInfo } from '#state/itemInfo'

/** A mark of the score track of a book; places count from 1. */
export class HandBookTemplateInfo extends rowOf({ type: int8, index: int16 }, { point: int16, awardList: awardItems }) {}

const BEYOND = 99999

export class HandBookTemplateList extends listOf(HandBookTemplateInfo) {
  readonly Hero_Type = 1
  readonly Weapon_Type = 2
  readonly Skin_Type = 3
  private readonly tracks = this.groupBy(row => row.type)

  getList(type: number): HandBookTemplateInfo[] | null {
    const rows = this.track(type)
    return rows.length > 0 ? rows : null
  }

  /** The score needed for the next award after `claimed` awards. Marks after a gap in the track can't be reached. */
  getAimScoreByIndex(type: number, claimed: number): number {
    const rows = this.track(type)
    // With indexes 1, 2, 4, one claimed award gives the point of row 2, while two claimed awards
    // meet index 4 where 3 is due and give BEYOND.
    for (const [place, row] of rows.entries()) {
      if (row.index !== place + 1) return BEYOND
      if (place === claimed) return row.point
    }
    // Once all marks are claimed the aim stays at the last one; an empty track gives 0.
    return rows.at(-1)?.point ?? 0
  }

  getLastAimScoreByIndex(type: number, claimed: number): number {
    if (claimed === 0) return 0
    const rows = this.track(type)
    return (rows.slice(0, -1).find(row => row.index === claimed) ?? rows.at(-1))?.point ?? 0
  }

  getMaxScoreByType(type: number): number {
    return this.track(type).at(-1)?.point ?? 0
  }

  getAimScoreByCurrentScore(type: number, score: number): number {
    return this.track(type).find(row => row.point > score)?.point ?? BEYOND
  }

  getShowAwardListByCurrentScore(type: number, score: number): ItemInfo[] {
    const rows = this.track(type)
    return (rows.find(row => row.point > score) ?? rows.at(-1))?.awardList ?? []
  }

  /**
   * A mark equal to the score still counts here: with marks at 10 and 20, score 10 finds the mark
   * of 10, while getAimScoreByCurrentScore already answers 20.
   */
  getListIndexByCurrentScore(type: number, score: number): number {
    return this.track(type).find(row => row.point >= score)?.index ?? 0
  }

  protected override keyOf(): null {
    return null
  }

  private track(type: number): HandBookTemplateInfo[] {
    return this.allDetailed(this.tracks.get(type)).sort((a, b) => a.index - b.index)
  }
}
