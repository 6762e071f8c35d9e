/*
 * Works out the property entries a buff adds when it lands, each as a property id and an amount
 * taken from the holder or the releaser. Some codes read a stored snapshot of the source, others
 * its current or base values. Nothing is applied here: the caller collects the entries and adds
 * them to the holder.
 */
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import type { EffectEntry } from '../../fighter/propertyData'
import type { RoleInfo } from '../../fighter/roleInfo'
import { exactShare, shareOf } from '../../shares'
import { type BuffRules, sourceOf } from './common'

/**
 * Overwrites an earlier snapshot, so shares computed from now on use the new values.
 */
export function takeSnapshot(role: RoleInfo) {
  role.lastPropertyInfo = { attack: role.getAttack(), rapid: role.getPropertys().rapid, defence: role.getDefence() }
  return role.lastPropertyInfo
}

/**
 * The first read takes the snapshot and later reads reuse it. This keeps a buff that lands again
 * from building on its own bonus: 10 % of 1000 stays 100 and does not become 110.
 */
const snapshotOf = (role: RoleInfo) => role.lastPropertyInfo ?? takeSnapshot(role)

/**
 * The cap is a share of the holder's base attack even when the amount comes from the releaser.
 */
const cappedByBaseAttack = (amount: number, holder: RoleInfo, cap: number): number =>
  Math.min(amount, shareOf(holder.getBaseAttack(), cap))

/** Codes that compute a property entry; null when the fighter to read it from has left. */
export const beforeProperties: BuffRules<'buff/effects/beforeProperties', EffectEntry | null> = {
  [S.buff_effect_add_attack_property]: ({ rate, from, most }, holder, buff) => {
    const source = sourceOf(from, holder, buff)
    if (!source) return null
    const amount = shareOf(snapshotOf(source).attack, rate)
    // A `most` of 0 or none means no cap.
    return [PropertyId.attack, most ? cappedByBaseAttack(amount, holder, most) : amount]
  },
  [S.buff_effect_add_defence_property]: ({ rate, from }, holder, buff) => {
    const source = sourceOf(from, holder, buff)
    return source && [PropertyId.defence, shareOf(snapshotOf(source).defence, rate)]
  },
  [S.buff_effect_get_property_in_base]: ({ property, rate }, _holder, buff) => {
    const base = buff.getReleaser()?.getPropertys().getBasePropertyById(property)
    // Keeps fractions, where `shareOf` rounds down: a base of 900 at a rate of 25 gives 2.25.
    return base ? [property, exactShare(base.proValue, rate)] : null
  },
  [S.buff_effect_rt_attack_by_releaser]: ({ rate }, _holder, buff) => {
    const releaser = buff.getReleaser()
    // Reads the attack as it is now, not the snapshot, so buffs the releaser has gained since then
    // count.
    return releaser && [PropertyId.attack, shareOf(releaser.getAttack(), rate)]
  },
  [S.buff_effect_rt_crit_by_releaser]: ({ rate }, _holder, buff) => {
    const releaser = buff.getReleaser()
    // `critical` is a fraction and the entry is in ten-thousandths, so the rate is not divided.
    return releaser && [PropertyId.critical, releaser.getPropertys().critical * rate]
  },
  [S.buff_effect_add_attack_by_gain]: ({ rate, from, most }, holder, buff) => {
    const source = sourceOf(from, holder, buff)
    if (!source) return null
    const amount = shareOf(source.getPropertys().gainAttack, rate)
    return [PropertyId.attack, most ? cappedByBaseAttack(amount, holder, most) : amount]
  },
  [S.buff_effect_add_defence_by_gain]: ({ rate, from }, holder, buff) => {
    const source = sourceOf(from, holder, buff)
    return source && [PropertyId.defence, shareOf(source.getPropertys().gainDefence, rate)]
  },
}
