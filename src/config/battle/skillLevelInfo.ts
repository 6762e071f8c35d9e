import { bool, int8, int16, int32, string, type Values } from '#core/binary/layout'
import { getOrMake } from '#core/maps'
import { strSplitToInt } from '#core/text/numberText'

/** One level of a skill, as the table stores it. A phase table holds "phase|list|list" entries between ";". */
export const skillLevelFields = {
  level: int16,
  needStage: int16,
  needStar: int16,
  /** Milliseconds, as all times here. */
  cd: int32,
  /** From the start of the use the fighter does nothing else for this time. */
  hardStraight: int32,
  /** From the start of the use it can be interrupted for this time. */
  canBreakTime: int32,
  /** Phase table of presentation rows. */
  effectId: string,
  /** Phase table of effect entries, each a code with its numbers. */
  skillEffect: string,
  /** Stored in hundredths of a scene unit. */
  attackDis: int32,
  mainType: int16,
  mainArg: string,
  /** Phase table of target type codes. */
  targetType: string,
  /** Phase table of target rules and their numbers. */
  targetArg: string,
  /** Phases of one use. */
  attackTimes: int8,
  /** Start of each phase. */
  attackDelay: string,
  /** Time from each phase to its effect on a target. */
  fixDelay: string,
  /** Bullet speed of each phase in hundredths, 0 for none. */
  bulletDelay: string,
  /** Bullets fly once per target when their phase fires. */
  isBehitBullet: bool,
  /** What fires a passive skill. */
  pasvType: string,
  /** 0 normal attack, 1 skill, 2 ultimate. */
  skillType: int8,
  attackAddAnger: int16,
  behitAddAnger: int16,
  /** A condition checked before the use. */
  specBeforeUse: string,
  /** A special state that the fighter must have, or must not have when negative. */
  specUseState: int8,
  /** After this time an ultimate may interrupt the use. */
  bigBreakTime: int16,
  /** Uses in a battle, 0 = any number. */
  canUseTimes: int8,
  moveAction: string,
  /** Above 0, the cool-down before the first use. */
  isInitLoadCD: int32,
}

/** Lists of numbers by phase, from 1. */
type PhaseTable = readonly (readonly (readonly number[])[])[]

const NONE: readonly number[] = []
const ONE_EMPTY_ENTRY = [NONE] as const

// Levels of a skill differ little and many skills are alike, so equal texts share one parsed object.
const lists = new Map<string, readonly number[]>()
const tables = new Map<string, PhaseTable>()

const numbers = (text: string, separator = ','): readonly number[] =>
  text ? getOrMake(lists, separator + text, () => strSplitToInt(text, separator)) : NONE

const phases = (text: string): PhaseTable => getOrMake(tables, text, () => readPhases(text))

function readPhases(text: string): PhaseTable {
  const table: (readonly number[])[][] = []
  if (!text) return table
  for (const entry of text.split(';')) {
    const [phase, ...rest] = entry.split('|')
    table[Number(phase)] = rest.map(list => numbers(list))
  }
  return table
}

/** "5|1,2;..." becomes [1, 5, 2], ... */
function moves(text: string): number[][] {
  if (!text || text === '0') return []
  return text.split(';').map(entry => {
    const [first, list] = entry.split('|')
    const [head, ...rest] = strSplitToInt(list)
    return [head, Number(first), ...rest]
  })
}

/** One level of a skill. The texts of its phases are taken apart when they are first asked for. */
export class SkillLevelInfo {
  readonly level: number
  readonly needStage: number
  readonly needStar: number
  readonly cd: number
  readonly hardStraight: number
  readonly canBreakTime: number
  readonly attackDis: number
  readonly mainType: number
  readonly mainArg: readonly number[]
  readonly attackTimes: number
  readonly attackDelay: readonly number[]
  readonly fixDelay: readonly number[]
  readonly bulletDelay: readonly number[]
  readonly isBehitBullet: boolean
  readonly pasvType: readonly number[]
  readonly skillType: number
  readonly attackAddAnger: number
  readonly behitAddAnger: number
  readonly specBeforeUse: readonly number[]
  readonly specUseState: number
  readonly bigBreakTime: number
  readonly canUseTimes: number
  readonly moveAction: readonly (readonly number[])[]
  readonly isInitLoadCD: number
  private effectIds: PhaseTable | string
  private skillEffects: PhaseTable | string
  private targetTypes: PhaseTable | string
  private targetArgs: PhaseTable | string

  constructor(stored: Values<typeof skillLevelFields>) {
    this.level = stored.level
    this.needStage = stored.needStage
    this.needStar = stored.needStar
    this.cd = stored.cd
    this.hardStraight = stored.hardStraight
    this.canBreakTime = stored.canBreakTime
    this.attackDis = stored.attackDis / 100
    this.mainType = stored.mainType
    this.mainArg = numbers(stored.mainArg)
    this.attackTimes = stored.attackTimes
    this.attackDelay = numbers(stored.attackDelay, '|')
    this.fixDelay = numbers(stored.fixDelay, '|')
    this.bulletDelay = numbers(stored.bulletDelay, '|')
    this.isBehitBullet = stored.isBehitBullet
    this.pasvType = numbers(stored.pasvType)
    this.skillType = stored.skillType
    this.attackAddAnger = stored.attackAddAnger
    this.behitAddAnger = stored.behitAddAnger
    this.specBeforeUse = numbers(stored.specBeforeUse)
    this.specUseState = stored.specUseState
    this.bigBreakTime = stored.bigBreakTime
    this.canUseTimes = stored.canUseTimes
    this.moveAction = moves(stored.moveAction)
    this.isInitLoadCD = stored.isInitLoadCD
    this.effectIds = stored.effectId
    this.skillEffects = stored.skillEffect
    this.targetTypes = stored.targetType
    this.targetArgs = stored.targetArg
  }

  // Phases count from 0 here; one without an entry of its own has that of the first.

  getTargetType(phase: number): number {
    if (typeof this.targetTypes === 'string') this.targetTypes = phases(this.targetTypes)
    return of(this.targetTypes, phase)?.[0]?.[0] ?? 0
  }

  getTargetArg(phase: number): readonly number[] {
    if (typeof this.targetArgs === 'string') this.targetArgs = phases(this.targetArgs)
    return of(this.targetArgs, phase)?.[0] ?? NONE
  }

  getSkillEffectId(phase: number): number {
    if (typeof this.effectIds === 'string') this.effectIds = phases(this.effectIds)
    return of(this.effectIds, phase)?.[0]?.[0] ?? 0
  }

  getSkillEffectList(phase: number): readonly (readonly number[])[] {
    if (typeof this.skillEffects === 'string') this.skillEffects = phases(this.skillEffects)
    return of(this.skillEffects, phase) ?? ONE_EMPTY_ENTRY
  }
}

const of = (table: PhaseTable, phase: number) => table[phase + 1] ?? table[1]
