import { MINUTE_SEC } from '#core/time/durations'
import { configHub } from '#hubs'

// Limits of the cat house and the raid, used by client and server. Times are in seconds.

/** Players of one house, the leader included. */
export const HOUSE_SIZE = 4
/** Part of each roommate's earnings that the player gets on top of his own. */
export const MATE_SHARE = 0.1
export const FOOD_QUALITIES = [1, 2, 3] as const

/** Idle time per roommate, pause between collections, idle time alone, plays a day, pause between plays. */
export function houseLimits() {
  const [, oneMaxTimeSec, oneJianGeTimeSec, , onePeoPelMaxTime] = configHub.conditionTemplateList.getCatLimitGetParams()
  const [playCatMaxTimes, oneJianPlayCatTimeSec] = configHub.conditionTemplateList.getCatLimitPlayCatParams()
  return { oneMaxTimeSec, oneJianGeTimeSec, onePeoPelMaxTime, playCatMaxTimes, oneJianPlayCatTimeSec }
}

/** The longest idle time for which the player earns something. */
export const idleCap = (memberNum: number, { onePeoPelMaxTime, oneMaxTimeSec } = houseLimits()): number =>
  onePeoPelMaxTime + Math.max(memberNum - 1, 0) * oneMaxTimeSec

export function raidLimits() {
  const [, mostTickets, ticketTime, , ticketPrice, minutePrice, ticketsNeeded] =
    configHub.conditionTemplateList.getRobCatFoodInfos()
  return { mostTickets, ticketTime, ticketPrice, minutePrice, ticketsNeeded }
}

/** Gold for collecting early: a price for each minute left, where a started minute counts as a whole one. */
export const earlyCollectionCost = (secondsLeft: number): number =>
  raidLimits().minutePrice * Math.ceil(Math.max(secondsLeft, 0) / MINUTE_SEC)

export const foodOf = (quality: number) => configHub.robCatFoodTemplateList.getItem(quality)
