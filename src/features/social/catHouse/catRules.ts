import { MINUTE_SEC } from '#core/time/durations'
import { configHub } from '#hubs'

// The numbers of the cat house and the raid, for the client and the server. Times are seconds.

/** Players of one house, the leader included. */
export const HOUSE_SIZE = 4
export const FOOD_QUALITIES = [1, 2, 3] as const

/** In order: idle time for each roommate, pause between collections, idle time of one player, plays a day, pause between plays. */
export function houseLimits() {
  const [, oneMaxTimeSec, oneJianGeTimeSec, , onePeoPelMaxTime] = configHub.conditionTemplateList.getCatLimitGetParams()
  const [playCatMaxTimes, oneJianPlayCatTimeSec] = configHub.conditionTemplateList.getCatLimitPlayCatParams()
  return { oneMaxTimeSec, oneJianGeTimeSec, onePeoPelMaxTime, playCatMaxTimes, oneJianPlayCatTimeSec }
}

/** The longest idle time that earns. */
export const idleCap = (memberNum: number, { onePeoPelMaxTime, oneMaxTimeSec } = houseLimits()): number =>
  onePeoPelMaxTime + Math.max(memberNum - 1, 0) * oneMaxTimeSec

export function raidLimits() {
  const [, mostTickets, ticketTime, , ticketPrice, minutePrice, ticketsNeeded] =
    configHub.conditionTemplateList.getRobCatFoodInfos()
  return { mostTickets, ticketTime, ticketPrice, minutePrice, ticketsNeeded }
}

/** Gold for each started minute that a collection still needs. */
export const earlyCollectionCost = (secondsLeft: number): number =>
  raidLimits().minutePrice * Math.ceil(Math.max(secondsLeft, 0) / MINUTE_SEC)

export const foodOf = (quality: number) => configHub.robCatFoodTemplateList.getItem(quality)
