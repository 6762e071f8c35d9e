/** The leader's sex, also that of other players. */
export const Sex = { male: 1, female: 2 } as const
