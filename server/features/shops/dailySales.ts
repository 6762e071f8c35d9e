import { PanelId } from '#config/panels/panelId.table'
import { DailySaleMessage, DailySaleRequest } from '#features/activities/week/messages'
import { PackState } from '#features/payments/pack/packState'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import { entriesOf, type Feature, on } from '../../game/feature'
import type { Player } from '../../game/player'
import { hasReached } from '../home/openings'
import { offersOf } from './offers'
import { claimStage, stageForSale } from './packs'

/** By type: the product family, and the panel where the gear is put on. Before it opens, the gear is not sold. */
const SALES: Readonly<Record<number, readonly [family: number, panelId: number]>> = {
  12: [R.Type_MountSale, PanelId.mountEquipTabView],
  13: [R.Type_HeroEquipSale, PanelId.leaderEquipTabView],
  14: [R.Type_WingSale, PanelId.wingEquipTabView],
  15: [R.Type_ElfSale, PanelId.elfSoulStoneTabView],
}
const TYPES = Object.keys(SALES).map(Number)

const saleOf = entriesOf(player => offersOf(player).sales, { stage: 1, state: PackState.toBuy })

function tell(player: Player): void {
  const endTime = player.server.clock.midnightIn(1)
  const open = TYPES.filter(type => hasReached(player, SALES[type][1]) || saleOf(player, type).state === PackState.toClaim)
  const sales = open.map(type => ({ type, isget: saleOf(player, type).state, endTime, index: saleOf(player, type).stage }))
  player.send(DailySaleMessage, { sales })
}

/** Sales of gear in three stages a day. */
export const dailySales: Feature = {
  // Sent after the gate: the client checks their red dots on arrival, and ignores those of locked systems.
  login: { offers: tell },
  opens: Object.fromEntries(TYPES.map(type => [SALES[type][1], tell])),
  requests: [
    on(DailySaleRequest, (player, { type }) => {
      if (SALES[type]) claimStage(player, type, saleOf(player, type), tell)
    }),
  ],
  paid: Object.fromEntries(TYPES.map(type => [SALES[type][0], player => stageForSale(player, type, saleOf(player, type), tell)])),
  newDay(player) {
    // Stages that are paid but unclaimed are kept.
    const { sales } = offersOf(player)
    for (const type of TYPES) if (sales[type]?.state !== PackState.toClaim) delete sales[type]
    tell(player)
  },
}
