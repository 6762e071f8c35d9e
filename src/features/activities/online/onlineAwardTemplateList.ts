import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

const detail = {
  /** Seconds after the start of the round. */
  needOnline: int32,
  awardKey: int32,
}

/** An award for time spent online; `isFinal` 1 is the big one. */
export class OnlineAwardTemplateInfo extends rowOf({ id: int32, round: int32, isFinal: int8 }, detail) {}

export class OnlineAwardTemplateList extends listOf(OnlineAwardTemplateInfo) {
  private readonly byKind = this.groupBy(row => row.isFinal)

  getTemp(id: number): OnlineAwardTemplateInfo | null {
    return this.detailed(id)
  }

  getList(round: number): OnlineAwardTemplateInfo[] {
    return this.getAllList().filter(row => row.round === round)
  }

  getAllList(): OnlineAwardTemplateInfo[] {
    return this.allDetailed(this.byKind.get(0))
  }

  getBigAward(): OnlineAwardTemplateInfo | null {
    return this.getInfo2(this.byKind.get(1)?.at(-1) ?? null)
  }

  getMaxRound(): number {
    return Math.max(0, ...Array.from(this.rows.values(), row => row.round))
  }
}
