import { bool, int8, int16, int32, list, record, string } from '#core/binary/layout'
import { text } from '#core/text/yuyanbaoManager'
import { numbers, textByIdText } from '../templates/fields'
import { held, rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'
import { SkillLevelInfo, skillLevelFields } from './skillLevelInfo'

const detail = {
  name: string,
  pic: string,
  sheet_pic: string,
  description: textByIdText,
  /** 0 active, 1 passive. */
  activeType: int8,
  /** Priority in the choice among active skills; 99 = used once while the fighter walks in. */
  priority: int16,
  costAnger: int16,
  fixPosData: numbers(),
  /** Whether the skill's times ignore how rapid the fighter is. */
  isNotCalcRush: bool,
  /** Levels from 1 up. */
  skillList: held(list(int16, record(skillLevelFields)), levels => levels.map(level => new SkillLevelInfo(level))),
}

export class SkillTemplateInfo extends rowOf({ id: int32 }, detail) {
  private skillName?: string

  get maxCount(): number {
    return this.skillList.length
  }

  getSkillLevelInfo(level: number): SkillLevelInfo | null {
    return this.skillList.find(info => info.level === level) ?? null
  }

  getSkillName(): string {
    this.skillName ??= text(`${this.id}9`)
    return this.skillName
  }
}

export class SkillTemplateList extends listOf(SkillTemplateInfo) {
  getSkill(id: number): SkillTemplateInfo | null {
    return this.detailed(id)
  }
}
