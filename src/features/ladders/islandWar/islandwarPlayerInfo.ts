import { ShownTeam } from '#state/shownHero'

/** A player of the island war: an opponent, a player in the ranking, or one in the fight log. */
export class IslandwarPlayerInfo extends ShownTeam {
  userId = 0
  nick = ''
  serverId = 0
  headId = 0
  headBgId = 0
  level = 0
  fight = 0
  figureId = 0
  winId = 0
  sex = 0
  rank = 0
  winScore = 0
  serverNick = ''
  clubNick = ''
  // Figures of the looks that the player wears
  fashionId?: number
  wingId?: number
  // Only in the fight log.
  isWin?: boolean
  videoId?: number
  changeDuan?: number
  changeRank?: number
  changeScore?: number
}
