import { idOf, numberRows, textByIdText } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

const detail = {
  addTime: int32,
  needGate: int32,
  /** Effect lines between ";". */
  clientShow: textByIdText,
  /** Skill and the ids of its two descriptions. */
  skills: numberRows('skillTemplateList'),
  /** Properties for the heroes of the main line. */
  addProperty: numberRows('propertyTemplateList'),
  battleSpeed: held(int32, stored => stored / 100),
}

/** A food that lets the main line run faster for a while. */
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

  /** Of the first food that has the skill. */
  getSkillDes(skillId: number): number[] {
    return (
      this.skills()
        .find(([id]) => id === skillId)
        ?.slice(1) ?? []
    )
  }

  /** The first skill of a food is not listed. */
  getShowSkillList(): number[] {
    return [...new Set(this.getAll().flatMap(row => row.skillList.slice(1)))]
  }

  private skills(): number[][] {
    return this.getAll().flatMap(row => row.skills)
  }
}
