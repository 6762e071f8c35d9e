/** Battles that have a line-up of their own. Those above 200 stay on the client. */
export const UpBattleType = {
  MainLine:         1,
  Arena:            2,
  Sail:             3,
  RobCatFoodBattle: 201,
  LeaderCopy:       202,
} as const
