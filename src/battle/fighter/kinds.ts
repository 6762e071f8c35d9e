import { SceneConst as S } from '#config/battle/sceneConst.table'
import { RoleType } from '#config/heroes/roleType'
import type { RoleInfo } from './roleInfo'

export const isLeader = (role: RoleInfo | null): boolean => role?.objType === S.LEADER_TYPE
export const isArea = (role: RoleInfo): boolean => role.objType === S.AOE_TYPE
export const isBoss = (role: RoleInfo): boolean => role.template?.isBoss === true
export const isMagic = (role: RoleInfo): boolean => role.template?.magPhyType === RoleType.MAGIC_TYPE

// The owner of an object: for an area object the fighter that made it, otherwise the object itself. The two functions differ only
// for an area object whose maker has left.

/** Null for an area object whose maker has left: nobody can act, or get anything, in its place. */
export const ownerOf = (object: RoleInfo): RoleInfo | null => (isArea(object) ? object.caller : object)

/** An area object whose maker has left counts as its own owner, so that there is always somebody to credit. */
export function getFinalOwner(object: RoleInfo): RoleInfo {
  const owner = ownerOf(object)
  return owner && owner !== object ? getFinalOwner(owner) : object
}
