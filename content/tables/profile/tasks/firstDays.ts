import { ItemId as I } from '#config/items/itemId.table'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { awards, type Goods } from '../../awards'
import { gateOf } from '../../home/systems'
import { Box } from '../../items/boxes'
import { FIRST_DAYS } from '../../rules'
import { type Task, type TaskKind, task } from './task'

// Tasks of the activities for the first days. Each day has its own.

const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_COOPER: COPPER, STAGE_STONE_TEMPLATE_ID: STAGE, EQUIP_STONE: EQUIP, WISH_BOX_CARD: WISH, SILVEREGG_TEMPLATE_ID: SILVER } = I

/**
 * The needed count on the first day, and how much more on each later one. What the player does counts from the task's day on, so
 * a free player must be able to do it on the last day alone.
 */
const GOALS = {
  gate: [80, 45],       leaderLevel: [1000, 1500], heroes: [10, 7],     upgrades: [10, 8],    wishes: [3, 5],    eggs: [5, 3],
  equipLevel: [30, 100], arenaFights: [3, 0],       towerFloor: [5, 8], goldSpent: [200, 300], heroStars: [1, 1], copperTrades: [2, 0],
} satisfies { readonly [Kind in TaskKind]?: readonly [first: number, more: number] }

const days = Array.from({ length: FIRST_DAYS }, (_, i) => i + 1)

/** One task on each day. The number ends its id. */
type Goal = readonly [number: number, kind: keyof typeof GOALS]
const goal = (type: number, day: number, [number, kind]: Goal, goods: readonly Goods[], more: Partial<Task> = {}): Task => {
  const [first, step] = GOALS[kind]
  return task(type, type * 10_000 + day * 100 + number, kind, first + step * (day - 1), goods, { active: 10, need_reg_days: day, ...more })
}

const TARGETS: readonly (readonly [...Goal, extra: Goods])[] = [
  [10, 'gate', [WISH, 1]], [11, 'leaderLevel', [STAGE, 10]], [12, 'heroes', [SILVER, 2]], [13, 'upgrades', [COPPER, 10_000]],
  [14, 'wishes', [WISH, 1]], [15, 'eggs', [SILVER, 3]], [16, 'equipLevel', [EQUIP, 100]], [17, 'arenaFights', [I.ARENA_ITEMID_ID, 1]],
]
/** The seven-day targets. Their awards could depend on the server's day. */
export const sevenDayTargets = days.flatMap(day =>
  TARGETS.map(([number, kind, [item, count]]) => {
    const goods = awards([GOLD, 15 * day], [item, count * day]).replaceAll('|', ',')
    return goal(T.SevenDay_Standard_Type, day, [number, kind], [], { awardStr: `1,9999,${goods}` })
  }),
)

/** By tab. */
type Tabs = readonly (readonly Goal[])[]
const tabsOf = (goals: Tabs, make: (goal: Goal, day: number) => Task) =>
  days.flatMap(day => goals.map((list, i) => ({ day, tab: i + 1, tasks: list.map(target => make(target, day)) })))

const TRAIN: Tabs = [
  [[10, 'gate'], [11, 'leaderLevel'], [12, 'heroes'], [13, 'upgrades']],
  [[20, 'wishes'], [21, 'eggs'], [22, 'equipLevel'], [23, 'arenaFights']],
  [[30, 'towerFloor'], [31, 'goldSpent'], [32, 'heroStars'], [33, 'copperTrades']],
]
/** The main award of each day of the train. */
const CARGO: readonly Goods[] = [[GOLD, 30], [STAGE, 20], [WISH, 1], [SILVER, 3], [I.GLODEGG_TEMPLATE_ID, 1], [Box.gems, 1], [Box.heroes, 1]]
export const trainTabs = tabsOf(TRAIN, (target, day) => goal(T.GrowthTrain_Type, day, target, [CARGO[day - 1], [EQUIP, 50 * day]]))

const usual = (day: number): Goods[] => [[GOLD, 10 + 5 * day], [EQUIP, 50 * day]]

const HANDBOOK: Tabs = [
  [[10, 'gate'], [11, 'leaderLevel'], [12, 'heroes']],
  [[20, 'wishes'], [21, 'eggs'], [22, 'equipLevel']],
  [[30, 'towerFloor'], [31, 'goldSpent'], [32, 'heroStars']],
]
/** Goals for the whole run, on the first tab of the handbook. */
const LONG_GOALS: readonly (readonly [id: number, kind: TaskKind, count: number, needGate?: number])[] = [
  [220001, 'gate', 15], [220002, 'heroes', 8], [220003, 'gate', 200], [220004, 'upgrades', 100], [220005, 'arenaFights', 20, 25],
  [220006, 'patternDraws', 10, gateOf('starPatternChouJiangTabView')],
]
const HANDBOOK_EXP = 45
export const handbookTabs = [
  { day: 0, tab: 1, tasks: LONG_GOALS.map(([id, kind, count, need_gate = 0]) => task(T.RiskHandbook_Type, id, kind, count, [[GOLD, 100], [WISH, 2]], { active: HANDBOOK_EXP, need_gate })) },
  ...tabsOf(HANDBOOK, (target, day) => goal(T.RiskHandbook_Type, day, target, usual(day), { active: HANDBOOK_EXP })),
]

const TRIP: readonly Goal[] = [[10, 'gate'], [11, 'leaderLevel'], [12, 'heroes'], [13, 'upgrades'], [14, 'wishes'], [15, 'eggs']]
export const tripTasks = days.flatMap(day => TRIP.map(target => goal(T.AdventureTrip_Type, day, target, usual(day))))
