import { configHub } from '#hubs'
import type { Feature } from '../../game/feature'
import type { Player } from '../../game/player'
import { gateOf } from './gates'

/** Whether the player has passed the gate that opens the system of a panel. */
export const hasReached = (player: Player, panelId: number): boolean =>
  gateOf(player) >= (configHub.systemOpenTemplateList.getTmpByPanelId(panelId)?.open_gate ?? 0)

/** Tells a mode's state at the log-in or when its gate is passed. Told earlier, it would light dots on a locked entry. */
export function toldOnceOpen(panelId: number, tell: (player: Player) => void): Pick<Feature, 'login' | 'tick'> {
  const waiting = new WeakSet<Player>()
  const offer = (player: Player) => {
    waiting.add(player)
    if (!hasReached(player, panelId)) return
    waiting.delete(player)
    tell(player)
  }
  return { login: { modes: offer }, tick: player => waiting.has(player) && offer(player) }
}
