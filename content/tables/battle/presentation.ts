import type { SkillEffectTemplateInfo } from '#config/battle/skillEffectTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type Effect, type EffectName } from '../../effects/effects.table'
import { elfCutIn } from '../../figures/paths'

/** Sounds of battles by their numbers. */
const SOUNDS = {
  swing: 3001, heavySwing: 3002, hit: 3003, heavyHit: 3004, bow: 3005, fire: 3006, ice: 3007, magic: 3008,
  thunder: 3009, heal: 3010, blessing: 3011, shield: 3012, roar: 3013, dark: 3014, water: 3015,
} as const
export type SoundName = keyof typeof SOUNDS

/** Look and sound of a phase. Times are in milliseconds after the start of the phase. */
export interface Look {
  /** Animation: 1 = attack, 2 and 3 = the two for skills. */
  action?: 1 | 2 | 3
  /** Effect on the acting fighter. */
  effect?: EffectName
  effectAt?: number
  /** A second effect and its time. From gate 25 on it is only shown at least a second after the first. */
  extra?: readonly [EffectName, number]
  /** Starts with the effect `appear`, one of the few that are never left out. */
  isGrand?: boolean
  bullet?: EffectName
  hit?: EffectName
  sound?: SoundName
  soundAt?: number
  hitSound?: SoundName
  /** The elf that is shown over the battle. */
  elf?: number
}

/** A look with its start, in milliseconds after the start of the skill. */
interface Timed {
  at: number
  look: Look
}

/** The larger effect used in an ultimate. Effects on the acting fighter start with the animation and contain their own delay. */
const GRAND_EFFECTS: Partial<Record<EffectName, EffectName>> = {
  slash: 'grandSlash', slashGold: 'grandSlashGold', slashRed: 'grandSlashRed', slashDouble: 'grandSlashDark',
  slam: 'grandSlam', slamIce: 'grandSlamIce',
  charge: 'grandCastGold', chargeMagic: 'grandCast', powerUp: 'grandCastGold', powerUpBlue: 'grandCastBlue',
}
const GRAND_BULLETS: Partial<Record<EffectName, EffectName>> = {
  fireball: 'grandFireball', ice: 'grandIce', arrow: 'grandArrow', star: 'grandStar', arcane: 'grandArcane', leaf: 'grandLeaf',
}
const GRAND_HITS: Partial<Record<EffectName, EffectName>> = {
  hit: 'blast', hitIce: 'blastIce', hitMagic: 'blastMagic', hitNature: 'blastNature', hitHoly: 'blastHoly',
}

/** The phases of an ultimate. If there are several hits, only the last one has the large effect. */
export function grand<T extends Timed>(phases: readonly T[]): T[] {
  const lastHit = phases.findLastIndex(phase => phase.look.hit)
  return phases.map((phase, i) => {
    const look: Look = { ...phase.look, isGrand: i === 0 }
    const effect = i === 0 && look.effect && GRAND_EFFECTS[look.effect]
    if (effect) Object.assign(look, { effect, effectAt: 0 })
    if (look.bullet) look.bullet = GRAND_BULLETS[look.bullet] ?? look.bullet
    if (look.hit && i === lastHit) look.hit = GRAND_HITS[look.hit] ?? look.hit
    return { ...phase, look }
  })
}

/** In scene units a second. */
export const bulletSpeedOf = ({ bullet }: Look): number | undefined => bullet && (EFFECTS[bullet] as Effect).speed

type Row = StoredRow<typeof SkillEffectTemplateInfo>

/** Milliseconds by which the sound comes before the shot, since a replay drops pending sounds at the shot. */
const SOUND_LEAD = 60

const ids = new Map<string, number>()
const rows: Row[] = []
const event = (id: number | undefined, delay = 0) => (id ? `${id},${delay}` : '0')
const figure = (name?: EffectName) => name && EFFECTS[name].figure
const sound = (name?: SoundName) => name && SOUNDS[name]
const cutIn = (elf: number) => [figure('elfSkill'), 0, ...elfCutIn(elf)].join()
/** Leaves out events without a figure, which would otherwise count as events. */
const together = (events: string[]) => events.filter(text => text !== '0').join('|') || '0'

function idOf(row: Omit<Row, 'id'>): number {
  const key = JSON.stringify(row)
  if (!ids.has(key)) ids.set(key, 1000 + rows.push({ id: 1001 + rows.length, ...row }))
  return ids.get(key)!
}

/**
 * The ids of the presentation rows for a skill's phases. For later phases only bullet and hit are played, so the first row
 * contains all animations, effects and sounds. With `showsAtRelease`, that row starts with its phase instead of the skill.
 */
export function lookIds(phases: readonly Timed[], showsAtRelease: boolean): number[] {
  const begin = showsAtRelease ? phases[0].at : 0
  // In a later look, times count from its phase.
  const shown = phases.map(({ at, look }, i) => ({ look, from: i === 0 ? 0 : at - begin, release: at - begin }))
  const joined = (events: (phase: (typeof shown)[number]) => string | string[]) => together(shown.flatMap(events))
  const ofUser = {
    attackAction: joined(({ look, from }) => event(look.action, from)),
    attackEffect: joined(({ look, from }) => [
      look.isGrand ? event(figure('appear')) : '0',
      event(figure(look.effect), from + (look.effectAt ?? 0)),
      event(figure(look.extra?.[0]), from + (look.extra?.[1] ?? 0)),
      look.elf ? cutIn(look.elf) : '0',
    ]),
    sound: joined(({ look, from, release }) => event(sound(look.sound), look.bullet ? Math.max(release - SOUND_LEAD, 0) : from + (look.soundAt ?? 0))),
  }
  return phases.map(({ at, look }, i) =>
    idOf({
      ...(i === 0 ? ofUser : { attackAction: '0', attackEffect: '0', sound: '0' }),
      bullet: event(figure(look.bullet), i === 0 ? at - begin : 0),
      behitEffect: event(figure(look.hit)),
      shake: '0',
      behitSound: event(sound(look.hitSound)),
    }),
  )
}

export const allLooks = (): readonly Row[] => rows
