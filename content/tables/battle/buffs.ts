import type { BuffStateTemplateInfo } from '#config/battle/buffStateTemplateList'
import type { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type EffectName } from '../../effects/effects.table'
import { buffNamed, groupNamed, numberBuffs } from './entries'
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
  /** Buffs that can't be applied while this one lasts. */
  bars?: string[]
  /** Special states by which rules recognise the buff. */
  marks?: number[]
}

const rise = (property: number, first: number, step: number) => (level: number) => `${property},${first + (level - 1) * step}`

// States: 1 no walking, 2 no attacks, 3 no skills, 4 no ultimate, 5 not to be aimed at, 9 charmed, 10 taunted, 14 nothing at all,
// 8 and 15 cannot be controlled, 12 unseen, 22 unhurt, 27 no anger, 30 no heals.
const BUFFS = {
  attackUp:    { name: '攻击提升', seconds: 8,  show: 'auraAttack',  effects: rise(P.attackRate, 1500, 400) },
  defenceUp:   { name: '防御提升', seconds: 8,  show: 'auraDefence', effects: rise(P.defenceRate, 3000, 700) },
  haste:       { name: '急速',     seconds: 8,  show: 'auraSpeed',   effects: rise(P.rapid, 20, 6) },
  guard:       { name: '伤害减免', seconds: 8,  show: 'auraDefence', effects: rise(P.hurtAnti, 1500, 300) },
  focus:       { name: '会心',     seconds: 8,  show: 'auraAttack',  effects: level => `${P.critical},${1500 + level * 300}|${P.criticalAdd},${1000 + level * 500}` },
  leech:       { name: '嗜血',     seconds: 8,  show: 'auraDark',    effects: rise(P.suckBloodLv, 1500, 400) },
  regrowth:    { name: '再生',     seconds: 6,  show: 'auraHoly',    each: level => `934,${2500 + level * 500},1` },
  shield:      { name: '护盾',     seconds: 8,  show: 'shield',      shield: level => `921,${12000 + level * 3000},1`, merge: 3 },
  holyShield:  { name: '圣盾',     seconds: 10, show: 'shieldGold',  shield: level => `922,${1200 + level * 300}`, merge: 3 },
  immune:      { name: '免疫控制', seconds: 6,  show: 'shieldGold',  states: [8, 15], bars: ['stun', 'freeze', 'silence', 'charm', 'taunt', 'sleep'], ends: ['stun', 'freeze', 'silence', 'charm', 'sleep'] },
  undying:     { name: '不屈',     seconds: 4,  show: 'auraHoly',    effects: () => '1002' },
  unhurt:      { name: '无敌',     seconds: 2,  show: 'shieldGold',  states: [22] },
  hidden:      { name: '隐匿',     seconds: 3,  show: 'auraDark',    states: [5, 12], effects: rise(P.critical, 2000, 500) },
  stun:        { name: '眩晕',     seconds: 2,  show: 'stun',        states: [1, 14], control: 2 },
  freeze:      { name: '冰冻',     seconds: 2,  show: 'frozen',      states: [1, 14], control: 2 },
  sleep:       { name: '沉睡',     seconds: 3,  show: 'stun',        states: [1, 14], control: 1 },
  silence:     { name: '沉默',     seconds: 4,  show: 'auraDark',    states: [3, 4],  control: 1 },
  charm:       { name: '魅惑',     seconds: 3,  show: 'auraDark',    states: [9, 3, 4], control: 1 },
  taunt:       { name: '嘲讽',     seconds: 4,  states: [10], control: 1 },
  knockBack:   { name: '击退',     seconds: 1,  states: [1, 14], control: 2, effects: () => '911,120' },
  knockUp:     { name: '击飞',     seconds: 1,  states: [1, 14], control: 2, effects: () => '909,5,-14,0,0' },
  pull:        { name: '拉拽',     seconds: 1,  states: [1, 14], control: 2, effects: () => '918,100' },
  burn:        { name: '灼烧',     seconds: 5,  show: 'burning',     each: level => `934,-${1800 + level * 400},1`, merge: 6 },
  poison:      { name: '中毒',     seconds: 8,  show: 'poison',      each: level => `931,-${100 + level * 20},0,6000`, merge: 4 },
  bleed:       { name: '流血',     seconds: 6,  each: level => `934,-${1400 + level * 300},1`, merge: 6 },
  weaken:      { name: '攻击降低', seconds: 6,  show: 'auraDark',    effects: rise(P.attackRate, -1200, -300) },
  sunder:      { name: '防御降低', seconds: 6,  show: 'auraDark',    effects: rise(P.defenceRate, -2500, -500) },
  slow:        { name: '迟缓',     seconds: 5,  show: 'frozen',      effects: level => `${P.rapid},${-20 - level * 5}|${P.speedRate},-4000` },
  wither:      { name: '禁疗',     seconds: 6,  show: 'poison',      states: [30] },
  despair:     { name: '怒气封锁', seconds: 6,  show: 'auraDark',    states: [27] },
  mark:        { name: '猎物标记', seconds: 8,  show: 'auraDark',    effects: rise(P.hurtAnti, -1500, -300) },
  bond:        { name: '生命链接', seconds: 8,  show: 'auraHoly',    effects: level => `1020,${2500 + level * 500}` },
  ...HERO_BUFFS,
} satisfies Record<string, Buff>

export type BuffName = keyof typeof BUFFS

numberBuffs(Object.keys(BUFFS))
export const buff = (name: BuffName, level = 1): number => buffNamed(name)(level)

const all = Object.entries(BUFFS) as [BuffName, Buff][]

export const buffRows: StoredRow<typeof BuffTemplateInfo>[] = all.flatMap(([name, row]) =>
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
      notCreateBuffList: (row.bars ?? []).map(groupNamed).join('|'),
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

export const buffStateRows: StoredRow<typeof BuffStateTemplateInfo>[] = all.map(([name, { show, states }]) => ({
  id: groupNamed(name),
  type: show ? 1 : 0,
  effectId: show ? EFFECTS[show].figure : 0,
  states: (states ?? []).join(),
}))
