/** Types of jump links. Only the first has an effect; the others beyond 100 are groups. */
export const TriggerType = {
  popup:         1, // opens a panel
  event:         2,
  sundry:        3, // its first three parameters stay text
  imageGroup:    101,
  clickTxtGroup: 102,
  underTxtGroup: 103,
  chatFaceGroup: 104,
} as const
