import type { FuseLine } from '#state/fuseLine'
import type { Player } from '../../game/player'
import { type Amount, type Item, itemsOf, restack, single, take, tellItems } from './bag'

/** The cost of `need` stones of a kind, which lower stones can replace; null if there are not enough. */
function cost(player: Player, line: FuseLine, tempId: number, need: number, besides?: Item): Amount[] | null {
  const free = itemsOf(player).filter(item => item.tempId === tempId && !item.equippedHeroId)
  const have = free.reduce((sum, item) => sum + (item.count ?? 1) - (item === besides ? 1 : 0), 0)
  const used = { itemId: tempId, count: Math.min(have, need) }
  if (have >= need) return [used]
  const lower = line.lower(tempId)
  const rest = lower ? cost(player, line, lower, (need - have) * line.count) : null
  return rest && [used, ...rest]
}

/** Fuses a stone with others into the next of its line. A worn stone stays worn. Returns the new stone, or null. */
export function fuse(player: Player, line: FuseLine, stone: Item): Item | null {
  const nextId = line.next(stone.tempId)
  const price = nextId ? cost(player, line, stone.tempId, line.count - 1, stone) : null
  if (!nextId || !price) return null
  const risen = single(player, stone)
  risen.tempId = nextId
  take(player, price)
  const merged = restack(player, risen)
  tellItems(player, new Set([stone, risen, merged]))
  return merged
}
