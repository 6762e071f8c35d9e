import type { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { HEROES } from '../../figures/heroes.table'
import type { SkillPicture } from '../../sheets/skills.table'
import { say, sayAs } from '../texts'
import { bulletSpeedOf, grand, type Look, lookIds } from './presentation'

export type SkillRow = StoredRow<typeof SkillTemplateInfo>
type LevelRow = SkillRow['skillList'][number]

/** Whom a phase hits: a target type, and the rule with its numbers where the type needs one. */
export type Target = readonly [type: number, rule?: string]

/** Distances are hundredths of a scene unit. */
export const Target = {
  main:        [0] as Target,
  self:        [3] as Target,
  caller:      [15] as Target,
  /** So many of the nearest, the weakest, the strongest enemies, or any. */
  nearest:     (count: number): Target => [4, `39,${count}`],
  weakest:     (count: number): Target => [4, `54,${count}`],
  strongest:   (count: number): Target => [4, `20,${count}`],
  random:      (count: number): Target => [4, `21,${count}`],
  enemies:     [4, '22'] as Target,
  aroundSelf:  (radius: number): Target => [4, `1,${radius}`],
  aroundMain:  (radius: number): Target => [4, `2,${radius}`],
  ahead:       (length: number, width: number): Target => [4, `3,${length},${width}`],
  fan:         (radius: number, angle: number): Target => [4, `0,${radius},${angle}`],
  team:        [6, '22'] as Target,
  hurt:        (count: number): Target => [6, `54,${count}`],
  strongestOf: (count: number): Target => [6, `20,${count}`],
}

export interface Phase {
  /** Milliseconds after the use starts. */
  at: number
  look: Look
  to: Target
  /** It lands when its bullet arrives. Units a second, for a look without a bullet of its own. */
  bullet?: number
  /** Milliseconds from the phase to its effect, where no bullet flies. */
  delay?: number
  /** Effect entries by level, from 1. */
  does: (level: number) => string[]
}

export interface Design {
  /** 0 attack, 1 skill, 2 ultimate; passives have a trigger instead. */
  kind: 0 | 1 | 2
  /** Empty for a skill that only other skills and buffs call for. */
  passive?: string
  seconds?: number
  /** Reach in hundredths. */
  reach?: number
  /** Whom the fighter aims at: a target type and a rule. */
  aim?: readonly [type: number, rule: string]
  /** After the use starts, until the fighter acts again. */
  stiff?: number
  priority?: number
  phases: Phase[]
  /** What a level needs; as many levels as entries. */
  stages?: readonly number[]
  /** Once, while the fighter walks in. */
  whileWalkingIn?: boolean
  /** Uses in a battle. */
  times?: number
  /** Condition before the use. */
  condition?: string
  /** The stance without which it is not used. */
  stance?: number
  /** Anger that a use gives, in place of that of its kind, and anger that it costs. */
  anger?: number
  cost?: number
  /** How the user moves. */
  move?: string
  /** Least and largest difference in depth from which it is used. */
  band?: readonly [number, number]
}

/** Two who set out for each other both walk all the way, so a shorter reach has the front rows stand in one another. */
export const MELEE_REACH = 185
/** A fighter from another row steps beside the target, within this depth of it: from below it would hide the target. */
const MELEE_BAND = '2,70,120'
/** Tanks, warriors and assassins stop at different distances, so that they do not share a spot before the same enemy. */
const REACH_OF_CAREER: Record<number, number> = { 1: 160, 2: 180, 6: 235 }
/** The id of a hero's skill is its role with one digit behind it. */
const meleeReach = (skillId: number) => REACH_OF_CAREER[HEROES.find(hero => hero.role === Math.floor(skillId / 10))?.career ?? 0] ?? MELEE_REACH
const NEEDED_STAGES = [0, 1, 2, 4, 6]
const ANGER = { attack: [90, 30], skill: [120, 40], ultimate: [0, 40] } as const
const angerOf = (kind: 0 | 1 | 2) => [ANGER.attack, ANGER.skill, ANGER.ultimate][kind]

const phases = (list: readonly Phase[], text: (phase: Phase, index: number) => string) => list.map((phase, i) => `${i + 1}|${text(phase, i)}`).join(';')
const times = (list: readonly Phase[], value: (phase: Phase) => number) => list.map(value).join('|')

/** The main target, and the areas that a bullet at it covers. */
const isAtMain = ([type, rule = '']: Target) => type === Target.main[0] || (type === 4 && /^[23],/.test(rule))

/** A volley shows nothing before its first bullets leave, so its motion gets a phase of its own, which does nothing. */
function withWindUp([first, ...rest]: readonly Phase[]): Phase[] {
  const { bullet, hit, sound, hitSound, ...motion } = first.look
  return [{ at: 0, look: motion, to: Target.self, does: () => [] }, { ...first, look: { bullet, hit, sound, hitSound } }, ...rest]
}

function level(of: Design, number: number, needStage: number): LevelRow {
  const { kind } = of
  const isChosen = of.passive === undefined
  const steps = kind === 2 ? grand(of.phases) : of.phases
  // A single shot at the main target is shown from its wind-up on; all others get a bullet for each target as they fire.
  const isBehitBullet = steps.some(phase => phase.bullet && (steps.length > 1 || !isAtMain(phase.to)))
  // A skill that others call for may be used at once, and then only its first phase counts.
  const list = isBehitBullet && isChosen && steps[0].bullet && steps[0].look.action ? withWindUp(steps) : steps
  const looks = lookIds(list, isBehitBullet && !!list[0].bullet)
  const [attackAddAnger, behitAddAnger] = angerOf(kind)
  const last = Math.max(0, ...list.map(phase => phase.at))
  return {
    level: number,
    needStage,
    needStar: 0,
    cd: of.passive === '0' ? 0 : (of.seconds ?? (kind === 0 ? 1.6 : 9)) * 1000,
    hardStraight: of.stiff ?? last + 450,
    canBreakTime: Math.max(last - 60, 0),
    effectId: phases(list, (_, i) => String(looks[i])),
    skillEffect: phases(list, phase => phase.does(number).join('|')),
    attackDis: of.reach ?? MELEE_REACH,
    mainType: of.aim?.[0] ?? 4,
    mainArg: of.aim?.[1] ?? '0',
    targetType: phases(list, phase => String(phase.to[0])),
    targetArg: phases(list, phase => phase.to[1] ?? '0'),
    attackTimes: list.length,
    attackDelay: times(list, phase => phase.at),
    fixDelay: times(list, phase => phase.delay ?? 0),
    bulletDelay: times(list, phase => (phase.bullet ? (bulletSpeedOf(phase.look) ?? phase.bullet) : 0) * 100),
    isBehitBullet,
    pasvType: of.passive ?? '',
    skillType: kind,
    attackAddAnger: of.anger ?? (isChosen ? attackAddAnger : 0),
    behitAddAnger,
    specBeforeUse: of.condition ?? '',
    specUseState: of.stance ?? 0,
    bigBreakTime: last + 100,
    canUseTimes: of.times ?? 0,
    moveAction: of.move ?? '0',
    isInitLoadCD: kind === 1 && isChosen ? 3000 : 0,
  }
}

const rows: SkillRow[] = []
/** Skills are made where they are needed, while the tables are imported. */
export const allSkills = (): readonly SkillRow[] => rows

/** A new skill with its texts; the name has the skill's id with a 9 behind it. */
export function skill(id: number, name: string, pic: SkillPicture, about: string, of: Design): SkillRow {
  sayAs(id * 10 + 9, name)
  const row: SkillRow = {
    id, name, pic,
    sheet_pic: 'skills/skills',
    description: String(say(about)),
    activeType: of.passive === undefined ? 0 : 1,
    priority: of.whileWalkingIn ? 99 : (of.priority ?? (of.kind === 0 ? 1 : 10)),
    costAnger: of.cost ?? (of.kind === 2 ? 1000 : 0),
    fixPosData: of.band ? `2,${of.band.join()}` : of.reach === undefined && of.passive === undefined ? MELEE_BAND : '',
    isNotCalcRush: false,
    skillList: (of.stages ?? (of.kind === 0 ? [0] : NEEDED_STAGES)).map((stage, i) => level({ reach: meleeReach(id), ...of }, i + 1, stage)),
  }
  rows.push(row)
  return row
}
