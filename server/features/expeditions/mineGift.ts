import { MineGiftMessage, MineGiftRequest } from '#features/expeditions/mine/messages'
import { PackState } from '#features/payments/pack/packState'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { giveAwards } from '../gear/bag'
import { daysOf } from '../profile/player'

/** The only pack, the same every day. */
const PACK = 1

const state = playerState('mineGift', () => ({ state: PackState.toBuy as number }))

const packOf = (player: Player) => {
  const packs = configHub.payGiftTemplateList
  return packs.getTempListByGetIndex(packs.GardenGift, PACK, daysOf(player).openDay)
}

const tell = (player: Player) => player.send(MineGiftMessage, { getIndex: PACK, state: state(player).state })

/** The gift pack of the mine: can be bought once a day and is then claimed. */
export const mineGift: Feature = {
  login: { activities: tell },
  requests: [
    on(MineGiftRequest, player => {
      const gift = state(player)
      const pack = packOf(player)
      if (gift.state !== PackState.toClaim || !pack) refuse(Reason.nothingToClaim)
      gift.state = PackState.done
      giveAwards(player, pack.awardList)
      tell(player)
    }),
  ],
  /** A pack that is bought but unclaimed is kept. */
  newDay(player) {
    const gift = state(player)
    if (gift.state !== PackState.done) return
    gift.state = PackState.toBuy
    tell(player)
  },
  paid: {
    [RechargeFamily.Type_GardenGift](player) {
      if (state(player).state !== PackState.toBuy) return
      return {
        price: packOf(player)?.needRecharge,
        give() {
          state(player).state = PackState.toClaim
          tell(player)
        },
      }
    },
  },
}
