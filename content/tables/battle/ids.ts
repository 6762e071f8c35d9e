// Ids that skills, buffs, fields and roles name in each other's rows.

const FIELDS = ['embers', 'frost', 'miasma', 'spring', 'nest', 'ink', 'quicksand', 'whirl', 'lava'] as const
const FIRST_FIELD = 301

export type FieldName = (typeof FIELDS)[number]
export const fieldId = (name: FieldName): number => FIRST_FIELD + FIELDS.indexOf(name)

/** The wolf and the golem are monsters too; the others come only when they are called. */
export const SummonRole = { wolf: 1008, golem: 1011, wisp: 1201, bomb: 1202, tree: 1203 } as const
