import { UIConst } from '#config/panels/uiConst'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'

const detail = {
  duanName: string,
  duanMinScore: int32,
  duanMaxScore: int32,
  duan_icon: string,
  duan_color: string,
  /** Number of the tier's picture. */
  level_flag: int8,
}

/** A tier of the island war. */
export class IslandWarDuanLevelTemplateInfo extends rowOf({ id: int32 }, detail) {
  getIconPath(): string {
    return `resources/ui/outPic/${this.duan_icon}`
  }

  inColor(name = this.duanName): string {
    return UIConst.getColorString(name, `#${this.duan_color}`)
  }

  getIconColor(): string {
    return this.inColor()
  }
}

export class IslandWarDuanLevelTemplateList extends listOf(IslandWarDuanLevelTemplateInfo) {
  getTemp(level: number): IslandWarDuanLevelTemplateInfo | null {
    return this.detailed(level)
  }
}
