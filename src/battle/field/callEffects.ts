import type { RoleInfo } from '../fighter/roleInfo'

const LEAVES_WITH_CALLER = 1

/** What the call effects of a role row do to a new summon, by their first number. */
const CALL_EFFECTS: Readonly<Record<number, (summon: RoleInfo, caller: RoleInfo, effect: readonly number[]) => void>> = {
  [LEAVES_WITH_CALLER](summon, caller, [, isOn]) {
    if (isOn !== 1) return
    caller.dieToClearOjbList ??= []
    caller.dieToClearOjbList.push(summon.objId)
  },
  2(summon, caller, [, buffId]) {
    summon.sceneInfo.buffController.addBuffToRole(caller, summon.objId, buffId, summon)
  },
  3(summon, _caller, [, figureId]) {
    summon.disappearEffectId = figureId
  },
  4(summon, _caller, [, isShown]) {
    summon.setBloodBarVisible(isShown !== 0)
  },
  5(summon) {
    summon.moveMapNoHide = true
  },
  6(summon) {
    summon.hideBloodAction = true
  },
  7(summon, _caller, [, isShown]) {
    summon.angerBarVisible = isShown !== 0
  },
  9(summon, _caller, [, x = 0, z = 0]) {
    summon.posSffsetX = x / 100
    summon.posSffsetZ = z / 100
  },
  10(summon, caller) {
    caller.followCallerMonster = summon
    summon.setTargetX(caller.scale.x)
  },
}

/** False when the summon must not come: it would leave with a summoner that is dead already. */
export function applyCallEffects(summon: RoleInfo, caller: RoleInfo): boolean {
  const effects = summon.template?.callEffectList ?? []
  if (caller.getIsDead() && effects.some(([code, isOn]) => code === LEAVES_WITH_CALLER && isOn === 1)) return false
  for (const effect of effects) CALL_EFFECTS[effect[0]]?.(summon, caller, effect)
  return true
}
