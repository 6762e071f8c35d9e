import type { SkillEffectTemplateInfo } from '#config/battle/skillEffectTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type EffectName } from '../../effects/effects.table'
import { elfCutIn } from '../../figures/paths'

/** Sounds that battles use, by their numbers. */
const SOUNDS = {
  swing: 3001, heavySwing: 3002, hit: 3003, heavyHit: 3004, bow: 3005, fire: 3006, ice: 3007, magic: 3008,
  thunder: 3009, heal: 3010, blessing: 3011, shield: 3012, roar: 3013, dark: 3014, water: 3015,
} as const
export type SoundName = keyof typeof SOUNDS

/** How a phase of a skill looks and sounds; times in milliseconds after it begins. */
export interface Look {
  /** 1 attack, 2 and 3 the two skill motions. */
  action?: 1 | 2 | 3
  /** On the one who acts. */
  effect?: EffectName
  effectAt?: number
  bullet?: EffectName
  hit?: EffectName
  sound?: SoundName
  soundAt?: number
  hitSound?: SoundName
  /** The elf that shows itself over the battle. */
  elf?: number
}

const ids = new Map<string, number>()
const rows: StoredRow<typeof SkillEffectTemplateInfo>[] = []
const event = (id: number | undefined, delay = 0) => (id ? `${id},${delay}` : '0')
const figure = (name?: EffectName) => name && EFFECTS[name].figure
const cutIn = (elf: number) => [figure('elfSkill'), 0, ...elfCutIn(elf)].join()
/** An event without a figure would be one all the same. */
const together = (...events: string[]) => events.filter(one => one !== '0').join('|') || '0'

/** The id of the presentation row of a look. */
export function look(of: Look): number {
  const key = JSON.stringify(of)
  let id = ids.get(key)
  if (id === undefined) {
    id = 1001 + rows.length
    ids.set(key, id)
    rows.push({
      id,
      attackAction: event(of.action),
      attackEffect: together(event(figure(of.effect), of.effectAt), of.elf ? cutIn(of.elf) : '0'),
      bullet: event(figure(of.bullet)),
      behitEffect: event(figure(of.hit)),
      sound: event(of.sound && SOUNDS[of.sound], of.soundAt),
      shake: '0',
      behitSound: event(of.hitSound && SOUNDS[of.hitSound]),
    })
  }
  return id
}

export const allLooks = (): readonly StoredRow<typeof SkillEffectTemplateInfo>[] => rows
