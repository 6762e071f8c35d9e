import { DAY_SEC } from '#core/time/durations'
import { ValorBattleInfoMessage, ValorBattleTimeMessage } from '#features/ladders/valor/messages'
import { type Feature, playerState } from '../../game/feature'
import type { Player } from '../../game/player'

const WEEK_DAYS = 7
const Status = { ordinaryDay: 1, settleDay: 2 } as const

const state = playerState('valor', ({ veteran }) => (veteran ? { duan: 3, rank: 8 } : { duan: 0, rank: 0 }))

/** A season is a week, and its last day settles it. */
function tell(player: Player): void {
  const { midnight, weekday } = player.server.clock
  const daysLeft = WEEK_DAYS - weekday
  player.send(ValorBattleTimeMessage, {
    dayEndTime: midnight + DAY_SEC,
    seasonEndTime: midnight + daysLeft * DAY_SEC,
    status: daysLeft === 1 ? Status.settleDay : Status.ordinaryDay,
    battleTime: midnight,
  })
  const { duan, rank } = state(player)
  player.send(ValorBattleInfoMessage, { lastOpenDuan: duan, curDuan: duan, rank })
}

/** The valor ladder, as far as the modes hub shows it. */
export const valor: Feature = { login: { modes: tell }, newDay: tell }
