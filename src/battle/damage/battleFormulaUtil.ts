import { getFinalOwner } from '../fighter/kinds'
import { doAngerAction } from './anger'
import { calculateHurt } from './attack'
import { processAttackAction, processBehitAction } from './attackActions'
import { checkIsHitTarget } from './hitTest'
import { changeHp, toDoKill } from './hpChange'
import { doCheckUseSkillByFearValue } from './hpLoss'
import { doBloodAction, doShieldAction } from './hpUpdate'
import { checkimmunityTypeByBehit } from './immunity'
import { addBloodList, checkBloodType } from './records'

/**
 * The combat rules as the scenes have them. The rules of a battle import each other's functions, but one HP change can set off
 * others, so they call `changeHp` on the fighter. All their state is on the fighters.
 *
 * A damage is negative and passes `attack` (hit test, `hurtFormula`) or `hpChange` (everything else) → `immunity` → `defences`
 * (`guards`, shields, `redirection`) → `hpUpdate` → `deathCheck` and `death`, or `hpLoss` → `records`.
 */
export class BattleFormulaUtil {
  readonly getFinalOwner = getFinalOwner
  readonly checkIsHitTarget = checkIsHitTarget
  readonly calculateHurt = calculateHurt
  readonly checkimmunityTypeByBehit = checkimmunityTypeByBehit
  readonly parseHpStateToUpdateBlood = changeHp
  readonly doBloodAction = doBloodAction
  readonly doShieldAction = doShieldAction
  readonly toDoKill = toDoKill
  readonly addBloodList = addBloodList
  readonly checkBloodType = checkBloodType
  readonly doAngerAction = doAngerAction
  readonly doCheckUseSkillByFearValue = doCheckUseSkillByFearValue
  readonly processAttackAction = processAttackAction
  readonly processBehitAction = processBehitAction
}
