import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'

const detail = {
  /** The bar that it stands in. */
  group: int8,
  sort: int16,
  /** The sheet; its picture is named by the icon's id. */
  path: string,
  /** Jump link of a tap. */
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
