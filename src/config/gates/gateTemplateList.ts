import { int8, int32 } from '#core/binary/layout'
import { configHub } from '#hubs'
import { idOf, numberRows } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  /** Rows of monster, milliseconds before it walks in, x and z in hundredths. */
  monsterList: numberRows('monsterTemplateList'),
  /** 0 for the default map. */
  mapId: idOf('mapTemplateList'),
}

/** One wave of a main-line gate. */
export class GateTemplateInfo extends rowOf({ id: int32, index: int8 }, detail) {}

export class GateTemplateList extends listOf(GateTemplateInfo) {
  private readonly gates = this.groupBy(row => row.id)
  /** The last gate of the table. */
  Max_GateId = 0
  /** Beyond the last gate of the table, the gates after this one repeat. Set when it is first needed. */
  Repeat_GateId?: number

  override parseInfo1(row: GateTemplateInfo): void {
    super.parseInfo1(row)
    this.Max_GateId = Math.max(this.Max_GateId, row.id)
  }

  /** The waves of a gate. */
  getList(gateId: number): GateTemplateInfo[] | null {
    const waves = this.gates.get(gateId)
    return waves ? this.allDetailed(waves) : null
  }

  /** The waves to fight after a passed gate. Beyond the table its last gates repeat. */
  getListAfter(passedGateId: number): GateTemplateInfo[] | null {
    if (passedGateId < this.Max_GateId) return this.getList(passedGateId + 1)
    this.Repeat_GateId ??= configHub.conditionTemplateList.getGateMonsterLevels()[0] - 1
    const round = this.Max_GateId - this.Repeat_GateId
    if (round <= 0) return null
    return this.getList(this.Repeat_GateId + ((passedGateId - this.Max_GateId) % round || round))
  }
}
