import { fromServer, int8, int16, int32, notice, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

const pass = { actType: int16 }
/** Sent when a page that shows the pass opens. */
export const PassRequest = notice(M.ProgressAward_Info, pass)
export const PassMessage = fromServer(M.ProgressAward_Info, {
  actType: int16,
  actValue: int8,
  exp: int32,
  isBuy: int8,
  // Highest levels claimed on the free and the paid track.
  rewardLevel: int8,
  exRewardLevel: int8,
  /** 1 = its advert may show. */
  popsUp: int8,
})
/** Claims all that can be claimed. */
export const PassRewardRequest = toServer(M.ProgressAward_GetReward, pass)
/** Buys experience for gold. */
export const PassBuyRequest = toServer(M.ProgressAward_BuyProgress, pass)
