import { valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { matesOf } from '../../field/sides'
import type { EffectEntry } from '../../fighter/propertyData'
import { exactShare, shareOf, UNIT } from '../../shares'
import type { BuffRules } from './common'

const wholeSeconds = (ms: number): number => Math.floor(ms / 1000)

/** `buff_effect_add_property_by_runtime` leaves the buff's amounts alone until its time has come; the others act at every tick. */
export const isDue = (entry: EffectEntry, activeTime: number): boolean =>
  entry[0] !== S.buff_effect_add_property_by_runtime ||
  activeTime >= valuesOf<typeof S.buff_effect_add_property_by_runtime>(entry).time

/** Codes that compute property entries anew at every tick. Each runs after the amounts of the last tick were taken back. */
export const timeSpanProperties: BuffRules<'buff/effects/timeSpanProperties', EffectEntry[]> = {
  [S.buff_effect_add_property_by_time]: ({ property, perTick, time: longest }, _holder, buff) => {
    const span = buff.buffTemplate?.activeTimespan
    const time = longest ? Math.min(buff.getActivingTimeNow(), longest) : buff.getActivingTimeNow()
    return span ? [[property, (perTick * time) / span]] : []
  },
  [S.buff_effect_add_property_by_runtime]: ({ property, value }) => [[property, value]],
  [S.buff_effect_add_hp_by_buff_active_time]: ({ perSecond, most, defenceRate = 0 }, holder) => {
    const hp = shareOf(holder.getBaseHp(), Math.min(wholeSeconds(holder.extraTotalClockTime) * perSecond, most))
    return [
      [PropertyId.hp, hp],
      [PropertyId.defence, exactShare(hp, defenceRate)],
    ]
  },
  [S.buff_effect_range_team_add_property]: ({ rate, mostMates, radius }, holder) => {
    let count = 0
    for (const mate of matesOf(holder)) {
      if (Math.hypot(mate.position.x - holder.position.x, mate.position.z - holder.position.z) <= radius / UNIT) count++
    }
    return [[PropertyId.attack, exactShare(holder.getAttack(), rate) * Math.min(count, mostMates)]]
  },
  [S.buff_effect_add_property_by_seconds]: ({ attackRate, rapid = 0 }, holder) => {
    // The amount per second is also the limit: the bonus is complete after the first second.
    const rate = Math.min(wholeSeconds(holder.totalDisciplinaryTime) * attackRate, attackRate)
    return [
      [PropertyId.attack, exactShare(holder.getBaseAttack(), rate)],
      [PropertyId.rapid, Math.max(0, Math.floor((rate / 100) * rapid))],
    ]
  },
  [S.buff_effect_sub_rapid_add_attack]: ({ most, perSecond, attackRate }, holder, buff) => {
    const dodge = most - Math.min(wholeSeconds(buff.getActivingTimeNow()) * perSecond, most)
    return [
      [PropertyId.attack, shareOf(exactShare(holder.getBaseAttack(), dodge), attackRate)],
      [PropertyId.dodgeRate, dodge],
    ]
  },
}
