import { bool, fromServer, int8, int16, int32, list, toServer, uint8, uint16, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Limited store: pages of the day, the week and the month

export const LimitInfoRequest = toServer(M.Limit_UpdateInfo, { type: int8 })
export const LimitInfoMessage = fromServer(M.Limit_UpdateInfo, {
  type: int8,
  openDay: int16,
  endTime: int32,
  /** 1 = all purchases of the page are reset. */
  reset: int8,
  packs: list(int8, { id: int32, buyCount: int16 }),
})
export const LimitFreeRequest = toServer(M.Limit_GetFree, { type: int8 })
export const LimitCloseRequest = toServer(M.Limit_ClosePanel, {})

// Daily deals

/** States of most packs, here and in other messages. */
export const PackState = { toBuy: 0, toClaim: 1, done: 2 } as const

const states = { packs: list(uint8, { id: uint32, state: uint8 }) }
export const DailyDealInfoRequest = toServer(M.DailyDeal_Info, {})
export const DailyDealInfoMessage = fromServer(M.DailyDeal_Info, { openDay: uint16, rewardDay: uint8, ...states })
/** Pack 0 claims all. */
export const DailyDealRewardRequest = toServer(M.DailyDeal_Reward, { id: uint32 })
export const DailyDealRewardMessage = fromServer(M.DailyDeal_Reward, states)
export const DailyDealCloseRequest = toServer(M.DailyDeal_OpenPanel, {})

// First recharge, value gift, pig gift, hero offer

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
export const HeroOfferMessage = fromServer(M.HeroTehui_Info, { openDay: int16, endTime: int32, buyState: int8 })
