import type { PropertyId } from '#config/properties/propertyId.table'
import * as d from './designs'
import { effect, property, trigger } from './entries'
import { Target } from './skill'
import { reaction } from './steps'

/** Scope of a trigger that also counts summons. */
const ANYBODY = 1

const rate = (name: keyof typeof PropertyId, percent: number, growth: number) => property(name, level => (percent + (level - 1) * growth) * 100)

/** Passives of several fighters, each of whom gives them another name. */
export const passives = {
  sharp:    d.trait('提高自身的暴击率', rate('critical', 8, 2)),
  precise:  d.trait('提高自身的命中率', rate('hitRate', 10, 2)),
  nimble:   d.trait('提高自身的闪避率', rate('dodgeRate', 8, 2)),
  fierce:   d.trait('提高自身造成的伤害', rate('hurtAdd', 8, 2)),
  tough:    d.trait('降低自身受到的伤害', rate('hurtAnti', 8, 2)),
  mend:     reaction('每12秒恢复生命。', trigger('second'), 12, 'heal', Target.self, effect('recover_self_max_hp', { rate: level => 600 + level * 100 })),
  ward:     reaction('每15秒获得护盾。', trigger('second'), 15, 'blessed', Target.self, d.inflict('shield')),
  zeal:     d.reflex('怒气充满时，提高自身的攻击', trigger('full_anger'), 10, Target.self, [d.inflict('attackUp')]),
  hunger:   d.reflex('有敌人倒下时，获得怒气并加快行动', trigger('enemy_die', { scope: ANYBODY }), 3, Target.self, [effect('add_enegy_by_value', { anger: level => 120 + level * 20 }), d.inflict('haste')]),
  avenge:   d.reflex('战友倒下时，怒气上涨且攻击大幅提高', trigger('team_die_two'), 1, Target.self, [effect('add_enegy_by_value', { anger: level => 250 + level * 30 }), d.inflict('attackUp')]),
  stubborn: d.reflex('每损失三成生命，获得一次伤害减免', trigger('lose_hp_to_clear', { hp: 3000 }), 4, Target.self, [d.inflict('guard')]),
  guardian: d.reflex('战友生命过低时，为其恢复生命', trigger('team_hp', { hp: 3500 }), 10, Target.hurt(1), [d.heal(100)], 'heal'),
  rouse:    d.reflex('己方释放奥义时，为自身恢复怒气', trigger('ownside_bigskill'), 6, Target.self, [effect('add_enegy_by_value', { anger: level => 60 + level * 10 })]),
  resolve:  d.reflex('即将被控制时，挣脱并免疫控制', trigger('controll_buff'), 18, Target.self, [d.inflict('immune')]),
  dodger:   d.reflex('每受到6次攻击，必定闪避最后一次并加快行动', trigger('miss_times', { attacks: 6 }), 0, Target.self, [d.inflict('haste')]),
  combo:    d.reflex('战友控制敌人时，追加打击该敌人', trigger('enemy_in_control', { pause: 3000 }), 3, Target.main, [effect('hurt_coffient', { coefficient: level => 8000 + level * 800 })], 'hit'),
} satisfies Record<string, d.Described>
