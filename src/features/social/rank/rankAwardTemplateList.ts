import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32 } from '#core/binary/layout'
import { dataHub } from '#hubs'

const detail = {
  /** Above 999 in the last row of a race, which is for all other places. */
  min_rank: int16,
  max_rank: int16,
  awardList: awardItems,
  min_Day: int16,
  max_Day: int16,
  /** The lowest score with which a player can get these places. */
  valueLimit: int32,
}

/** The awards of a range of places in a race. */
export class RankAwardTemplateInfo extends rowOf({ type: int16 }, detail) {
  isOn(day: number): boolean {
    return this.min_Day <= day && day <= this.max_Day
  }
}

const LAST_PLACE = 999

export class RankAwardTemplateList extends listOf(RankAwardTemplateInfo) {
  readonly Box_RankType = 30
  readonly Wish_RankType = 31
  readonly Gem_RankType = 32
  readonly HandBook_RankType = 33
  readonly adPrison_RankType = 34
  readonly mount_RankType = 35
  readonly wing_RankType = 36
  readonly elf_RankType = 37
  readonly Box_AwardType = 1
  readonly Wish_AwardType = 2
  readonly Gem_AwardType = 3
  readonly HandBook_AwardType = 4
  readonly adPrison_AwardType = 5
  readonly mount_AwardType = 6
  readonly wing_AwardType = 7
  readonly elf_AwardType = 8
  readonly farm_personal_awardType = 11
  readonly farm_club_awardType = 12
  private readonly byType = this.groupBy(row => row.type)

  getList(awardType: number, day: number = dataHub.serverOpenDay): RankAwardTemplateInfo[] {
    return this.allDetailed(this.byType.get(awardType)).filter(row => row.isOn(day) && row.min_rank <= LAST_PLACE)
  }

  /** The row of a place. If there is none, the row for all other places, or the last row. */
  getTempByRank(awardType: number, place: number, day?: number): RankAwardTemplateInfo | null {
    const rows = this.allDetailed(this.byType.get(awardType))
    const found = rows.find(
      row =>
        row.min_rank > LAST_PLACE || (row.min_rank <= place && place <= row.max_rank && (day === undefined || row.isOn(day))),
    )
    return found ?? rows.at(-1) ?? null
  }

  protected override keyOf(): null {
    return null
  }
}
