import type { RoleInfo } from '../fighter/roleInfo'
import type { SkillItem } from './skillItem'

/** Runs the skill uses of one fighter. */
export class SkillController {
  constructor(readonly isPassive = false) {}

  setInfo(_fighter: RoleInfo): void {}

  useSkill(_mainTargetId: number, _skill: SkillItem): void {}

  useSkillRightnow(_mainTargetId: number, _skill: SkillItem): void {}

  beBreakSkill(_force = false): void {}

  cutOffCurrentSkill(): void {}

  checkCanBebreakByBig(): boolean {
    return true
  }

  stop(): void {}

  reset(): void {}
}
