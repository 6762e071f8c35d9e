import type { PropertyItem } from '#config/properties/propertyItem'
import type { PrivilegeTemplateInfo } from '#features/shops/vip/privilegeTemplateList'
import { configHub } from '#hubs'

/** A value raised by a supreme privilege. The factor comes first, so 200 with 15 % is 229. */
export function boostedBy(privilege: PrivilegeTemplateInfo | null, value: number): number {
  if (!privilege) return value
  const boost = Number(privilege.data.split(',')[1])
  return Math.floor(value * ((10000 + boost) / 10000))
}

/** A value of an outfit, wing, bullet or mount as it is shown: raised by the player's privilege for that shape type. */
export const supremeValue = (shapeType: number, value: number): number =>
  boostedBy(configHub.privilegeTemplateList.getSupremeProp(shapeType), value)

/** Raised copies; the given properties may be those of a table row. */
export const supremeProperties = (shapeType: number, properties: readonly PropertyItem[]): PropertyItem[] =>
  properties.map(({ id, proValue }) => configHub.propertyType.createPropertyItem(id, supremeValue(shapeType, proValue)))
