import { PropertyType } from '#config/properties/propertyType'
import { configHub } from '#hubs'
import { CollectionMessage, CollectionRequest } from '#net/messages'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { take } from '../gear/bag'
import { tellGrowth } from '../heroes/roster'

const state = playerState('collection', () => ({ levels: {} as Record<number, number> }))

function tell(player: Player, ids = Object.keys(state(player).levels).map(Number)): void {
  player.send(CollectionMessage, { list: ids.map(id => ({ id, level: state(player).levels[id] })) })
}

export const collection: Feature = {
  login: { gear: player => tell(player) },
  requests: [
    on(CollectionRequest, (player, { id }) => {
      const { levels } = state(player)
      const piece = configHub.treasureTemplateList.getTemp(id)
      const row = piece && configHub.treasureUpTemplateList.getTemp(piece.quality, (levels[id] ?? 0) + 1)
      if (!row || !take(player, [{ itemId: piece.needItemId, count: row.needItemCount }])) return
      levels[id] = row.level
      tell(player, [id])
      tellGrowth(player)
    }),
  ],
  /** The properties of the pieces, and of suits whose pieces are all active. */
  teamPropertys(player) {
    const { levels } = state(player)
    const { treasureSuitTemplateList, treasureTemplateList, treasureUpTemplateList } = configHub
    const pieces = Object.keys(levels).flatMap(id => treasureTemplateList.getTemp(Number(id)) ?? [])
    const suits = [...new Set(pieces.map(piece => piece.suitId))].filter(suit =>
      treasureTemplateList.getListBySuitId(suit).every(piece => levels[piece.id]),
    )
    return [
      ...pieces.map(piece => {
        const fight = treasureUpTemplateList.getTemp(piece.quality, levels[piece.id])?.fight ?? 0
        return PropertyType.createPropertyItem(piece.fixProp, fight / (piece.propertyTempInfo?.score || 1))
      }),
      ...suits.flatMap(suit => treasureSuitTemplateList.getTemp(suit)?.ratePropItemInfoList ?? []),
    ]
  },
}
