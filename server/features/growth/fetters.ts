import { PropertyType } from '#config/properties/propertyType'
import { FetterSystemMessage, FetterSystemOneKeyRequest, FetterSystemRequest } from '#features/growth/bonds/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { refuse } from '../../game/refusal'
import { starCountOf, tellGrowth } from '../heroes/roster'

/** Levels of the bonds between heroes. */
const levelsOf = playerState('fetters', () => ({}) as Record<number, number>)

function canRise(player: Player, id: number): boolean {
  const bond = configHub.fetterSystemTemplateList.getTmp(id)
  const level = levelsOf(player)[id] ?? 0
  const need = configHub.conditionTemplateList.getFetterLevelNeedStar(level + 1)
  if (!bond || level >= bond.maxLevel || need === null) return false
  return bond.roleIds.reduce((sum, heroId) => sum + starCountOf(player, heroId), 0) >= need
}

/** Raises bonds by one level, and sends them and the changed heroes. */
function raise(player: Player, ids: number[], oneKey: number): void {
  const levels = levelsOf(player)
  const rising = ids.filter(id => canRise(player, id))
  if (rising.length === 0) refuse('英雄星级不足，无法提升羁绊')
  for (const id of rising) levels[id] = (levels[id] ?? 0) + 1
  player.send(FetterSystemMessage, { oneKey, bonds: rising.map(id => ({ id, level: levels[id] })) })
  tellGrowth(player)
}

export const fetters: Feature = {
  login: {
    heroes(player) {
      const bonds = Object.entries(levelsOf(player)).map(([id, level]) => ({ id: Number(id), level }))
      player.send(FetterSystemMessage, { oneKey: 0, bonds })
    },
  },
  requests: [
    on(FetterSystemRequest, (player, { id }) => raise(player, [id], 0)),
    on(FetterSystemOneKeyRequest, player => raise(player, configHub.fetterSystemTemplateList.getIdList(), 1)),
  ],
  teamPropertys: player =>
    Object.entries(levelsOf(player)).flatMap(([id, level]) =>
      (configHub.fetterSystemTemplateList.getTmp(Number(id))?.getProperty() ?? []).map(property =>
        PropertyType.createPropertyItem(property.id, property.proValue * level),
      ),
    ),
}
