// Ids by which the rows of skills, buffs, fields and roles refer to each other.

const FIELDS = ['embers', 'frost', 'miasma', 'spring', 'nest', 'ink', 'quicksand', 'whirl', 'lava'] as const
const FIRST_FIELD = 301

export type FieldName = (typeof FIELDS)[number]
export const fieldId = (name: FieldName): number => FIRST_FIELD + FIELDS.indexOf(name)

/** Wolf and golem are also monsters. The others only appear as summons. */
export const SummonRole = { wolf: 1008, golem: 1011, wisp: 1201, bomb: 1202, tree: 1203 } as const
