import { int32 } from '#core/binary/layout'
import { numbers } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  // Coefficients of the monster power.
  coefficient1: int32,
  coefficient2: int32,
  coefficient3: int32,
  /** Power of the line-up, in thousandths of the monster power, below which the gate is hard. */
  coefficient4: int32,
  coefficient5: int32,
  /** Share of the monster power, in percent, and its split into attack, defence and hp. */
  monster_rate: int32,
  boss_rate: int32,
  monster_arr: numbers(),
  boss_arr: numbers(),
}

/** How strong monsters are in a range of gates beyond the gate table. */
export class MainBattleTemplateInfo extends rowOf({ min_gate: int32, max_gate: int32 }, detail) {}

export class MainBattleTemplateList extends listOf(MainBattleTemplateInfo) {
  MaxGateId = 0
  private readonly ranges: MainBattleTemplateInfo[] = []

  override parseInfo1(row: MainBattleTemplateInfo): void {
    super.parseInfo1(row)
    this.ranges.push(row)
    this.MaxGateId = Math.max(this.MaxGateId, row.max_gate)
  }

  getTemp(gate: number): MainBattleTemplateInfo | null {
    return this.getInfo2(this.ranges.find(row => row.min_gate <= gate && gate <= row.max_gate) ?? null)
  }

  protected override keyOf(): null {
    return null
  }
}
