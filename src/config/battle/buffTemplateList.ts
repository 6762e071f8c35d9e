import { int8, int32, string } from '#core/binary/layout'
import { idOf, numberRows, numbers } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  groupId: int32,
  name: string,
  /** Milliseconds between two ticks. */
  activeTimespan: int32,
  /** Milliseconds that the buff lives. */
  activeTotalTime: int32,
  /** Entries of a code with its numbers; a code below 100 is a property. */
  effectList: numberRows(),
  /** Entries that run with every tick. */
  spanEffectList: numberRows(),
  /** What another landing of the same group does. */
  mergeType: int32,
  /** Groups that this buff removes when it lands. */
  replaceBuffList: numbers('|'),
  /** Groups that cannot land while this buff lasts. */
  notCreateBuffList: numbers('|'),
  buffStateId: idOf('buffStateTemplateList'),
  nextBuffTimespan: int32,
  disappearEffectId: int32,
  /** 0 no control; 1 and 4 control with a roll; 2 also interrupts the holder's skill at any time. */
  canBreakSkill: int8,
  specialStateList: numbers('|'),
  shieldEffectList: numberRows(),
  /** Ids of the next and the previous level. */
  mergeUpdateBuffId: int32,
  mergeDownbuffid: int32,
}

type Effect = readonly number[]

const FLY = 909
const BACK = 911
const PULL = 918

/** Codes that act when the buff lands. */
const before = new Set([
  961, 964, 965, 967, 1011, 1013, 1014, 1018, 1020, 1023, 1027, 1031, 1032, 1033, 1041, 1043, 1044, 1047, 1048, 1050, 1055,
])
/** Codes that act when it ends; those that stand in both set up something that must be taken down again. */
const end = new Set([963, 1011, 1013, 1014, 1020, 1021, 1025, 1027, 1028, 1029, 1030, 1041, 1043, 1044, 1045, 1050])

/** A buff at one level: its id is its group times 100 plus the level. */
export class BuffTemplateInfo extends rowOf({ id: int32 }, detail) {
  behitFlyArr: Effect | null = null
  behitBackArr: Effect | null = null
  pullInfrontArr: Effect | null = null
  private readonly beforeList: Effect[] = []
  private readonly activeList: Effect[] = []
  private readonly endList: Effect[] = []

  parseString(): void {
    for (const effect of this.effectList) {
      const [code] = effect
      if (code === FLY) this.behitFlyArr = effect
      if (code === BACK) this.behitBackArr = effect
      if (code === PULL) this.pullInfrontArr = effect
      if (before.has(code)) this.beforeList.push(effect)
      if (end.has(code)) this.endList.push(effect)
      if (!before.has(code) && !end.has(code)) this.activeList.push(effect)
    }
  }

  getBeforeEffectList(): readonly Effect[] {
    return this.beforeList
  }

  /** What lasts as long as the buff: property changes and special data. */
  getActiveEffectList(): readonly Effect[] {
    return this.activeList
  }

  getEndEffectList(): readonly Effect[] {
    return this.endList
  }
}

export class BuffTemplateList extends listOf(BuffTemplateInfo) {
  readonly MergeType1 = 1
  readonly MergeType2 = 2
  readonly MergeType3 = 3
  readonly MergeType4 = 4
  readonly MergeType5 = 5
  readonly MergeType6 = 6

  override getInfo(id: number): BuffTemplateInfo | null {
    return this.detailed(id)
  }

  override parseInfo2(row: BuffTemplateInfo): void {
    super.parseInfo2(row)
    row.parseString()
  }
}
