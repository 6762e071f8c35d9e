/** What the tasks count. Usually the server does the counting; the client only uses the conditions with a comment. */
export const TaskCondition = {
  gate:          1,
  leaderLevel:   2,
  logIn:         3,   // its go button only tells that this is done
  heroes:        4,   // heroes owned
  heroStars:     5,   // of the best hero
  heroLevel:     6,   // of the best hero
  equipLevel:    7,   // of the best piece
  wishes:        8,
  eggs:          9,
  arenaFights:   10,
  towerFloor:    11,
  goldSpent:     12,
  copperTrades:  13,
  idleClaims:    14,
  materialCopy:  15,
  shopBuys:      16,
  friendGifts:   17,
  upgrades:      18,  // of heroes and leader
  ringRefines:   19,
  patternDraws:  20,
  artifacts:     21,  // artifacts owned
  fightPower:    22,
  leaderDamage:  23,  // reported by the client
  recharge:      25,  // in hundredths
  monthCard:     34,  // hidden in store review
  farmWins:      37,
  farmScore:     38,
  farmDefences:  39,
  share:         41,  // shared by the client
  vipLevel:      51,  // hidden in store review
  waves:         62,  // reported by the client, but for the last one of a gate
  openPanel:     63,  // reported by the client; the needed id is the panel
  // Counted for activities alone
  goldEggs:      70,
  blindBoxes:    71,
  catWands:      72,
  mountHunts:    73,
  wingHunts:     74,
  elfHunts:      75,
  islandWins:    76,
  farmsTaken:    77,
  bossFights:    78,
  mineDigs:      79,
  dailyPoints:   80,  // activity points of daily tasks
} as const
