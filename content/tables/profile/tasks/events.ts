import { ItemId as I } from '#config/items/itemId.table'
import { activities } from '#features/activities/week/activityTypeId.table'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { activityPages, pageNames } from '../../../loose/activityPages.table'
import type { Goods } from '../../awards'
import { Box } from '../../items/boxes'
import { type TaskKind, task } from './task'

// Tasks of the farm war and of promotions. The number of a task ends its id.

const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_COOPER: COPPER, STAGE_STONE_TEMPLATE_ID: STAGE, EQUIP_STONE: EQUIP, WISH_BOX_CARD: WISH } = I

/** Three steps each. */
const FARM_GOALS: readonly (readonly [kind: TaskKind, ...steps: (readonly [number: number, count: number])[]])[] = [
  ['farmsTaken', [1, 1], [11, 5], [21, 15]],
  ['farmWins', [2, 1], [12, 5], [22, 20]],
  ['farmDefences', [3, 1], [13, 3], [23, 10]],
  ['farmScore', [4, 500], [14, 5000], [24, 20_000]],
]
export const farmTasks = FARM_GOALS.flatMap(([kind, ...steps]) =>
  steps.map(([number, count], step) =>
    task(T.Farm_Type, T.Farm_Type * 10_000 + number, kind, count, [[GOLD, 50 * (step + 1)], [I.FARM_COIN_ID, 200 * (step + 1)], [I.FARM_AFK_ITEM_ID, step + 1]]),
  ),
)

/** The tasks of a promotion. They give tickets for its draw, and some ask for a number of draws. */
const PROMOTION: readonly (readonly [number: number, kind: TaskKind | 'draw', count: number, tickets: number, ...goods: Goods[]])[] = [
  [101, 'heroes', 15, 1, [COPPER, 20_000]],
  [102, 'towerFloor', 100, 2, [EQUIP, 200]],
  [103, 'share', 1, 1, [GOLD, 30]],
  [104, 'draw', 5, 2, [GOLD, 50]],
  [105, 'idleClaims', 10, 1, [COPPER, 50_000]],
  [106, 'arenaFights', 15, 2, [STAGE, 50]],
  [107, 'draw', 20, 3, [GOLD, 100], [WISH, 2]],
  [108, 'goldSpent', 2000, 3, [WISH, 3]],
  [109, 'draw', 50, 5, [GOLD, 200], [Box.heroes, 1]],
]
export const promotionTasks = pageNames.flatMap(name => {
  const [activity, page] = [activities[name], activityPages[name]]
  if (activity.kind !== 'tasks' || !('draw' in page)) return []
  const { taskType: type } = activity
  const [draw, ticket] = page.draw
  return PROMOTION.map(([number, kind, count, tickets, ...goods]) =>
    task(type, type * 10_000 + number, kind === 'draw' ? draw : kind, count, [[ticket, tickets], ...goods]),
  )
})
