import { PayType } from '#config/items/itemId.table'
import { ActivityTempType as A, easterEggs, targetsOfEgg } from '#features/activities/week/activityTempType'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import * as M from '#features/activities/week/messages'
import type { WeekActivityGiftTemplateInfo } from '#features/activities/week/weekActivityGiftTemplateList'
import { TaskCondition as C } from '#features/profile/mission/taskCondition.table'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { RechargeFamily as R } from '#features/shops/recharge/rechargeFamily.table'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { giveAwards, itemsOf, pay } from '../gear/bag'
import { starsOf } from '../gear/starPatterns'
import { restartTasks } from '../profile/missions'
import { daysOf, profile } from '../profile/player'
import { totalOf } from '../profile/taskCounts'
import { startOf } from './activitySchedule'

/** What the targets of an activity count; the eggs go on where their activity ends. */
const COUNTS: Readonly<Record<number, number>> = {
  [A.Week_WishAchieve]: C.wishes,
  [A.Week_WishEasterEgg]: C.wishes,
  [A.Week_BlindBoxAchieve]: C.blindBoxes,
  [A.Week_boxEasterEgg]: C.blindBoxes,
  [A.Week_InteractAchieve]: C.catWands,
  [A.Month_EggTarget]: C.eggs,
  [A.Month_DuelTarget]: C.arenaFights,
  [A.StarPattern_Lottery]: C.patternDraws,
  [A.Shenqi_Egg]: C.goldEggs,
  [A.Type_MountsLotteryTarget]: C.mountHunts,
  [A.Type_WingLotteryTarget]: C.wingHunts,
  [A.Type_ElfLotteryTarget]: C.elfHunts,
  [A.Type_AccumulatedTreasure]: C.goldSpent,
  [A.Type_islandwarTarget]: C.islandWins,
  [A.Type_ZhuangYuanTarget]: C.farmsTaken,
}
const EGGS = Object.values(easterEggs)
/** Task types that begin anew with an activity. */
const TASKS: Readonly<Record<number, number>> = {
  [A.Type_StarPatternTaskActivity]: T.StarPattentTask_Type,
  [A.Type_ShenqiTaskActivity]: T.ShenqiTask_Type,
  [A.Type_MountsTask]: T.Mounts_Type,
  [A.Type_WingTask]: T.Wing_Type,
  [A.Type_ElfTask]: T.Elf_Type,
}
/** Families of packs that the activity's type does not name. */
const FAMILIES: Readonly<Record<number, number>> = {
  [A.Type_GrowthTrainGift]: R.Type_GrowthTrain,
  [A.Type_GemGift]: R.Type_GemGift,
  [A.WitchExpress]: R.Type_WitchExpress,
  [A.DailyDouble_Gift]: R.Type_DailyDouble,
  [A.ProgressAward_MountGift]: R.Type_MountGift,
  [A.Type_StarPatternActivity]: R.Type_StarPatternActivity,
  [A.Type_ShenBingLiQiActivity]: R.Type_ShenBingLiQiActivity,
  [A.Type_MountsGift1]: R.Type_MountsGift1,
  [A.Type_WingGift1]: R.Type_WingGift1,
  [A.Type_ElfGift1]: R.Type_ElfGift1,
}
const familyOf = (actType: number) => FAMILIES[actType] ?? A.getPayTypeByActType(actType)
export const BY_AD = -1
const ARTIFACTS = 6

const state = playerState('activities', () => ({
  runs: {} as Record<number, { start: number; from: number; round: number; claimed: number[]; told: number }>,
  packs: {} as Record<number, { start: number; bought: number; claimed: number }>,
  refreshes: {} as Record<number, number>,
}))

const types = () => [...new Set(configHub.weekActivityOpenTemplateList.getAll().map(row => row.actType))]
const running = (player: Player) =>
  types().flatMap(type => {
    const startTime = startOf(player, type)
    return startTime === undefined ? [] : [{ type, value: 1, startTime }]
  })

function runOf(player: Player, type: number) {
  const start = startOf(player, type) ?? 0
  const known = state(player).runs[type]
  if (known?.start === start) return known
  if (known && TASKS[type]) restartTasks(player, TASKS[type])
  const run = { start, from: totalOf(player, COUNTS[type]), round: 1, claimed: [] as number[], told: -1 }
  state(player).runs[type] = run
  if (player.veteran && !known && COUNTS[type] && !EGGS.includes(type)) {
    // The showcase has claimed the first target and reached the second.
    const [first, second] = targetsOf(type, 1).toSorted((a, b) => a.targetValue - b.targetValue)
    if (second) Object.assign(run, { from: run.from - second.targetValue, claimed: [first.id] })
  }
  return run
}

/** Targets that ask for something reached. */
const VALUES: Readonly<Record<number, (player: Player) => number>> = {
  [A.CumulativeRecharge_Gift]: player => Math.floor(profile(player).recharge.total / 100),
  [A.StarPattern_StarLv]: starsOf,
  [A.Shenqi_StarLv]: player =>
    itemsOf(player).reduce((sum, item) => (item.bagType === ARTIFACTS ? sum + (item.level ?? 1) * (item.count ?? 1) : sum), 0),
}

/** Progress counts on over all rounds. */
function progressOf(player: Player, type: number): number {
  const value = VALUES[type]?.(player)
  return value ?? totalOf(player, COUNTS[type]) - runOf(player, EGGS.includes(type) ? targetsOfEgg(type) : type).from
}

const targetsOf = (type: number, round: number) => configHub.weekActivityTargetTemplateList.getList(type, 1, round)
const hasTargets = (type: number) => targetsOf(type, 1).length > 0

function tellTargets(player: Player, type: number, popsUp = false): void {
  const run = runOf(player, type)
  run.told = progressOf(player, type)
  player.send(M.ActivityTargetMessage, {
    type,
    round: run.round,
    slots: [{ slot: 0, progress: run.told }],
    claimed: run.claimed,
    popsUp: popsUp ? 1 : 0,
  })
}

/** What a target of the current round still lacks, the rounds before it taken off. */
function isReached(player: Player, type: number, target: { targetValue: number; condition: number }): boolean {
  const { weekActivityTargetTemplateList: targets } = configHub
  const { round } = runOf(player, type)
  const before = EGGS.includes(type)
    ? targets.getMaxRound(targetsOfEgg(type), 1)[1] + targets.getMaxRound(type, 1, round - 1)[1]
    : targets.getNumByRound(type, 1, round - 1, target.condition) * (round - 1)
  return progressOf(player, type) - before >= target.targetValue
}

function claimTargets(player: Player, type: number, id: number): void {
  const run = runOf(player, type)
  const reached = targetsOf(type, run.round).filter(
    target => (id === 0 || target.id === id) && !run.claimed.includes(target.id) && isReached(player, type, target),
  )
  if (reached.length === 0) refuse(Reason.nothingToClaim)
  run.claimed.push(...reached.map(target => target.id))
  // The last award of a round opens the next one.
  const isDone = run.claimed.length >= targetsOf(type, run.round).length
  if (isDone && targetsOf(type, run.round + 1).length > 0 && type !== A.CumulativeRecharge_Gift) {
    run.round++
    run.claimed = []
  }
  tellTargets(player, type)
  giveAwards(
    player,
    reached.flatMap(target => awardsOf(player, type, target.awardKey)),
  )
}

const awardsOf = (player: Player, type: number, key: number) =>
  configHub.weekActivityAwardTemplateList.getItemByType(type, key, daysOf(player).openDay)?.awardList ?? []

// Gift packs

function packOf(player: Player, row: WeekActivityGiftTemplateInfo) {
  const start = startOf(player, row.actType) ?? 0
  const known = state(player).packs[row.id]
  if (known?.start === start) return known
  state(player).packs[row.id] = { start, bought: 0, claimed: 0 }
  return state(player).packs[row.id]
}

const packRows = (type: number) => configHub.weekActivityGiftTemplateList.getAll().filter(row => row.actType === type)

function tellPacks(player: Player, type: number): void {
  const packs = packRows(type).map(row => {
    const { bought, claimed } = packOf(player, row)
    return { id: row.id, buyTimes: bought, getTimes: claimed }
  })
  player.send(M.ActivityGiftMessage, { type, packs })
}

function claimPack(player: Player, row: WeekActivityGiftTemplateInfo): void {
  const pack = packOf(player, row)
  const isFree = row.price === 0 && row.severIndex !== BY_AD
  if (startOf(player, row.actType) === undefined || pack.claimed >= row.limitNum) refuse(Reason.nothingToClaim)
  if (!(isFree ? pack.claimed === 0 : pack.bought > pack.claimed)) refuse(Reason.nothingToClaim)
  if (isFree) pack.bought++
  pack.claimed++
  tellPacks(player, row.actType)
  giveAwards(player, awardsOf(player, row.actType, row.awardKey))
}

/** A pack was paid, or its ad was watched: it can be claimed. */
export function earnPack(player: Player, isWanted: (row: WeekActivityGiftTemplateInfo) => boolean): void {
  const row = configHub.weekActivityGiftTemplateList
    .getAll()
    .find(one => isWanted(one) && startOf(player, one.actType) !== undefined && packOf(player, one).bought < one.limitNum)
  if (!row) return
  packOf(player, row).bought++
  tellPacks(player, row.actType)
}

const mostRefreshes = (type: number) => configHub.conditionTemplateList.getActivityRefreshMax(type).maxNum

function tellRefreshes(player: Player, type: number): void {
  player.send(M.ActivityRefreshMessage, { type, used: state(player).refreshes[type] ?? 0 })
}

function tellAll(player: Player): void {
  const now = running(player)
  player.send(M.ActivityListMessage, { activities: now })
  player.send(M.ActivityEndMessage, { types: types().filter(type => !now.some(one => one.type === type)) })
  for (const { type } of now) {
    if (hasTargets(type)) tellTargets(player, type)
    if (packRows(type).length > 0) tellPacks(player, type)
    // Clients offer no refresh before they know how many were used.
    if (mostRefreshes(type) > 0) tellRefreshes(player, type)
  }
}

export const activities: Feature = {
  login: { activities: tellAll },
  requests: [
    on(M.ActivityAwardRequest, (player, { actType, id }) => {
      const pack = configHub.weekActivityGiftTemplateList.getItem(id)
      if (pack?.actType === actType) claimPack(player, pack)
      else if (startOf(player, actType) !== undefined) claimTargets(player, actType, id)
    }),
    on(M.ActivityBuyRequest, (player, { actType, id }) => {
      const row = configHub.weekActivityGiftTemplateList.getItem(id)
      if (!row || row.actType !== actType || row.severIndex !== 0 || row.price <= 0) return
      if (startOf(player, actType) === undefined) refuse(Reason.closed)
      if (packOf(player, row).bought >= row.limitNum) refuse(Reason.soldOut)
      if (!pay(player, PayType.Gold, Math.round(row.price * 100))) return
      packOf(player, row).bought++
      claimPack(player, row)
    }),
    on(M.ActivityRefreshRequest, (player, { actType }) => {
      const { consume } = configHub.conditionTemplateList.getActivityRefreshMax(actType)
      const { refreshes, packs } = state(player)
      const used = refreshes[actType] ?? 0
      if (startOf(player, actType) === undefined) refuse(Reason.closed)
      if (used >= mostRefreshes(actType)) refuse(Reason.noTries)
      if (!pay(player, PayType.Gold, consume)) return
      refreshes[actType] = used + 1
      for (const row of packRows(actType)) delete packs[row.id]
      tellRefreshes(player, actType)
      tellPacks(player, actType)
    }),
  ],
  paid: Object.fromEntries(
    [...new Set(Object.values(ActivityTypeId).map(familyOf))].map(family => [
      family,
      (player, { price }, index) =>
        earnPack(player, row => familyOf(row.actType) === family && row.severIndex === index && row.price === price),
    ]),
  ),
  newDay(player) {
    state(player).refreshes = {}
    tellAll(player)
  },
  tick(player) {
    for (const { type } of running(player))
      if (hasTargets(type) && runOf(player, type).told !== progressOf(player, type)) tellTargets(player, type, true)
  },
}
