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
      const own = state(player)
      const from = own.id === id ? own.endTime : player.server.clock.seconds
      setFields(own, { id, endTime: from + row.addTime * count })
      tell(player)
    }),
  ],
  tick(player) {
    const own = state(player)
    if (own.id === 0 || own.endTime > player.server.clock.seconds) return
    setFields(own, { id: 0, endTime: 0 })
    tell(player)
  },
}
