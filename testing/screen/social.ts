import type { Infer } from '#core/binary/layout'
import type { RankMessage } from '#features/social/rank/messages'

type Row = Infer<typeof RankMessage>['rows'][number]

/** A row of a leaderboard. The player's name is "玩家" with the rank. */
export const rankRow = (rank: number, changes: Partial<Row> = {}): Row => ({
  rank,
  serverId: 1,
  userId: 900 + rank,
  nick: `玩家${rank}`,
  headId: 0,
  headFrame: 0,
  level: 1,
  sex: 1,
  value: '10',
  likes: 0,
  roleShapeId: 0,
  wingShapeId: 0,
  mountShapeId: 0,
  fight: 10,
  chenghaoId: 0,
  ...changes,
})
