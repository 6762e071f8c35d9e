import { SceneConst as S } from '#config/battle/sceneConst.table'
import { sideOf } from '../field/sides'
import { isBoss } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT, WHOLE } from '../shares'
import { firePassives } from '../skill/passives'
import type { SkillItem } from '../skill/skillItem'

/** An enemy that has marked the fighter answers its ultimate with a skill of its own. */
function denyByMark(fighter: RoleInfo): boolean {
  if (!fighter.useFailBigSkillBy252) return false
  const [casterId, { leastFear, role, skill: skillId }] = fighter.useFailBigSkillBy252
  const caster = fighter.sceneInfo.getAttackableInfo(casterId)
  if (!caster || caster.getIsDead() || !caster.isSelfTemp(role) || fighter.getFear() < leastFear) return false
  const skill = caster.skillInfo?.getSkill(skillId)
  if (skill) caster.stateController.useSkillByPassive(skill, fighter)
  return true
}

function denyByFear(fighter: RoleInfo, ultimate: SkillItem): boolean {
  const fear = fighter.getFear()
  if (!fighter.currentFearData || fear <= 0 || isBoss(fighter)) return false
  const { chance = 0, wait = 0, effect = 0 } = fighter.currentFearData
  const scene = fighter.sceneInfo
  if (scene.random() * WHOLE >= fear * chance) return false
  ultimate.setLastUseTime(scene.battleTimeSec + wait)
  fighter.showEffect(effect)
  return true
}

/** Lets marks and fear stop an ultimate that is about to be used. False when none did. */
export const denyUltimate = (fighter: RoleInfo, ultimate: SkillItem): boolean =>
  denyByMark(fighter) || denyByFear(fighter, ultimate)

/** The passive skills of the user's side that react to its ultimate. */
export function doCheckTriggerByTeamUltimate(user: RoleInfo): void {
  for (const mate of sideOf(user)) {
    firePassives(mate, S.passive_active_by_team_ultimate, user, ({ radius }) => mate.distanceTo(user) <= radius / UNIT)
    firePassives(mate, S.passive_active_by_ownside_bigskill, user)
  }
}
