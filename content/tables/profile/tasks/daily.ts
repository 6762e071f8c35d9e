import { ItemId as I } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { TaskType as T, TaskId } from '#features/profile/mission/taskType.table'
import { type TaskKind, task } from './task'

/** Daily tasks. Their points also count for the week. */
const DAILY: readonly (readonly [id: number, kind: TaskKind, count: number, points: number, needGate?: number])[] = [
  [20001, 'logIn', 1, 10],
  [20002, 'idleClaims', 2, 10],
  [20003, 'upgrades', 5, 10],
  [20004, 'wishes', 1, 10, 10],
  [20005, 'eggs', 3, 10, 15],
  [20006, 'shopBuys', 1, 10, 15],
  [20007, 'arenaFights', 3, 15, 25],
  [20008, 'copperTrades', 1, 10, 20],
  [20009, 'friendGifts', 1, 10, 20],
  [20010, 'materialCopy', 2, 15, 35],
  [20011, 'goldSpent', 100, 10],
  [20012, 'share', 1, 10],
]

export const dailyTasks = [
  ...DAILY.map(([id, kind, count, active, need_gate = 0]) =>
    task(T.Day_Type, id, kind, count, [[I.MONEY_ITEMID_GOLD, 10], [I.MONEY_ITEMID_COOPER, 5000]], { active, need_gate }),
  ),
  task(T.Day_Type, TaskId.OpenSuperPrivilege_Id, 'openPanel', 1, [[I.MONEY_ITEMID_GOLD, 10]], { active: 5, needId: P.supremePrivilegePanel, need_gate: 30 }),
]
