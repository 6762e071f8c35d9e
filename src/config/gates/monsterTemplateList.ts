/*
 * Works out how strong monsters are at a gate. Up to the last gate of the gate table a monster
 * keeps the values of its row. Beyond it, getFight yields a power for the gate, a monster or boss
 * rate takes its share, and a split divides that into attack, defence and hp. The coefficients
 * come from the main battle row whose range holds the gate, or from the define table when there is
 * none.
 */
import { int16, int32 } from '#core/binary/layout'
import { configHub } from '#hubs'
import { PropertyId } from '../properties/propertyId.table'
import type { PropertyItem } from '../properties/propertyItem'
import { PropertyType } from '../properties/propertyType'
import { idOf, propertyText, textId } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  roleId: idOf('roleTemplateList'),
  propertys: propertyText,
  star: int16,
  stage: int16,
  /** Shown above the monster. */
  dialogId: textId,
}

export class MonsterTemplateInfo extends rowOf({ id: int32 }, detail) {
  /** The monster's values at a gate. Beyond the gate table they grow with the gate. */
  getPropertys(gate: number): PropertyItem[] {
    const { gateTemplateList } = configHub
    const items = PropertyType.parsePropertyStr(this.propertys)
    if (gate <= gateTemplateList.Max_GateId) return items
    const power = this.shares(gate)
    for (const item of items) {
      // Power divided by the score gives the amount: 6000 at a score of 3 makes 2000. Other
      // properties keep the value of the row.
      if (item.id in power) item.proValue = Math.floor(power[item.id] / (item.proTempInfo?.score ?? 1))
    }
    return items
  }

  /** The power that goes into attack, defence and hp. */
  private shares(gate: number): Record<number, number> {
    const { conditionTemplateList, mainBattleTemplateList, monsterTemplateList, roleTemplateList } = configHub
    const row = mainBattleTemplateList.getTemp(gate)
    const isBoss = roleTemplateList.getInfo(this.roleId)?.isBoss ?? false
    const [rate, split] = row
      ? isBoss
        ? [row.boss_rate, row.boss_arr]
        : [row.monster_rate, row.monster_arr]
      : fallback(conditionTemplateList.getMainBattleParams(), isBoss)
    const power = (monsterTemplateList.getFight(gate) * rate) / 100
    return {
      [PropertyId.attack]: (power * split[0]) / 100,
      [PropertyId.defence]: (power * split[1]) / 100,
      [PropertyId.hp]: (power * split[2]) / 100,
    }
  }
}

const fallback = (
  [[monster = 0] = [], [boss = 0] = [], monsterSplit = [], bossSplit = []]: readonly (readonly number[])[],
  isBoss: boolean,
) => (isBoss ? ([boss, bossSplit] as const) : ([monster, monsterSplit] as const))

export class MonsterTemplateList extends listOf(MonsterTemplateInfo) {
  override getInfo(id: number): MonsterTemplateInfo | null {
    return this.detailed(id)
  }

  /** The power of a team with the values of its rows. */
  getTeamPower(ids: readonly number[]): number {
    // Gate 1 keeps the values of the row as long as the gate table reaches it.
    return ids.reduce((sum, id) => sum + PropertyType.getFightByPropList(this.getInfo(id)?.getPropertys(1)), 0)
  }

  /** The monster power of a gate. */
  getFight(gate: number): number {
    const row = configHub.mainBattleTemplateList.getTemp(gate)
    // The fallback list starts with a value that is not used here, so the row puts a 0 in its
    // place to line up.
    const [, c5, c1, c2, c3] = row
      ? [0, row.coefficient5, row.coefficient1, row.coefficient2, row.coefficient3]
      : configHub.conditionTemplateList.getGateMonsterLevels()
    // Gate 200 with c1 200, c2 100, c3 500 and c5 50: 200 to the power of 2 is 40000, then 2000
    // and 50 are added, which makes 42050.
    return Math.ceil(gate ** (gate / c1 + c2 / 100) / 1000) * 1000 + Math.floor(c3 / gate) * 1000 + (c5 * (gate - 100)) / 100
  }

  /** The power that a line-up is expected to have at a gate. */
  getPowerThreshold(gate: number): number {
    const { conditionTemplateList, mainBattleTemplateList } = configHub
    const share = mainBattleTemplateList.getTemp(gate)?.coefficient4 ?? conditionTemplateList.getWeakTeamRates().powerShare
    return (this.getFight(gate) * share) / 1000
  }
}
