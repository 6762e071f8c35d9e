import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { numbers, propertyText, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, string } from '#core/binary/layout'

const detail = {
  name: string,
  /** The heroes whose stars raise the bond. */
  roleIds: numbers('|', 'roleTemplateList'),
  maxLevel: int32,
  /** The properties added by each level. */
  levelUpPropStr: propertyText,
  headPath: texts(),
  /** x, y and picture of each figure. */
  roleShowStr: string,
  bgPath: string,
  headRoleIds: numbers('|', 'roleTemplateList'),
}

const OUT_PICTURES = 'resources/ui/outPic/'

/** A bond between heroes. */
export class FetterSystemTemplateInfo extends rowOf({ id: int16 }, detail) {
  private propertys?: PropertyItem[]

  getProperty(): PropertyItem[] {
    this.propertys ??= PropertyType.parsePropertyStr(this.levelUpPropStr)
    return this.propertys
  }

  getHeadPath(place: number): string {
    return OUT_PICTURES + this.headPath[place]
  }

  getRoleBgPath(): string {
    return OUT_PICTURES + this.bgPath
  }

  getRoleShowPath(place: number): string {
    return OUT_PICTURES + this.figures()[place][2]
  }

  getRoleShowPos(place: number): [x: number, y: number] {
    const [x, y] = this.figures()[place]
    return [Number(x), Number(y)]
  }

  private figures(): string[][] {
    return this.roleShowStr.split('|').map(figure => figure.split(','))
  }
}

export class FetterSystemTemplateList extends listOf(FetterSystemTemplateInfo) {
  getTmp(id: number): FetterSystemTemplateInfo | null {
    return this.detailed(id)
  }

  getIdList(): number[] {
    return [...this.rows.keys()]
  }

  getTotalHeroCount(): number {
    return this.getAll().reduce((count, row) => count + row.roleIds.length, 0)
  }
}
