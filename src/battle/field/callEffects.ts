import { giveBuff } from '../buff/fighterBuffs'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'

const LEAVES_WITH_CALLER = 1

/** The call effects that only change what is seen. */
export const CallEffect = { disappearEffect: 3, bloodBar: 4, hidesNumbers: 6, angerBar: 7, rides: 10 } as const

/** What the call effects of a role row do to a new summon, by their first number. */
const CALL_EFFECTS: Readonly<Record<number, (summon: RoleInfo, caller: RoleInfo, effect: readonly number[]) => void>> = {
  [LEAVES_WITH_CALLER](summon, caller, [, isOn]) {
    if (isOn !== 1) return
    caller.dieToClearOjbList ??= []
    caller.dieToClearOjbList.push(summon.objId)
  },
  2(summon, caller, [, buffId]) {
    giveBuff(caller, summon, buffId)
  },
  [CallEffect.disappearEffect](summon, _caller, [, figureId]) {
    summon.disappearEffectId = figureId
  },
  [CallEffect.bloodBar](summon, _caller, [, isShown]) {
    summon.setBloodBarVisible(isShown !== 0)
  },
  5(summon) {
    summon.moveMapNoHide = true
  },
  [CallEffect.hidesNumbers](summon) {
    summon.hideBloodAction = true
  },
  [CallEffect.angerBar](summon, _caller, [, isShown]) {
    summon.angerBarVisible = isShown !== 0
  },
  9(summon, _caller, [, x = 0, z = 0]) {
    summon.posSffsetX = x / UNIT
    summon.posSffsetZ = z / UNIT
  },
  [CallEffect.rides](summon, caller) {
    caller.followCallerMonster = summon
    summon.setTargetX(caller.scale.x)
  },
}

/** Used by replays: applies only the effects of these codes, since frames bring the rest. */
export function applyShownCallEffects(summon: RoleInfo, caller: RoleInfo, codes: readonly number[]): void {
  for (const effect of summon.template?.callEffectList ?? [])
    if (codes.includes(effect[0])) CALL_EFFECTS[effect[0]](summon, caller, effect)
}

/** False when the summon must not come: it would leave with a summoner that is dead already. */
export function applyCallEffects(summon: RoleInfo, caller: RoleInfo): boolean {
  const effects = summon.template?.callEffectList ?? []
  if (caller.getIsDead() && effects.some(([code, isOn]) => code === LEAVES_WITH_CALLER && isOn === 1)) return false
  for (const effect of effects) CALL_EFFECTS[effect[0]]?.(summon, caller, effect)
  return true
}
