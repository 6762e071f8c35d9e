import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16 } from '#core/binary/layout'
import { dataHub } from '#hubs'

/** The award of one of the first seven log-in days, for characters made between two days of the server. */
export class SevenLoginTemplateInfo extends rowOf({ minDay: int16, maxDay: int16 }, { day: int8, awardList: awardItems }) {}

export class SevenLoginTemplateList extends listOf(SevenLoginTemplateInfo) {
  private readonly all = this.groupBy(() => 0)

  /** `born`: the server's day on which the character was made, by default the player's own. */
  getTempList(born = birthday()): SevenLoginTemplateInfo[] {
    return this.allDetailed((this.all.get(0) ?? []).filter(row => row.minDay <= born && born <= row.maxDay))
  }

  protected override keyOf(): null {
    return null
  }
}

const birthday = () => Math.max(1, dataHub.serverOpenDay - (dataHub.selfPlayerInfo.createRoleDay ?? 0) + 1)
