import { NumType } from '#config/battle/numType'
import { BattleObserver } from '../battleObserver'
import type { RoleInfo } from '../fighter/roleInfo'
import type { MemberResult } from './fightSetup'

/** Sums damage and healing by team member. An observer of a whole fight extends it. */
export class FightStatistics extends BattleObserver {
  /** By object id, the member that is credited with what the object does: itself, or its summoner. */
  private readonly credited = new Map<number, MemberResult>()

  addMember(result: MemberResult): void {
    this.credited.set(result.objId, result)
  }

  addSummon(summon: RoleInfo): void {
    const result = this.credited.get(summon.callerId)
    if (result) this.credited.set(summon.objId, result)
  }

  override bloodAction(...[target, records, source]: Parameters<BattleObserver['bloodAction']>): void {
    const doer = source && (this.credited.get(source.objId) ?? this.credited.get(source.callerId))
    const taker = target.isCallMonster ? null : this.credited.get(target.objId)
    for (const { type, dhp } of records) {
      if (dhp < 0 && taker) taker.behitValue -= dhp
      if (!doer) continue
      if (dhp < 0 && source !== target) doer.hurtValue -= dhp
      if (dhp > 0 && type === NumType.hp) doer.cureValue += dhp
    }
  }
}
