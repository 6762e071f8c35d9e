import { setFields } from '#core/record'
import { GourmetMessage, GourmetRequest } from '#features/shops/gourmet/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { take } from '../gear/bag'
import { gateOf } from '../home/gates'

const state = playerState('food', () => ({ id: 0, endTime: 0 }))

const tell = (player: Player) => player.send(GourmetMessage, state(player))

/** Food that makes the main line faster for some time. The same food again adds time; another food replaces it. */
export const food: Feature = {
  login: { shops: tell },
  requests: [
    on(GourmetRequest, (player, { id, count }) => {
      const row = configHub.gourmetSupplyTemplateList.getItem(id)
      if (!row || count < 1 || gateOf(player) < row.needGate || !take(player, [{ itemId: row.itemId, count }])) return
      const meal = state(player)
      const from = meal.id === id ? meal.endTime : player.server.clock.seconds
      setFields(meal, { id, endTime: from + row.addTime * count })
      tell(player)
    }),
  ],
  tick(player) {
    const meal = state(player)
    if (meal.id === 0 || meal.endTime > player.server.clock.seconds) return
    setFields(meal, { id: 0, endTime: 0 })
    tell(player)
  },
}
