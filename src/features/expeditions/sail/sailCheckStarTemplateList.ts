import { numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'

const detail = {
  /** The text of the condition. */
  name: string,
  check_type: int8,
  /** Career and count of heroes, or a career that must not fight. */
  check_condition: numbers(),
}

/** A condition that earns a star. */
export class SailCheckStarTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class SailCheckStarTemplateList extends listOf(SailCheckStarTemplateInfo) {
  getTemp(id: number): SailCheckStarTemplateInfo | null {
    return this.detailed(id)
  }
}
