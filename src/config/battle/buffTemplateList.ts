import { int8, int32, string } from '#core/binary/layout'
import { idOf, numberRows, numbers } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'
import type { RuleFile } from './effectValues'
import { EFFECT_VALUES, TAKEN_DOWN } from './effectValues.table'
import { SceneConst as S } from './sceneConst.table'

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

const codesOf = (file: RuleFile) => Object.keys(EFFECT_VALUES[file]).map(Number)

/** Codes that act when the buff lands. */
const before = new Set([...codesOf('buff/effects/before'), ...codesOf('buff/effects/beforeProperties')])
/** Codes that act when it ends. */
const end = new Set([...codesOf('buff/effects/end'), ...TAKEN_DOWN])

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
      if (code === S.buff_effect_hitFly_state) this.behitFlyArr = effect
      if (code === S.buff_effect_hitBack_state) this.behitBackArr = effect
      if (code === S.buff_effect_pull_target_infront) this.pullInfrontArr = effect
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
