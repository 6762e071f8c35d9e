import { dataHub } from '#hubs'
import { FIGHTING_PLACES } from '#state/heroInfoList'
import { lineUpIds } from '../growth/heroRules'

/** Ids of rows without a hero. */
export const Placeholder = { noTeam: 0, reserveLocked: -1, reserveEmpty: -2 } as const

/** The heroes of places 1 to 5 or of the reserves, followed by a placeholder if another hero can be added. */
export function lineUpRowIds(reserves: boolean): number[] {
  const ids = lineUpIds(reserves)
  if (!reserves) return ids.length > 0 ? ids : [Placeholder.noTeam]
  const { heroInfoList } = dataHub
  const team = heroInfoList.getBattleHeroMapByType()
  const opened = heroInfoList.reserveOpenPlaceList
  const places = Array.from({ length: FIGHTING_PLACES }, (_, i) => FIGHTING_PLACES + 1 + i)
  if (places.some(place => opened.includes(place) && !team.get(place))) return [...ids, Placeholder.reserveEmpty]
  return places.every(place => opened.includes(place)) ? ids : [...ids, Placeholder.reserveLocked]
}
