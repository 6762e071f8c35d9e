import { SceneConst as S } from '#config/battle/sceneConst.table'
import { canSelect } from '../field/fighterLists'
import { sideOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT, WHOLE } from '../shares'
import type { SkillInfo } from './skillInfo'
import type { SkillItem } from './skillItem'

/** `args` starts with the kind of the condition. */
type PreCondition = (skills: SkillInfo, args: readonly number[], skill: SkillItem) => boolean

const listOf = (role: RoleInfo) => role.sceneInfo.sceneObjList

// An idle fighter asks in every tick, so these walk the sides themselves and build no candidate list.
const enemiesOf = (role: RoleInfo) => listOf(role).getSide(!role.isEnemy)
const isOnField = (role: RoleInfo) => !role.getIsDead() && !role.isElf

function hasEnemyWithin(role: RoleInfo, centre: RoleInfo, radius: number): boolean {
  for (const enemy of enemiesOf(role)) {
    if (isOnField(enemy) && canSelect(role, enemy) && enemy.distanceTo(centre) <= radius) return true
  }
  return false
}

/** Keeps the chosen fighters for the skill's target selection. Passes when there are any. */
function remember(skills: SkillInfo, skill: SkillItem, ids: number[] | null): boolean {
  if (ids?.length) skills.beforeFilterList.set(skill.id, ids)
  else skills.beforeFilterList.delete(skill.id)
  return !!ids?.length
}

/** A condition on the teammates within `args[1]` hundredths. */
const nearTeammates =
  (test: (mate: RoleInfo, args: readonly number[]) => boolean): PreCondition =>
  (skills, args, skill) => {
    const role = skills.roleInfo
    let ids: number[] | null = null
    for (const mate of listOf(role).getSide(role.isEnemy)) {
      if (mate === role || mate.isCallMonster || !isOnField(mate) || !canSelect(role, mate)) continue
      if (role.distanceTo(mate) > args[1] / UNIT || !test(mate, args)) continue
      ids ??= []
      ids.push(mate.objId)
    }
    return remember(skills, skill, ids)
  }

/** What a skill may ask for besides cool-down and anger. A kind without an entry always passes. */
export const PRE_CONDITIONS: Readonly<Record<number, PreCondition | undefined>> = {
  [S.skill_before_self_called_state]: ({ roleInfo }) => {
    const { caller } = roleInfo
    return !!caller && !caller.getIsDead() && caller.buffInfo.getCanBeSelectedByTeamate(roleInfo)
  },

  [S.skill_before_all_can_selected]: ({ roleInfo }) => hasEnemyWithin(roleInfo, roleInfo, Number.POSITIVE_INFINITY),

  [S.skill_before_skill_times_rate]: (skills, args, skill) => {
    const counted = skills.getSkill(args[1])
    if (!counted) return false
    const due = (skill.bateUseTimes + 1) * args[2]
    if (counted.useTimes > due) skill.bateUseTimes++
    return counted.useTimes === due
  },

  [S.skill_before_follow_type]: ({ roleInfo }, args) => {
    const { follower } = roleInfo
    if (!follower || follower.getIsLowCombat() || !follower.buffInfo.getCanBeSelectedByTeamate(roleInfo)) return false
    if (args[2] > 0 && follower.getAnger() >= S.ANGER_LIMIT) return false
    return args[1] > 0 ? hasEnemyWithin(roleInfo, follower, args[1] / UNIT) : true
  },

  [S.skill_before_circle_hp_low_no_buff]: nearTeammates(
    (mate, args) => mate.getHpRatio() < args[2] / WHOLE && !mate.buffInfo.getBuffByGroupId(args[3]),
  ),

  [S.skill_before_circle_enegy_no_buff]: nearTeammates(
    (mate, args) => mate.getAnger() >= args[2] && mate.getAnger() <= args[3] && !mate.buffInfo.getBuffByGroupId(args[4]),
  ),

  [S.skill_before_total_skill_times]: (skills, args) => skills.getTotalUseTimes() >= args[1],

  [S.skill_before_relive_front_count_one]: (skills, args, skill) => {
    const list = listOf(skills.roleInfo)
    const side = sideOf(skills.roleInfo)
    return remember(skills, skill, args[1] >= 2 ? list.getFrontLiveCountList(side, args[1]) : null)
  },

  [S.skill_before_relive_front_count_two]: (skills, args, skill) => {
    const list = listOf(skills.roleInfo)
    const side = sideOf(skills.roleInfo)
    return remember(skills, skill, list.getNoTwoFrontLiveList(skills.roleInfo, side, args[1]))
  },

  [S.skill_before_has_buff_by_groupId]: ({ roleInfo }, args) => {
    for (let i = 1; i < args.length; i++) if (roleInfo.buffInfo.getBuffByGroupId(args[i])) return false
    return true
  },

  [S.skill_before_enemy_high_fear]: ({ roleInfo }, args) => {
    for (const enemy of enemiesOf(roleInfo))
      if (isOnField(enemy) && !enemy.isCallMonster && enemy.getFear() >= args[1]) return true
    return false
  },
}
