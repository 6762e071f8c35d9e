/** Battles that have a line-up of their own. */
export const UpBattleType = {
  MainLine:         1,
  Arena:            2,
  Sail:             3,
  RobCatFoodBattle: 201,
  LeaderCopy:       202,
} as const

/** Line-ups of battle types above this one stay on the client. */
export const LAST_SERVER_TYPE = 200
