import type { Player } from '../../game/player'
import { titlesOf } from '../growth/titles'
import { gateOf } from '../home/gates'
import { profile } from '../profile/player'
import { lastSeen, neighbourOf } from './neighbours'

/** The role behind the id of a player of the same server; undefined for neighbours, the player himself and unknown ids. */
export function otherRole(player: Player, id: number): Player | undefined {
  const role = player.server.byId(id)
  return role !== player && role?.serverId === player.serverId ? role : undefined
}

/** What lists show of a neighbour or a player. `seen` is when he was last online, in seconds; 0 = online now. */
export function personOf(player: Player, id: number) {
  const { realm, clock } = player.server
  const { seconds } = clock
  const neighbour = neighbourOf(player, id)
  if (neighbour) {
    const seen = lastSeen(neighbour, seconds)
    // Nobody was there before the server opened.
    const opened = Math.min(realm.openTime(player.serverId), seconds)
    return { ...neighbour, seen: seen && Math.max(seen, opened) }
  }
  const role = otherRole(player, id) ?? player
  const { serverId } = role
  return { ...profile(role), ...titlesOf(role), id, serverId, gate: gateOf(role), seen: role.link ? 0 : role.heard || seconds }
}
