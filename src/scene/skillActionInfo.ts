import { type SkillEvent, skillEvent } from '#config/battle/skillEffectTemplateList'

/** Something that a skill shows at a time of the battle clock; used again and again by the skill effects. */
export class SkillActionInfo<Skill = object> {
  __isInPoolList = false
  excuteTime = 0
  skill: Skill | null = null
  event: SkillEvent | null = null
  /** Attack speed, which shortens the event's delay. */
  rapidRate: number | null = null

  createSpecailEvent(eventType: number, row: readonly number[]): void {
    this.event = skillEvent(eventType, row)
  }

  reset(): void {
    this.excuteTime = 0
    this.skill = null
    this.event = null
    this.rapidRate = null
  }
}
