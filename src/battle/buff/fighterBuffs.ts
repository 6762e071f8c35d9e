import type { RoleInfo } from '../fighter/roleInfo'
import type { LandingOptions } from './merges'

// What rules do with a fighter's buffs.

export const hasBuff = (role: RoleInfo, group: number): boolean => !!role.buffInfo.getBuffByGroupId(group)

export function giveBuff(releaser: RoleInfo | null, target: RoleInfo, buffId: number, options?: LandingOptions): void {
  target.sceneInfo.buffController.addBuffToRole(releaser, target.objId, buffId, target, options)
}

/** Takes off the first buff of the group, if there is one. */
export function dropBuff(holder: RoleInfo, group: number, releaserId?: number): void {
  const buff = holder.buffInfo.getBuffByGroupId(group, releaserId)
  if (buff) holder.sceneInfo.buffController.removeBuff(holder, buff)
}

/** How many buffs with the effect code the holder has from this releaser. */
export function countBuffsFrom(holder: RoleInfo, code: number, releaser: RoleInfo): number {
  let count = 0
  for (const buff of holder.buffInfo.getBuffByPropertyType(code)) if (buff.releaserId === releaser.objId) count++
  return count
}
