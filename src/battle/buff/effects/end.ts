/*
 * Carries out what a buff does when it ends: some codes act on their own, others take down what
 * the effect of the same code set up at the start. The entries run in the order of the template's
 * list, and a later one sees what an earlier one has done, such as killing the holder. Marks kept
 * in lists are matched by value and taken out one at a time, while marks with a single slot are
 * simply cleared. The reason for the removal is passed along for codes that depend on it.
 */
import { EFFECT_NAMES, type EffectRules } from '#config/battle/effectValues'
import type { TAKEN_DOWN } from '#config/battle/effectValues.table'
import { ruleRunner } from '#config/battle/namedValues'
import { NumType } from '#config/battle/numType'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { BloodValue } from '../../bloodValue'
import { doAngerAction } from '../../damage/anger'
import { doBloodAction } from '../../damage/hpUpdate'
import { isBoss } from '../../fighter/kinds'
import type { RoleInfo } from '../../fighter/roleInfo'
import { shareOf } from '../../shares'
import type { BuffItemInfo } from '../buffItemInfo'
import { dropBuff, giveBuff } from '../fighterBuffs'
import { RemovalReason } from '../removalReason'
import { summonsOf, useOwnSkill } from './common'

/**
 * Takes out only the newest match, so equal entries from other buffs stay. A list without a match
 * is left as it is.
 */
function removeLast<T>(list: T[], matches: (item: T) => boolean): void {
  const index = list.findLastIndex(matches)
  if (index >= 0) list.splice(index, 1)
}

/** The releaser's part of what a heal or anger window has collected. */
const payout = (window: readonly number[] | null): number => (window ? shareOf(window[0], window[3]) : 0)

type Args = [holder: RoleInfo, buff: BuffItemInfo, reason: RemovalReason | null]
/**
 * The picked part makes the compiler ask for a handler here for each code listed in `TAKEN_DOWN`,
 * with the entry typed as in the start effects.
 */
type EndRules = EffectRules<'buff/effects/end', Args> &
  Pick<EffectRules<'buff/effects/before', Args>, (typeof TAKEN_DOWN)[number]>

export const endEffects: EndRules = {
  [S.buff_effect_buff_end_add_buff]: ({ buff: buffId, notWhenReplaced }, holder, buff, reason) => {
    if (notWhenReplaced === 1 && reason === RemovalReason.replaced) return
    giveBuff(buff.getReleaser(), holder, buffId)
  },
  [S.buff_effect_add_hp_to_releaser_by_buff]: (_entry, holder, buff) => {
    // Must be read before the window is cleared. The window is closed even when the releaser has
    // left and nobody is paid.
    const heal = payout(holder.addHpReleaserByBuff)
    holder.addHpReleaserByBuff = null
    const releaser = buff.getReleaser()
    if (releaser && heal) doBloodAction(releaser, [new BloodValue(NumType.hp, heal)], releaser)
  },
  // Passing 0 brings the figure back to its normal size.
  [S.buff_effect_figure_size_change]: (_entry, holder) => holder.changeScale(0),
  [S.buff_effect_add_anger_to_releaser_by_buff]: (_entry, holder, buff) => {
    const anger = payout(holder.addAngerReleaserByBuff)
    holder.addAngerReleaserByBuff = null
    const releaser = buff.getReleaser()
    if (releaser && anger > 0) doAngerAction(releaser, anger)
  },
  // Taking one entry out keeps the list sorted.
  [S.buff_effect_relsear_injury_obj]: ({ rate }, holder, { buffTemplateId, releaserId }) =>
    removeLast(holder.injuryBuffList, ([id, from, share]) => id === buffTemplateId && from === releaserId && share === rate),
  [S.buff_effect_buff_end_add_hp]: ({ rate }, holder, buff) => {
    // A share of the total HP at this moment, so under an HP lock of 4000 a rate of -10000 takes
    // 4000. A negative rate takes HP away.
    holder.changeHp(shareOf(holder.getTotalHp(), rate), buff.getReleaser())
  },
  [S.buff_effect_stop_move_to_resear]: (_entry, holder) => holder.walkStop(),
  [S.buff_effect_add_skill_select_state]: ({ state }, holder) => removeLast(holder.specailStateList, listed => listed === state),
  // Here the holder is both user and target, unlike the landing effect, where the releaser uses
  // its skill on the holder.
  [S.buff_effect_use_passive_by_end]: ({ skill }, holder) => useOwnSkill(holder, skill, holder),
  [S.buff_effect_buff_end_remove_monster]: ({ role }, holder) => {
    // `summonsOf` returns a new array, so removing fighters from the scene does not disturb this
    // loop.
    for (const summon of summonsOf(holder)) if (summon.isSelfTemp(role)) holder.sceneInfo.sceneObjList.removeObj(summon.objId)
  },
  [S.buff_effect_clear_shadow_count]: (_entry, holder) => {
    holder.shadowTotalCount = 0
  },
  [S.buff_effect_add_hp_to_releaser]: (_entry, holder) => {
    holder.addRelearserHpByBuff = null
  },
  [S.buff_effect_lock_current_hp]: (_entry, holder) => {
    // Lifting the lock gives HP back, which a dead fighter must not get.
    if (!isBoss(holder) && !holder.getIsDead()) holder.setLockHp(null)
  },
  [S.buff_effect_disappear_to_remove_buff]: ({ group }, holder, buff) => {
    const releaser = buff.getReleaser()
    // Names the holder as the giver, so that buffs of the same group from other fighters are not
    // meant. The dropped buff may point back at this one.
    if (releaser) dropBuff(releaser, group, holder.objId)
    holder.dieToCallReleaserArr = null
  },
  // Does nothing. It would give back what is left of the shield, but the shield is gone before end effects run.
  [S.buff_effect_end_to_back_shield]: () => {},
  [S.buff_effect_share_anger_to_releaser]: ({ rate }, holder, buff) =>
    removeLast(holder.angerRecoverRate, ([releaserId, share]) => releaserId === buff.releaserId && share === rate),
}

const act = ruleRunner(EFFECT_NAMES, endEffects)

/**
 * Does nothing for a buff that no longer has a template. The reason may be null, which counts as
 * not replaced.
 */
export function runEndEffects(holder: RoleInfo, buff: BuffItemInfo, reason: RemovalReason | null): void {
  if (!buff.buffTemplate) return
  for (const entry of buff.buffTemplate.getEndEffectList()) {
    // An effect can make the holder leave the scene; its record then belongs to the pool.
    if (holder.isBlank) return
    act(entry, holder, buff, reason)
  }
}
