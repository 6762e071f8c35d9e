import { setFields } from '#core/record'
import {
  ArtifactEquipRequest,
  ArtifactResetRequest,
  ArtifactUpgradeMessage,
  ArtifactUpgradeRequest,
} from '#features/gear/equip/messages'
import { configHub } from '#hubs'
import { type Feature, on } from '../../game/feature'
import type { Player } from '../../game/player'
import { refuse } from '../../game/refusal'
import { heroOf, tellHeroes } from '../heroes/roster'
import { give, type Item, itemById, itemsOf, restack, single, take, tellItems } from './bag'
import { ARTIFACT } from './newItems'

const artifactsOf = (player: Player) => itemsOf(player).filter(item => item.bagType === ARTIFACT)
const wornBy = (player: Player, heroId: number) =>
  heroId > 0 ? artifactsOf(player).find(item => item.equippedHeroId === heroId) : undefined

function artifact(player: Player, id: number): Item | undefined {
  const item = itemById(player, id)
  return item?.bagType === ARTIFACT ? item : undefined
}

const rowOf = (item: Item) => configHub.artifactTemplateList.getTemp(item.tempId, item.level ?? 1)

/** How many artifacts the player has got, with those that were spent on stars. */
export const artifactsGot = (player: Player): number =>
  artifactsOf(player).reduce((sum, item) => sum + (1 + (rowOf(item)?.need_num ?? 0)) * (item.count ?? 1), 0)

/** Sends the changed artifacts, then the heroes who wear them or have worn them. */
function tell(player: Player, items: readonly Item[], heroIds: readonly number[]): void {
  tellItems(player, new Set(items))
  const heroes = heroIds.filter(id => heroOf(player, id))
  for (const id of heroes) {
    const worn = wornBy(player, id)
    setFields(heroOf(player, id)!, { artifactId: worn?.tempId ?? 0, artifactLevel: worn?.level ?? 0 })
  }
  if (heroes.length) tellHeroes(player, heroes)
}

/** Gives an artifact to another hero. If that hero already has one, the two are exchanged. */
function wear(player: Player, from: number, to: number, itemId: number): void {
  const chosen = from > 0 ? wornBy(player, from) : artifact(player, itemId)
  if (!chosen || from === to || (from === 0 && chosen.equippedHeroId) || (to !== 0 && !heroOf(player, to))) return
  const replaced = wornBy(player, to)
  const piece = single(player, chosen)
  const changed = [chosen, piece]
  piece.equippedHeroId = to
  if (replaced) replaced.equippedHeroId = from
  for (const item of [piece, replaced]) if (item) changed.push(item, item.equippedHeroId ? item : restack(player, item))
  tell(player, changed, [from, to])
}

function upgrade(player: Player, id: number): void {
  const item = artifact(player, id)
  const need = item && configHub.artifactTemplateList.getCopiesToRise(item.tempId, item.level ?? 1)
  if (!item || need === null || need === undefined) return
  const spare = artifactsOf(player).filter(copy => copy.tempId === item.tempId && copy.level === 1 && !copy.equippedHeroId)
  const copies = spare.reduce((sum, copy) => sum + (copy.count ?? 1), 0) - (spare.includes(item) ? 1 : 0)
  if (need > copies) refuse('所需的同名神器不足')
  const rest = single(player, item)
  // The raised artifact keeps the id, by which an open window knows it.
  ;[item.count, rest.count] = [rest.count, item.count]
  item.level = (item.level ?? 1) + 1
  take(player, [{ itemId: item.tempId, count: need }])
  tell(player, [item, rest], [item.equippedHeroId ?? 0])
  player.send(ArtifactUpgradeMessage, { templateId: item.tempId })
}

export const artifacts: Feature = {
  requests: [
    on(ArtifactEquipRequest, (player, { from, to, itemId }) => wear(player, from, to, itemId ?? 0)),
    on(ArtifactUpgradeRequest, (player, { itemId }) => upgrade(player, itemId)),
    // Returns all copies that were used. A worn artifact stays worn, at its first level.
    on(ArtifactResetRequest, (player, { itemId }) => {
      const item = artifact(player, itemId)
      const spent = item && rowOf(item)?.need_num
      if (!item || !spent) return
      item.level = 1
      give(player, [{ itemId: item.tempId, count: spent }])
      tell(player, [item, restack(player, item)], [item.equippedHeroId ?? 0])
    }),
  ],
  heroPropertys(player, heroId) {
    const worn = wornBy(player, heroId)
    return (worn && rowOf(worn)?.getProperty()) ?? []
  },
}
