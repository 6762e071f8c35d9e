import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import type { ChenghaoTemplateInfo as Honour } from '#config/titles/chenghaoTemplateList'
import { configHub, dataHub } from '#hubs'

/** The order: the worn title, titles that can be activated, other active ones, the rest. */
export function sortedHonours(): Honour[] {
  const { chenghaoInfo: info } = dataHub
  const groupOf = ({ id }: Honour) => [info.isWear(id), info.canActive(id, true), info.isActive(id), true].indexOf(true)
  return configHub.chenghaoTemplateList.getList().sort((a, b) => groupOf(a) - groupOf(b) || a.sort - b.sort)
}

export const activeProperties = (honours: readonly Honour[]): PropertyItem[] =>
  honours.filter(({ id }) => dataHub.chenghaoInfo.isActive(id)).flatMap(({ props }) => props)

/** One sum for each property id, in the order in which the ids first appear. */
const merged = (properties: PropertyItem[]): PropertyItem[] => PropertyType.addPropertysList([], properties)

export interface TotalChange {
  after: PropertyItem
  before?: PropertyItem
}

/** The totals of all active honorifics, each beside the total without this honorific. */
export function totalsWith(honourId: number): TotalChange[] {
  const honours = configHub.chenghaoTemplateList.getList()
  const without = merged(activeProperties(honours.filter(({ id }) => id !== honourId)))
  return merged(activeProperties(honours)).map(after => ({ after, before: without.find(({ id }) => id === after.id) }))
}
