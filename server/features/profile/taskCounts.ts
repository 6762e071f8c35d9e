import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { playerState } from '../../game/feature'
import type { Player } from '../../game/player'

/** How often a player has done what tasks and activities count, ever. */
const totals = playerState('taskCounts', () => ({}) as Record<number, number>)

/** Features tell here what was done; who counts it is none of their business. */
export function counted(player: Player, what: keyof typeof TaskCondition, times = 1): void {
  const condition = TaskCondition[what]
  totals(player)[condition] = (totals(player)[condition] ?? 0) + times
}

export const totalOf = (player: Player, condition: number): number => totals(player)[condition] ?? 0
