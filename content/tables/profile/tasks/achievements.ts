import { ItemId as I } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { TaskType as T, TaskId } from '#features/profile/mission/taskType.table'
import { FINAL_GATE } from '../../battle/stages'
import { HONOURED, Honour } from '../../growth/honours'
import { link } from '../../items/item'
import { Frame, Head } from '../../leader/looks'
import { say } from '../../texts'
import { type TaskKind, task } from './task'

/** Each step requires the previous one. Besides diamonds, some give a trophy. */
const CHAINS: readonly (readonly [kind: TaskKind, ...steps: (readonly [id: number, count: number, trophy?: number])[]])[] = [
  ['gate', [10001, HONOURED.gate, Honour.slayer], [10002, 30], [10003, 60, Frame.ivy], [10004, 100], [10005, 150], [10006, 200], [10007, 300], [10008, 500], [10009, FINAL_GATE, Honour.herald]],
  ['leaderLevel', [10101, 10], [10102, 100], [10103, 500], [10104, 1000], [10105, 3000], [10106, 6000], [10107, 10_000, Frame.dawn], [10108, 15_000]],
  ['heroes', [10201, 5], [10202, 10, Head.spring], [10203, 20], [10204, 30]],
  ['heroStars', [10301, 3], [10302, 5], [10303, 10], [10304, 20], [10305, 40, Head.ranger], [10306, 70], [10307, 100]],
  ['equipLevel', [10401, 20], [10402, 100], [10403, 500], [10404, 2000], [10405, 5000], [10406, 10_000]],
  ['towerFloor', [10501, 10], [10502, 30], [10503, 60], [10504, 100], [10505, HONOURED.floor, Honour.walker], [10506, 400]],
  ['artifacts', [10601, 1], [10602, 5], [10603, 10]],
  ['fightPower', [10701, 10_000], [10702, 100_000], [10703, 1_000_000], [10704, 10_000_000], [10705, 100_000_000]],
  ['leaderDamage', [10801, 10_000], [10802, 1_000_000], [10803, 100_000_000]],
  ['recharge', [10901, 600], [10902, 9800]],
  ['vipLevel', [11001, 1], [11002, 5]],
  ['monthCard', [11101, 1]],
]

export const achievements = [
  ...CHAINS.flatMap(([kind, ...steps]) =>
    steps.map(([id, count, trophy], i) =>
      task(T.Achievement_Type, id, kind, count, [[I.MONEY_ITEMID_GOLD, 15 * (i + 1)], ...(trophy ? [[trophy, 1] as const] : [])], { preTaskId: i && steps[i - 1][0], active: 10 }),
    ),
  ),
  task(T.Achievement_Type, TaskId.OpenCustomTenDraw_Id, 'openPanel', 1, [[I.MONEY_ITEMID_GOLD, 20]], {
    active: 5, needId: P.customTenDrawPanel, need_gate: 20, completeHandlers: link(P.customTenDrawPanel), langIds: `${say('随心所选')},${say('查看自选十连')}`,
  }),
]
