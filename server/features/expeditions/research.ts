import { ResearchInfoMessage, ResearchUnlockRequest } from '#features/expeditions/research/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { take } from '../gear/bag'

const state = playerState('research', () => ({ levels: {} as Record<number, number> }))

const rowOf = (id: number, level: number) => configHub.researchTemplateList.getTmpByIdLevel(id, level)

function tell(player: Player, ids: readonly number[]): void {
  player.send(ResearchInfoMessage, { groups: ids.map(id => ({ id, level: state(player).levels[id] })) })
}

/** The total bonus of all groups for a property. */
export const researchBonus = (player: Player, propertyId: number): number =>
  Object.entries(state(player).levels).reduce((sum, [id, level]) => {
    const row = rowOf(Number(id), level)
    return row?.propId === propertyId ? sum + row.propValue : sum
  }, 0)

export const research: Feature = {
  login: { modes: player => tell(player, Object.keys(state(player).levels).map(Number)) },
  requests: [
    on(ResearchUnlockRequest, (player, { id }) => {
      const { levels } = state(player)
      const row = rowOf(id, (levels[id] ?? 0) + 1)
      const isReady = rowOf(id, 1)?.preIds.every(([preId, level]) => (levels[preId] ?? 0) >= level)
      if (
        !row ||
        !isReady ||
        !take(
          player,
          row.upgradeItems.map(([itemId, count]) => ({ itemId, count })),
        )
      )
        return
      levels[id] = row.level
      tell(player, [id])
    }),
  ],
}
