import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

/** A farm. Its output is given per minute and place. */
export class FarmTemplateInfo extends rowOf(
  { id: int32, quality: int8 },
  { dropCoin: int32, dropScore: int32, maxPlayer: int32 },
) {}

export class FarmTemplateList extends listOf(FarmTemplateInfo) {
  private readonly byQuality = this.groupBy(row => row.quality)

  getTempById(id: number): FarmTemplateInfo | null {
    return this.detailed(id)
  }

  getTempByQuality(quality: number): FarmTemplateInfo[] {
    return this.allDetailed(this.byQuality.get(quality))
  }

  getAllTemp(): FarmTemplateInfo[] {
    return this.getAll()
  }
}
