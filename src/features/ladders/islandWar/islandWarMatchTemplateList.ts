import { numberRows } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16 } from '#core/binary/layout'

/** The ranks that a rank of a tier may challenge. Only the first row is read: an unused number, then last and first rank. */
export class IslandWarMatchTemplateInfo extends rowOf({ duanLv: int16, rank: int16 }, { matchArgs: numberRows() }) {}

export class IslandWarMatchTemplateList extends listOf(IslandWarMatchTemplateInfo) {
  getTemp(duanLevel: number, rank: number): IslandWarMatchTemplateInfo | null {
    return this.detailed(keyOf(duanLevel, rank))
  }

  protected override keyOf(row: IslandWarMatchTemplateInfo): number {
    return keyOf(row.duanLv, row.rank)
  }
}

const keyOf = (duanLevel: number, rank: number) => duanLevel * 1_000_000 + rank
