import { SceneConst as S } from '#config/battle/sceneConst.table'
import { getVector3Distance } from '#core/math/geometry'
import { doAngerAction } from '../../damage/anger'
import type { RoleInfo } from '../../fighter/roleInfo'
import { UNIT } from '../../shares'
import type { BuffItemInfo } from '../buffItemInfo'
import { type BuffRules, summonsOf } from './common'

const removeWhen =
  <Values>(isOver: (values: Values, holder: RoleInfo, buff: BuffItemInfo) => boolean) =>
  (values: Values, holder: RoleInfo, buff: BuffItemInfo): void => {
    if (isOver(values, holder, buff)) holder.sceneInfo.buffController.removeBuff(holder, buff)
  }

function livingReleaser(buff: BuffItemInfo) {
  const releaser = buff.getReleaser()
  return releaser && !releaser.getIsDead() ? releaser : null
}

/** Codes that end the buff before its time. */
export const timeSpanRemovals: BuffRules<'buff/effects/timeSpanRemovals'> = {
  [S.buff_effect_remove_with_release]: removeWhen((_entry, _holder, buff) => buff.getReleaser()?.getIsLowCombat() ?? true),
  [S.buff_effect_zero_call_monster_remove]: removeWhen((_entry, holder) => summonsOf(holder).length === 0),
  [S.buff_effect_over_enegy_remove]: removeWhen(({ anger }, holder) => holder.getAnger() >= anger),
  [S.buff_effect_buff_zero_enegy_remove]: removeWhen(({ anger }, holder) => {
    doAngerAction(holder, -anger)
    return holder.getAnger() <= 0
  }),
  [S.buff_effect_dispose_by_distance]: removeWhen(({ distance }, holder, buff) => {
    const releaser = livingReleaser(buff)
    return !releaser || getVector3Distance(releaser.position, holder.position) > distance / UNIT
  }),
  [S.buff_effect_remove_buff_by_condition]: removeWhen(({ skill: id }, holder) => {
    const skill = holder.skillInfo?.getSkill(id)
    if (!skill || holder.currentUsingSkill === skill) return false
    return holder.getAnger() < skill.getNeedAnger(holder.getPropertys().reduceAngerAddTimes)
  }),
  [S.buff_effect_add_default_by_relsear_die]: (_entry, holder, buff) => {
    if (livingReleaser(buff)) return
    // The holder keeps the computed properties for the rest of the fight.
    const kept = buff.dynamicList
    holder.sceneInfo.buffController.removeBuff(holder, buff)
    holder.getPropertys().addBuffEntries(kept)
  },
}
