import { BuffState as B } from '#battle/buff/buffState'
import type { BuffStateTemplateInfo } from '#config/battle/buffStateTemplateList'
import type { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import type { PropertyId } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type EffectName } from '../../effects/effects.table'
import { buffNamed, effect, groupNamed, joined, numberBuffs, OF_HOLDER, OF_RELEASER, property } from './entries'
import { HERO_BUFFS } from './heroBuffs'

const BUFF_LEVELS = 5

export interface Buff {
  name: string
  seconds: number
  /** Effect shown while the buff lasts. */
  show?: EffectName
  /** Buff states that forbid or grant something. */
  states?: number[]
  /** Effect entries by level, from 1. */
  effects?: (level: number) => string
  /** Entries that act every second. */
  each?: (level: number) => string
  shield?: (level: number) => string
  /** 1 and 4 may be resisted, 2 interrupts whatever the target does. */
  control?: 1 | 2 | 4
  merge?: 1 | 2 | 3 | 4 | 5 | 6
  /** Buffs that are removed when this one starts. */
  ends?: string[]
  /** Special states by which rules recognise the buff. */
  marks?: number[]
}

const from = (first: number, step: number) => (level: number) => first + (level - 1) * step
const rise = (name: keyof typeof PropertyId, first: number, step: number) => property(name, from(first, step))

/** Of heroes and elves. */
const SHARED = {
  attackUp:    { name: '攻击提升', seconds: 8,  show: 'auraAttack',  effects: rise('attackRate', 1500, 400) },
  haste:       { name: '急速',     seconds: 8,  show: 'auraSpeed',   effects: rise('rapid', 20, 6) },
  guard:       { name: '伤害减免', seconds: 8,  show: 'auraDefence', effects: rise('hurtAnti', 1500, 300) },
  focus:       { name: '会心',     seconds: 8,  show: 'auraAttack',  effects: joined(rise('critical', 1800, 300), rise('criticalAdd', 1500, 500)) },
  slow:        { name: '迟缓',     seconds: 5,  show: 'frozen',      effects: joined(rise('rapid', -25, -5), property('speedRate', -4000)) },
} satisfies Record<string, Buff>

const BUFFS = {
  ...SHARED,
  defenceUp:   { name: '防御提升', seconds: 8,  show: 'auraDefence', effects: rise('defenceRate', 3000, 700) },
  leech:       { name: '嗜血',     seconds: 8,  show: 'auraDark',    effects: rise('suckBloodLv', 1500, 400) },
  regrowth:    { name: '再生',     seconds: 6,  show: 'auraHoly',    each: effect('recover_attack_hp', { rate: from(3000, 500), from: OF_RELEASER }) },
  shield:      { name: '护盾',     seconds: 8,  show: 'shield',      shield: effect('shield_attack', { rate: from(15_000, 3000), from: OF_RELEASER }), merge: 3 },
  holyShield:  { name: '圣盾',     seconds: 10, show: 'shieldGold',  shield: effect('shield_hp', { rate: from(1500, 300) }), merge: 3 },
  // Keeps off all control. Ends what is there, except pushes and pulls, which would stop half way.
  immune:      { name: '免疫控制', seconds: 6,  show: 'shieldGold',  states: [B.controlImmunity, B.controlled], ends: ['stun', 'freeze', 'sleep', 'silence', 'charm', 'taunt', 'lured', 'terror', 'paralysed'] },
  undying:     { name: '不屈',     seconds: 4,  show: 'auraHoly',    effects: effect('donot_to_die') },
  unhurt:      { name: '无敌',     seconds: 2,  show: 'shieldGold',  states: [B.noHpLoss] },
  hidden:      { name: '隐匿',     seconds: 3,  show: 'auraDark',    states: [B.hiddenFromEnemies, B.invisible], effects: rise('critical', 2000, 500) },
  stun:        { name: '眩晕',     seconds: 2,  show: 'stun',        states: [B.noWalk, B.backToReady], control: 2 },
  freeze:      { name: '冰冻',     seconds: 2,  show: 'frozen',      states: [B.noWalk, B.backToReady], control: 2 },
  sleep:       { name: '沉睡',     seconds: 3,  show: 'stun',        states: [B.noWalk, B.backToReady], control: 1 },
  silence:     { name: '沉默',     seconds: 4,  show: 'auraDark',    states: [B.noSkill, B.noUltimate],  control: 1 },
  charm:       { name: '魅惑',     seconds: 3,  show: 'auraDark',    states: [B.charmed, B.noSkill, B.noUltimate], control: 1 },
  taunt:       { name: '嘲讽',     seconds: 4,  states: [B.taunted], control: 1 },
  knockBack:   { name: '击退',     seconds: 1,  states: [B.noWalk, B.backToReady], control: 2, effects: effect('hitBack_state', { distance: 120 }) },
  knockUp:     { name: '击飞',     seconds: 1,  states: [B.noWalk, B.backToReady], control: 2, effects: effect('hitFly_state', { speed: 5, acceleration: -14, jerk: 0, leastInterval: 0 }) },
  pull:        { name: '拉拽',     seconds: 1,  states: [B.noWalk, B.backToReady], control: 2, effects: effect('pull_target_infront', { distance: 100 }) },
  burn:        { name: '灼烧',     seconds: 5,  show: 'burning',     each: effect('recover_attack_hp', { rate: from(-2200, -400), from: OF_RELEASER }), merge: 6 },
  poison:      { name: '中毒',     seconds: 8,  show: 'poison',      each: effect('recover_max_hp', { rate: from(-120, -20), from: OF_HOLDER, most: 6000 }), merge: 4 },
  bleed:       { name: '流血',     seconds: 6,  each: effect('recover_attack_hp', { rate: from(-1700, -300), from: OF_RELEASER }), merge: 6 },
  weaken:      { name: '攻击降低', seconds: 6,  show: 'auraDark',    effects: rise('attackRate', -1200, -300) },
  sunder:      { name: '防御降低', seconds: 6,  show: 'auraDark',    effects: rise('defenceRate', -2500, -500) },
  wither:      { name: '禁疗',     seconds: 6,  show: 'poison',      states: [B.noHealing] },
  despair:     { name: '怒气封锁', seconds: 6,  show: 'auraDark',    states: [B.noAngerGain] },
  mark:        { name: '猎物标记', seconds: 8,  show: 'auraDark',    effects: rise('hurtAnti', -1500, -300) },
  bond:        { name: '生命链接', seconds: 8,  show: 'auraHoly',    effects: effect('relsear_injury_obj', { rate: from(3000, 500) }) },
  ...HERO_BUFFS,
  // Buffs of elves have groups of their own. Within one group, a weak one would keep a hero's strong one off.
  elfAttackUp: SHARED.attackUp, elfHaste: SHARED.haste, elfGuard: SHARED.guard, elfFocus: SHARED.focus, elfSlow: SHARED.slow,
} satisfies Record<string, Buff>

export type BuffName = keyof typeof BUFFS

numberBuffs(Object.keys(BUFFS))
export const buff = (name: BuffName, level = 1): number => buffNamed(name)(level)

const buffs = Object.entries(BUFFS) as [BuffName, Buff][]
/** Can't be applied to a fighter who is immune to control. */
const controls = buffs.flatMap(([name, { control }]) => (control ? [groupNamed(name)] : [])).join('|')

export const buffRows: StoredRow<typeof BuffTemplateInfo>[] = buffs.flatMap(([name, row]) =>
  Array.from({ length: BUFF_LEVELS }, (_, i) => {
    const level = i + 1
    return {
      id: buff(name, level),
      groupId: groupNamed(name),
      name: row.name,
      activeTimespan: 1000,
      activeTotalTime: row.seconds * 1000,
      effectList: row.effects?.(level) ?? '',
      spanEffectList: row.each?.(level) ?? '',
      mergeType: row.merge ?? 2,
      replaceBuffList: (row.ends ?? []).map(groupNamed).join('|'),
      notCreateBuffList: row.states?.includes(B.controlImmunity) ? controls : '',
      buffStateId: groupNamed(name),
      nextBuffTimespan: 0,
      disappearEffectId: 0,
      canBreakSkill: row.control ?? 0,
      specialStateList: (row.marks ?? []).join('|'),
      shieldEffectList: row.shield?.(level) ?? '',
      mergeUpdateBuffId: level < BUFF_LEVELS ? buff(name, level + 1) : 0,
      mergeDownbuffid: level > 1 ? buff(name, level - 1) : 0,
    }
  }),
)

export const buffStateRows: StoredRow<typeof BuffStateTemplateInfo>[] = buffs.map(([name, { show, states }]) => ({
  id: groupNamed(name),
  type: show ? 1 : 0,
  effectId: show ? EFFECTS[show].figure : 0,
  states: (states ?? []).join(),
}))
