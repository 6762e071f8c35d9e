import { ItemId as I } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { activities } from '#features/activities/week/activityTypeId.table'
import type { TaskActiveTemplateInfo } from '#features/profile/mission/taskActiveTemplateList'
import { TaskCondition as C } from '#features/profile/mission/taskCondition.table'
import type { TaskTemplateInfo } from '#features/profile/mission/taskTemplateList'
import { TaskType as T, TaskId } from '#features/profile/mission/taskType.table'
import { activityPages, pageNames } from '../../loose/activityPages.table'
import { awards, type Goods } from '../awards'
import { FINAL_GATE } from '../battle/stages'
import { HONOURED, Honour } from '../growth/honours'
import { gateOf } from '../home/systems'
import { Box } from '../items/boxes'
import { link } from '../items/item'
import { Frame, Head, outfitItem } from '../leader/looks'
import { say } from '../texts'

type Task = StoredRow<typeof TaskTemplateInfo>
const rows: Task[] = []

/** By condition: title and text of the task, and the panel where it is done. */
const KINDS: Partial<Record<keyof typeof C, [title: string, text: string, panelId: number]>> = {
  gate:         ['一路向前', '通过第{0}关', P.fightPanel],
  leaderLevel:  ['主角成长', '主角达到{0}级', P.heroMainPanel],
  logIn:        ['每日登录', '今日登录游戏', 0],
  heroes:       ['群英荟萃', '拥有{0}名英雄', P.heroMainPanel],
  heroStars:    ['星光闪耀', '任意英雄达到{0}星', P.heroMainPanel],
  heroLevel:    ['英雄历练', '任意英雄达到{0}级', P.heroMainPanel],
  equipLevel:   ['千锤百炼', '任意装备强化至{0}级', P.equipMainPanel],
  wishes:       ['心想事成', '许愿{0}次', P.wishBoxPanel],
  eggs:         ['破壳而出', '孵蛋{0}次', P.eggHousePanel],
  arenaFights:  ['决斗切磋', '挑战决斗场{0}次', P.arenaMainPanel],
  towerFloor:   ['迷宫探险', '通过地下迷宫第{0}层', P.advancePrisonMainPanel],
  goldSpent:    ['挥金如土', '消耗{0}钻石', P.normalShopPanel],
  copperTrades: ['点石成金', '兑换铜币{0}次', P.getGoldPanel],
  idleClaims:   ['坐享其成', '领取挂机收益{0}次', P.onHookPanel],
  materialCopy: ['搜集材料', '挑战失落秘境{0}次', P.materialCopyMainPanel],
  shopBuys:     ['逛逛商店', '在商店购买{0}次', P.normalShopPanel],
  friendGifts:  ['礼尚往来', '向好友赠送礼物{0}次', P.friendBasePanel],
  upgrades:     ['日益精进', '提升英雄或主角{0}次', P.heroMainPanel],
  ringRefines:  ['精雕细琢', '洗练戒指{0}次', P.equipMainPanel],
  patternDraws: ['仰望星空', '召唤星纹{0}次', P.starPatternChouJiangTabView],
  goldEggs:     ['金蛋临门', '孵金蛋{0}次', P.eggHousePanel],
  mountHunts:   ['寻访良驹', '坐骑寻宝{0}次', P.mountsActLotteryPanel],
  wingHunts:    ['云端寻羽', '羽翼寻宝{0}次', P.wingActLotteryPanel],
  elfHunts:     ['林间寻灵', '精灵寻宝{0}次', P.elfActLotteryPanel],
  artifacts:    ['神兵在手', '拥有{0}件神器', P.equipMainPanel],
  fightPower:   ['战力飙升', '战力达到{0}', P.heroMainPanel],
  recharge:     ['慷慨解囊', '累计充值{0}元', P.goldShopPanel],
  leaderDamage: ['身先士卒', '主角累计造成{0}点伤害', P.fightPanel],
  monthCard:    ['月卡之友', '开通月卡', P.exclusivePrivilegePanel],
  vipLevel:     ['尊贵身份', '贵族等级达到{0}级', P.vipPrivilegePanel],
  share:        ['呼朋引伴', '分享游戏{0}次', 0],
  farmsTaken:   ['圈地为王', '占领不同的庄园{0}次', P.farmMainPanel],
  farmWins:     ['攻城略地', '抢夺庄园获胜{0}次', P.farmMainPanel],
  farmDefences: ['固若金汤', '成功防守庄园{0}次', P.farmMainPanel],
  farmScore:    ['五谷丰登', '累计获得{0}庄园积分', P.farmMainPanel],
  waves:        ['勇退强敌', '击退{0}波怪物', P.fightPanel],
  openPanel:    ['至尊礼遇', '查看至尊特权', P.supremePrivilegePanel],
}

function task(type: number, id: number, kind: keyof typeof C, needCount: number, goods: Goods[], more: Partial<Task> = {}): number {
  const [title, text, panelId] = KINDS[kind]!
  rows.push({
    id, preTaskId: 0, type, need_gate: 0, need_reg_days: 0, need_open_days: 0, langIds: `${say(title)},${say(text)}`, sortIndex: id, needId: 0,
    needCount, condition: C[kind], awardStr: awards(...goods), completeHandlers: panelId ? link(panelId) : '', active: 0, finishShowTip: false,
    ...more,
  })
  return id
}

const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_COOPER: COPPER, STAGE_STONE_TEMPLATE_ID: STAGE, EQUIP_STONE: EQUIP, WISH_BOX_CARD: WISH, SILVEREGG_TEMPLATE_ID: SILVER } = I

// Daily tasks. Their points also count for the week

type Short = [kind: keyof typeof C, count: number, active: number, needGate?: number]
const daily: Short[] = [
  ['logIn', 1, 10], ['idleClaims', 2, 10], ['upgrades', 5, 10], ['wishes', 1, 10, 10], ['eggs', 3, 10, 15], ['shopBuys', 1, 10, 15],
  ['arenaFights', 3, 15, 25], ['copperTrades', 1, 10, 20], ['friendGifts', 1, 10, 20], ['materialCopy', 2, 15, 35], ['goldSpent', 100, 10],
  ['share', 1, 10],
]
daily.forEach(([kind, count, active, need_gate = 0], i) => {
  task(T.Day_Type, 20001 + i, kind, count, [[GOLD, 10], [COPPER, 5000]], { active, need_gate })
})
task(T.Day_Type, TaskId.OpenSuperPrivilege_Id, 'openPanel', 1, [[GOLD, 10]], { active: 5, needId: P.supremePrivilegePanel, need_gate: 30 })

// Achievements. Each step requires the previous one.

const achievements: [kind: keyof typeof C, ...counts: number[]][] = [
  ['gate', 10, 30, 60, 100, 150, 200, 300, 500, FINAL_GATE], ['leaderLevel', 10, 100, 500, 1000, 3000, 6000, 10_000, 15_000], ['heroes', 5, 10, 20, 30], ['heroStars', 3, 5, 10, 20, 40, 70, 100],
  ['equipLevel', 20, 100, 500, 2000, 5000, 10_000], ['towerFloor', 10, 30, 60, 100, 200, 400], ['artifacts', 1, 5, 10], ['fightPower', 10_000, 100_000, 1_000_000, 10_000_000, 100_000_000],
  ['leaderDamage', 10_000, 1_000_000, 100_000_000], ['recharge', 600, 9800], ['vipLevel', 1, 5], ['monthCard', 1],
]
/** Additional awards for some steps, besides diamonds. */
const trophies: Partial<Record<keyof typeof C, Record<number, number>>> = {
  gate: { [HONOURED.gate]: Honour.slayer, 60: Frame.ivy, [FINAL_GATE]: Honour.herald },
  heroes: { 10: Head.spring },
  heroStars: { 40: Head.ranger },
  towerFloor: { [HONOURED.floor]: Honour.walker },
  leaderLevel: { 10000: Frame.dawn },
}
achievements.forEach(([kind, ...counts], chain) => {
  counts.forEach((count, i) => {
    const id = 10001 + chain * 100 + i
    const trophy = trophies[kind]?.[count]
    task(T.Achievement_Type, id, kind, count, [[GOLD, 15 * (i + 1)], ...(trophy ? [[trophy, 1] as const] : [])], { preTaskId: i ? id - 1 : 0, active: 10 })
  })
})
task(T.Achievement_Type, TaskId.OpenCustomTenDraw_Id, 'openPanel', 1, [[GOLD, 20]], { active: 5, needId: P.customTenDrawPanel, need_gate: 20, completeHandlers: link(P.customTenDrawPanel),
  langIds: `${say('随心所选')},${say('查看自选十连')}` })

// Main tasks, which lead the player from one system to the next.

const main: [kind: keyof typeof C, count: number, ...goods: Goods[]][] = [
  ['gate', 1, [COPPER, 1000]],    ['waves', 3, [COPPER, 1000]],     ['leaderLevel', 3, [GOLD, 20]],  ['gate', 5, [GOLD, 30]],          ['heroes', 5, [WISH, 1]],
  ['idleClaims', 1, [COPPER, 3000]], ['leaderLevel', 20, [STAGE, 10]], ['gate', 10, [WISH, 2]],        ['equipLevel', 5, [EQUIP, 50]],    ['wishes', 1, [GOLD, 30]],
  ['gate', 15, [SILVER, 3]],      ['eggs', 3, [GOLD, 30]],          ['heroLevel', 40, [STAGE, 20]],  ['gate', 20, [WISH, 3]],          ['shopBuys', 1, [GOLD, 20]],
  ['gate', 30, [Box.heroes, 1], [Honour.novice, 1]], ['arenaFights', 1, [GOLD, 30]],    ['towerFloor', 5, [GOLD, 50]],   ['heroStars', 2, [GOLD, 50]],      ['gate', 40, [WISH, 5]],
  ['materialCopy', 1, [EQUIP, 200]], ['leaderLevel', 200, [STAGE, 50]], ['gate', 60, [GOLD, 100]],    ['towerFloor', 20, [GOLD, 80]],    ['gate', 80, [WISH, 5]],
  ['gate', 100, [Box.heroes, 2]],  ['leaderLevel', 1200, [STAGE, 100]], ['gate', 150, [GOLD, 200]],      ['patternDraws', 1, [GOLD, 50]], ['gate', 200, [WISH, 10]],
  ['leaderLevel', 6000, [STAGE, 300]], ['towerFloor', 150, [GOLD, 200]], ['gate', 280, [GOLD, 300]],   ['gate', 300, [WISH, 10]],        ['gate', 325, [STAGE, 400]],
  ['gate', 350, [GOLD, 400]],       ['towerFloor', 300, [GOLD, 300]], ['gate', 375, [STAGE, 500]],     ['leaderLevel', 10_250, [WISH, 5]], ['gate', 400, [WISH, 10]],
  ['leaderLevel', 10_500, [STAGE, 600]], ['gate', 425, [WISH, 5]],    ['leaderLevel', 11_000, [GOLD, 300]], ['gate', 450, [STAGE, 700]], ['gate', 475, [WISH, 10]],
]
/** From here on a gate and a level come in turn, so that there is one for each day or two until the end. */
const LATE = { gate: 500, gates: 25, level: 12_500, levels: 500 }
for (let gate = LATE.gate, level = LATE.level; gate < FINAL_GATE; gate += LATE.gates, level += LATE.levels)
  main.push(['gate', gate, [WISH, 10]], ['leaderLevel', level, [GOLD, 400]])
main.push(['gate', FINAL_GATE, [GOLD, 1000]])
/** The first tasks are shown by the guide, so they need no tip. */
const GUIDED = 2
main.forEach(([kind, count, ...goods], i) => {
  task(T.MainTask_Type, 25001 + i, kind, count, goods, { preTaskId: i ? 25000 + i : 0, finishShowTip: i >= GUIDED })
})

// Tasks of activities. The needed counts increase with the day. What the player does counts from the task's day on, so a free
// player must be able to do it on the last day alone.

const pool: [kind: keyof typeof C, first: number, more: number][] = [
  ['gate', 80, 45], ['leaderLevel', 1000, 1500], ['heroes', 10, 7], ['upgrades', 10, 8], ['wishes', 3, 5], ['eggs', 5, 3],
  ['equipLevel', 30, 100], ['arenaFights', 3, 0], ['towerFloor', 5, 8], ['goldSpent', 200, 300], ['heroStars', 1, 1], ['copperTrades', 2, 0],
]
const pick = (type: number, first: number, day: number, tab: number, count: number, more: Partial<Task> = {}) =>
  Array.from({ length: count }, (_, i) => {
    const [kind, base, step] = pool[((tab - 1) * 4 + i) % pool.length]
    return task(type, first + day * 100 + tab * 10 + i, kind, base + step * (day - 1), [[GOLD, 10 + 5 * day], [EQUIP, 50 * day]], { active: 10, ...more })
  })
/** The days with tasks of their own. */
export const FIRST_DAYS = [1, 2, 3, 4, 5, 6, 7]
const TABS = [1, 2, 3]

/** Additional awards of the seven-day targets, in the order of the pool. */
const FIRST_WEEK: Goods[] = [[WISH, 1], [STAGE, 10], [SILVER, 2], [COPPER, 10_000], [WISH, 1], [SILVER, 3], [EQUIP, 100], [I.ARENA_ITEMID_ID, 1]]
for (const day of FIRST_DAYS)
  FIRST_WEEK.forEach(([item, count], i) => {
    const [kind, base, step] = pool[i]
    const goods = awards([GOLD, 15 * day], [item, count * day]).replaceAll('|', ',')
    task(T.SevenDay_Standard_Type, 210010 + day * 100 + i, kind, base + step * (day - 1), [], { active: 10, awardStr: `1,9999,${goods}`, need_reg_days: day })
  })
/** The main award of each day of the train. */
const CARGO: Goods[] = [[GOLD, 30], [STAGE, 20], [WISH, 1], [SILVER, 3], [I.GLODEGG_TEMPLATE_ID, 1], [Box.gems, 1], [Box.heroes, 1]]
/** Tasks by day and tab. */
export const trainTasks = FIRST_DAYS.flatMap(day => TABS.map(tab => ({ day, tab, tasks: pick(T.GrowthTrain_Type, 230000, day, tab, 4, { awardStr: awards(CARGO[day - 1], [EQUIP, 50 * day]), need_reg_days: day }) })))
/** The first tab of the handbook (day 0) has goals for the whole run. */
const longGoals: [kind: keyof typeof C, count: number, needGate?: number][] = [['gate', 15], ['heroes', 8], ['gate', 200], ['upgrades', 100], ['arenaFights', 20, 25], ['patternDraws', 10, gateOf('starPatternChouJiangTabView')]]
const HANDBOOK_EXP = 45
export const handbookTasks = [
  { day: 0, tab: 1, tasks: longGoals.map(([kind, count, need_gate = 0], i) => task(T.RiskHandbook_Type, 220001 + i, kind, count, [[GOLD, 100], [WISH, 2]], { active: HANDBOOK_EXP, need_gate })) },
  ...FIRST_DAYS.flatMap(day => TABS.map(tab => ({ day, tab, tasks: pick(T.RiskHandbook_Type, 220000, day, tab, 3, { active: HANDBOOK_EXP, need_reg_days: day }) }))),
]
for (const day of FIRST_DAYS) pick(T.AdventureTrip_Type, T.AdventureTrip_Type * 10_000, day, (T.AdventureTrip_Type % 3) + 1, 6, { need_reg_days: day })
const FARM_GOALS = [['farmsTaken', 1, 5, 15], ['farmWins', 1, 5, 20], ['farmDefences', 1, 3, 10], ['farmScore', 500, 5000, 20_000]] as const
for (const [i, [kind, ...counts]] of FARM_GOALS.entries())
  for (const [step, count] of counts.entries())
    task(T.Farm_Type, T.Farm_Type * 10_000 + step * 10 + i + 1, kind, count, [[GOLD, 50 * (step + 1)], [I.FARM_COIN_ID, 200 * (step + 1)], [I.FARM_AFK_ITEM_ID, step + 1]])

// Tasks of promotions give tickets for their draw.
for (const name of pageNames) {
  const [activity, page] = [activities[name], activityPages[name]]
  if (activity.kind !== 'tasks' || !('draw' in page)) continue
  const { taskType: type } = activity
  const [draw, ticket] = page.draw
  const steps: [kind: keyof typeof C, count: number, tickets: number, ...goods: Goods[]][] = [
    ['heroes', 15, 1, [COPPER, 20_000]], ['towerFloor', 100, 2, [EQUIP, 200]], ['share', 1, 1, [GOLD, 30]],  [draw, 5, 2, [GOLD, 50]],
    ['idleClaims', 10, 1, [COPPER, 50_000]], ['arenaFights', 15, 2, [STAGE, 50]], [draw, 20, 3, [GOLD, 100], [WISH, 2]], ['goldSpent', 2000, 3, [WISH, 3]],
    [draw, 50, 5, [GOLD, 200], [Box.heroes, 1]],
  ]
  steps.forEach(([kind, count, tickets, ...goods], i) => {
    task(type, type * 10_000 + 101 + i, kind, count, [[ticket, tickets], ...goods])
  })
}

export const tasks: readonly Task[] = rows

/** The trip's big awards. The last one is an outfit, one for each sex. */
const TRIP_PRIZES: Goods[][] = [[[Box.heroes, 1]], [[WISH, 10]], [[I.GLODEGG_TEMPLATE_ID, 10]], [[Box.heroes, 5]], [[outfitItem(1), 1], [outfitItem(1, true), 1]]]

/** Boxes of the activity scores. */
const boxes = (type: number, scores: number[], goods: (i: number) => Goods[]): StoredRow<typeof TaskActiveTemplateInfo>[] =>
  scores.map((score, i) => ({ id: type * 100 + i + 1, type, score, awardList: awards(...goods(i)) }))
export const scoreBoxes = [
  ...boxes(T.Day_Type, [10, 30, 50, 70, 90, 110], i => [[[COPPER, SILVER, STAGE, WISH, EQUIP, WISH][i], [10_000, 2, 10, 1, 100, 1][i]], [GOLD, 10 + 10 * i]]),
  ...boxes(T.Week_Type, [100, 200, 300, 450, 600, 750], i => [[GOLD, 50 + 20 * i], [WISH, 1 + Math.floor(i / 2)], [I.MONEY_ITEMID_POINTSCOIN, 20 + 10 * i]]),
  ...boxes(T.Achievement_Type, Array.from({ length: 20 }, (_, i) => 30 + i * 25), i => [[GOLD, 25 + 5 * i]]),
  ...boxes(T.AdventureTrip_Type, Array.from({ length: 50 }, (_, i) => 10 + i * 8), i => (i % 10 === 9 ? TRIP_PRIZES[Math.floor(i / 10)] : [[[GOLD, STAGE, EQUIP, WISH][i % 4], [30, 20, 150, 1][i % 4]]])),
]
