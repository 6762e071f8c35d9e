import { int16, int32 } from '#core/binary/layout'
import { idOf } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = { type: int16, templateId: idOf('itemtemplateList'), amount: int32 }

export class ScriptItemTemplateInfo extends rowOf({ id: int32 }, detail) {}

/** Groups of items; several rows share an id. */
export class ScriptItemTemplateList extends listOf(ScriptItemTemplateInfo) {
  private readonly byId = this.groupBy(row => row.id)

  getItem(id: number): ScriptItemTemplateInfo | null {
    return this.detailed(id)
  }

  getTempInfosByType(id: number): ScriptItemTemplateInfo[] {
    return this.allDetailed(this.byId.get(id))
  }
}
