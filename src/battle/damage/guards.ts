import { SceneConst as S } from '#config/battle/sceneConst.table'
import { giveBuff } from '../buff/fighterBuffs'
import { isLeader } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, shareOf, WHOLE } from '../shares'
import { type CarriedRule, lasting, ruleFor } from './entries'

/** Share of total HP. Smaller hits do not use up the counted shield. */
const COUNTED_SHIELD_THRESHOLD = 0.1

const heldTo = (rate: number, target: RoleInfo, hurt: number) => Math.max(hurt, -exactShare(target.getTotalHp(), rate))

/** Each takes a damage (below 0) and answers what is left of it. */
const GUARDS: readonly CarriedRule<[target: RoleInfo, hurt: number], number>[] = [
  ruleFor(S.buff_effect_aviod_add_buff, ({ chance, rate, buff }, target, hurt) => {
    if (!target.sceneInfo.succeeds(chance)) return hurt
    const avoided = shareOf(hurt, rate)
    target.immunityByShieldValue += Math.abs(avoided)
    giveBuff(target, target, buff)
    return hurt - avoided
  }),
  ruleFor(S.skill_effect_sub_hurt_by_low_hp, ({ hp, leastHurt, mostHurt }, target, hurt) =>
    target.getHpRate() <= hp && -hurt * WHOLE >= leastHurt * target.getTotalHp() ? heldTo(mostHurt, target, hurt) : hurt,
  ),
  ruleFor(S.skill_effect_once_hurt_limit, ({ mostHurt }, target, hurt) => heldTo(mostHurt, target, hurt)),
  ruleFor(S.buff_effect_hurt_high_by_ignore, ({ leastHurt, times }, target, hurt) => {
    if (-hurt * WHOLE < leastHurt * target.getCurrentHp()) return hurt
    for (const buff of target.buffInfo.getBuffByPropertyType(S.buff_effect_hurt_high_by_ignore)) {
      if (++buff.followAviodTimes >= times) target.sceneInfo.buffController.removeBuff(target, buff)
    }
    return 0
  }),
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
  for (const { code, rule } of GUARDS) for (const values of lasting(target, code)) if (left < 0) left = rule(values, target, left)
  return passCountedShield(target, left)
}
