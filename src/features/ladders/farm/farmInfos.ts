/** A club in the farm war. Its totals are calculated from its players. */
export class FarmClubInfo {
  id = 0
  iconBiaoZi = 0
  iconBg = 0
  clubName = ''
  serverId = 0
  serverName = ''
  totalScore = 0
  totalFight = 0
  rank = 0
  canInRank = false
}

export class FarmPlayerInfo {
  id = 0
  serverId = 0
  serverName = ''
  clubId = 0
  fight = 0
  score = 0
  scoreUpdateTime = 0
  farmId = 0
  occupyTime = 0
  headId = 0
  headKuang = 0
  sex = 0
  name = ''
  rank = 0
}

/** An attack on the player's farm. */
export class FarmFightLogInfo {
  attackId = 0
  serverId = 0
  serverName = ''
  headId = 0
  headKuang = 0
  sex = 0
  name = ''
  isAttackWin = false
  time = 0
  farmId = 0
}

const HOLDS = 3

/** A farm and the players in its places. */
export class FarmItemInfo {
  playerList: FarmPlayerInfo[] = []

  constructor(readonly id: number) {}

  /** The club that holds the farm and its number of members there; zeros if no club holds it. */
  getOccupyClubInfo(): [clubId: number, count: number] {
    const counts = new Map<number, number>()
    for (const { clubId } of this.playerList) if (clubId) counts.set(clubId, (counts.get(clubId) ?? 0) + 1)
    return [...counts].find(([, count]) => count >= HOLDS) ?? [0, 0]
  }

  hasSameClubMember(clubId: number): boolean {
    return this.playerList.some(player => player.clubId === clubId)
  }

  clear(): void {
    this.playerList = []
  }
}
