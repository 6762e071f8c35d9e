import { GemEquipRequest, GemUpgradeRequest } from '../../src/features/gear/equip/messages'
import { configHub } from '../../src/hubs'
import { type Feature, on } from '../game/feature'
import type { Player } from '../game/player'
import { type Amount, type Item, itemById, itemsOf, restack, single, take, tellItems } from './bag'
import { heroOf, tellHeroes } from './roster'

const rowOf = (item: Item | undefined) => (item ? configHub.gemTemplateList.getTemp(item.tempId) : null)

/** What so many gems of a kind cost, lower ones standing in for those that lack; null when there are not enough. */
function cost(player: Player, tempId: number, need: number, besides?: Item): Amount[] | null {
  const free = itemsOf(player).filter(item => item.tempId === tempId && !item.equippedHeroId)
  const have = free.reduce((sum, item) => sum + (item.count ?? 1) - (item === besides ? 1 : 0), 0)
  const used = { itemId: tempId, count: Math.min(have, need) }
  if (have >= need) return [used]
  const lower = configHub.gemTemplateList.getTemp(tempId)?.last_item_id
  const rest = lower ? cost(player, lower, (need - have) * 2) : null
  return rest && [used, ...rest]
}

function upgrade(player: Player, id: number): void {
  const gem = itemById(player, id)
  const next = gem && rowOf(gem) && configHub.gemTemplateList.getNextItemId(gem.tempId)
  if (!gem || !next) return
  const price = cost(player, gem.tempId, 1, gem)
  if (!price) return
  const piece = single(player, gem)
  piece.tempId = next
  take(player, price)
  tellItems(player, new Set([gem, piece]))
  if (piece.equippedHeroId) tellHeroes(player, [piece.equippedHeroId])
}

/** The hero that gives a gem away gets the one that it replaces. */
function wear(player: Player, id: number, heroId: number): void {
  const gem = itemById(player, id)
  const place = rowOf(gem)?.place
  const from = gem?.equippedHeroId ?? 0
  if (!gem || !place || from === heroId || (heroId > 0 && !heroOf(player, heroId))) return
  const before = heroOf(player, heroId)
    ?.gems.map(worn => itemById(player, worn)!)
    .find(worn => rowOf(worn)?.place === place)
  const piece = single(player, gem)
  const changed = [gem, piece]
  move(player, piece, heroId)
  if (before) move(player, before, from)
  for (const item of [piece, before]) if (item) changed.push(item, item.equippedHeroId ? item : restack(player, item))
  tellItems(player, new Set(changed))
  tellHeroes(
    player,
    [from, heroId].filter(one => one > 0),
  )
}

function move(player: Player, gem: Item, heroId: number): void {
  const from = heroOf(player, gem.equippedHeroId ?? 0)
  if (from) from.gems = from.gems.filter(id => id !== gem.id)
  gem.equippedHeroId = heroId
  heroOf(player, heroId)?.gems.push(gem.id)
}

export const gems: Feature = {
  requests: [
    on(GemUpgradeRequest, (player, { itemId }) => upgrade(player, itemId)),
    on(GemEquipRequest, (player, { itemId, heroId }) => wear(player, itemId, heroId)),
  ],
  heroPropertys: (player, heroId) => heroOf(player, heroId)!.gems.flatMap(id => rowOf(itemById(player, id))?.getProperty() ?? []),
}
