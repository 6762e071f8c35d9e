import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { idOf, numberRows, propertyText, refer } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { bool, int8, int16, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'
import { configHub, dataHub, managerHub } from '#hubs'
import { ShapeType } from './shapeType.table'

const figureText = refer(string, 'figureTemplateList', (id: string) => strSplitToInt(id))

const detail = {
  name: string,
  isShow: bool,
  prop: propertyText,
  /** Items with their count and the sex for which they are needed: 0 any, 1 male. */
  needItem: numberRows('itemtemplateList'),
  maleShow: figureText,
  femaleShow: figureText,
  /** The effect shown for a look without a figure. */
  uiShowEffectId: idOf('figureTemplateList'),
  /** 0 for looks without stars of their own. */
  quality: int8,
}

/** A look of the leader: a head, an outfit, a wing, ... */
export class RoleShapeTemplateInfo extends rowOf({ id: int32, type: int16 }, detail, { isShow: true, quality: 0 }) {
  private properties?: PropertyItem[]

  getNeedItemInfo(sex = dataHub.selfPlayerInfo.userSex): number[] | undefined {
    return this.needItem.find(need => need[2] === 0 || need[2] === sex)
  }

  getShowFigureId(sex = dataHub.selfPlayerInfo.userSex): number {
    return Number(sex === 1 ? this.maleShow : this.femaleShow)
  }

  isSatisfyUpdateStar(showTip = false): boolean {
    const need = this.getNeedItemInfo()
    if (!need) return false
    const [itemId, count] = need
    if (dataHub.itemInfoList.getItemCount(itemId) >= count) return true
    if (showTip) managerHub.tipsManager.showItemNotEnoughTip(itemId)
    return false
  }

  getEnoughOpen(): boolean {
    const need = this.getNeedItemInfo()
    return !!need && (dataHub.itemInfoList.getItemInfoByTempId(need[0])?.count ?? 0) >= need[1]
  }

  sendWear(): void {
    managerHub.headMessageSender.sendSetHead(this.type, this.id)
  }

  getProperty(): PropertyItem[] {
    this.properties ??= PropertyType.parsePropertyStr(this.prop)
    return this.properties
  }

  getProValue(propertyId: number): string {
    return (
      this.getProperty()
        .find(({ id }) => id === propertyId)
        ?.getValueStr() ?? '0'
    )
  }
}

export class RoleShapeTemplateList extends listOf(RoleShapeTemplateInfo) {
  readonly head = ShapeType.head
  readonly headKuang = ShapeType.headKuang
  readonly shape = ShapeType.shape
  readonly wing = ShapeType.wing
  readonly bullet = ShapeType.bullet
  readonly mount = ShapeType.mount
  readonly leader = ShapeType.leader
  readonly jingling = ShapeType.jingling
  private readonly byType = this.groupBy(row => row.type)
  /** Types for which `getList` was called before. A type without looks is reported only the first time. */
  private readonly listed = new Set<number>()
  private idsByItem: Map<number, number> | null = null

  getTemp(id: number): RoleShapeTemplateInfo | null {
    return this.detailed(id)
  }

  /** The looks of a kind in the order of the screens: the best first, looks unlocked by the wearer's stars last. */
  getList(type: number = this.head): RoleShapeTemplateInfo[] {
    const shown = this.allDetailed(this.byType.get(type)).filter(row => row.isShow)
    const rated = shown.filter(row => row.quality).sort((a, b) => b.quality - a.quality || a.id - b.id)
    if (!rated.length && !this.listed.has(type)) console.log('找不到外形表类型为', type)
    this.listed.add(type)
    return [...rated, ...byFirstStar(shown.filter(row => !row.quality))]
  }

  getAllByTypeList(type: number): RoleShapeTemplateInfo[] {
    return this.allDetailed(this.byType.get(type)).filter(row => row.isShow && row.quality)
  }

  getIdByItemTempInfoId(itemId: number): number | undefined {
    this.idsByItem ??= new Map(this.getAll().flatMap(row => row.needItem.map(([item]): [number, number] => [item, row.id])))
    return this.idsByItem.get(itemId)
  }

  /** Of the two items of an outfit for men and women the one for `sex`; any other item itself. */
  itemFor(sex: number, itemId: number): number {
    const look = this.getIdByItemTempInfoId(itemId)
    const needs = look === undefined ? [] : (this.getTemp(look)?.needItem ?? [])
    const isForeign = needs.some(([id, , wearer]) => id === itemId && wearer !== 0 && wearer !== sex)
    return (isForeign && needs.find(need => need[2] === sex)?.[0]) || itemId
  }
}

/** Looks with the highest needed star first; looks that need no star keep their positions. */
function byFirstStar(rows: RoleShapeTemplateInfo[]): RoleShapeTemplateInfo[] {
  const star = (row: RoleShapeTemplateInfo) => configHub.wardrobeStarTemplateList.getMinStarById(row.id)
  const sorted = rows.filter(row => star(row) !== undefined).sort((a, b) => star(b)! - star(a)!)
  return rows.map(row => (star(row) === undefined ? row : sorted.shift()!))
}
