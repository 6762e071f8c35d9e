import { SceneConst as S } from '#config/battle/sceneConst.table'
import { ALL } from '../../buff/buffInfo'
import { getFinalOwner } from '../../damage/entries'
import type { EffectEntry } from '../../fighter/propertyData'
import type { RoleInfo } from '../../fighter/roleInfo'
import { CERTAIN, eachTarget, type SkillEffects, type SkillPhase } from '../skillPhase'

function removeGroup(role: RoleInfo, group: number): void {
  for (const buff of role.buffInfo.getBuffListByGroupId(group)) role.sceneInfo.buffController.removeBuff(role, buff)
}

/** Drops the user's old link, then links the targets when they are exactly two. */
function linkTwins({ user, targets, scene, controller }: SkillPhase, [, buffId, group]: EffectEntry): void {
  for (const twin of user.shuangziLinkInfos ?? []) {
    // A twin that has left has no link any more, and its object may serve another fighter.
    if (!twin.szLinkNextInfo) continue
    twin.szLinkNextInfo = null
    const buff = twin.buffInfo.getBuffByGroupId(group)
    if (buff) scene.buffController.removeBuff(twin, buff)
  }
  user.shuangziLinkInfos = null
  if (targets.length !== 2 || targets.some(target => target.isBlank)) return
  const [first, second] = targets
  user.shuangziLinkInfos = [first, second]
  first.szLinkNextInfo = [second, group]
  second.szLinkNextInfo = [first, group]
  controller.addBuffToRoleList([first], buffId, CERTAIN, second)
  controller.addBuffToRoleList([second], buffId, CERTAIN, first)
}

/** Buffs given and taken, and the clocks of timed buffs. */
export const BUFF_EFFECTS: SkillEffects = {
  [S.skill_effect_normal_buff_add]: (phase, entry) => {
    phase.onHitBuffs ??= []
    phase.onHitBuffs.push(entry)
  },

  [S.skill_effect_self_buff_add]: (phase, [, buffId, chance]) => {
    if (phase.doOnce) phase.deferBuff([phase.user], buffId, chance)
  },

  [S.skill_effect_add_buff_by_specialstate]: eachTarget((target, [, state, level, below, from, chance, side], phase) => {
    const roles = phase.controller.filterBuffTargetList([target], side)
    for (const buff of target.buffInfo.getBuffListBySpecialState(state, ALL)) {
      phase.deferBuff(roles, buff.buffLevel < level ? below : from, chance)
    }
  }),

  [S.skill_effect_upgrade_buff_level]: ({ controller, targets, user }, [, buffId, level]) =>
    controller.addBuffToRoleList(targets, buffId, CERTAIN, user, level),

  [S.skill_effect_upgrade_buff_level_by_shadow]: ({ controller, targets, user }, [, buffId]) =>
    controller.addBuffToRoleList(targets, buffId, CERTAIN, user, user.shadowTotalCount + 1),

  [S.skill_effect_add_buff_by_elment_effectId]: eachTarget((target, [, flag, buffId], { controller }) => {
    if (target.createElementBallFlags?.includes(flag)) controller.addBuffToRoleList([target], buffId, CERTAIN)
  }),

  [S.skill_effect_update_buff_by_targ_count]: ({ controller, targets, user }, [, count, buffId, group]) => {
    if (targets.length >= count) controller.addBuffToRoleList([user], buffId, CERTAIN)
    else removeGroup(getFinalOwner(user), group)
  },

  [S.skill_effect_remove_buff]: eachTarget((target, [, group]) => removeGroup(target, group)),

  [S.skill_effect_lower_buff_level]: eachTarget((target, [, group], { scene }) =>
    scene.buffController.reduceBuffLevel(target, group),
  ),

  [S.skill_effect_shuangzi_link]: linkTwins,

  [S.skill_effect_start_play_time_effect]: ({ user }) => {
    user.startPlayTimeEffect = true
  },

  [S.skill_effect_add_time_to_buff]: ({ user }, [, time]) => {
    user.extraAcruedClockTime += time
  },

  [S.skill_effect_add_active_time_to_buff]: ({ user }, [, time]) => {
    user.acruedDisciplinaryTime += time
  },
}
