/*
 * Answers whether a skill's own condition lets it start now, by looking up a rule under the
 * condition's code and running it on the decoded values, the fighter's skills and the skill
 * itself. Some rules only ask, while those that pick teammates also write the picked ids into
 * `beforeFilterList` under the skill's id, so a check can change state. A failed pick removes the
 * former entry. Distances from the tables are divided by `UNIT` before they are compared with
 * distances on the field.
 */
import { type RulesFor, ruleRunner } from '#config/battle/namedValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { CONDITION_VALUES } from '#config/battle/targetValues.table'
import { canSelect } from '../field/fighterLists'
import { sideOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT, WHOLE } from '../shares'
import type { SkillInfo } from './skillInfo'
import type { SkillItem } from './skillItem'

type Args = [skills: SkillInfo, skill: SkillItem]

const listOf = (role: RoleInfo) => role.sceneInfo.sceneObjList

// An idle fighter asks in every tick, so these walk the sides themselves and build no candidate list.
const enemiesOf = (role: RoleInfo) => listOf(role).getSide(!role.isEnemy)
/**
 * Dead fighters and elves count neither as enemies nor as teammates in these rules.
 */
const isOnField = (role: RoleInfo) => !role.getIsDead() && !role.isElf

/**
 * Takes the radius in field units, so callers convert first; an infinite one leaves only the test
 * for being on the field and selectable. Stops at the first match.
 */
function hasEnemyWithin(role: RoleInfo, centre: RoleInfo, radius: number): boolean {
  for (const enemy of enemiesOf(role)) {
    if (isOnField(enemy) && canSelect(role, enemy) && enemy.distanceTo(centre) <= radius) return true
  }
  return false
}

/** Keeps the chosen fighters for the skill's target selection. Passes when there are any. */
function remember(skills: SkillInfo, skill: SkillItem, ids: number[] | null): boolean {
  // A pass replaces the ids of the last check. A miss deletes them, or target selection could
  // still find fighters that no longer qualify.
  if (ids?.length) skills.beforeFilterList.set(skill.id, ids)
  else skills.beforeFilterList.delete(skill.id)
  return !!ids?.length
}

/** A condition on the teammates within a radius. */
const nearTeammates =
  <Values extends { readonly radius: number }>(test: (mate: RoleInfo, values: Values) => boolean) =>
  (values: Values, skills: SkillInfo, skill: SkillItem): boolean => {
    const role = skills.roleInfo
    let ids: number[] | null = null
    for (const mate of listOf(role).getSide(role.isEnemy)) {
      if (mate === role || mate.isCallMonster || !isOnField(mate) || !canSelect(role, mate)) continue
      if (role.distanceTo(mate) > values.radius / UNIT || !test(mate, values)) continue
      // The list is made at the first match, so a check that finds nobody allocates nothing.
      ids ??= []
      ids.push(mate.objId)
    }
    return remember(skills, skill, ids)
  }

/** What a skill may ask for besides cool-down and anger. */
const CONDITIONS: RulesFor<typeof CONDITION_VALUES, Args, boolean> = {
  [S.skill_before_change]: () => true,

  [S.skill_before_self_called_state]: (_, { roleInfo }) => {
    const { caller } = roleInfo
    return !!caller && !caller.getIsDead() && caller.buffInfo.getCanBeSelectedByTeamate(roleInfo)
  },

  [S.skill_before_all_can_selected]: (_, { roleInfo }) => hasEnemyWithin(roleInfo, roleInfo, Number.POSITIVE_INFINITY),

  // Passes while the counted skill stands exactly at the next multiple of `uses`. With `uses` 3
  // and `bateUseTimes` 0 that is 3; at 4 uses the check fails and raises `bateUseTimes` to 1, so
  // the next pass comes at 6. The check itself moves the counter.
  [S.skill_before_skill_times_rate]: ({ skill: countedId, uses }, skills, skill) => {
    const counted = skills.getSkill(countedId)
    if (!counted) return false
    const due = (skill.bateUseTimes + 1) * uses
    if (counted.useTimes > due) skill.bateUseTimes++
    return counted.useTimes === due
  },

  [S.skill_before_follow_type]: ({ radius, isHungry }, { roleInfo }) => {
    const { follower } = roleInfo
    if (!follower || follower.getIsLowCombat() || !follower.buffInfo.getCanBeSelectedByTeamate(roleInfo)) return false
    // With `isHungry` set, a follower whose anger is already full fails the condition.
    if (isHungry > 0 && follower.getAnger() >= S.ANGER_LIMIT) return false
    // The radius is measured around the follower, but the user must be able to select the enemy. A
    // radius of 0 asks for no enemy.
    return radius > 0 ? hasEnemyWithin(roleInfo, follower, radius / UNIT) : true
  },

  [S.skill_before_circle_hp_low_no_buff]: nearTeammates(
    (mate, { hp, group }) => mate.getHpRatio() < hp / WHOLE && !mate.buffInfo.getBuffByGroupId(group),
  ),

  [S.skill_before_circle_enegy_no_buff]: nearTeammates(
    (mate, { leastAnger, mostAnger, group }) =>
      mate.getAnger() >= leastAnger && mate.getAnger() <= mostAnger && !mate.buffInfo.getBuffByGroupId(group),
  ),

  [S.skill_before_total_skill_times]: ({ uses }, skills) => skills.getTotalUseTimes() >= uses,

  [S.skill_before_relive_front_count_one]: ({ count }, skills, skill) => {
    const list = listOf(skills.roleInfo)
    const side = sideOf(skills.roleInfo)
    // A count below 2 picks nobody, which also clears the remembered ids.
    return remember(skills, skill, count >= 2 ? list.getFrontLiveCountList(side, count) : null)
  },

  [S.skill_before_relive_front_count_two]: ({ count }, skills, skill) => {
    const list = listOf(skills.roleInfo)
    const side = sideOf(skills.roleInfo)
    return remember(skills, skill, list.getNoTwoFrontLiveList(skills.roleInfo, side, count))
  },

  // Passes when the user carries no buff of the listed groups, hence also for an empty list.
  [S.skill_before_has_buff_by_groupId]: ({ groups }, { roleInfo }) =>
    !groups.some(group => roleInfo.buffInfo.getBuffByGroupId(group)),

  [S.skill_before_enemy_high_fear]: ({ fear }, { roleInfo }) => {
    for (const enemy of enemiesOf(roleInfo)) if (isOnField(enemy) && !enemy.isCallMonster && enemy.getFear() >= fear) return true
    return false
  },
}

/** Whether the skill's condition is met; undefined for an unknown one. */
export const meetsCondition = ruleRunner(CONDITION_VALUES, CONDITIONS)
