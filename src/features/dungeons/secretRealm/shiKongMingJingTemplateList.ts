import { awardItems, idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'

const detail = {
  monsterList: numbers(',', 'monsterTemplateList'),
  /** Only on the last floor of a base. */
  extraAwards: awardItems,
  mapId: idOf('mapTemplateList'),
  showFight: int32,
  roleId: int8,
  imgIndex: int8,
}

/** A floor of the secret realm; five make a base. */
export class ShiKongMingJingTemplateInfo extends rowOf({ id: int32, base: int16, floor: int8 }, detail, {
  showFight: 0,
  roleId: 0,
  imgIndex: 0,
}) {}

export class ShiKongMingJingTemplateList extends listOf(ShiKongMingJingTemplateInfo) {
  private readonly bases = this.groupBy(row => row.base)

  override getInfo(id: number): ShiKongMingJingTemplateInfo | null {
    return this.detailed(id)
  }

  /** The boss floors. */
  getEtraList(): ShiKongMingJingTemplateInfo[] {
    return this.allDetailed(Array.from(this.bases.values(), floors => floors[floors.length - 1]))
  }
}
