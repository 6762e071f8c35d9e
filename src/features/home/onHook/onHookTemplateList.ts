import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32 } from '#core/binary/layout'

/** An extension of the idle time that can be bought. */
export class OnHookTemplateInfo extends rowOf(
  { id: int32 },
  {
    serverIndex: int32,
    addTime: int32, // seconds that all steps up to this one add
    price: int32, // hundredths
  },
) {}

export class OnHookTemplateList extends listOf(OnHookTemplateInfo) {
  getItem(step: number): OnHookTemplateInfo | null {
    return this.detailed(step)
  }
}
