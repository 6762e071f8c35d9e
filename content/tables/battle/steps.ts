import type { EffectName } from '../../effects/effects.table'
import type { SkillPicture } from '../../sheets/skills.table'
import type { BuffName } from './buffs'
import * as d from './designs'
import { all, buffNamed, type Does, effect, groupNamed, joined, type Value } from './entries'
import { type Design, type Phase, Target } from './skill'

// Combines a special skill from steps, each of which is one phase.

/**
 * A skill that players see, and the hidden skills that it uses. A skill's id is ten times the role id plus its place in the kit.
 * Hidden skills have the places from 5 on, and as many levels as the visible skill.
 */
export type Entry = readonly [name: string, pic: SkillPicture, design: d.Described, ...parts: Design[]]
export type Kit = readonly [attack: Entry, ...more: Entry[]]

export const [ATTACK, SKILL, ULTIMATE] = [0, 1, 2] as const
export const CERTAIN = 10_000

type Kind = Design['kind']
type Step = (kind: Kind, before: Phase | undefined) => Phase
type Options = Partial<Design>

const NEXT_STEP = 180
const actionOf = (kind: Kind, before?: Phase) => (before ? undefined : ((kind + 1) as 1 | 2 | 3))

export const blow = (colour: d.Colour, to: Target, ...does: Does[]): Step => (kind, before) => {
  const opening = kind === ATTACK ? d.meleeAttack(colour).phases[0] : d.heavyBlow(kind, colour)
  const shown = before ? { at: before.at + NEXT_STEP, look: d.blow(colour, undefined, -60) } : opening
  return { ...shown, to, does: all(...does) }
}
export const shot = (colour: d.Colour, to: Target, ...does: Does[]): Step => (kind, before) =>
  ({ at: before ? before.at + NEXT_STEP : d.releaseOf(colour), look: d.shot(colour, actionOf(kind, before)), to, bullet: d.BOLT, does: all(...does) })

const HEALS: readonly EffectName[] = ['heal', 'healGold']
export const spell = (hit: EffectName, to: Target, ...does: Does[]): Step => (kind, before) => ({
  at: before ? before.at + NEXT_STEP * 2 : 520,
  look: { ...(!before && { action: actionOf(kind), effect: 'chargeMagic', effectAt: 80 }), hit, sound: HEALS.includes(hit) ? 'heal' : 'magic' },
  to, does: all(effect('need_play_behit'), ...does),
})
/** Acts without its own look, directly after the previous step. */
export const also = (to: Target, ...does: Does[]): Step => (_, before) => ({ at: before?.at ?? 0, look: {}, to, does: all(...does) })
/** Has its effect `delay` milliseconds after it is shown. */
export const late = (delay: number, step: Step): Step => (kind, before) => ({ ...step(kind, before), delay })
export const repeat = (count: number, step: Step): Step[] => Array.from({ length: count }, () => step)

/** An active skill. If it starts with a melee hit, the target must be close. */
export function active(kind: Kind, about: string, steps: readonly Step[], options: Options = {}): d.Described {
  const phases: Phase[] = []
  for (const step of steps) phases.push(step(kind, phases.at(-1)))
  const isMelee = phases[0].look.hitSound !== undefined && !phases[0].bullet
  return { about, kind, phases, ...(!isMelee && { reach: d.FAR }), ...options }
}

/** Used only by other skills and buffs. */
export const called = (kind: Kind, steps: readonly Step[], options: Options = {}): Design =>
  active(kind, '', steps, { passive: '', seconds: 0, ...options })

/** Acts at once when its trigger fires, at most once in `seconds`. */
export const reaction = (about: string, trigger: string, seconds: number, hit: EffectName, to: Target, ...does: Does[]): d.Described =>
  ({ ...d.reflex('', trigger, seconds, to, does, hit), about })
/** Like `reaction`, but used by other skills and buffs. */
export const answer = (hit: EffectName, to: Target, ...does: Does[]): Design => reaction('', '', 0, hit, to, ...does)
export const innate = (about: string, ...does: Does[]): d.Described => ({ ...d.trait('', joined(...does)), about })
export const onEntering = (...does: Does[]): Design => active(SKILL, '', [also(Target.self, ...does)], { whileWalkingIn: true, anger: 0 })
export const limited = (times: number, design: d.Described): d.Described => ({ ...design, times })

export const buffOf: (name: BuffName) => Value = buffNamed
export const groupOf: (name: BuffName) => number = groupNamed
/** The first level of a buff whose levels are its stacks. */
export const oneStack = (name: BuffName): number => buffNamed(name)(1)
export const stack = (name: BuffName): Does => effect('normal_buff_add', { buff: oneStack(name), chance: CERTAIN, side: d.BOTH })
export const remove = (name: BuffName): Does => effect('remove_buff', { group: groupOf(name) })
