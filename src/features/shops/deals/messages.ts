import { fromServer, list, notice, question, toServer, uint8, uint16, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

const states = { packs: list(uint8, { id: uint32, state: uint8 }) }
export const DailyDealInfoRequest = question(M.DailyDeal_Info, {})
export const DailyDealInfoMessage = fromServer(M.DailyDeal_Info, { openDay: uint16, rewardDay: uint8, ...states })
/** Pack 0 claims all. */
export const DailyDealRewardRequest = toServer(M.DailyDeal_Reward, { id: uint32 })
export const DailyDealRewardMessage = fromServer(M.DailyDeal_Reward, states)
export const DailyDealCloseRequest = notice(M.DailyDeal_OpenPanel, {})
