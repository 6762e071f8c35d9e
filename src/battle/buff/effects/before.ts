/*
 * Carries out what a buff does when it takes hold of its holder. Each entry of the template's list
 * goes through two tables: one acts on the battle or leaves a mark on the holder, the other
 * computes a property entry. Computed entries are gathered and applied together after the loop, as
 * the buff's dynamic list. A mark left here is read and taken down by the end effect of the same
 * code, so both sides must agree on its shape.
 */
import { EFFECT_NAMES } from '#config/battle/effectValues'
import { ruleRunner } from '#config/battle/namedValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { isBoss } from '../../fighter/kinds'
import type { EffectEntry } from '../../fighter/propertyData'
import type { RoleInfo } from '../../fighter/roleInfo'
import { exactShare, WHOLE } from '../../shares'
import type { BuffItemInfo } from '../buffItemInfo'
import { giveBuff } from '../fighterBuffs'
import { beforeProperties, takeSnapshot } from './beforeProperties'
import { type BuffRules, setDynamicList, useOwnSkill } from './common'

/** Codes that act once, or set up something that the end effect of the same code takes down. */
export const beforeActions: BuffRules<'buff/effects/before'> = {
  [S.buff_effect_buff_add_buff]: ({ buff: buffId }, holder, buff) => {
    const releaser = buff.getReleaser()
    if (releaser) giveBuff(holder, releaser, buffId)
  },
  [S.buff_effect_buff_call_aoe]: ({ aoe: aoeId }, holder, buff) => {
    const releaser = buff.getReleaser()
    if (!releaser) return
    const aoe = holder.sceneInfo.sceneAoeList.callAoeByOutside(releaser, [holder], aoeId, holder)
    if (!aoe) return
    // The link goes both ways because object ids are used again: by the time the buff ends, the id
    // alone may belong to another area object.
    buff.relateAoeId = aoe.objId
    aoe.relateBuff = buff
  },
  [S.buff_effect_add_hp_to_releaser_by_buff]: ({ time, rate }, holder) => {
    // The slots are the amount collected so far, the start, the length and the rate. The payout at
    // the end reads slots 0 and 3.
    holder.addHpReleaserByBuff = [0, holder.sceneInfo.battleTimeSec, time, rate]
  },
  [S.buff_effect_figure_size_change]: ({ size }, holder) => holder.changeScale(size / WHOLE),
  [S.buff_effect_add_anger_to_releaser_by_buff]: ({ time, rate }, holder) => {
    holder.addAngerReleaserByBuff = [0, holder.sceneInfo.battleTimeSec, time, rate]
  },
  [S.buff_effect_move_to_resear_can_break]: (_entry, holder, buff) => {
    const releaser = buff.getReleaser()
    if (!releaser) return
    holder.actionReset()
    // The path is set once, to where the releaser stands now; it does not follow a releaser that
    // moves on. Path points are flat, so their y is the z of the position.
    holder.setPath([{ x: releaser.position.x, y: releaser.position.z }])
  },
  [S.buff_effect_relsear_injury_obj]: ({ rate }, holder, buff) => {
    holder.injuryBuffList.push([buff.buffTemplateId, buff.releaserId, rate])
    // Highest rate first. The sort is stable, so equal rates stay in the order in which they were
    // added.
    holder.injuryBuffList.sort((a, b) => b[2] - a[2])
  },
  [S.buff_effect_save_property]: (_entry, holder) => {
    takeSnapshot(holder)
  },
  [S.buff_effect_add_skill_select_state]: ({ state }, holder) => {
    if (!holder.specailStateList.includes(state)) holder.specailStateList.push(state)
  },
  [S.buff_effect_add_hp_to_releaser]: ({ rate }, holder, buff) => {
    holder.addRelearserHpByBuff = [rate, buff.releaserId]
  },
  [S.buff_effect_lock_current_hp]: ({ rate }, holder) => {
    if (!isBoss(holder)) holder.setLockHp(exactShare(holder.getBaseTotalHp(), rate))
  },
  [S.buff_effect_disappear_to_remove_buff]: ({ group, isOn }, holder, buff) => {
    // With any other value the mark of an earlier buff stays as it is.
    if (isOn === 1) holder.dieToCallReleaserArr = [buff.releaserId, group]
  },
  [S.buff_effect_share_anger_to_releaser]: ({ rate }, holder, buff) => {
    if (!holder.angerRecoverRate.some(([releaserId, share]) => releaserId === buff.releaserId && share === rate))
      holder.angerRecoverRate.push([buff.releaserId, rate])
  },
  [S.buff_effect_buff_add_use_skill]: ({ skill }, holder, buff) => useOwnSkill(buff.getReleaser(), skill, holder),
}

const act = ruleRunner(EFFECT_NAMES, beforeActions)
const compute = ruleRunner(EFFECT_NAMES, beforeProperties)

export function runBeforeEffects(holder: RoleInfo, buff: BuffItemInfo): void {
  if (!buff.buffTemplate) return
  let computed: EffectEntry[] | null = null
  for (const entry of buff.buffTemplate.getBeforeEffectList()) {
    act(entry, holder, buff)
    // An action can leave the buff without its template. What has been computed until then is
    // dropped with it.
    if (!buff.buffTemplate) return
    const property = compute(entry, holder, buff)
    // Skips codes that compute nothing, a releaser that has left, and values of zero.
    if (!property?.[1]) continue
    computed ??= []
    computed.push(property)
  }
  // Applied only after the loop, so no entry reads a property already raised by another entry of
  // this buff.
  if (computed) setDynamicList(holder, buff, computed)
}
