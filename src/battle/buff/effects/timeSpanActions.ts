import { SceneConst as S } from '#config/battle/sceneConst.table'
import { doAngerAction } from '../../damage/anger'
import type { HurtOptions } from '../../damage/hpChange'
import type { RoleInfo } from '../../fighter/roleInfo'
import { shareOf } from '../../shares'
import type { BuffItemInfo } from '../buffItemInfo'
import { giveBuff } from '../fighterBuffs'
import { type BuffRules, sourceOf } from './common'

type Amount<Values> = (values: Values, holder: RoleInfo, buff: BuffItemInfo) => number

/** A share of some HP value of the source, at most a share of the releaser's attack. */
const rateOfHp =
  (hpOf: (source: RoleInfo) => number): Amount<{ readonly rate: number; readonly from?: number; readonly most?: number }> =>
  ({ rate, from, most = 0 }, holder, buff) => {
    const source = sourceOf(from, holder, buff)
    if (!source) return 0
    const change = shareOf(hpOf(source), rate)
    const releaser = buff.getReleaser()
    if (!releaser || most <= 0) return change
    return Math.sign(change) * Math.min(Math.abs(change), shareOf(releaser.getAttack(), most))
  }

const rateOfTotalHp = rateOfHp(source => source.getTotalHp())

/** Heals the holder by a positive amount and hurts it by a negative one, with the releaser as the source. */
const changeHpBy =
  <Values>(amountOf: Amount<Values>, options?: HurtOptions) =>
  (values: Values, holder: RoleInfo, buff: BuffItemInfo): void => {
    const amount = amountOf(values, holder, buff)
    if (amount) holder.changeHp(amount, buff.getReleaser(), options)
  }

/** Codes that change HP or anger, or land another buff. */
export const timeSpanActions: BuffRules<'buff/effects/timeSpanActions'> = {
  [S.buff_effect_recover_max_hp]: changeHpBy(rateOfTotalHp),
  [S.buff_effect_recover_lose_hp]: changeHpBy(rateOfHp(source => source.getNowLoseHp())),
  [S.buff_effect_recover_current_hp]: changeHpBy(rateOfHp(source => source.getCurrentHp())),
  [S.buff_effect_recover_attack_hp]: changeHpBy(({ rate, from }, holder, buff) =>
    shareOf(sourceOf(from, holder, buff)?.getAttack() ?? 0, rate),
  ),
  [S.buff_effect_recover_hp_no_to_result]: changeHpBy(rateOfTotalHp, { isSelfKill: true }),
  [S.buff_effect_sub_hp_donot_transform]: changeHpBy(({ rate }, holder) => -shareOf(holder.getTotalHp(), rate), {
    noRedirect: true,
  }),
  [S.buff_effect_sub_hp_by_fear]: changeHpBy(({ rate, most }, holder, buff) => {
    const damage = shareOf(holder.getFear() * holder.getCurrentHp(), rate)
    const releaser = buff.getReleaser()
    return -(releaser ? Math.min(damage, shareOf(releaser.getAttack(), most)) : damage)
  }),
  [S.buff_effect_recover_hp_to_anger_buff]: ({ rate, anger, buff: buffId }, holder, buff) => {
    const releaser = buff.getReleaser()
    if (!releaser) return
    const healed = holder.changeHp(shareOf(releaser.getTotalHp(), rate), releaser)
    const over = healed - releaser.getNowLoseHp()
    if (over <= 0) return
    doAngerAction(releaser, Math.floor((over * 100 * anger) / releaser.getTotalHp()))
    giveBuff(releaser, releaser, buffId, { overflow: over })
  },
  [S.buff_effect_recover_anger_by_value]: ({ anger }, holder) => doAngerAction(holder, anger),
  [S.buff_effect_recover_anger_by_percent]: ({ rate }, holder) => doAngerAction(holder, shareOf(holder.getAnger(), rate)),
  [S.buff_effect_rate_add_buff]: ({ chance, buff: buffId }, holder, buff) => {
    if (holder.sceneInfo.succeeds(chance)) giveBuff(buff.getReleaser(), holder, buffId)
  },
  [S.buff_effect_befire_total_time]: (_entry, holder, buff) => {
    if (!holder.beFireSkillData) return
    const { time = 0, longBurn = 0 } = holder.beFireSkillData
    if (longBurn <= 0) return
    holder.beFireTotalTime += buff.buffTemplate?.activeTimespan ?? 0
    if (holder.beFireTotalTime >= time) giveBuff(buff.getReleaser(), holder, longBurn)
  },
}
