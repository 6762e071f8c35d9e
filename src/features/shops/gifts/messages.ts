import { bool, fromServer, int8, int16, moment, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** `claimed` has one bit for each day. */
export const FirstRechargeMessage = fromServer(M.FirstRecharge_Info, {
  openDay: int16,
  buyState: int8,
  days: int8,
  claimed: int8,
})
export const FirstRechargeGetRequest = toServer(M.FirstRecharge_Get, { day: int8 })
export const FirstRechargeGetMessage = fromServer(M.FirstRecharge_Get, { claimed: int8 })
export const ValueGiftMessage = fromServer(M.ChaoZhi_Info, { openDay: int16, stage: int8, buyState: int8 })
export const ValueGiftGetRequest = toServer(M.ChaoZhi_Get, {})
export const PigGiftMessage = fromServer(M.PigGift_Info, { openDay: int16, stage: int8, buyState: int8, popsUp: bool })
export const PigGiftGetRequest = toServer(M.PigGift_Get, {})
export const HeroOfferMessage = fromServer(M.HeroTehui_Info, { openDay: int16, endTime: moment, buyState: int8 })
