import { SceneConst as S } from '#config/battle/sceneConst.table'
import { getFinalOwner, isArea, isLeader, isMagic } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { carried } from './entries'

const AGAINST_ALL = 0
const AGAINST_OTHER_SIDE = 1

function ignoresMarkedAttacker(target: RoleInfo, owner: RoleInfo): boolean {
  for (const { state, scope = AGAINST_ALL } of carried(target, S.buff_effect_ignore_hurt_by_buff_special_state)) {
    const applies = scope === AGAINST_ALL || (scope === AGAINST_OTHER_SIDE && target.isEnemy !== owner.isEnemy)
    if (applies && owner.buffInfo.getBuffListBySpecialState(state).length > 0) return true
  }
  return false
}

function pierces(owner: RoleInfo, target: RoleInfo): boolean {
  const byChance = carried(owner, S.skill_effect_ignore_avoid_value)[0]
  if (byChance && target.sceneInfo.succeeds(byChance.chance)) return true
  const byLowHp = carried(owner, S.skill_effect_ignore_avoid_by_low_hp)[0]
  return !!byLowHp && target.getHpRate() <= byLowHp.hp
}

/** Whether the target takes no damage from this attacker. */
export function checkIsMianyiHurt(target: RoleInfo, attacker: RoleInfo | null): boolean {
  if (!attacker || isLeader(attacker)) return false
  const { buffInfo } = target
  if (isArea(target) || buffInfo.getCannotLoseHp()) return true
  const owner = getFinalOwner(attacker)
  if (ignoresMarkedAttacker(target, owner)) return true
  const avoids = isMagic(owner) ? buffInfo.getAvoidMagicHurt() : buffInfo.getAvoidHurt()
  return avoids && !pierces(owner, target)
}

/** Whether the releaser of a buff cannot hurt its bearer. */
export const checkimmunityTypeByBehit = (releaser: RoleInfo, bearer: RoleInfo): boolean =>
  checkIsMianyiHurt(bearer, releaser) || releaser.getIsLowCombat()
