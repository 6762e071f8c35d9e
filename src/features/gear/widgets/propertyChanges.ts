import type { PropertyItem } from '#config/properties/propertyItem'

/** A property's value now and at the next level, as texts. Without a next value the row shows no arrow. */
export interface PropertyChange {
  name: string
  now: string
  next?: string
}

type Properties = readonly PropertyItem[]

/** Pairs the properties of two levels by their places in the lists. */
export const changesByPosition = (now: Properties, next: Properties): PropertyChange[] =>
  Array.from({ length: Math.max(now.length, next.length) }, (_, i) => ({
    name: (now[i] ?? next[i]).getName(),
    now: now[i]?.getValueStr() ?? '0',
    next: next[i]?.getValueStr(),
  }))

/** The properties of the next level, each with its present value. */
export const changesById = (now: Properties, next: Properties): PropertyChange[] =>
  next.map(property => ({
    name: property.getName(),
    now: now.find(({ id }) => id === property.id)?.getValueStr() ?? '0',
    next: property.getValueStr(),
  }))
