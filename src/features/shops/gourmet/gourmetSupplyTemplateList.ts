import { idOf, numberRows, textByIdText } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

const detail = {
  addTime: int32,
  needGate: int32,
  /** The lines with its effects, separated by ";". */
  clientShow: textByIdText,
  /** Skill and the ids of its two descriptions. */
  skills: numberRows('skillTemplateList'),
  /** Properties added to the heroes of the main line. */
  addProperty: numberRows('propertyTemplateList'),
  battleSpeed: held(int32, stored => stored / 100),
}

/** A food that makes the main line faster for some time. */
export class GourmetSupplyTemplateInfo extends rowOf({ id: int8, itemId: idOf('itemtemplateList') }, detail) {
  get skillList(): number[] {
    return this.skills.map(([id]) => id)
  }
}

export class GourmetSupplyTemplateList extends listOf(GourmetSupplyTemplateInfo) {
  getItem(id: number): GourmetSupplyTemplateInfo | null {
    return this.detailed(id)
  }

  getIdList(): number[] {
    return [...this.rows.keys()]
  }

  getItemDes(id: number): string[] {
    return this.getItem(id)?.clientShow.split(';') ?? []
  }

  /** The descriptions of a skill, from the first food that has it. */
  getSkillDes(skillId: number): number[] {
    return (
      this.skills()
        .find(([id]) => id === skillId)
        ?.slice(1) ?? []
    )
  }

  /** All skills from food, except the first skill of each food. */
  getShowSkillList(): number[] {
    return [...new Set(this.getAll().flatMap(row => row.skillList.slice(1)))]
  }

  private skills(): number[][] {
    return this.getAll().flatMap(row => row.skills)
  }
}
