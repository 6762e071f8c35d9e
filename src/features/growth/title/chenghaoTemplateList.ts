import { itemCounts, propertyItems, refer, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { bool, int32 } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'

/** An honorific's effect is made to fit above a head; at this scale it is as large as a picture. */
export const HONOUR_EFFECT_ZOOM = 2

const detail = {
  /** Above 0, an effect that stands for the picture. */
  effectId: int32,
  /** Seconds that one activation lasts, -1 = for good. */
  validDate: int32,
  sort: int32,
  visible: bool,
  needItems: itemCounts,
  props: propertyItems,
  /** Sheet and picture. */
  path: texts(','),
  /** Text ids of the name and of where it is found. */
  desc: refer(texts('|'), 'texts', (text: string) => strSplitToInt(text, '|')),
}

/** An honorific title. */
export class ChenghaoTemplateInfo extends rowOf({ id: int32 }, detail, {
  effectId: 0,
  validDate: 0,
  sort: 0,
  visible: true,
  needItems: [],
  props: [],
}) {}

export class ChenghaoTemplateList extends listOf(ChenghaoTemplateInfo) {
  getTemp(id: number): ChenghaoTemplateInfo | null {
    return this.detailed(id)
  }

  getList(): ChenghaoTemplateInfo[] {
    return this.getAll().filter(row => row.visible)
  }
}
