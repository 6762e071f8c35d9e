import { awardItems, idOf, numbers } from '../../../config/fields'
import { rowOf } from '../../../config/templateInfo'
import { listOf } from '../../../config/templateList'
import { int32 } from '../../../core/layout'

const detail = { figureId: idOf('figureTemplateList'), monsterList: numbers(',', 'monsterTemplateList'), awards: awardItems }

/** A boss team of the gem copy. */
export class GemCopyTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class GemCopyTemplateList extends listOf(GemCopyTemplateInfo) {
  getItem(id: number): GemCopyTemplateInfo | null {
    return this.detailed(id)
  }
}
