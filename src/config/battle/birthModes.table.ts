/** Where an area object appears. Rules: `battle/field/sceneAoeList`. */
export const BirthMode = {
  atTargets:    0,
  atCaller:     1,
  at:           3,
  besideCaller: 4, // the same place as atCaller
  following:    5, // the holder of the buff that called it
  inCrowd:      7,
  oneOf:        8,
} as const

/** The names of the values behind each, in hundredths of a scene unit. */
export const BIRTH_VALUES = {
  [BirthMode.atTargets]:    '',
  [BirthMode.atCaller]:     '',
  [BirthMode.at]:           'x z',
  [BirthMode.besideCaller]: '',
  [BirthMode.following]:    '',
  [BirthMode.inCrowd]:      'radius',
  [BirthMode.oneOf]:        '...points', // each x and z
} as const
