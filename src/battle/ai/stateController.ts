import type { RoleInfo } from '../fighter/roleInfo'
import type { SkillItem } from '../skill/skillItem'

/** The AI of one fighter. It is made while the fighter is still blank. */
export class StateController {
  lastUseSkill: SkillItem | null = null

  constructor(readonly fighter: RoleInfo) {}

  start(): void {}

  stop(): void {}

  clear(): void {}

  doAttack(_skill: SkillItem): void {}

  doAttackByActive(_skill: SkillItem, _target: RoleInfo | null): void {}

  doAttackByNoWalk(_skill: SkillItem): void {}

  useLeaderNormalSkill(): void {}

  useSkillByPassive(_skill: SkillItem, _otherParty?: RoleInfo | null, _triggerCode?: number): void {}

  beBreakSkill(_force = false): void {}
}
