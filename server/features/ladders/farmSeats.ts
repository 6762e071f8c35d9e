import { MINUTE_SEC } from '#core/time/durations'
import { configHub } from '#hubs'
import type { Player } from '../../game/player'
import { rankedClubs } from '../social/clubs'
import { sociableOf } from '../social/neighbours'

/** How many neighbours sit on the first farms of each quality, from the best down. */
const CROWDS = [
  [5, [4, 5, 5]],
  [4, [5, 3, 5, 4, 2, 4, 0, 1]],
  [3, [5, 3, 4, 2, 0, 3, 5, 1, 2, 3]],
  [2, [3, 5, 4, 2, 0, 3, 5, 1, 2, 4, 0, 3, 2, 1, 3]],
] as const

/** Where the neighbours begin a war, the keenest on the best farms, with their scores after so many seconds of it. */
export function spread(player: Player, seconds: number) {
  const clubs = rankedClubs(player)
  const clubOf = (id: number) => clubs.find(({ members }) => members[id])
  const queue = sociableOf(player.serverId).toSorted((a, b) => b.zeal - a.zeal)
  return CROWDS.flatMap(([quality, crowds]) =>
    configHub.farmTemplateList.getTempByQuality(quality).flatMap((farm, at) => {
      // On every second farm, club mates sit together.
      const club = at % 2 === 0 && queue[0] && clubOf(queue[0].id)
      const mates = club ? queue.filter(({ id }) => club.members[id]).slice(0, 3) : []
      const seated = [...new Set([...mates, ...queue])].slice(0, crowds[at] ?? 0)
      for (const who of seated) queue.splice(queue.indexOf(who), 1)
      return seated.map((who, place) => ({
        who,
        farmId: farm.id,
        score: Math.round((seconds / MINUTE_SEC) * farm.dropScore * who.zeal),
        /** Takes his place anew each hour, and is then protected. */
        isRestless: place === 1,
      }))
    }),
  )
}
