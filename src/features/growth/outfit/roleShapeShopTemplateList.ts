import { awardItems, idOf, refer } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'
import { SaleType } from './saleType.table'

const key = {
  id: int32,
  /** The offer that must be claimed before this one. */
  preId: idOf('roleShapeShopTemplateList'),
}

const detail = {
  type: int8,
  /** In hundredths. */
  price: int32,
  /** Gift index of the payment product. */
  index: int8,
  limitTimes: int16,
  /** The look, or the elf, that is sold. */
  roleShapeId: int32,
  openDayMin: int16,
  awardList: awardItems,
  /** The title, the text after the name of the look, and the caption of the tier. */
  descList: refer(
    held(string, text => strSplitToInt(text)),
    'texts',
    (text: string) => strSplitToInt(text),
  ),
}

/** An offer of the outfit sale. */
export class RoleShapeShopTemplateInfo extends rowOf(key, detail, {
  type: 0,
  price: 0,
  preId: 0,
  index: 0,
  limitTimes: 0,
  awardList: [],
}) {}

export class RoleShapeShopTemplateList extends listOf(RoleShapeShopTemplateInfo) {
  readonly shape = SaleType.shape
  readonly bullet = SaleType.bullet
  readonly mount = SaleType.mount
  readonly wing = SaleType.wing
  readonly jingling = SaleType.jingling
  private readonly nextIds = new Map<number, number>()

  getTemp(id: number): RoleShapeShopTemplateInfo | null {
    return this.detailed(id)
  }

  getNextId(id: number): number | undefined {
    return this.nextIds.get(id)
  }

  override parseInfo1(row: RoleShapeShopTemplateInfo): void {
    super.parseInfo1(row)
    if (row.preId) this.nextIds.set(row.preId, row.id)
  }
}
