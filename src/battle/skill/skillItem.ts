import type { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import type { SceneInfo } from '../sceneInfo'

/** One skill of one fighter. */
export class SkillItem {
  id = 0
  level = 1
  template!: SkillTemplateInfo
  lastUseTime = -60000000
  cd = 0
  skillType = 0
  useTimes = 0
  loseHpClearByUse = 0
  addHurtPercent = 0
  readonly useTimeWithTarget = new Map<number, number>()
  isElfIndex: number | null = null

  constructor(readonly sceneInfo: SceneInfo) {}

  setTempateId(_id: number): void {}

  setLevel(_level: number, _cd?: number, _firstWait?: number): void {}

  setLastUseTime(_time: number, _rate?: number): void {}

  changeUseTime(_delta: number): void {}

  getCanUse(): boolean {
    return false
  }

  getTempInfo(): SkillTemplateInfo {
    return this.template
  }

  getIsUltimate(): boolean {
    return false
  }

  getIsChangeSkill(): boolean {
    return false
  }

  getChangeSkillId(): number {
    return 0
  }

  getHardStraight(): number {
    return 0
  }

  getAttackDis(): number {
    return 0
  }

  getMainType(): number {
    return 0
  }

  getMainArg(): readonly number[] {
    return []
  }

  getPasvArg(): readonly number[] {
    return []
  }

  getPassSpecialState(_states: readonly number[]): boolean {
    return true
  }

  getSkillEffectId(_phase: number): number {
    return 0
  }
}
