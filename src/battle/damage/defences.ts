import { NumType } from '#config/battle/numType'
import { BloodValue } from '../bloodValue'
import { isLeader } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { checkSomeHurtAnitFirstShield } from './guards'
import type { HurtOptions } from './hpChange'
import { IMMUNE } from './records'
import { checkAntiAllHurtAt, redirect } from './redirection'

/**
 * Passes one damage through the guards, shields and redirections of a target that is not immune to it, and appends the
 * records that result. Answers the damage that is left for the target's HP.
 */
export function passDefences(
  hit: BloodValue,
  target: RoleInfo,
  source: RoleInfo | null,
  records: BloodValue[],
  options: HurtOptions,
): number {
  let hurt = checkSomeHurtAnitFirstShield(target, hit.dhp, source)
  if (hurt < 0) {
    const { finalHurt, costShield } = target.sceneInfo.buffController.reduceShield(target, hurt)
    if (costShield !== 0) records.push(new BloodValue(NumType.shield, costShield))
    if (finalHurt === 0) return 0
    hurt = finalHurt
  }
  if (hurt < 0 && !isLeader(source)) {
    if (options.isStored && target.buffInfo.getIsInStorage()) target.storageBehitHurt -= hurt
    hurt = checkAntiAllHurtAt(target, hurt, options.chain)
    if (hurt < 0 && !options.noRedirect) hurt = redirect(target, hurt, source)
  }
  if (hurt === 0) records.push(IMMUNE)
  else records.push(hurt === hit.dhp ? hit : new BloodValue(hit.type, hurt))
  return hurt
}
