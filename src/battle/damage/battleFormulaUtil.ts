import type { BloodValue } from '../bloodValue'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import type { SkillItem } from '../skill/skillItem'

/** The combat rules of one scene. */
export class BattleFormulaUtil {
  constructor(readonly sceneInfo: SceneInfo) {}

  processAttackAction(
    attacker: RoleInfo,
    target: RoleInfo | null,
    skill: SkillItem,
    phase: number,
    effectIds: readonly number[] | null = null,
  ): void {
    if (phase === 0 && !effectIds) this.sceneInfo.skillMoves.stopWalkAtAttack(attacker, skill)
    this.sceneInfo.observer.attackAction(attacker, target, skill, phase, effectIds, false)
  }

  getFinalOwner(_object: RoleInfo | null): RoleInfo | null {
    return _object
  }

  processBehitAction(_attacker: RoleInfo, _target: RoleInfo, _skill: SkillItem, _records: BloodValue[], _phase: number): void {}

  checkIsHitTarget(_attacker: RoleInfo, _target: RoleInfo): boolean {
    return true
  }

  calculateHurt(
    _attacker: RoleInfo,
    _target: RoleInfo,
    _skill: SkillItem,
    _hits: number,
    _coefficient: number,
    _phase: number,
  ): BloodValue[] {
    return []
  }

  checkimmunityTypeByBehit(_releaser: RoleInfo, _bearer: RoleInfo): boolean {
    return false
  }

  parseHpStateToUpdateBlood(
    _amount: number,
    _target: RoleInfo,
    _source: RoleInfo | null,
    _shown = false,
    _isLifeSteal = false,
    _noRedirect = false,
    _selfKill = false,
  ): number {
    return 0
  }

  doBloodAction(_target: RoleInfo, _records: BloodValue[], _source: RoleInfo | null, _shown = true): void {}

  doShieldAction(_target: RoleInfo, _amount: number): void {}

  addBloodList(_records: readonly BloodValue[], _withShield = false): number {
    return 0
  }

  checkBloodType(_records: readonly BloodValue[], _kind: number): boolean {
    return false
  }

  toDoKill(_target: RoleInfo, _source: RoleInfo): void {}

  doAngerAction(_fighter: RoleInfo | null, _amount: number): void {}

  doCheckUseSkillByFearValue(_attacker: RoleInfo, _target: RoleInfo): void {}
}
