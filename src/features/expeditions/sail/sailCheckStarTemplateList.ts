import { numbers } from '../../../config/fields'
import { rowOf } from '../../../config/templateInfo'
import { listOf } from '../../../config/templateList'
import { int8, int32, string } from '../../../core/layout'

const detail = {
  /** The condition as players read it. */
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
