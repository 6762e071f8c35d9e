import { awardItems, idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32 } from '#core/binary/layout'

const detail = { figureId: idOf('figureTemplateList'), monsterList: numbers(',', 'monsterTemplateList'), awards: awardItems }

/** A boss team of the gem copy. */
export class GemCopyTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class GemCopyTemplateList extends listOf(GemCopyTemplateInfo) {
  getItem(id: number): GemCopyTemplateInfo | null {
    return this.detailed(id)
  }
}
