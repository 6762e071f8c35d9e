import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'

const detail = {
  /** The group on the main screen. */
  group: int8,
  sort: int16,
  /** The sheet of its picture, which is named after the icon's id. */
  path: string,
  /** Jump link that a tap opens. */
  trigger: string,
}

/** An icon of the main screen. */
export class IconTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class IconTemplateList extends listOf(IconTemplateInfo) {
  override getInfo(id: number): IconTemplateInfo | null {
    return this.detailed(id)
  }

  getList(): ReadonlyMap<number, IconTemplateInfo> {
    return this.rows
  }
}
