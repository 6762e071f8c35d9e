import { type TriggerCode, type TriggerValues, triggerValuesOf } from '#config/battle/triggerValues'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SkillItem } from './skillItem'

/** Whether a passive skill fires, given the values of its trigger. It may keep count on the skill or the fighters. */
export type TriggerTest<Code extends TriggerCode> = (values: TriggerValues<Code>, owner: RoleInfo, skill: SkillItem) => boolean

/**
 * Uses the owner's passive skills of a trigger that pass the test against the other party; answers whether any passed.
 * `evenIfUnusable` is for triggers that also count, or protect, while their skill cools down. The use itself still needs a usable one.
 */
export function firePassives<Code extends TriggerCode>(
  owner: RoleInfo,
  code: Code,
  other: RoleInfo | null,
  test?: TriggerTest<Code>,
  options?: { evenIfUnusable: boolean },
): boolean {
  if (!owner.getHasPassive(code)) return false
  let hasPassed = false
  const passes = (skill: SkillItem) => {
    const result = test ? test(triggerValuesOf<Code>(skill.getPasvArg()), owner, skill) : true
    hasPassed ||= result
    return result
  }
  owner.doCheckUsePassiveSkill(code, passes, other, !options?.evenIfUnusable)
  return hasPassed
}
