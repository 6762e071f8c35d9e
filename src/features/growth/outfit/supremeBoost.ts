import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import type { PrivilegeTemplateInfo } from '#features/shops/vip/privilegeTemplateList'
import { configHub } from '#hubs'

/** A value raised by a supreme privilege. The factor is calculated first, so 200 with 15 % gives 229. */
export function boostedBy(privilege: PrivilegeTemplateInfo | null, value: number): number {
  if (!privilege) return value
  const boost = Number(privilege.data.split(',')[1])
  return Math.floor(value * ((10000 + boost) / 10000))
}

/** The shown value of an outfit, wing, bullet or mount: raised by the player's privilege for that shape type. */
export const supremeValue = (shapeType: number, value: number): number =>
  boostedBy(configHub.privilegeTemplateList.getSupremeProp(shapeType), value)

/** Returns raised copies, since the given properties may belong to a table row. */
export const supremeProperties = (shapeType: number, properties: readonly PropertyItem[]): PropertyItem[] =>
  properties.map(({ id, proValue }) => PropertyType.createPropertyItem(id, supremeValue(shapeType, proValue)))
