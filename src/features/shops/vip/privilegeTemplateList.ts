import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, string } from '#core/binary/layout'
import { configHub, dataHub } from '#hubs'

/** A privilege of VIP levels and privilege cards. `data` is its value, usually a number. */
export class PrivilegeTemplateInfo extends rowOf({ id: int16, type: int16 }, { data: string, desc: string }) {}

export class PrivilegeTemplateList extends listOf(PrivilegeTemplateInfo) {
  /** Privilege types that unlock the reserve places 2 to 5 of a line-up. */
  readonly YubeiList = [20, 21, 22, 23]
  readonly Type_Balance = 18
  readonly Type_Supreme = 19
  private readonly byType = this.groupBy(row => row.type)

  getList(type: number): PrivilegeTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }

  getItemInfoById(id: number): PrivilegeTemplateInfo | null {
    return this.detailed(id)
  }

  /** The bonus of the player's supreme card for looks of a kind, or null. */
  getSupremeProp(shapeType: number): PrivilegeTemplateInfo | null {
    const { state, type } = dataHub.wonderActivityInfo.getSupremePrivilegeState()
    return state === 1 ? this.supremePropOf(type, shapeType) : null
  }

  supremePropOf(cardType: number, shapeType: number): PrivilegeTemplateInfo | null {
    const card = configHub.privilegeCardTemplateList.getListByType(cardType)
    if (!card) return null
    return (
      this.getList(this.Type_Supreme).find(row => row.data.startsWith(String(shapeType)) && card.privileges.includes(row.id)) ??
      null
    )
  }
}
