/** Types of the pairs by which the server lights red dots. Values are counts, flags (1 = on) or bits from the lowest. */
export const RedDotPair = {
  blindBox:            2,  // count
  dailyAttendance:     3,
  secretRealm:         5,  // bits: fight, award
  catHouse:            6,  // bits: earnings, play, invitation
  openingRace:         7,
  bossPass:            10,
  duelPass:            11,
  adventurePass:       12,
  clubApply:           13, // bit
  eggHouse:            14, // bit
  wishBox:             15,
  heroHandBook:        16,
  friends:             17, // bits: gift, request
  copper:              18,
  dailyDeal:           19,
  limitStore:          20, // bits: packs of the day, the week, the month
  ranks:               21, // bits: gates, power
  robbedCatFood:       22, // bit
  artifactHandBook:    24, // count
  towerPass:           25,
  realmPass:           26,
  roadPass:            27,
  shopAutoList:        28, // count
  starPatternDraw:     29, // bits: luck, ad
  sailing:             32, // count
  starPatternPacks:    33, // count
  artifactPacks:       34, // count
  islandWar:           35, // bits: open, log
  awakeningPass:       36,
  peerlessPass1:       37,
  peerlessPass2:       38,
  peerlessPass3:       39,
  peerlessPass4:       40,
  islandPass:          42,
  farm:                43, // bits: output, lost defence, tip
  farmPass:            44,
  minePass:            45,
  shopAutoList2:       47, // count
} as const
