import { PropertyId as P } from '#config/properties/propertyId.table'
import type { BuffName } from './buffs'
import * as d from './designs'
import { Target } from './skill'

const rate = (property: number, percent: number, growth: number) => (level: number) => `${property},${(percent + (level - 1) * growth) * 100}`
const give = (name: BuffName) => (level: number) => [d.inflict(name)(level)]

/** Passives of several fighters, each of whom gives them another name. */
export const passives = {
  sharp:    d.trait('提高自身的暴击率', rate(P.critical, 8, 2)),
  cruel:    d.trait('提高自身的暴击伤害', rate(P.criticalAdd, 20, 5)),
  precise:  d.trait('提高自身的命中率', rate(P.hitRate, 10, 2)),
  nimble:   d.trait('提高自身的闪避率', rate(P.dodgeRate, 8, 2)),
  fierce:   d.trait('提高自身造成的伤害', rate(P.hurtAdd, 8, 2)),
  tough:    d.trait('降低自身受到的伤害', rate(P.hurtAnti, 8, 2)),
  mend:     d.reflex('每隔12秒，为自身恢复生命', '5', 12, Target.self, level => [`133,${600 + level * 100}`], 'heal'),
  ward:     d.reflex('每隔15秒，使自身获得护盾', '5', 15, Target.self, give('shield')),
  zeal:     d.reflex('怒气充满时，提高自身的攻击', '21', 10, Target.self, give('attackUp')),
  hunger:   d.reflex('有敌人倒下时，获得怒气并加快行动', '17,1', 3, Target.self, level => [`145,${120 + level * 20}`, d.inflict('haste')(level)]),
  avenge:   d.reflex('战友倒下时，怒气上涨且攻击大幅提高', '48', 1, Target.self, level => [`145,${250 + level * 30}`, d.inflict('attackUp')(level)]),
  stubborn: d.reflex('每损失三成生命，获得一次伤害减免', '26,3000', 4, Target.self, give('guard')),
  guardian: d.reflex('战友生命过低时，为其恢复生命', '53,3500', 10, Target.hurt(1), level => [`131,${9000 + level * 1000}`], 'heal'),
  rouse:    d.reflex('己方释放奥义时，为自身恢复怒气', '9', 6, Target.self, level => [`145,${60 + level * 10}`]),
  resolve:  d.reflex('即将被控制时，挣脱并免疫控制', '11', 18, Target.self, give('immune')),
  dodger:   d.reflex('每受到6次攻击，必定闪避最后一次并加快行动', '33,6', 0, Target.self, give('haste')),
  combo:    d.reflex('战友控制敌人时，追加打击该敌人', '59,3000', 3, Target.main, level => [`101,${8000 + level * 800}`], 'hit'),
} satisfies Record<string, d.Described>
