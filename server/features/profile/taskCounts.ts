import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { playerState } from '../../game/feature'
import type { Player } from '../../game/player'

/** How often a player has done what tasks and activities count, ever. */
const totals = playerState('taskCounts', () => ({}) as Record<string, number>)

/** Screens that were opened are counted one by one. */
const keyOf = (condition: number, needId: number) =>
  condition === TaskCondition.openPanel ? `${condition}:${needId}` : condition

/** Features tell here what was done; who counts it is none of their business. */
export function counted(player: Player, what: keyof typeof TaskCondition, times = 1, needId = 0): void {
  const key = keyOf(TaskCondition[what], needId)
  totals(player)[key] = (totals(player)[key] ?? 0) + times
}

export const totalOf = (player: Player, condition: number, needId = 0): number => totals(player)[keyOf(condition, needId)] ?? 0
