import { awardItems, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32 } from '#core/binary/layout'
import { configHub, dataHub } from '#hubs'

const GOLD_REFRESHES = 5

const detail = {
  /** Total VIP experience needed for the next level. */
  exp: int32,
  /** Gold price of the level's gift. */
  price: int32,
  /** All privileges of the level. The first is the number of free shop refreshes, the second that of paid ones. */
  privilegeList: numbers('|', 'privilegeTemplateList'),
  /** Only the privileges that are new at this level. */
  addPrivilegeList: numbers('|', 'privilegeTemplateList'),
  awardList: awardItems,
}

export class VipTemplateInfo extends rowOf({ level: int16 }, detail) {}

export class VipTemplateList extends listOf(VipTemplateInfo) {
  maxVip = 0

  override parseInfo1(row: VipTemplateInfo): void {
    super.parseInfo1(row)
    this.maxVip = Math.max(this.maxVip, row.level)
  }

  getItem(level: number): VipTemplateInfo | null {
    return this.detailed(level)
  }

  getList(): ReadonlyMap<number, VipTemplateInfo> {
    return this.rows
  }

  getShopFreeRefreshCount(level: number): number {
    return this.valueAt(level, 0)
  }

  getShopMaxRefreshCount(level: number): number {
    return this.valueAt(level, 1)
  }

  /** The highest number of paid refreshes of any level. */
  getShopLastMaxRefrshCount(): number {
    return Math.max(0, ...configHub.privilegeTemplateList.getList(GOLD_REFRESHES).map(row => Number(row.data)))
  }

  /** The value of a privilege type at a level; 0 if the level does not have it. */
  getPrivilegeCountByType(type: number, level: number = dataHub.selfPlayerInfo.getVipLv()): number {
    const granted = this.getItem(Math.min(level, this.maxVip))?.privilegeList
    const privilege = configHub.privilegeTemplateList.getList(type).find(row => granted?.includes(row.id))
    return Number(privilege?.data ?? 0)
  }

  /** The lowest level that has this type of privilege. */
  getNeedVipLvByPrivilegeType(type: number): number | undefined {
    const first = configHub.privilegeTemplateList.getList(type)[0]
    return first && this.getAll().find(row => row.privilegeList.includes(first.id))?.level
  }

  protected override keyOf(row: VipTemplateInfo): number {
    return row.level
  }

  private valueAt(level: number, place: number): number {
    const id = this.getItem(level)?.privilegeList[place]
    return Number((id && configHub.privilegeTemplateList.getItemInfoById(id)?.data) || 0)
  }
}
