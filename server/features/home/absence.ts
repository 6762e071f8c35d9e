import { HOUR_SEC } from '#core/time/durations'
import { skipTarget } from '#features/home/skip/skipTarget'
import { GateOutlinePassMessage, GatePassMessage } from '#net/messages'
import type { Feature } from '../../game/feature'
import type { Player } from '../../game/player'
import { playerSide, totalPower } from '../fights/sides'
import { gateOf, passGates } from './gates'

const SECONDS_PER_GATE = HOUR_SEC
const MOST_GATES = 10

/** The team has fought on alone, as far as its power goes. Without a gate won there is nothing to report. */
function fightOn(player: Player, seconds: number): void {
  const before = gateOf(player)
  const most = Math.min(Math.floor(seconds / SECONDS_PER_GATE), MOST_GATES)
  if (most === 0) return
  const { gate } = skipTarget(before, totalPower(playerSide(player).members), most)
  if (gate > before) passGates(player, gate, awards => player.send(GateOutlinePassMessage, { gateId: before, seconds, awards }))
}

export const absence: Feature = {
  // The gate that the log-in tells afterwards is the new one.
  login: { activities: player => fightOn(player, player.heard > 0 ? player.server.clock.seconds - player.heard : 0) },
  commands: {
    /** Reports an absence of so many hours, in which one gate an hour was won. */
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
