import * as M from '#features/activities/welfare/messages'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { giveAwards } from '../gear/bag'
import { daysOf, profile } from '../profile/player'
import { mailUnclaimed } from '../social/mail'

/** The only cumulative recharge that clients use, and the length of its run in days. */
const [CUMULATIVE, RUN] = [1, 14]
/** Recharge gifts: one type for each of several days, one for a total. */
const [BY_DAYS, SKIN] = [1, 2]

// Days are stored as flags, the first day in the lowest bit.

export const hasFlag = (flags: number, day: number): boolean => Math.floor(flags / 2 ** (day - 1)) % 2 === 1
export const withFlag = (flags: number, day: number): number => (hasFlag(flags, day) ? flags : flags + 2 ** (day - 1))

/** A run of recharge days. Each day on which the recharges reach the goal gives one award. */
const newRun = (since: number) => ({ since, days: 0, countedOn: 0, claimed: 0 })
type Run = ReturnType<typeof newRun>

const state = playerState('rechargeDays', player => {
  const { openDay } = daysOf(player)
  const gifts: Record<number, Run> = { [BY_DAYS]: newRun(openDay), [SKIN]: newRun(openDay) }
  return { cumulative: newRun(openDay), gifts }
})

/** Counts the player's day if the goal is reached. Returns false if not, or if the day was already counted. */
function count({ day }: Player, run: Run, recharged: number, goal = Number.POSITIVE_INFINITY): boolean {
  if (recharged < goal || run.countedOn === day) return false
  run.days++
  run.countedOn = day
  return true
}

function claim(run: Run, day: number): boolean {
  if (day < 1 || day > run.days || hasFlag(run.claimed, day)) return false
  run.claimed = withFlag(run.claimed, day)
  return true
}

const dailyGifts = ({ since }: Run) => configHub.accRechargeGiftTemplateList.getItemInfoByDay(since, CUMULATIVE)
const giftAwards = (type: number, { since }: Run) => configHub.rechargeActivityAwardTemplateList.getDataByDayType(since, type)

function tellCumulative(player: Player): void {
  const { since, days, claimed } = state(player).cumulative
  const endTime = player.server.clock.midnightIn(since + RUN - daysOf(player).openDay)
  player.send(M.CumulativeMessage, { type: CUMULATIVE, dayCount: days, claimed, openDate: since, endTime })
}

function tellGift(player: Player, type: number): void {
  const { since, days, claimed } = state(player).gifts[type]
  player.send(M.RechargeGiftMessage, { type, gifts: [{ priceType: 1, openDays: since, dayCount: days, claimed }] })
}

function countGift(player: Player, type: number): boolean {
  const row = configHub.rechargeActivityTemplateList.getItemInfo(type)
  const run = state(player).gifts[type]
  const { recharge } = profile(player)
  const { roleDay } = daysOf(player, player.day)
  const isOpen = row !== null && row.minDay <= roleDay && roleDay <= row.maxDay
  if (!isOpen || run.days >= giftAwards(type, run).length) return false
  return count(player, run, type === SKIN ? recharge.total : recharge.today, row.needRecharge)
}

function countRuns(player: Player): void {
  const { cumulative } = state(player)
  const goal = dailyGifts(cumulative)[cumulative.days]?.needRecharge
  if (count(player, cumulative, profile(player).recharge.today, goal)) tellCumulative(player)
  for (const type of [BY_DAYS, SKIN]) if (countGift(player, type)) tellGift(player, type)
}

/** Sends what is left of a run that is over. */
function mailRun(player: Player, run: Run, name: string, awards: readonly { awardList: readonly ItemInfo[] }[]): void {
  const unclaimed = awards.filter((_, i) => claim(run, i + 1))
  mailUnclaimed(
    player,
    name,
    unclaimed.flatMap(row => row.awardList),
  )
}

/** Clients hide the skin after its last day. */
function endSkin(player: Player): void {
  const run = state(player).gifts[SKIN]
  const row = configHub.rechargeActivityTemplateList.getItemInfo(SKIN)
  if (!row || daysOf(player).roleDay <= row.maxDay) return
  mailRun(player, run, '限定皮肤', giftAwards(SKIN, run))
  tellGift(player, SKIN)
}

/** Offers that give awards for days with recharges. */
export const rechargeDays: Feature = {
  login: {
    activities(player) {
      tellCumulative(player)
      for (const type of [BY_DAYS, SKIN]) tellGift(player, type)
    },
  },
  requests: [
    on(M.CumulativeRequest, tellCumulative),
    on(M.CumulativeAwardRequest, (player, { type, day }) => {
      const run = state(player).cumulative
      if (type !== CUMULATIVE || !claim(run, day)) refuse(Reason.nothingToClaim)
      player.send(M.CumulativeAwardMessage, { type, claimed: run.claimed })
      giveAwards(player, dailyGifts(run)[day - 1].awardList)
    }),
    on(M.CumulativeCloseRequest),
    on(M.RechargeGiftAwardRequest, (player, { type, priceType, day }) => {
      const run = state(player).gifts[type]
      if (!run || !claim(run, day)) refuse(Reason.nothingToClaim)
      player.send(M.RechargeGiftAwardMessage, { type, priceType, claimed: run.claimed })
      giveAwards(player, giftAwards(type, run)[day - 1].awardList)
    }),
  ],
  newDay(player) {
    const runs = state(player)
    const { openDay } = daysOf(player)
    if (openDay >= runs.cumulative.since + RUN) {
      mailRun(player, runs.cumulative, '累充好礼', dailyGifts(runs.cumulative))
      runs.cumulative = newRun(openDay)
    }
    tellCumulative(player)
    endSkin(player)
  },
  // The last payment of a day may come after the player has left.
  endDay: countRuns,
  tick: countRuns,
}
