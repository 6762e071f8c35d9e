/** Sources of awards that the award popup treats in a special way. */
export const AwardGetType = {
  Type_StarPatternChouJiang: 74,  // its buttons draw again
  Type_Leader_Copy_Sweep:    109, // has a title of its own
} as const
