import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { playerState } from '../../game/feature'
import type { Player } from '../../game/player'

/** How often the player has done each action that tasks and activities count. */
const totals = playerState('taskCounts', () => ({}) as Record<string, number>)

/** Opened screens are counted separately for each screen. */
const keyOf = (condition: number, needId: number) =>
  condition === TaskCondition.openPanel ? `${condition}:${needId}` : condition

/** Called by features after an action. They need not know which tasks count it. */
export function counted(player: Player, what: keyof typeof TaskCondition, times = 1, needId = 0): void {
  const key = keyOf(TaskCondition[what], needId)
  totals(player)[key] = (totals(player)[key] ?? 0) + times
}

/**
 * Everything that can be counted again and again, by its name. Upgrades are left out: they count although a reset pays them
 * back, but only for tasks that end.
 */
export const allCounts = (player: Player): Record<string, number> =>
  Object.fromEntries(
    Object.entries(TaskCondition).flatMap(([name, condition]) =>
      condition !== TaskCondition.upgrades && totalOf(player, condition) > 0 ? [[name, totalOf(player, condition)]] : [],
    ),
  )

export const totalOf = (player: Player, condition: number, needId = 0): number => totals(player)[keyOf(condition, needId)] ?? 0
