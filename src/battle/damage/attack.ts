import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { BloodValue } from '../bloodValue'
import { getFinalOwner, isLeader } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { firePassives } from '../skill/passives'
import type { SkillItem } from '../skill/skillItem'
import { passDefences } from './defences'
import { calculateRealTimeData } from './hitPreparation'
import { checkIsHitTarget, dodgeByPassive } from './hitTest'
import type { HurtOptions } from './hpChange'
import { calculateOneTimeHurt } from './hurtFormula'
import { checkIsMianyiHurt } from './immunity'
import { IMMUNE, MISSED } from './records'

const BY_ATTACK: HurtOptions = { isStored: true }

/** The records of one attack on one target. Shields and shares act here; the target's HP changes when they are applied. */
export function calculateHurt(
  attacker: RoleInfo,
  target: RoleInfo,
  skill: SkillItem | null,
  hits: number,
  coefficient: number,
): BloodValue[] {
  const owner = getFinalOwner(attacker)
  const records: BloodValue[] = []
  const isByLeader = isLeader(owner)
  if ((!isByLeader && dodgeByPassive(attacker, owner, target)) || !checkIsHitTarget(owner, target)) {
    records.push(MISSED)
    firePassives(target, S.passive_active_by_self_miss, null)
  } else {
    if (!isByLeader) {
      calculateRealTimeData(owner, target)
      calculateRealTimeData(target, null)
    }
    for (let hit = 0; hit < hits; hit++) {
      if (checkIsMianyiHurt(target, owner)) records.push(IMMUNE)
      else passDefences(calculateOneTimeHurt(owner, target, coefficient, skill), target, owner, records, BY_ATTACK)
    }
  }
  if (owner.objType === S.OBJ_TYPE) target.getPropertys().clearRealNormalList()
  return records
}
