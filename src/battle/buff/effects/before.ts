import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { giveBuff, isBoss } from '../../damage/entries'
import type { EffectEntry } from '../../fighter/propertyData'
import type { RoleInfo } from '../../fighter/roleInfo'
import { exactShare, shareOf, WHOLE } from '../../shares'
import type { BuffItemInfo } from '../buffItemInfo'
import { type BuffEffect, setDynamicList, sourceOf, useOwnSkill } from './common'

function takeSnapshot(role: RoleInfo) {
  role.lastPropertyInfo = { attack: role.getAttack(), rapid: role.getPropertys().rapid, defence: role.getDefence() }
  return role.lastPropertyInfo
}

const snapshotOf = (role: RoleInfo) => role.lastPropertyInfo ?? takeSnapshot(role)

const cappedByBaseAttack = (amount: number, holder: RoleInfo, cap: number): number =>
  Math.min(amount, shareOf(holder.getBaseAttack(), cap))

/** Codes that compute a property entry; null when the fighter to read it from has left. */
export const beforeProperties: Readonly<Record<number, BuffEffect<EffectEntry | null>>> = {
  [S.buff_effect_add_attack_property]: ([, rate, from, cap], holder, buff) => {
    const source = sourceOf(from, holder, buff)
    if (!source) return null
    const amount = shareOf(snapshotOf(source).attack, rate)
    return [PropertyId.attack, cap > 0 ? cappedByBaseAttack(amount, holder, cap) : amount]
  },
  [S.buff_effect_add_defence_property]: ([, rate, from], holder, buff) => {
    const source = sourceOf(from, holder, buff)
    return source && [PropertyId.defence, shareOf(snapshotOf(source).defence, rate)]
  },
  [S.buff_effect_get_property_in_base]: ([, property, rate], _holder, buff) => {
    const base = buff.getReleaser()?.getPropertys().getBasePropertyById(property)
    return base ? [property, exactShare(base.proValue, rate)] : null
  },
  [S.buff_effect_rt_attack_by_releaser]: ([, rate], _holder, buff) => {
    const releaser = buff.getReleaser()
    return releaser && [PropertyId.attack, shareOf(releaser.getAttack(), rate)]
  },
  [S.buff_effect_rt_crit_by_releaser]: ([, rate], _holder, buff) => {
    const releaser = buff.getReleaser()
    // `critical` is a fraction and the entry is in ten-thousandths, so the rate is not divided.
    return releaser && [PropertyId.critical, releaser.getPropertys().critical * rate]
  },
  [S.buff_effect_add_attack_by_gain]: ([, rate, from, cap], holder, buff) => {
    const source = sourceOf(from, holder, buff)
    if (!source) return null
    const amount = shareOf(source.getPropertys().gainAttack, rate)
    return [PropertyId.attack, cap ? cappedByBaseAttack(amount, holder, cap) : amount]
  },
  [S.buff_effect_add_defence_by_gain]: ([, rate, from], holder, buff) => {
    const source = sourceOf(from, holder, buff)
    return source && [PropertyId.defence, shareOf(source.getPropertys().gainDefence, rate)]
  },
}

/** Codes that act once, or set up something that the end effect of the same code takes down. */
export const beforeActions: Readonly<Record<number, BuffEffect>> = {
  [S.buff_effect_buff_add_buff]: ([, buffId], holder, buff) => {
    const releaser = buff.getReleaser()
    if (releaser) giveBuff(holder, releaser, buffId)
  },
  [S.buff_effect_buff_call_aoe]: ([, aoeId], holder, buff) => {
    const releaser = buff.getReleaser()
    if (!releaser) return
    const aoe = holder.sceneInfo.sceneAoeList.callAoeByOutside(releaser, [holder], aoeId, holder)
    if (!aoe) return
    buff.relateAoeId = aoe.objId
    aoe.relateBuff = buff
  },
  [S.buff_effect_add_hp_to_releaser_by_buff]: ([, window, rate], holder) => {
    holder.addHpReleaserByBuff = [0, holder.sceneInfo.battleTimeSec, window, rate]
  },
  [S.buff_effect_figure_size_change]: ([, size], holder) => holder.changeScale(size / WHOLE),
  [S.buff_effect_add_anger_to_releaser_by_buff]: ([, window, rate], holder) => {
    holder.addAngerReleaserByBuff = [0, holder.sceneInfo.battleTimeSec, window, rate]
  },
  [S.buff_effect_move_to_resear_can_break]: (_entry, holder, buff) => {
    const releaser = buff.getReleaser()
    if (!releaser) return
    holder.actionReset()
    holder.setPath([{ x: releaser.position.x, y: releaser.position.z }])
  },
  [S.buff_effect_relsear_injury_obj]: ([, rate], holder, buff) => {
    holder.injuryBuffList.push([buff.buffTemplateId, buff.releaserId, rate])
    holder.injuryBuffList.sort((a, b) => b[2] - a[2])
  },
  [S.buff_effect_save_property]: (_entry, holder) => {
    takeSnapshot(holder)
  },
  [S.buff_effect_add_skill_select_state]: ([, state], holder) => {
    if (!holder.specailStateList.includes(state)) holder.specailStateList.push(state)
  },
  [S.buff_effect_add_hp_to_releaser]: ([, rate], holder, buff) => {
    holder.addRelearserHpByBuff = [rate, buff.releaserId]
  },
  [S.buff_effect_lock_current_hp]: ([, rate], holder) => {
    if (!isBoss(holder)) holder.setLockHp(exactShare(holder.getBaseTotalHp(), rate))
  },
  [S.buff_effect_disappear_to_remove_buff]: ([, group, flag], holder, buff) => {
    if (flag === 1) holder.dieToCallReleaserArr = [buff.releaserId, group]
  },
  [S.buff_effect_share_anger_to_releaser]: ([, rate], holder, { releaserId }) => {
    if (!holder.angerRecoverRate.some(one => one[0] === releaserId && one[1] === rate))
      holder.angerRecoverRate.push([releaserId, rate])
  },
  [S.buff_effect_buff_add_use_skill]: ([, skillId], holder, buff) => useOwnSkill(buff.getReleaser(), skillId, holder),
}

export function runBeforeEffects(holder: RoleInfo, buff: BuffItemInfo): void {
  if (!buff.buffTemplate) return
  let computed: EffectEntry[] | null = null
  for (const entry of buff.buffTemplate.getBeforeEffectList()) {
    beforeActions[entry[0]]?.(entry, holder, buff)
    if (!buff.buffTemplate) return
    const property = beforeProperties[entry[0]]?.(entry, holder, buff)
    if (!property?.[1]) continue
    computed ??= []
    computed.push(property)
  }
  if (computed) setDynamicList(holder, buff, computed)
}
