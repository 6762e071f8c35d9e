import { itemCounts, propertyItems, refer, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { bool, int32 } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'

/** Instead of a duration or an end time: the title never ends. */
export const FOR_GOOD = -1
/** Effects of honorifics are sized to fit above a head. At this scale they are as large as a title's picture. */
export const HONOUR_EFFECT_ZOOM = 3

const detail = {
  /** If above 0, this effect is shown instead of the picture. */
  effectId: int32,
  /** Duration of one activation in seconds, -1 = permanent. */
  validDate: int32,
  sort: int32,
  visible: bool,
  needItems: itemCounts,
  props: propertyItems,
  /** Sheet and picture. */
  path: texts(','),
  /** Text ids of the name and of how to get the title. */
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
