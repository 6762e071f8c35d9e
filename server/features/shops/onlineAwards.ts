import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { OnlineAwardMessage, OnlineAwardRequest } from '#features/activities/week/messages'
import { configHub } from '#hubs'
import { type Feature, on } from '../../game/feature'
import type { Player } from '../../game/player'
import { giveAwards } from '../gear/bag'
import { offersOf } from './offers'

function tell(player: Player): void {
  const { round, since, claimed } = offersOf(player).online
  player.send(OnlineAwardMessage, { round, startTime: since, claimed })
}

/** Award id 0 claims all awards that can be claimed. */
function claim(player: Player, id: number): void {
  const { onlineAwardTemplateList: awards, weekActivityAwardTemplateList: sets } = configHub
  const { online } = offersOf(player)
  const time = player.server.clock.seconds - online.since
  const ordinary = awards.getList(online.round).filter(row => !online.claimed.includes(row.id))
  const big = awards.getBigAward()
  const isBigDue = big?.id === id && online.round >= big.round && ordinary.length === 0 && !online.claimed.includes(id)
  const rows = isBigDue ? [big] : id === 0 ? ordinary.filter(row => row.needOnline <= time) : []
  if (rows.length === 0) return
  online.claimed.push(...rows.map(row => row.id))
  tell(player)
  const goods = rows.flatMap(row => sets.getItemByType2(ActivityTypeId.Type_OnlineAward, row.awardKey)?.awardList ?? [])
  giveAwards(player, goods)
}

/** Awards for time online. */
export const onlineAwards: Feature = {
  login: {
    offers(player) {
      // Time away does not count: it moves the start of the round.
      const { online } = offersOf(player)
      online.since += Math.min(player.away, player.server.clock.seconds - online.since)
      tell(player)
    },
  },
  requests: [on(OnlineAwardRequest, (player, { id }) => claim(player, id))],
  /** When all awards of a round are claimed, the next round starts at midnight. */
  newDay(player) {
    const { online } = offersOf(player)
    const { onlineAwardTemplateList: awards } = configHub
    const isDone = awards.getList(online.round).every(row => online.claimed.includes(row.id))
    if (isDone && online.round < awards.getMaxRound()) {
      online.round++
      online.since = player.server.clock.seconds
    }
    tell(player)
  },
}
