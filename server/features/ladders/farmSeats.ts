import { MINUTE_SEC } from '#core/time/durations'
import { configHub } from '#hubs'
import type { Player } from '../../game/player'
import { rankedClubs } from '../social/clubs'
import { sociableOf } from '../social/neighbours'

/** By quality: the number of neighbours on each farm, from the best farm down. */
const CROWDS = [
  [5, [4, 5, 5]],
  [4, [5, 3, 5, 4, 2, 4, 0, 1]],
  [3, [5, 3, 4, 2, 0, 3, 5, 1, 2, 3]],
  [2, [3, 5, 4, 2, 0, 3, 5, 1, 2, 4, 0, 3, 2, 1, 3]],
] as const

/** The neighbours' places at the start of a war, the most active ones on the best farms, and their scores after `seconds`. */
export function spread(player: Player, seconds: number) {
  const clubs = rankedClubs(player)
  const clubOf = (id: number) => clubs.find(({ members }) => members[id])
  const queue = sociableOf(player).toSorted((a, b) => b.zeal - a.zeal)
  return CROWDS.flatMap(([quality, crowds]) =>
    configHub.farmTemplateList.getTempByQuality(quality).flatMap((farm, at) => {
      // On every second farm, members of one club are placed together.
      const club = at % 2 === 0 && queue[0] && clubOf(queue[0].id)
      const mates = club ? queue.filter(({ id }) => club.members[id]).slice(0, 3) : []
      const seated = [...new Set([...mates, ...queue])].slice(0, crowds[at] ?? 0)
      for (const neighbour of seated) queue.splice(queue.indexOf(neighbour), 1)
      return seated.map((neighbour, place) => ({
        neighbour,
        farmId: farm.id,
        score: Math.round((seconds / MINUTE_SEC) * farm.dropScore * neighbour.zeal),
        /** Takes the place again every hour and is then protected for some time. */
        isRestless: place === 1,
      }))
    }),
  )
}
