import { ShownTeam } from '#state/shownHero'

/** A player who has passed a sail copy, with the team that did it. */
export class SailPassLogInfo extends ShownTeam {
  /** Position in the received list, from 1. */
  rank = 0
  userId = 0
  nick = ''
  serverId = 0
  level = 0
  sex = 0
  fight = 0
  headId = 0
  headBgId = 0
}
