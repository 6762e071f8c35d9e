/*
 * Defines the table of break-through steps and finds them by id or by role. getRoleGroupTempList
 * gives only ids, which stepsOf turns into rows through getItem.
 */
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { idOf, propertyText } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, string } from '#core/binary/layout'

const detail = {
  /** Total talent level of the hero that unlocks the step. */
  activeLevel: int16,
  props: propertyText,
  /** The hero's name after the last step. */
  name: string,
  pic: string,
  sheet_pic: string,
  skillName: string,
}

/** A step of a hero's break-through. */
export class TalentTuPoTemplateInfo extends rowOf({ id: int32, roleId: idOf('roleTemplateList') }, detail) {
  private properties?: PropertyItem[]

  getProperty(): PropertyItem[] {
    // props is parsed on the first call and the result is kept. Callers get the same array, so
    // changing it would change it for all of them.
    this.properties ??= PropertyType.parsePropertyStr(this.props)
    return this.properties
  }
}

export class TalentTuPoTemplateList extends listOf(TalentTuPoTemplateInfo) {
  private readonly byRole = this.groupBy(row => row.roleId)

  getItem(id: number): TalentTuPoTemplateInfo | null {
    return this.detailed(id)
  }

  getRoleGroupTempList(roleId: number): number[] {
    // A role without steps gives an empty list, so callers need no null check.
    return (this.byRole.get(roleId) ?? []).map(row => row.id)
  }
}
