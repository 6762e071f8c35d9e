import { MineGiftMessage, MineGiftRequest } from '#features/expeditions/mine/messages'
import { RechargeFamily } from '#features/shops/recharge/rechargeFamily.table'
import { configHub } from '#hubs'
import { type Feature, onEmpty, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { giveAwards } from '../gear/bag'
import { daysOf } from '../profile/player'

const [SOLD, BOUGHT, CLAIMED] = [0, 1, 2]
/** There is one pack, the same every day. */
const PACK = 1

const state = playerState('mineGift', () => ({ state: SOLD }))

const tell = (player: Player) => player.send(MineGiftMessage, { getIndex: PACK, state: state(player).state })

/** The gift pack of the mine: paid for once a day, then claimed. */
export const mineGift: Feature = {
  login: { activities: tell },
  requests: [
    onEmpty(MineGiftRequest.id, player => {
      const own = state(player)
      const packs = configHub.payGiftTemplateList
      const pack = packs.getTempListByGetIndex(packs.GardenGift, PACK, daysOf(player).openDay)
      if (own.state !== BOUGHT || !pack) refuse(Reason.nothingToClaim)
      own.state = CLAIMED
      giveAwards(player, pack.awardList)
      tell(player)
    }),
  ],
  /** A bought pack waits for its owner. */
  newDay(player) {
    const own = state(player)
    if (own.state !== CLAIMED) return
    own.state = SOLD
    tell(player)
  },
  paid: {
    [RechargeFamily.Type_GardenGift](player) {
      state(player).state = BOUGHT
      tell(player)
    },
  },
}
