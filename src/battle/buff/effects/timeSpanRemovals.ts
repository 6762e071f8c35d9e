import { SceneConst as S } from '#config/battle/sceneConst.table'
import { getVector3Distance } from '#core/math/geometry'
import { doAngerAction } from '../../damage/anger'
import { UNIT } from '../../shares'
import type { BuffItemInfo } from '../buffItemInfo'
import { applyEntries, type BuffEffect, summonsOf } from './common'

const removeWhen =
  (isOver: BuffEffect<boolean>): BuffEffect =>
  (entry, holder, buff) => {
    if (isOver(entry, holder, buff)) holder.sceneInfo.buffController.removeBuff(holder, buff)
  }

function livingReleaser(buff: BuffItemInfo) {
  const releaser = buff.getReleaser()
  return releaser && !releaser.getIsDead() ? releaser : null
}

/** Codes that end the buff before its time. */
export const timeSpanRemovals: Readonly<Record<number, BuffEffect>> = {
  [S.buff_effect_remove_with_release]: removeWhen((_entry, _holder, buff) => buff.getReleaser()?.getIsLowCombat() ?? true),
  [S.buff_effect_zero_call_monster_remove]: removeWhen((_entry, holder) => summonsOf(holder).length === 0),
  [S.buff_effect_over_enegy_remove]: removeWhen(([, anger], holder) => holder.getAnger() >= anger),
  [S.buff_effect_buff_zero_enegy_remove]: removeWhen(([, drain], holder) => {
    doAngerAction(holder, -drain)
    return holder.getAnger() <= 0
  }),
  [S.buff_effect_dispose_by_distance]: removeWhen(([, distance], holder, buff) => {
    const releaser = livingReleaser(buff)
    return !releaser || getVector3Distance(releaser.position, holder.position) > distance / UNIT
  }),
  [S.buff_effect_remove_buff_by_condition]: removeWhen(([, skillId], holder) => {
    const skill = holder.skillInfo?.getSkill(skillId)
    if (!skill || holder.currentUsingSkill === skill) return false
    return holder.getAnger() < skill.getNeedAnger(holder.getPropertys().reduceAngerAddTimes)
  }),
  [S.buff_effect_add_default_by_relsear_die]: (_entry, holder, buff) => {
    if (livingReleaser(buff)) return
    // The holder keeps the computed properties for the rest of the fight.
    const kept = buff.dynamicList
    holder.sceneInfo.buffController.removeBuff(holder, buff)
    applyEntries(holder, kept)
  },
}
