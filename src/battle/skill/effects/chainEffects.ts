import { SceneConst as S } from '#config/battle/sceneConst.table'
import { getFinalOwner, hasBuff } from '../../damage/entries'
import type { RoleInfo } from '../../fighter/roleInfo'
import { eachTarget, type SkillEffects } from '../skillPhase'

const RESTART = 1
const AIM_AT_MAIN = 1
const AIM_AT_USER = 2

const skillOf = (role: RoleInfo, id: number) => role.skillInfo?.getSkill(id)
const isInState = (role: RoleInfo, state: number) => state === 0 || role.specailStateList.includes(state)

function attack(role: RoleInfo, skillId: number, aim: RoleInfo | null): void {
  const skill = skillOf(role, skillId)
  if (skill) role.stateController.doAttackByActive(skill, aim)
}

function useOnSelf(role: RoleInfo, skillId: number): void {
  const skill = skillOf(role, skillId)
  if (skill) role.stateController.useSkillByPassive(skill, role)
}

/** Effects that start further skills or change when skills can be used. A skill that its fighter lacks is passed over. */
export const CHAIN_EFFECTS: SkillEffects = {
  [S.skill_effect_miss_active_other]: (phase, [, skillId]) => {
    const aim = phase.getAim()
    if (aim && !aim.getIsDead()) attack(phase.user, skillId, aim)
  },

  [S.skill_effect_flash_link_skill]: ({ user }, [, skillId]) => {
    const skill = skillOf(user, skillId)
    if (skill) user.stateController.doAttack(skill)
  },

  [S.skill_effect_change_skill_by_target]: eachTarget((target, [, skillId], { user }) => attack(user, skillId, target)),

  [S.skill_effect_use_passive_with_main]: eachTarget((target, [, skillId, mode, aim], phase) => {
    if (mode !== RESTART)
      return attack(target, skillId, aim === AIM_AT_MAIN ? phase.getAim() : aim === AIM_AT_USER ? phase.user : null)
    const skill = skillOf(target, skillId)
    if (!skill) return
    target.stateController.beBreakSkill()
    target.stateController.doAttack(skill)
  }),

  [S.skill_effect_set_specail_state]: ({ user: { specailStateList: states } }, [, add, state]) => {
    const at = states.indexOf(state)
    if (add === 1 && at < 0) states.push(state)
    else if (add !== 1 && at >= 0) states.splice(at, 1)
  },

  [S.skill_effect_use_skill_by_skillstate]: ({ user }, [, state, inState, otherwise]) =>
    useOnSelf(user, isInState(user, state) ? inState : otherwise),

  [S.skill_effect_use_skill_by_skillstate_and_buff]: ({ user }, [, group, state, withBoth, otherwise]) => {
    const isMet = group === 0 || hasBuff(getFinalOwner(user), group)
    useOnSelf(user, isMet && isInState(user, state) ? withBoth : otherwise)
  },

  [S.skill_effect_change_skill_cd]: eachTarget((target, [, skillId, time]) => skillOf(target, skillId)?.setLeftCD(time)),

  [S.skill_effect_set_next_normal_clear_cd]: ({ user }) => {
    user.needClearNormalAttackCd = true
  },

  [S.skill_effect_reset_skill_times]: eachTarget(target => target.skillInfo?.resetUseTimes()),

  [S.skill_effect_set_skill_useTimes]: eachTarget((target, [, skillId, count]) => {
    const skill = skillOf(target, skillId)
    if (skill) skill.useTimes = count
  }),
}
