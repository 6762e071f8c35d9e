import { playerState } from '../../game/feature'
import type { Player } from '../../game/player'

const adverts = playerState('adverts', ({ server }) => ({
  since: server.clock.day,
  /** The day on which each advert has popped up last. */
  shown: {} as Record<string, number>,
}))

/** Marks an advert as shown today. Returns whether it may pop up: at the first log-in of a day, except the role's first day. */
export function takeAdvert(player: Player, name: string): boolean {
  const { day } = player.server.clock
  const { since, shown } = adverts(player)
  const isDue = day !== since && shown[name] !== day
  shown[name] = day
  return isDue
}
