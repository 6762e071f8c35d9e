import { PanelId } from '#config/panels/panelId.table'
import { awardsOfDay } from '#config/templates/fields'
import { setFields } from '#core/record'
import { GatePassAwardRequest, GatePassMessage } from '#features/activities/welfare/messages'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { giveAwards } from '../gear/bag'
import { greetsWith, offered } from '../home/adverts'
import { gateOf } from '../home/gates'
import { hasReached } from '../home/openings'
import { daysOf } from '../profile/player'

const state = playerState('gatePass', ({ server, veteran }) => ({
  period: 1,
  since: server.clock.day,
  isPaid: false,
  free: veteran
    ? rowsOf(1)
        .slice(0, -3)
        .map(({ gate }) => gate)
    : [],
  paid: [] as number[],
}))

const rowsOf = (period: number) => configHub.gateTokenTemplateList.getList(period)

function tell(player: Player, popsUp = false): void {
  const { period, since, isPaid, free, paid } = state(player)
  const days = player.server.clock.day - since + 1
  player.send(GatePassMessage, { period, days, isPaid: isPaid ? 1 : 0, gates: free, paidGates: paid, popsUp: popsUp ? 1 : 0 })
}

/** Gives all awards that are reached and unclaimed. */
function claim(player: Player): void {
  const pass = state(player)
  const reached = rowsOf(pass.period).filter(({ gate }) => gate <= gateOf(player))
  const free = reached.filter(({ gate }) => !pass.free.includes(gate))
  const paid = pass.isPaid ? reached.filter(({ gate }) => !pass.paid.includes(gate)) : []
  if (free.length + paid.length === 0) refuse(Reason.nothingToClaim)
  pass.free.push(...free.map(({ gate }) => gate))
  pass.paid.push(...paid.map(({ gate }) => gate))
  tell(player)
  // The windows of these awards are given in periods of the pass, not in days.
  const ids = [...free.map(row => row.awards), ...paid.map(row => row.extraAwards)].flatMap(list =>
    awardsOfDay(list, pass.period),
  )
  giveAwards(player, configHub.awardTemplateList.getPropsByIds(ids))
}

offered.gatePass = player => !player.veteran && !state(player).isPaid && hasReached(player, PanelId.tongGuanZhanLingPanel)

/** The pass whose levels are gates of the main line. */
export const gatePass: Feature = {
  login: { offers: player => tell(player, greetsWith(player, 'gatePass')) },
  requests: [on(GatePassAwardRequest, claim)],
  paid: {
    [RechargeFamily.Type_GatePass](player, product, index) {
      const pass = state(player)
      // Each period has a product of its own.
      if (pass.isPaid || rowsOf(pass.period)[0]?.index !== index) return
      return {
        price: configHub.rechargeTemplateList.priceAt(product, index - 1, daysOf(player).openDay),
        give() {
          pass.isPaid = true
          tell(player)
        },
      }
    },
  },
  /** The next pass starts on the day after everything of this one was claimed. */
  newDay(player) {
    const pass = state(player)
    const isDone = rowsOf(pass.period).every(({ gate }) => pass.free.includes(gate) && (!pass.isPaid || pass.paid.includes(gate)))
    if (!isDone || rowsOf(pass.period + 1).length === 0) return
    setFields(pass, { period: pass.period + 1, since: player.server.clock.day, isPaid: false, free: [], paid: [] })
    tell(player)
  },
}
