import { valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { type Point2, Vector2MoveTowards } from '#core/math/geometry'
import { lasting } from '../damage/entries'
import { groundOf } from '../field/fighterAreas'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'

/** The follow mode that stays with the fighter followed before; any other picks the strongest team mate. */
const KEEP_FOLLOWED = 1

/** Switches the damage reduction that a follower has while it is near the fighter it follows. */
function updatePropertyByFollowState(fighter: RoleInfo, isNear: boolean): void {
  if (fighter.lastFollowState === isNear) return
  fighter.lastFollowState = isNear
  const reductions = lasting(fighter, S.skill_effect_follow_anti_hurt).map(({ value }) => [PropertyId.hurtAnti, value])
  fighter.getPropertys().processBuffOrSkillData(reductions, !isNear)
}

/** Keeps the state of a follower, and answers where it has to walk to catch up; null for all others. */
export function checkMaidFollowState(fighter: RoleInfo): Point2 | null {
  if (fighter.objType !== S.OBJ_TYPE || fighter.isCallMonster) return null
  const entry = fighter.getPropertys().followProperty
  if (!entry) return null
  const follow = valuesOf<typeof S.skill_effect_follow_property>(entry)
  const scene = fighter.sceneInfo
  if (follow.mode !== KEEP_FOLLOWED) {
    fighter.followerId = scene.sceneObjList.getBaseHighestAttack(scene.sceneObjList.getTeamList(fighter))?.objId ?? 0
  }
  const followed = fighter.follower
  const distance = follow.distance / UNIT
  const isNear = !!followed && fighter.distanceTo(followed) <= distance
  if (followed) followed.followerInDis = isNear
  updatePropertyByFollowState(fighter, isNear)
  if (!followed || isNear || !fighter.buffInfo.getCanWalk()) return null
  return Vector2MoveTowards(groundOf(fighter), groundOf(followed), scene.random() * distance)
}
