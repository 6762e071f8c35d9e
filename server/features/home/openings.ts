import { configHub } from '#hubs'
import type { Feature } from '../../game/feature'
import type { Player } from '../../game/player'
import { gateOf } from './gates'

const gateOfPanel = (panelId: number) => configHub.systemOpenTemplateList.getTmpByPanelId(panelId)?.open_gate ?? 0

/** Whether the player has passed the gate that unlocks the system of a panel. */
export const hasReached = (player: Player, panelId: number): boolean => gateOf(player) >= gateOfPanel(panelId)

const seenGates = new WeakMap<Player, number>()

/** Calls the features' `opens` when the player passes the gate of a panel. */
export const openings: Feature = {
  login: { end: player => seenGates.set(player, gateOf(player)) },
  tick(player) {
    const gate = gateOf(player)
    const before = seenGates.get(player) ?? gate
    seenGates.set(player, gate)
    if (gate <= before) return
    for (const { opens = {} } of player.server.features)
      for (const [panelId, tell] of Object.entries(opens))
        if (before < gateOfPanel(Number(panelId)) && hasReached(player, Number(panelId))) tell(player)
  },
}
