import { HOUR_SEC } from '#core/time/durations'
import { skipTarget } from '#features/home/skip/skipTarget'
import { GateOutlinePassMessage, GatePassMessage } from '#net/messages'
import type { Feature } from '../../game/feature'
import type { Player } from '../../game/player'
import { playerSide, totalPower } from '../fights/sides'
import { gateOf, passGates } from './gates'

const SECONDS_PER_GATE = HOUR_SEC
const MOST_GATES = 10

/** Passes the gates for which the team is strong enough, as if it had gone on fighting. Without a passed gate nothing is sent. */
function fightOn(player: Player): void {
  const { away } = player
  const gateId = gateOf(player)
  const most = Math.min(Math.floor(away / SECONDS_PER_GATE), MOST_GATES)
  if (most === 0) return
  const { gate } = skipTarget(gateId, totalPower(playerSide(player).members), most)
  if (gate > gateId) passGates(player, gate, awards => player.send(GateOutlinePassMessage, { gateId, seconds: away, awards }))
}

export const absence: Feature = {
  // This must come before the step `gate`, which then sends the new gate.
  login: { activities: fightOn },
  commands: {
    /** Reports an absence of some hours with one passed gate an hour. */
    away(player, { hours }) {
      const before = gateOf(player)
      const seconds = Math.round(Number(hours ?? 5) * HOUR_SEC)
      passGates(player, before + Math.ceil(seconds / SECONDS_PER_GATE), awards => {
        player.send(GatePassMessage, { gateId: gateOf(player) })
        player.send(GateOutlinePassMessage, { gateId: before, seconds, awards })
      })
    },
  },
}
