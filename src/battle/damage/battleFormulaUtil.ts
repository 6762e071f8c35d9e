import type { BloodValue } from '../bloodValue'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import type { SkillItem } from '../skill/skillItem'
import { doAngerAction } from './anger'
import { calculateHurt } from './attack'
import { getFinalOwner } from './entries'
import { checkIsHitTarget } from './hitTest'
import { changeHp, stealLife, toDoKill } from './hpChange'
import { doCheckUseSkillByFearValue } from './hpLoss'
import { doBloodAction, doShieldAction } from './hpUpdate'
import { checkimmunityTypeByBehit } from './immunity'
import { addBloodList, checkBloodType } from './records'

/**
 * The combat rules under the names by which a scene has them. The rules themselves import each other's functions. All their
 * state is on the fighters.
 *
 * A damage is negative and passes `attack` (hit test, `hurtFormula`) or `hpChange` (everything else) → `immunity` → `defences`
 * (`guards`, shields, `redirection`) → `hpUpdate` → `deathCheck` and `death`, or `hpLoss` → `records`.
 */
export class BattleFormulaUtil {
  readonly getFinalOwner = getFinalOwner
  readonly checkIsHitTarget = checkIsHitTarget
  readonly calculateHurt = calculateHurt
  readonly checkimmunityTypeByBehit = checkimmunityTypeByBehit
  readonly doBloodAction = doBloodAction
  readonly doShieldAction = doShieldAction
  readonly toDoKill = toDoKill
  readonly addBloodList = addBloodList
  readonly checkBloodType = checkBloodType
  readonly doAngerAction = doAngerAction
  readonly doCheckUseSkillByFearValue = doCheckUseSkillByFearValue

  constructor(readonly sceneInfo: SceneInfo) {}

  parseHpStateToUpdateBlood(
    amount: number,
    target: RoleInfo,
    source: RoleInfo | null,
    isShown = true,
    isLifeSteal = false,
    noRedirect = false,
    isSelfKill = false,
  ): number {
    return isLifeSteal
      ? stealLife(amount, target)
      : changeHp(amount, target, source, { isHidden: !isShown, noRedirect, isSelfKill })
  }

  /** Shows a phase of an attack. A riding summon copies the motion at half the attacker's rapid. */
  processAttackAction(
    attacker: RoleInfo,
    target: RoleInfo | null,
    skill: SkillItem,
    phase: number,
    effectIds: readonly number[] | null = null,
  ): void {
    const { skillMoves, observer } = this.sceneInfo
    if (phase === 0 && !effectIds) skillMoves.stopWalkAtAttack(attacker, skill)
    observer.attackAction(attacker, target, skill, phase, effectIds, false)
    const rider = attacker.followCallerMonster
    if (!rider) return
    rider.getPropertys().updateRapid(attacker.getPropertys().rapid / 2)
    observer.attackAction(rider, target, skill, phase, effectIds, true)
  }

  /** Shows a phase reaching its target, and applies the records. */
  processBehitAction(attacker: RoleInfo, target: RoleInfo, skill: SkillItem, records: BloodValue[], phase: number): void {
    this.sceneInfo.observer.behitAction(attacker, target, skill, records, phase)
    if (records.length > 0) doBloodAction(target, records, attacker)
  }
}
