import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { matesOf } from '../../field/sides'
import type { EffectEntry } from '../../fighter/propertyData'
import { exactShare, shareOf, UNIT } from '../../shares'
import type { BuffEffect } from './common'

const wholeSeconds = (ms: number): number => Math.floor(ms / 1000)

/** Code 903 leaves the buff's amounts alone until its time has come; the others act at every tick. */
export const isDue = (entry: EffectEntry, activeTime: number): boolean =>
  entry[0] !== S.buff_effect_add_property_by_runtime || activeTime >= entry[1]

/** Codes that compute property entries anew at every tick. Each runs after the amounts of the last tick were taken back. */
export const timeSpanProperties: Readonly<Record<number, BuffEffect<EffectEntry[]>>> = {
  [S.buff_effect_add_property_by_time]: ([, property, perSpan, cap], _holder, buff) => {
    const span = buff.buffTemplate?.activeTimespan
    const time = cap ? Math.min(buff.getActivingTimeNow(), cap) : buff.getActivingTimeNow()
    return span ? [[property, (perSpan * time) / span]] : []
  },
  [S.buff_effect_add_property_by_runtime]: ([, , property, amount]) => [[property, amount]],
  [S.buff_effect_add_hp_by_buff_active_time]: ([, perSecond, cap, defenceFactor], holder) => {
    const hp = shareOf(holder.getBaseHp(), Math.min(wholeSeconds(holder.extraTotalClockTime) * perSecond, cap))
    return [
      [PropertyId.hp, hp],
      [PropertyId.defence, exactShare(hp, defenceFactor)],
    ]
  },
  [S.buff_effect_range_team_add_property]: ([, rate, maxCount, radius], holder) => {
    let count = 0
    for (const mate of matesOf(holder)) {
      if (Math.hypot(mate.position.x - holder.position.x, mate.position.z - holder.position.z) <= radius / UNIT) count++
    }
    return [[PropertyId.attack, exactShare(holder.getAttack(), rate) * Math.min(count, maxCount)]]
  },
  [S.buff_effect_add_property_by_seconds]: ([, , perSecond, , rapidFactor], holder) => {
    // The amount per second is also the limit: the bonus is complete after the first second.
    const rate = Math.min(wholeSeconds(holder.totalDisciplinaryTime) * perSecond, perSecond)
    return [
      [PropertyId.attack, exactShare(holder.getBaseAttack(), rate)],
      [PropertyId.rapid, Math.max(0, Math.floor((rate / 100) * rapidFactor))],
    ]
  },
  [S.buff_effect_sub_rapid_add_attack]: ([, max, perSecond, attackFactor], holder, buff) => {
    const dodge = max - Math.min(wholeSeconds(buff.getActivingTimeNow()) * perSecond, max)
    return [
      [PropertyId.attack, shareOf(exactShare(holder.getBaseAttack(), dodge), attackFactor)],
      [PropertyId.dodgeRate, dodge],
    ]
  },
}
