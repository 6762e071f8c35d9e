/** What a role's row does to a new summon of that role. Rules: `battle/field/callEffects`. */
export const CallEffect = {
  leavesWithCaller: 1,
  buff:             2,
  disappearEffect:  3,
  bloodBar:         4,
  staysInView:      5, // while the map scrolls
  hidesNumbers:     6,
  angerBar:         7,
  offset:           9, // of each position, in hundredths of a scene unit
  rides:            10, // with its caller
} as const

/** The names of the values behind each. */
export const CALL_VALUES = {
  [CallEffect.leavesWithCaller]: 'isOn',
  [CallEffect.buff]:             'buff',
  [CallEffect.disappearEffect]:  'figure',
  [CallEffect.bloodBar]:         'isShown',
  [CallEffect.staysInView]:      '',
  [CallEffect.hidesNumbers]:     '',
  [CallEffect.angerBar]:         'isShown',
  [CallEffect.offset]:           'x? z?',
  [CallEffect.rides]:            '',
} as const
