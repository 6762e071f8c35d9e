/*
 * Lets one skill set off another, and alters the states, cooldowns and use counts that decide when
 * skills can run. The handlers look a skill up by id on the fighter concerned and pass it to that
 * fighter's state controller, as an active attack, a plain attack or a passive use on itself. The
 * special state list links them: one effect edits it, and two others read it to choose between a
 * pair of skills.
 */
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { hasBuff } from '../../buff/fighterBuffs'
import { getFinalOwner } from '../../fighter/kinds'
import type { RoleInfo } from '../../fighter/roleInfo'
import { eachTarget, type PhaseRules } from '../skillPhase'

/**
 * Values of mode and aim for the use_passive_with_main effect; an aim that is neither 1 nor 2
 * attacks with a null aim.
 */
const RESTART = 1
const AIM_AT_MAIN = 1
const AIM_AT_USER = 2

const skillOf = (role: RoleInfo, id: number) => role.skillInfo?.getSkill(id)
/**
 * State 0 stands for no condition, so it holds even when the list is empty.
 */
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
export const CHAIN_EFFECTS: PhaseRules<'skill/effects/chainEffects'> = {
  [S.skill_effect_miss_active_other]: ({ skill }, phase) => {
    const aim = phase.getAim()
    if (aim && !aim.getIsDead()) attack(phase.user, skill, aim)
  },

  [S.skill_effect_flash_link_skill]: ({ skill: id }, { user }) => {
    const skill = skillOf(user, id)
    if (skill) user.stateController.doAttack(skill)
  },

  [S.skill_effect_change_skill_by_target]: eachTarget((target, { skill }, { user }) => attack(user, skill, target)),

  [S.skill_effect_use_passive_with_main]: eachTarget((target, { skill: id, mode, aim }, phase) => {
    if (mode !== RESTART)
      return attack(target, id, aim === AIM_AT_MAIN ? phase.getAim() : aim === AIM_AT_USER ? phase.user : null)
    const skill = skillOf(target, id)
    if (!skill) return
    // The running skill is broken off first, so that the new one starts from a fighter that is no
    // longer busy with it.
    target.stateController.beBreakSkill()
    target.stateController.doAttack(skill)
  }),

  [S.skill_effect_set_specail_state]: ({ isOn, state }, { user: { specailStateList: states } }) => {
    // The list holds a state at most once through this effect: switching on twice adds one entry,
    // so a single switch-off clears it. Switching off a state that is not there changes nothing.
    const at = states.indexOf(state)
    if (isOn === 1 && at < 0) states.push(state)
    else if (isOn !== 1 && at >= 0) states.splice(at, 1)
  },

  [S.skill_effect_use_skill_by_skillstate]: ({ state, skill, otherSkill }, { user }) =>
    useOnSelf(user, isInState(user, state) ? skill : otherSkill),

  [S.skill_effect_use_skill_by_skillstate_and_buff]: ({ group, state, skill, otherSkill }, { user }) => {
    // Group 0 asks for no buff. The buff is looked for on the final owner but the state on the
    // user itself, and failing either one selects otherSkill.
    const isMet = group === 0 || hasBuff(getFinalOwner(user), group)
    useOnSelf(user, isMet && isInState(user, state) ? skill : otherSkill)
  },

  [S.skill_effect_change_skill_cd]: eachTarget((target, { skill, time }) => skillOf(target, skill)?.setLeftCD(time)),

  [S.skill_effect_set_next_normal_clear_cd]: (_, { user }) => {
    user.needClearNormalAttackCd = true
  },

  [S.skill_effect_reset_skill_times]: eachTarget(target => target.skillInfo?.resetUseTimes()),

  [S.skill_effect_set_skill_useTimes]: eachTarget((target, { skill: id, uses }) => {
    const skill = skillOf(target, id)
    if (skill) skill.useTimes = uses
  }),
}
