/** Key of one variant of an activity. */
export const variantOf = (actType: number, value: number): number => actType * 1_000_000 + value
