import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, shareOf, WHOLE } from '../shares'
import { giveBuff, hpRate, isLeader, lasting } from './entries'

/** Takes a damage (below 0) and answers what is left of it. */
type Guard = (entry: EffectEntry, target: RoleInfo, hurt: number) => number

/** Share of total HP. Smaller hits do not use up the counted shield. */
const COUNTED_SHIELD_THRESHOLD = 0.1

const heldTo = (rate: number, target: RoleInfo, hurt: number) => Math.max(hurt, -exactShare(target.getTotalHp(), rate))

const avoidByChance: Guard = ([, chance, rate, buffId], target, hurt) => {
  if (!target.sceneInfo.succeeds(chance)) return hurt
  const avoided = shareOf(hurt, rate)
  target.immunityByShieldValue += Math.abs(avoided)
  giveBuff(target, target, buffId)
  return hurt - avoided
}

const limitAtLowHp: Guard = ([, lowHp, leastHurt, limit], target, hurt) =>
  hpRate(target) <= lowHp && -hurt * WHOLE >= leastHurt * target.getTotalHp() ? heldTo(limit, target, hurt) : hurt

const ignoreHeavyHit: Guard = ([code, leastHurt, times], target, hurt) => {
  if (-hurt * WHOLE < leastHurt * target.getCurrentHp()) return hurt
  for (const buff of target.buffInfo.getBuffByPropertyType(code)) {
    if (++buff.followAviodTimes >= times) target.sceneInfo.buffController.removeBuff(target, buff)
  }
  return 0
}

/** In the order in which they act. */
const GUARDS: readonly { readonly code: number; readonly guard: Guard }[] = [
  { code: S.buff_effect_aviod_add_buff, guard: avoidByChance },
  { code: S.skill_effect_sub_hurt_by_low_hp, guard: limitAtLowHp },
  { code: S.skill_effect_once_hurt_limit, guard: (entry, target, hurt) => heldTo(entry[1], target, hurt) },
  { code: S.buff_effect_hurt_high_by_ignore, guard: ignoreHeavyHit },
]

function passCountedShield(target: RoleInfo, hurt: number): number {
  const shield = target.specailShieldValue
  if (!shield || shield[0] <= 0 || -hurt <= target.getTotalHp() * COUNTED_SHIELD_THRESHOLD) return hurt
  if (--shield[0] === 0) {
    const buff = target.buffInfo.getBuffInfo(shield[1], shield[2])
    if (buff) target.sceneInfo.buffController.removeBuff(target, buff)
  }
  return 0
}

/** What is left of a damage when it reaches the target's shields; not always a whole number. */
export function checkSomeHurtAnitFirstShield(target: RoleInfo, hurt: number, source: RoleInfo | null): number {
  if (isLeader(source)) return hurt
  let left = hurt
  for (const { code, guard } of GUARDS) for (const entry of lasting(target, code)) if (left < 0) left = guard(entry, target, left)
  return passCountedShield(target, left)
}
