import { textId } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32, string, uint8 } from '#core/binary/layout'
import { ActivityTypeId } from './activityTypeId.table'
import { variantOf } from './variant'

const detail = {
  /** Counts from 1. */
  round: int32,
  /** Progress needed within the round. */
  targetValue: int32,
  desc: textId,
  /** Which of the server's progress values counts. */
  condition: uint8,
  /** Title of the tip. */
  pop: string,
  awardKey: int32,
}

/** One target of a variant of an activity. */
export class WeekActivityTargetTemplateInfo extends rowOf({ id: int32, actType: int32, value: int32 }, detail) {}

export class WeekActivityTargetTemplateList extends listOf(WeekActivityTargetTemplateInfo) {
  private readonly variants = this.groupBy(row => variantOf(row.actType, row.value))

  getList(actType: number, value: number, round: number): WeekActivityTargetTemplateInfo[] {
    const [variant, wanted] = fixed(actType, value, round)
    return this.of(actType, variant).filter(row => row.round === wanted)
  }

  getTotalRound(actType: number, value: number): number {
    return this.of(actType, value).at(-1)?.round ?? 1
  }

  /** The highest target of a round for one progress value. */
  getNumByRound(actType: number, value: number, round: number, condition: number): number {
    const [variant, wanted] = fixed(actType, value, round)
    return this.of(actType, variant).findLast(row => row.round === wanted && row.condition === condition)?.targetValue ?? 0
  }

  /** The number of targets, and the sum of the highest target of each round among the first `limit` of them. */
  getMaxRound(actType: number, value: number, limit?: number): [count: number, total: number] {
    const rows = this.of(actType, value)
    const highest = new Map<number, number>()
    for (const { round, targetValue } of rows.slice(0, limit)) {
      highest.set(round, Math.max(highest.get(round) ?? 0, targetValue))
    }
    return [rows.length, [...highest.values()].reduce((sum, target) => sum + target, 0)]
  }

  private of(actType: number, value: number): WeekActivityTargetTemplateInfo[] {
    return this.allDetailed(this.variants.get(variantOf(actType, value)))
  }
}

/** The recharge gift has only variant 1 and round 1, whatever the server sends. */
const fixed = (actType: number, value: number, round: number) =>
  actType === ActivityTypeId.CumulativeRecharge_Gift ? [1, 1] : [value, round]
