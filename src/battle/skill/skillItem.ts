import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { SkillLevelInfo } from '#config/battle/skillLevelInfo'
import type { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import { configHub } from '#hubs'
import type { SceneInfo } from '../sceneInfo'
import { UNIT, WHOLE } from '../shares'

export const SkillType = { normal: 0, skill: 1, ultimate: 2 } as const

/** Long enough ago for every cool-down to be over. */
const NEVER_USED = -60000000
/** A change skill names up to three replacements, each an id and a weight. */
const CHANGE_ARGS_END = 7

/** One skill of one fighter: its level row, cool-down and use counts. Phases count from 0. */
export class SkillItem {
  id = 0
  level = 1
  template!: SkillTemplateInfo
  levelData!: SkillLevelInfo
  /** Battle clock. Shifted to shorten or lengthen the running cool-down, so not always the time of a use. */
  lastUseTime = NEVER_USED
  cd = 0
  isBehitBullet = false
  skillType = 0
  /** 0 for any number. */
  canUseTimes = 0
  useTimes = 0
  /** Step of the pre-condition that waits for a number of uses of another skill. */
  bateUseTimes = 0
  /** Fighters whose first-hit reactions have run in the current use. */
  readonly targetActiveOnce: number[] = []
  /** HP that the owner has lost since this passive last fired. */
  loseHpClearByUse = 0
  /** Lost share of the owner's total HP that this passive has not answered yet. */
  addHurtPercent = 0
  /** When this passive last fired on a fighter, by the fighter's id. */
  readonly useTimeWithTarget = new Map<number, number>()
  /** Place of the elf in its side's order; null for any other skill. */
  isElfIndex: number | null = null

  constructor(private readonly sceneInfo: SceneInfo) {}

  dispose(): void {
    this.clearLastState()
    this.useTimeWithTarget.clear()
  }

  clearLastState(): void {
    this.targetActiveOnce.length = 0
  }

  setTempateId(id: number): void {
    const template = configHub.skillTemplateList.getSkill(id)
    if (!template) throw new Error(`The skill table has no row ${id}`)
    this.id = id
    this.template = template
  }

  /** With an initial cool-down above 0 the skill is ready that long from now. */
  setLevel(level: number, cd?: number, initialCd?: number): void {
    const levelData = this.template.skillList[level - 1]
    if (!levelData) throw new Error(`Skill ${this.id} has no level ${level}`)
    this.level = level
    this.levelData = levelData
    this.isBehitBullet = levelData.isBehitBullet
    this.skillType = levelData.skillType
    this.canUseTimes = levelData.canUseTimes
    this.cd = cd ?? levelData.cd
    const wait = initialCd ?? levelData.isInitLoadCD
    if (wait > 0) this.setLeftCD(wait)
  }

  /** Starts the cool-down at `time`, scaled by `rate`. */
  setLastUseTime(time: number, rate = 1): void {
    if (time === this.lastUseTime) return
    this.lastUseTime = this.template.isNotCalcRush ? time : time - this.cd * (1 - rate)
  }

  /** Makes the skill ready after this time, whatever its cool-down. */
  setLeftCD(milliseconds: number): void {
    this.setLastUseTime(this.sceneInfo.battleTimeSec - this.cd + milliseconds)
  }

  changeUseTime(delta: number): void {
    this.lastUseTime += delta
  }

  getHasUseTimes(): boolean {
    return this.canUseTimes <= 0 || this.useTimes < this.canUseTimes
  }

  getLeftCD(): number {
    return Math.max(0, this.cd + this.lastUseTime - this.sceneInfo.battleTimeSec)
  }

  getIsInCD(): boolean {
    return this.getLeftCD() > 0
  }

  getCanUse(): boolean {
    return !this.getIsInCD() && this.getHasUseTimes()
  }

  /** Anger that the owner must hold. It grows by the factor `growth` with every use; the amount paid does not. */
  getNeedAnger(growth: number | null): number {
    const cost = this.template.costAnger
    return growth ? Math.min(S.ANGER_LIMIT, cost * growth ** this.useTimes) : cost
  }

  getHardStraight(): number {
    return this.levelData.hardStraight
  }

  getTempInfo(): SkillTemplateInfo {
    return this.template
  }

  getAttackDis(): number {
    return this.levelData.attackDis
  }

  needMainTarget(): boolean {
    return false
  }

  getMainType(): number {
    return this.levelData.mainType
  }

  getMainArg(): readonly number[] {
    return this.levelData.mainArg
  }

  getTargetType(phase: number): number {
    return this.levelData.getTargetType(phase)
  }

  getTargetArg(phase: number): readonly number[] {
    return this.levelData.getTargetArg(phase)
  }

  getSkillEffectId(phase: number): number {
    return this.levelData.getSkillEffectId(phase)
  }

  getSkillEffectList(phase: number): readonly (readonly number[])[] {
    return this.levelData.getSkillEffectList(phase)
  }

  /** The trigger code of a passive skill, then its arguments. */
  getPasvArg(): readonly number[] {
    return this.levelData.pasvType
  }

  getBloodDelay(phase: number): number {
    return this.levelData.fixDelay[phase] ?? 0
  }

  /** Scene units a second; 0 for a phase without a bullet. */
  getBulletSpeed(phase: number): number {
    return (this.levelData.bulletDelay[phase] ?? 0) / UNIT
  }

  getAttackTimes(): number {
    return this.levelData.attackTimes
  }

  getAttackDelay(): readonly number[] {
    return this.levelData.attackDelay
  }

  getCanBreakTime(): number {
    return this.levelData.canBreakTime
  }

  getIsUltimate(): boolean {
    return this.skillType === SkillType.ultimate
  }

  getAttackAnger(): number {
    return this.levelData.attackAddAnger
  }

  getBehitAnger(): number {
    return this.levelData.behitAddAnger
  }

  getPassSpecialState(states: readonly number[]): boolean {
    const state = this.levelData.specUseState
    if (state === 0) return true
    return state > 0 ? states.includes(state) : !states.includes(-state)
  }

  getIsChangeSkill(): boolean {
    return this.levelData.specBeforeUse[0] === S.skill_before_change
  }

  /** Chooses by chance the skill that replaces this one. Where the weights add up to less than `WHOLE`, it may be this skill. */
  getChangeSkillId(): number {
    const args = this.levelData.specBeforeUse
    const draw = Math.floor(this.sceneInfo.random() * WHOLE)
    let bound = 0
    for (let i = 1; i < CHANGE_ARGS_END && i + 1 < args.length; i += 2) {
      bound += args[i + 1]
      if (draw <= bound) return args[i]
    }
    return this.id
  }
}
