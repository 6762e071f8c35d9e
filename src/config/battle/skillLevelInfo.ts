import { bool, int8, int16, int32, string, type Values } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'

/** One level of a skill, as the table stores it. A phase table holds "phase|list|list" entries between ";". */
export const skillLevelFields = {
  level: int16,
  needStage: int16,
  needStar: int16,
  /** Milliseconds, as all times here. */
  cd: int32,
  /** After the use starts the fighter does nothing else for so long. */
  hardStraight: int32,
  /** From the start of the use on it can be interrupted for so long. */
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
  /** From then on an ultimate may interrupt the use. */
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

function phases(text: string): PhaseTable {
  const table: number[][][] = []
  if (!text) return table
  for (const entry of text.split(';')) {
    const [phase, ...lists] = entry.split('|')
    table[Number(phase)] = lists.map(list => strSplitToInt(list))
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

/** One level of a skill. Its texts are taken apart when they are first asked for. */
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
  private effectIds?: PhaseTable
  private skillEffects?: PhaseTable
  private targetTypes?: PhaseTable
  private targetArgs?: PhaseTable

  constructor(private readonly stored: Values<typeof skillLevelFields>) {
    this.level = stored.level
    this.needStage = stored.needStage
    this.needStar = stored.needStar
    this.cd = stored.cd
    this.hardStraight = stored.hardStraight
    this.canBreakTime = stored.canBreakTime
    this.attackDis = stored.attackDis / 100
    this.mainType = stored.mainType
    this.mainArg = strSplitToInt(stored.mainArg)
    this.attackTimes = stored.attackTimes
    this.attackDelay = strSplitToInt(stored.attackDelay, '|')
    this.fixDelay = strSplitToInt(stored.fixDelay, '|')
    this.bulletDelay = strSplitToInt(stored.bulletDelay, '|')
    this.isBehitBullet = stored.isBehitBullet
    this.pasvType = strSplitToInt(stored.pasvType)
    this.skillType = stored.skillType
    this.attackAddAnger = stored.attackAddAnger
    this.behitAddAnger = stored.behitAddAnger
    this.specBeforeUse = strSplitToInt(stored.specBeforeUse)
    this.specUseState = stored.specUseState
    this.bigBreakTime = stored.bigBreakTime
    this.canUseTimes = stored.canUseTimes
    this.moveAction = moves(stored.moveAction)
    this.isInitLoadCD = stored.isInitLoadCD
  }

  // Phases count from 0 here; one without an entry of its own has that of the first.

  getTargetType(phase: number): number {
    this.targetTypes ??= phases(this.stored.targetType)
    return of(this.targetTypes, phase)?.[0]?.[0] ?? 0
  }

  getTargetArg(phase: number): readonly number[] {
    this.targetArgs ??= phases(this.stored.targetArg)
    return of(this.targetArgs, phase)?.[0] ?? NONE
  }

  getSkillEffectId(phase: number): number {
    this.effectIds ??= phases(this.stored.effectId)
    return of(this.effectIds, phase)?.[0]?.[0] ?? 0
  }

  getSkillEffectList(phase: number): readonly (readonly number[])[] {
    this.skillEffects ??= phases(this.stored.skillEffect)
    return of(this.skillEffects, phase) ?? ONE_EMPTY_ENTRY
  }
}

const of = (table: PhaseTable, phase: number) => table[phase + 1] ?? table[1]
