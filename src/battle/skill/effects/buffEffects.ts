/*
 * Carries out the skill effects that give, raise or remove buffs, as a table of handlers keyed by
 * effect constant. A handler gets the effect's values and the running phase, then either acts at
 * once through the buff controller or leaves work behind. On-hit buffs, for instance, pile up in
 * phase.onHitBuffs until the hit code gives them to the targets it reaches. The twin link keeps
 * state on the user and on both twins, so an old pair is undone before a new one is set.
 */
import type { EffectValues } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { dropBuff } from '../../buff/fighterBuffs'
import { getFinalOwner } from '../../fighter/kinds'
import type { RoleInfo } from '../../fighter/roleInfo'
import { CERTAIN, eachTarget, type PhaseRules, type SkillPhase } from '../skillPhase'

function removeGroup(role: RoleInfo, group: number): void {
  for (const buff of role.buffInfo.getBuffListByGroupId(group)) role.sceneInfo.buffController.removeBuff(role, buff)
}

/** Drops the user's old link, then links the targets when they are exactly two. */
function linkTwins(
  { buff, group }: EffectValues<typeof S.skill_effect_shuangzi_link>,
  { user, targets, controller }: SkillPhase,
): void {
  for (const twin of user.shuangziLinkInfos ?? []) {
    // A twin that has left has no link any more, and its object may serve another fighter.
    if (!twin.szLinkNextInfo) continue
    // Cleared before the buff is dropped, so whatever the removal sets off finds this twin already
    // unlinked.
    twin.szLinkNextInfo = null
    dropBuff(twin, group)
  }
  // Forgotten before the check below, so a use with one, three or blank targets ends with no link
  // at all.
  user.shuangziLinkInfos = null
  if (targets.length !== 2 || targets.some(target => target.isBlank)) return
  const [first, second] = targets
  user.shuangziLinkInfos = [first, second]
  // Both ends are set before either buff is added, so code run by the first addition sees a
  // complete pair.
  first.szLinkNextInfo = [second, group]
  second.szLinkNextInfo = [first, group]
  controller.addBuffToRoleList([first], buff, CERTAIN, second)
  controller.addBuffToRoleList([second], buff, CERTAIN, first)
}

/** Buffs given and taken, and the clocks of timed buffs. */
export const BUFF_EFFECTS: PhaseRules<'skill/effects/buffEffects'> = {
  [S.skill_effect_normal_buff_add]: (values, phase) => {
    phase.onHitBuffs ??= []
    phase.onHitBuffs.push(values)
  },

  [S.skill_effect_self_buff_add]: ({ buff, chance }, phase) => {
    if (phase.doOnce) phase.deferBuff([phase.user], buff, chance)
  },

  [S.skill_effect_add_buff_by_specialstate]: eachTarget((target, { state, level, buffBelow, buffFrom, chance, side }, phase) => {
    const roles = phase.controller.filterBuffTargetList([target], side)
    // Queues one buff per match: with level 3, buffs at levels 2 and 3 queue buffBelow and
    // buffFrom, and a target without a match queues nothing.
    for (const { buffLevel } of target.buffInfo.getAllBySpecialState(state)) {
      phase.deferBuff(roles, buffLevel < level ? buffBelow : buffFrom, chance)
    }
  }),

  [S.skill_effect_upgrade_buff_level]: ({ buff, levels }, { controller, targets, user }) =>
    controller.addBuffToRoleList(targets, buff, CERTAIN, user, levels),

  // The user counts beside its shadows: no shadows pass 1 level, three pass 4.
  [S.skill_effect_upgrade_buff_level_by_shadow]: ({ buff }, { controller, targets, user }) =>
    controller.addBuffToRoleList(targets, buff, CERTAIN, user, user.shadowTotalCount + 1),

  [S.skill_effect_add_buff_by_elment_effectId]: eachTarget((target, { element, buff }, { controller }) => {
    if (target.createElementBallFlags?.includes(element)) controller.addBuffToRoleList([target], buff, CERTAIN)
  }),

  [S.skill_effect_update_buff_by_targ_count]: ({ count, buff, group }, { controller, targets, user }) => {
    // With count 2, two or more targets give the buff, while one or none takes the group away
    // again.
    if (targets.length >= count) controller.addBuffToRoleList([user], buff, CERTAIN)
    else removeGroup(getFinalOwner(user), group)
  },

  [S.skill_effect_remove_buff]: eachTarget((target, { group }) => removeGroup(target, group)),

  [S.skill_effect_lower_buff_level]: eachTarget((target, { group }, { scene }) =>
    scene.buffController.reduceBuffLevel(target, group),
  ),

  [S.skill_effect_shuangzi_link]: linkTwins,

  [S.skill_effect_start_play_time_effect]: (_, { user }) => {
    user.startPlayTimeEffect = true
  },

  [S.skill_effect_add_time_to_buff]: ({ time }, { user }) => {
    user.extraAcruedClockTime += time
  },

  [S.skill_effect_add_active_time_to_buff]: ({ time }, { user }) => {
    user.acruedDisciplinaryTime += time
  },
}
