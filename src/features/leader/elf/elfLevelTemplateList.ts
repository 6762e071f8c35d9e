import { propertyItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32, uint16 } from '#core/binary/layout'

/** A level of the elves: its properties and the items needed to reach it. */
export class ElfLevelTemplateInfo extends rowOf({ id: int32 }, { propList: propertyItems, needNum: uint16 }, { needNum: 0 }) {}

export class ElfLevelTemplateList extends listOf(ElfLevelTemplateInfo) {
  getTemp(level: number): ElfLevelTemplateInfo | null {
    return this.detailed(level)
  }
}
