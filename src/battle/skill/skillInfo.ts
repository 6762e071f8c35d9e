import type { RoleInfo } from '../fighter/roleInfo'
import type { SkillItem } from './skillItem'

/** The skills of one fighter. */
export class SkillInfo {
  readonly passiveSkills = new Map<number, SkillItem[]>()
  readonly beforeFilterList = new Map<number, number[]>()

  constructor(readonly roleInfo: RoleInfo) {}

  addSkill(_skill: SkillItem): void {}

  parsePassiveSkill(): void {}

  getSkill(_templateId: number): SkillItem | null {
    return null
  }

  changeUseTime(_delta: number): void {}

  setLeaderSkillState(_skill: SkillItem): void {}

  getLeaderNormalSkill(): SkillItem | null {
    return null
  }

  getCanUseSkill(): SkillItem | null {
    return null
  }

  getCanUseUltimateSkill(): SkillItem | null {
    return null
  }

  setUseSkill(_skill: SkillItem): void {}

  getNeedUseSkillInScene(): readonly SkillItem[] {
    return []
  }

  dispose(): void {}
}
