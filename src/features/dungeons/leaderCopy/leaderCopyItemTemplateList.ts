import { idOf, textByIdText, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'

const detail = {
  /** 1 = the item lasts for as many fights as it has uses; else its effect grows with each copy. */
  type: int8,
  /** The most copies that can be in use. */
  dropMax: int16,
  /** Effect of one copy, in hundredths of what the description shows. */
  percent: int32,
  descript: textByIdText,
  /** Sheet and picture of its skill icon. */
  picArr: texts(','),
}

/** A potion or a skill of the leader copy. */
export class LeaderCopyItemTemplateInfo extends rowOf({ id: idOf('itemtemplateList') }, detail) {}

export class LeaderCopyItemTemplateList extends listOf(LeaderCopyItemTemplateInfo) {
  override getInfo(id: number): LeaderCopyItemTemplateInfo | null {
    return this.detailed(id)
  }
}
