import { EFFECT_NAMES, type EffectRules } from '#config/battle/effectValues'
import { ruleRunner } from '#config/battle/namedValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { doShieldAction } from '../damage/hpUpdate'
import { checkimmunityTypeByBehit } from '../damage/immunity'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, shareOf } from '../shares'
import type { ShieldEntry } from './buffInfo'
import type { BuffItemInfo } from './buffItemInfo'
import { sourceOf } from './effects/common'

type ShieldArgs = [holder: RoleInfo, buff: BuffItemInfo, overflow: number | undefined]

/** Each computes the shield's amount. Null keeps the amount that earlier entries of the buff gave. */
export const shieldEffects: EffectRules<'buff/shields', ShieldArgs, number | null> = {
  [S.buff_effect_shield_attack]: ({ rate, from }, holder, buff) => {
    const source = sourceOf(from, holder, buff)
    return source && shareOf(source.getAttack(), rate)
  },
  [S.buff_effect_shield_hp]: ({ rate }, holder) => shareOf(holder.getTotalHp(), rate),
  [S.buff_effect_aviod_to_add_shield]: ({ rate }, holder) => {
    const avoided = holder.immunityByShieldValue
    holder.immunityByShieldValue = 0
    return shareOf(avoided, rate)
  },
  [S.buff_effect_shield_mix_hp]: ({ currentRate, totalRate }, _holder, buff) => {
    const releaser = buff.getReleaser()
    if (!releaser) return null
    const paid = shareOf(releaser.getCurrentHp(), currentRate)
    const amount = Math.floor(paid + exactShare(releaser.getTotalHp(), totalRate))
    releaser.changeHp(-paid, releaser)
    return amount
  },
  [S.buff_effect_sneak_shield_by_releaser_hp]: ({ rate }, holder, buff) => {
    const releaser = buff.getReleaser()
    if (!releaser) return null
    if (checkimmunityTypeByBehit(releaser, holder)) return 1
    const amount = Math.min(shareOf(releaser.getTotalHp(), rate), Math.floor(releaser.getCurrentHp() - 1))
    if (amount < 1) return 1
    holder.changeHp(-amount, releaser)
    return amount
  },
  [S.buff_effect_shield_new_type]: ({ hits, mostHits }, holder, buff) => {
    const left = Math.min((holder.specailShieldValue?.[0] ?? 0) + hits, mostHits)
    holder.specailShieldValue = [left, buff.buffTemplateId, buff.releaserId]
    return null
  },
  [S.buff_effect_shield_over]: ({ rate }, _holder, _buff, overflow) => (overflow ? shareOf(overflow, rate) : null),
  [S.buff_effect_shield_by_hp]: ({ rate, from }, holder, buff) =>
    shareOf(sourceOf(from, holder, buff)?.getCurrentHp() ?? 0, rate),
  [S.buff_effect_storage_behit_add_shield]: ({ rate, most }, holder) =>
    Math.min(shareOf(holder.storageBehitHurt, rate), shareOf(holder.getTotalHp(), most)),
}

const amountOf = ruleRunner(EFFECT_NAMES, shieldEffects)

/** What a shield can be made from beside the entries of its buff. */
export interface ShieldSources {
  /** The surplus of a heal. */
  readonly overflow?: number
  /** The shield of the buff that this one replaces. */
  readonly carried?: ShieldEntry | null
}

/** Runs the buff's shield entries. The last amount computed counts, plus the carried shield. */
export function makeShield(holder: RoleInfo, buff: BuffItemInfo, { overflow, carried }: ShieldSources): void {
  if (!buff.buffTemplate) return
  let amount = 0
  for (const entry of buff.buffTemplate.shieldEffectList) {
    amount = amountOf(entry, holder, buff, overflow) ?? amount
    if (!buff.buffTemplate) return
  }
  if (!amount) return
  buff.isShieldBuff = true
  holder.buffInfo.addShield(buff.buffTemplateId, buff.releaserId, amount + (carried?.[2] ?? 0), amount + (carried?.[3] ?? 0))
  doShieldAction(holder, amount)
}

/** Lets the shields absorb a positive amount of damage, removes the buffs of those used up and returns what is left. */
export function absorbDamage(role: RoleInfo, damage: number): number {
  const { buffInfo } = role
  let left = damage
  let usedUp = 0
  for (const shield of buffInfo.shieldList) {
    if (shield[2] > left) {
      shield[2] -= left
      left = 0
      break
    }
    left -= shield[2]
    usedUp++
  }
  // Taken out first, so that damage dealt by the end effects of one buff does not meet the spent shield of the next.
  if (usedUp > 0) {
    for (const [buffId, releaserId] of buffInfo.shieldList.splice(0, usedUp)) {
      role.sceneInfo.buffController.removeBuff(role, buffInfo.getBuffInfo(buffId, releaserId))
    }
  }
  buffInfo.updateShield()
  return left
}
