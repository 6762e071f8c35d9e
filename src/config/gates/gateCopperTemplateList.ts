/*
 * Looks up the copper that monsters give at a gate: rows are indexed by type, and only those of
 * type 2 are searched.
 */
import { int8, int32 } from '#core/binary/layout'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const STAGE_GROUP = 2

/** Coins of a wave in a range of gates. */
export class GateCopperTemplateInfo extends rowOf({ type: int8 }, { minGate: int32, maxGate: int32, copperCount: int32 }) {}

export class GateCopperTemplateList extends listOf(GateCopperTemplateInfo) {
  private readonly ranges = this.groupBy(row => row.type)

  getMonsterCopper(gateId: number): number {
    const rows = this.allDetailed(this.ranges.get(STAGE_GROUP))
    // Both ends of a range count and the first match wins; a gate in no range gives 1.
    return rows.find(row => row.minGate <= gateId && gateId <= row.maxGate)?.copperCount ?? 1
  }

  protected override keyOf(): null {
    return null
  }
}
