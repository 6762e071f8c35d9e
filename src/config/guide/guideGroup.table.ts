/** The groups of guide steps that the code treats apart from the others. */
export const GuideGroup = {
  none:     0,    // never saved
  opening:  1,
  blindBox: 4,    // can't be skipped; saved when its hero was seen
  wish:     5,
  last:     10,
  repeated: 9999, // never saved
} as const
