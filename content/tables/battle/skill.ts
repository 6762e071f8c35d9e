import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { HEROES } from '../../figures/heroes.table'
import type { SkillPicture } from '../../sheets/skills.table'
import { say, sayAs } from '../texts'
import { buffRows } from './buffs'
import { aimAt, among, only, trigger } from './entries'
import { bulletSpeedOf, grand, type Look, lookIds } from './presentation'

type SkillRow = StoredRow<typeof SkillTemplateInfo>
type LevelRow = SkillRow['skillList'][number]

/** The targets of a phase: a target type, and a rule with its numbers if the type needs one. */
export type Target = readonly [type: number, rule?: string]

/** Distances are in hundredths of a scene unit. */
export const Target = {
  main:       only('ignore'),
  self:       only('self'),
  caller:     only('caller'),
  /** `count` of the nearest, strongest or random enemies. */
  nearest:    (count: number) => among('enemy', 'to_self_nearest_targets', { count }),
  strongest:  (count: number) => among('enemy', 'param1', { count }),
  random:     (count: number) => among('enemy', 'param2', { count }),
  enemies:    among('enemy'),
  aroundSelf: (radius: number) => among('enemy', 'self_radiu', { radius }),
  aroundMain: (radius: number) => among('enemy', 'target_radiu', { radius }),
  ahead:      (length: number, width: number) => among('enemy', 'self_rect', { length, width }),
  fan:        (radius: number, angle: number) => among('enemy', 'self_sector', { radius, angle }),
  team:       among('team_and_self'),
  hurt:       (count: number) => among('team_and_self', 'hp_leaset_target', { count }),
}

export interface Phase {
  /** Milliseconds after the start of the skill. */
  at: number
  look: Look
  to: Target
  /** The phase has its effect when the bullet arrives. Speed in units a second, for a look without a bullet. */
  bullet?: number
  /** Milliseconds from the phase to its effect, if there is no bullet. */
  delay?: number
  /** Effect entries by level, from 1. */
  does: (level: number) => string[]
}

export interface Design {
  /** 0 = attack, 1 = skill, 2 = ultimate. Passive skills have a trigger instead. */
  kind: 0 | 1 | 2
  /** The trigger of a passive skill. Empty if the skill is only used by other skills and buffs. */
  passive?: string
  seconds?: number
  /** Range in hundredths. */
  reach?: number
  /** The main target: a target type and a rule. */
  aim?: readonly [type: number, rule: string]
  /** Milliseconds from the start until the fighter can act again. */
  stiff?: number
  priority?: number
  phases: Phase[]
  /** The stage needed for each level. Their number is also the number of levels. */
  stages?: readonly number[]
  /** Used once, while the fighter walks to its place. */
  whileWalkingIn?: boolean
  /** The most uses in one battle. */
  times?: number
  /** A condition that must be fulfilled before the use. */
  condition?: string
  /** The stance in which the skill can be used. */
  stance?: number
  /** Anger gained by a use instead of the usual amount, and the anger that it costs. */
  anger?: number
  cost?: number
  /** Movement of the user. */
  move?: string
  /** The smallest and largest difference in depth to the target at which it can be used. */
  band?: readonly [number, number]
}

/** Two fighters who walk towards each other both walk the full way. With a shorter range, the front rows would overlap. */
export const MELEE_REACH = 185
/** A fighter from another row stops beside the target, within this depth, since it would hide the target from below. */
const MELEE_BAND = '2,70,120'
/** Tanks, warriors and assassins stop at different distances, so that they do not overlap in front of the same enemy. */
const REACH_OF_CAREER: Record<number, number> = { 1: 160, 2: 180, 6: 235 }
/** The career of a hero by one of his skills, whose ids are the role id followed by one digit. Monsters have none. */
const careerOf = (skillId: number) => HEROES.find(hero => hero.role === Math.floor(skillId / 10))?.career ?? 0
const meleeReach = (skillId: number) => REACH_OF_CAREER[careerOf(skillId)] ?? MELEE_REACH
const NEEDED_STAGES = [0, 1, 2, 4, 6]
const ANGER = { attack: [90, 30], skill: [120, 40], ultimate: [0, 40] } as const
const angerOf = (kind: 0 | 1 | 2) => [ANGER.attack, ANGER.skill, ANGER.ultimate][kind]

const phases = (list: readonly Phase[], text: (phase: Phase, index: number) => string) => list.map((phase, i) => `${i + 1}|${text(phase, i)}`).join(';')
const times = (list: readonly Phase[], value: (phase: Phase) => number) => list.map(value).join('|')

const AT_MAIN: readonly number[] = [S.target_args_target_radiu, S.target_args_self_rect]
/** Whether the target is the main target or an area around it, so that one bullet is enough. */
const isAtMain = ([type, rule = '']: Target) =>
  type === Target.main[0] || (type === S.target_select_type_enemy && AT_MAIN.includes(Number(rule.split(',')[0])))

/** Several bullets are only shown when they are shot, so the animation before gets a phase of its own, which has no effect. */
function withWindUp([first, ...rest]: readonly Phase[]): Phase[] {
  const { bullet, hit, sound, hitSound, ...motion } = first.look
  return [{ at: 0, look: motion, to: Target.self, does: () => [] }, { ...first, look: { bullet, hit, sound, hitSound } }, ...rest]
}

function level(of: Design, number: number, needStage: number): LevelRow {
  const { kind } = of
  const isChosen = of.passive === undefined
  const steps = kind === 2 ? grand(of.phases) : of.phases
  // A single shot at the main target is shown from the start of the animation. All others show one bullet for each target.
  const isBehitBullet = steps.some(phase => phase.bullet && (steps.length > 1 || !isAtMain(phase.to)))
  // Skills that are used by other skills may start without a delay, and then only the first phase is played.
  const list = isBehitBullet && isChosen && steps[0].bullet && steps[0].look.action ? withWindUp(steps) : steps
  const looks = lookIds(list, isBehitBullet && !!list[0].bullet)
  const [attackAddAnger, behitAddAnger] = angerOf(kind)
  const last = Math.max(0, ...list.map(phase => phase.at))
  const [mainType, mainArg] = of.aim ?? aimAt('enemy')
  return {
    level: number,
    needStage,
    needStar: 0,
    cd: of.passive === trigger('load') ? 0 : (of.seconds ?? (kind === 0 ? 1.6 : 9)) * 1000,
    hardStraight: of.stiff ?? last + 450,
    canBreakTime: Math.max(last - 60, 0),
    effectId: phases(list, (_, i) => String(looks[i])),
    skillEffect: phases(list, phase => phase.does(number).join('|')),
    attackDis: of.reach ?? MELEE_REACH,
    mainType,
    mainArg,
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
/** All skills. They are created while the tables are imported. */
export const allSkills = (): readonly SkillRow[] => rows

const buffs = new Map(buffRows.map(row => [row.id, [row.effectList, row.spanEffectList, row.shieldEffectList].join()]))

/** All numbers in effect entries, with those of the buffs that they name. */
const numbersIn = (entries: string): number[] =>
  entries.split(/[|;,]/).map(Number).flatMap(value => (buffs.has(value) ? numbersIn(buffs.get(value)!) : value))

/** Texts give the numbers of the first level. This says what becomes of them. */
function growthNote(about: string, designs: readonly Design[], lastLevel: number): string {
  const shown = [...about.matchAll(/([\d.]+)(%?)/g)].map(([, number, percent]) => Number(number) * (percent ? 100 : 1))
  const numbersAt = (level: number) => numbersIn(designs.flatMap(({ phases }) => phases.flatMap(phase => phase.does(level))).join())
  const last = numbersAt(lastLevel)
  const growths = numbersAt(1).flatMap((value, i) => (shown.includes(Math.abs(value)) && last[i] !== value ? last[i] / value : []))
  if (growths.length === 0) return ''
  const range = new Set([Math.min(...growths), Math.max(...growths)].map(growth => growth.toFixed(1)))
  return `（数值随英雄阶数提高到${[...range].join('至')}倍）`
}

/** Creates a skill with its texts, which also tell of its hidden parts. The text id of the name is the skill's id followed by a 9. */
export function skill(id: number, name: string, pic: SkillPicture, about: string, of: Design, parts: readonly Design[] = []): SkillRow {
  sayAs(id * 10 + 9, name)
  const skillList = (of.stages ?? (of.kind === 0 ? [0] : NEEDED_STAGES)).map((stage, i) => level({ reach: meleeReach(id), ...of }, i + 1, stage))
  const row: SkillRow = {
    id, name, pic,
    sheet_pic: 'skills/skills',
    description: String(say(careerOf(id) ? about + growthNote(about, [of, ...parts], skillList.length) : about)),
    activeType: of.passive === undefined ? 0 : 1,
    priority: of.whileWalkingIn ? 99 : (of.priority ?? (of.kind === 0 ? 1 : 10)),
    costAnger: of.cost ?? (of.kind === 2 ? 1000 : 0),
    fixPosData: of.band ? `2,${of.band.join()}` : of.reach === undefined && of.passive === undefined ? MELEE_BAND : '',
    isNotCalcRush: false,
    skillList,
  }
  rows.push(row)
  return row
}
