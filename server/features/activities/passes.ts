import { PayType } from '#config/items/itemId.table'
import { PassBuyRequest, PassMessage, PassRequest, PassRewardRequest } from '#features/activities/pass/messages'
import { ActivityTempType as A } from '#features/activities/week/activityTempType'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { TaskCondition as C } from '#features/profile/mission/taskCondition.table'
import { RechargeFamily as R } from '#features/shops/recharge/rechargeFamily.table'
import { configHub } from '#hubs'
import { type Feature, on, onNotice, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { towerFloor } from '../dungeons/tower'
import { giveAwards, pay } from '../gear/bag'
import { gateOf } from '../home/gates'
import { daysOf } from '../profile/player'
import { totalOf } from '../profile/taskCounts'
import { atPassGates, startOf } from './activitySchedule'

/** Experience that stands for something reached. */
const reached: Readonly<Record<number, (player: Player) => number>> = {
  [A.ProgressAward_DiCheng]: towerFloor,
  [A.ProgressAward_ZhengTu]: gateOf,
}
/** Experience for something done since the pass began: what, and for how much. */
const done: Readonly<Record<number, [condition: number, exp: number]>> = {
  [A.ProgressAward_JueDou]: [C.arenaFights, 20],
  [A.ProgressAward_ShouLing]: [C.materialCopy, 20],
}
const PASSES = [
  ...[
    A.ProgressAward_JueDou,
    A.ProgressAward_ShouLing,
    A.ProgressAward_MaoXian,
    A.Type_GrowthTrain,
    A.ProgressAward_DiCheng,
    A.ProgressAward_ShiKong,
  ],
  ...[
    A.ProgressAward_ZhengTu,
    A.ProgressAward_Awakening,
    ...A.ProgressAward_PeerlessList,
    A.ProgressAward_islandwarBaoDian,
    A.ProgressAward_ZhuangYuan,
    A.ProgressAward_Garden,
  ],
]

const state = playerState(
  'passes',
  () =>
    ({}) as Record<
      number,
      { start: number; from: number; added: number; isBuy: boolean; free: number; paid: number; told: number }
    >,
)

/** A pass begins anew with its activity. */
function passOf(player: Player, type: number) {
  const start = startOf(player, A.ProgressAward_PeerlessList.includes(type) ? A.ProgressAward_Peerless5 : type) ?? 0
  const known = state(player)[type]
  if (known?.start === start) return known
  const fresh = { start, from: totalOf(player, done[type]?.[0] ?? 0), added: 0, isBuy: false, free: 0, paid: 0, told: -1 }
  state(player)[type] = fresh
  // The showcase has claimed half of what it has reached.
  if (player.veteran && !known) fresh.free = Math.floor(levelsOf(player, type).length / 2)
  return fresh
}

function expOf(player: Player, type: number): number {
  const { from, added } = passOf(player, type)
  const [condition, each] = done[type] ?? [0, 0]
  return added + (reached[type]?.(player) ?? (totalOf(player, condition) - from) * each)
}

const rowsOf = (type: number) => configHub.progressRewardTemplateList.getTempList(type, 1)

function levelsOf(player: Player, type: number) {
  const exp = expOf(player, type)
  return rowsOf(type).filter(row => row.total_exp <= exp)
}

function tell(player: Player, type: number, popsUp = false): void {
  const own = passOf(player, type)
  const exp = expOf(player, type)
  own.told = exp
  player.send(PassMessage, {
    actType: type,
    actValue: 1,
    exp,
    isBuy: own.isBuy ? 1 : 0,
    rewardLevel: own.free,
    exRewardLevel: own.paid,
    popsUp: popsUp ? 1 : 0,
  })
}

export function addPassExp(player: Player, type: number, exp: number): void {
  passOf(player, type).added += exp
  tell(player, type)
}

/** The gift index names the pass; that of the peerless activity stands for its four tracks. */
function bought(player: Player, family: number, price: number, index: number): void {
  if (familyOf(index) !== family || rowsOf(index)[0]?.price !== Math.round(price * 100)) return
  for (const type of index === A.ProgressAward_Peerless5 ? A.ProgressAward_PeerlessList : [index]) {
    passOf(player, type).isBuy = true
    tell(player, type)
  }
}

const familyOf = (type: number): number => {
  if (type === A.ProgressAward_Peerless5 || A.ProgressAward_PeerlessList.includes(type)) return R.Type_PeerlessGift
  return type === ActivityTypeId.ProgressAward_Garden ? R.Type_GardenBaoDian : A.getPayTypeByActType(type)
}

function tellAll(player: Player): void {
  for (const type of PASSES) tell(player, type)
}

export const passes: Feature = {
  login: { activities: tellAll },
  opens: atPassGates(tellAll),
  requests: [
    onNotice(PassRequest, (player, { actType }) => {
      if (PASSES.includes(actType)) tell(player, actType)
    }),
    on(PassRewardRequest, (player, { actType }) => {
      if (!PASSES.includes(actType)) return
      const own = passOf(player, actType)
      const { openDay } = daysOf(player)
      const levels = levelsOf(player, actType)
      const awards = levels.flatMap(row => [
        ...(row.level > own.free ? row.getAward(openDay) : []),
        ...(own.isBuy && row.level > own.paid ? row.getEXAward(openDay) : []),
      ])
      const last = levels.at(-1)?.level ?? 0
      own.free = Math.max(own.free, last)
      if (own.isBuy) own.paid = Math.max(own.paid, last)
      tell(player, actType)
      if (awards.length > 0) giveAwards(player, awards)
    }),
    on(PassBuyRequest, (player, { actType }) => {
      const [, gold, exp] = configHub.conditionTemplateList.getProgressAwardCost(actType) ?? []
      if (gold === undefined || !PASSES.includes(actType) || !passOf(player, actType).isBuy) return
      const isFull = expOf(player, actType) >= (rowsOf(actType).at(-1)?.total_exp ?? 0)
      if (!isFull && pay(player, PayType.Gold, gold)) addPassExp(player, actType, exp)
    }),
  ],
  paid: Object.fromEntries(
    [...new Set(PASSES.map(familyOf))].map(family => [
      family,
      (player, product, index) => bought(player, family, product.price, index),
    ]),
  ),
  tick(player) {
    for (const type of PASSES) if (passOf(player, type).told !== expOf(player, type)) tell(player, type)
  },
}
