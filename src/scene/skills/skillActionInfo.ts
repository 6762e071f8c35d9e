import type { SkillItem } from '#battle/skill/skillItem'
import type { SkillEvent } from '#config/battle/skillEffectTemplateList'

/** One event of a timeline, due at a time of the battle clock. Pooled. */
export class SkillActionInfo {
  __isInPoolList = false
  excuteTime = 0
  skill: SkillItem | null = null
  event: SkillEvent | null = null
  /** The time factor that scaled the event's delay. */
  rapidRate: number | null = null

  reset(): void {
    this.excuteTime = 0
    this.skill = null
    this.event = null
    this.rapidRate = null
  }
}
