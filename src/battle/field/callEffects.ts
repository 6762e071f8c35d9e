/*
 * Turns the effect rows of a summon's template into changes on the summon and its caller. A table
 * maps each code to a handler, the runner built from it hands over a row's values by name, and two
 * entry points go through the rows in template order. One can refuse the summon before any change;
 * the other applies only the codes it is given.
 */
import { CALL_VALUES, CallEffect } from '#config/battle/callEffects.table'
import { type RulesFor, ruleRunner } from '#config/battle/namedValues'
import { giveBuff } from '../buff/fighterBuffs'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'

const CALL_EFFECTS: RulesFor<typeof CALL_VALUES, [summon: RoleInfo, caller: RoleInfo]> = {
  [CallEffect.leavesWithCaller]({ isOn }, summon, caller) {
    if (isOn !== 1) return
    // The list is made on first use and then grows, so several summons can depend on one caller.
    caller.dieToClearOjbList ??= []
    caller.dieToClearOjbList.push(summon.objId)
  },
  [CallEffect.buff]({ buff }, summon, caller) {
    giveBuff(caller, summon, buff)
  },
  [CallEffect.disappearEffect]({ figure }, summon) {
    summon.disappearEffectId = figure
  },
  [CallEffect.bloodBar]({ isShown }, summon) {
    summon.setBloodBarVisible(isShown !== 0)
  },
  [CallEffect.staysInView](_, summon) {
    summon.moveMapNoHide = true
  },
  [CallEffect.hidesNumbers](_, summon) {
    summon.hideBloodAction = true
  },
  [CallEffect.angerBar]({ isShown }, summon) {
    summon.angerBarVisible = isShown !== 0
  },
  [CallEffect.offset]({ x = 0, z = 0 }, summon) {
    // A coordinate missing from the row counts as 0.
    summon.posSffsetX = x / UNIT
    summon.posSffsetZ = z / UNIT
  },
  [CallEffect.rides](_, summon, caller) {
    caller.followCallerMonster = summon
    summon.setTargetX(caller.scale.x)
  },
}

const apply = ruleRunner(CALL_VALUES, CALL_EFFECTS)

/** Used by replays: applies only the effects of these codes, since frames bring the rest. */
export function applyShownCallEffects(summon: RoleInfo, caller: RoleInfo, codes: readonly number[]): void {
  for (const effect of summon.template?.callEffectList ?? []) if (codes.includes(effect[0])) apply(effect, summon, caller)
}

/** False when the summon must not come: it would leave with a summoner that is dead already. */
export function applyCallEffects(summon: RoleInfo, caller: RoleInfo): boolean {
  const effects = summon.template?.callEffectList ?? []
  // Tested before the loop, so a refused summon leaves nothing behind, such as its id in the
  // caller's list. A row whose isOn is 0 refuses nothing.
  if (caller.getIsDead() && effects.some(([code, isOn]) => code === CallEffect.leavesWithCaller && isOn === 1)) return false
  for (const effect of effects) apply(effect, summon, caller)
  return true
}
