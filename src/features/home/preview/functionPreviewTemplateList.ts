import { awardItems, idOf, textId } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, string } from '#core/binary/layout'

const detail = {
  des: textId,
  /** Sheet of the icon. The picture is named after the system's panel. */
  iconPath: string,
  /** Only the first award is shown. */
  awardList: awardItems,
}

/** A system that is still locked; places count from 1. */
export class FunctionPreviewTemplateInfo extends rowOf(
  { index: int16, openTempId: idOf('systemOpenTemplateList', int16) },
  detail,
) {}

export class FunctionPreviewTemplateList extends listOf(FunctionPreviewTemplateInfo) {
  getTotleList(): FunctionPreviewTemplateInfo[] {
    return this.getAll().sort((a, b) => a.index - b.index)
  }

  protected override keyOf(row: FunctionPreviewTemplateInfo): number {
    return row.index
  }
}
